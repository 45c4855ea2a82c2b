/*
 * Keeps the collapsible quest list up to date. FindElements binds the labels, connects to the
 * quest, guild, cloud and location events, and ends by showing the list. From then on each event
 * rewrites just its own part: the quests, the guild tasks or the tournament fish. isShowed_ ties
 * these together, since it keeps a guild event from bringing the guild part back while the list is
 * collapsed.
 */
#include "game/progress/ui/LocQuestWindow.h"

#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Cloud.h"
#include "game/progress/QuestSystem.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

namespace game::Windows {
namespace {

// Plain green can't be read over the water.
constexpr const char* kCompleted = "<color=#9df07c>";

// The conditional binds weaker than the plus signs, so both tags belong to the completed case and
// an open task comes back unchanged.
std::string MarkIf(bool isCompleted, const std::string& text) {
    return isCompleted ? kCompleted + text + "</color>" : text;
}

} // namespace

void LocQuestWindow::FindElements() {
    auto& root = Document().Root();
    // Binding and the label search come first because RegisterCallbacks, called at the end, runs
    // Show, which already writes to them.
    Bind(root);
    for (std::size_t i = 0; i < questLabels_.size(); ++i)
        questLabels_[i] = root.Find<engine::Label>("loc-quest-label" + std::to_string(i));
    Follow();
    RegisterCallbacks();
}

void LocQuestWindow::Follow() {
    // Old connections go first, or one change would run its handler several times. A system that
    // doesn't exist yet is skipped and stays unconnected until the next call.
    connections_.Clear();
    if (auto* system = QuestSystem::Instance()) {
        connections_ += system->OnCheckQuest.Connect([this] { UpdateQuestsView(); });
        connections_ += system->OnQuestsChanged.Connect([this] { UpdateQuestsView(); });
    }
    if (auto* guilds = GuildSystem::Instance()) {
        connections_ += guilds->OnMembershipChanged.Connect([this] { CheckIsPlayerInGuild(); });
        connections_ += guilds->OnGuildChanged.Connect([this] { UpdateGuildTasks(); });
        connections_ += guilds->DailyTasks.OnActiveTasksChanged.Connect([this] { UpdateGuildTasks(); });
    }
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->Table<GuildMap>().OnGuildMapUpdated.Connect(
            [this] { UpdateGuildLocationFishTargetLabel(); });
    connections_ += Game::Instance()->OnLocationEntered.Connect([this](const Location&) {
        CheckIsPlayerInGuild();
        UpdateGuildLocationFishTargetLabel();
    });
}

void LocQuestWindow::RegisterCallbacks() {
    toggle->OnClick(this, [this] {
        PlaySound("uiclick");
        isShowed_ ? Hide() : Show();
    });
    UtilsUI::PlayOnHover(*toggle, *this);
    Show();
}

void LocQuestWindow::Show() {
    questTitle->SetText(UpperText("Personal Quests"));
    guildTitle->SetText(UpperText("Guild Tasks"));
    // Set before CheckIsPlayerInGuild, which reads it; the other way round the guild part would
    // stay hidden on opening.
    isShowed_ = true;
    quests->SetVisibility(engine::Visibility::Visible);
    CheckIsPlayerInGuild();
    UpdateQuestsView();
    UpdateGuildLocationFishTargetLabel();
    toggle->SetRotation(180);
}

void LocQuestWindow::Hide() {
    isShowed_ = false;
    // Only the visibility changes: events go on updating the texts, so they are current when the
    // list opens again.
    quests->SetVisibility(engine::Visibility::Hidden);
    guildTasks->SetVisibility(engine::Visibility::Hidden);
    toggle->SetRotation(0);
}

void LocQuestWindow::CheckIsPlayerInGuild() {
    const auto* player = Game::Instance()->Player();
    // The guild part needs all three: an open list, a player, and a guild. Joining a guild while
    // the list is collapsed leaves it hidden until Show.
    guildTasks->SetVisibility(engine::VisibleIf(isShowed_ && player && player->IsInGuild()));
    UpdateGuildTasks();
}

void LocQuestWindow::UpdateGuildTasks() {
    const auto* player = Game::Instance()->Player();
    if (!player || !player->IsInGuild())
        return;
    const auto& guild = player->Guild();
    // Without a weekly task the text is emptied, so that an earlier challenge doesn't stay.
    guildChallenge->SetText(guild.WeeklyTask ? guild.WeeklyTask->ToLocGuildTask(guild.WeeklyTaskNum) : "");
    for (std::size_t i = 0; i < activeTasks.size(); ++i) {
        const GuildTask& task = GuildTasks::ActiveTask(i);
        activeTasks[i]->SetDisplay(engine::DisplayIf(!task.IsEmptyTask()));
        activeTasks[i]->SetText(MarkIf(task.IsComplete, task.ToLocGuildTask()));
    }
}

void LocQuestWindow::UpdateQuestsView() {
    const auto* system = QuestSystem::Instance();
    if (!system || !Game::Instance()->Player())
        return;
    // The label index runs on across both sides and also advances past missing quests, so the
    // weekly ones always start at the same label. With three per side, the second weekly quest
    // gets label 3 + 1 = 4. Twice QuestCount must not exceed the size of questLabels_.
    std::size_t label = 0;
    for (const auto side : {QuestSystem::Side::Daily, QuestSystem::Side::Weekly})
        for (std::size_t i = 0; i < QuestSystem::QuestCount; ++i, ++label) {
            const auto& list = system->QuestsOf(side);
            questLabels_[label]->SetDisplay(engine::DisplayIf(i < list.size()));
            // A missing quest has its label hidden above and must not be read from the list.
            if (i < list.size())
                questLabels_[label]->SetText(MarkIf(list[i].IsCompleted, list[i].LocToString()));
        }
}

void LocQuestWindow::UpdateGuildLocationFishTargetLabel() {
    const auto* player = Game::Instance()->Player();
    const auto* cloud = Cloud::Instance();
    const auto* fishing = FishingSystem::Instance();
    // Until base, location and both systems are there, the label keeps its last text.
    if (!player || !player->CurrentBase || !player->CurrentLocation || !cloud || !fishing)
        return;
    // A location without an owner gives null; then the caption stands with no fish behind it.
    const auto* owner =
        cloud->Table<GuildMap>().GetLocationOwner(player->CurrentBase->Id, player->CurrentLocation->Id);
    tournamentFish->SetText(LocalText("Tournament locations, fish") + ": " +
                            (owner ? fishing->GetTranslatedNameByRusName(owner->FishTarget) : ""));
}

} // namespace game::Windows
