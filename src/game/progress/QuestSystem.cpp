/*
 * Keeps the daily and weekly quests in the save, counts each catch towards them and swaps out
 * those that are done or unwanted. CheckQuests raises the values and sends the changed quests to
 * the cloud, then CheckQuestIsCompleted sets the flags. TakeReward and Refresh both end in
 * RefreshQuest, which puts a new quest in the old one's place; only Refresh is limited to once a
 * day. Listeners hear of replaced or loaded quests through OnQuestsChanged, and of each check
 * through OnCheckQuest.
 */
#include "game/progress/QuestSystem.h"

#include "engine/scene/Scene.h"
#include "game/core/Audio.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/economy/EconomyReports.h"
#include "game/fishing/CaughtFish.h"
#include "game/net/Cloud.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/QuestMaker.h"
#include "game/progress/Quests.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <cmath>

namespace game {
namespace {

constexpr float kHeavyFish = 1; // kilograms; heavier ones count

/// False when the fish doesn't count.
bool CountDaily(QuestData& quest, const CaughtFish& fish) {
    const bool counts =
        quest.DailyType == QuestDailyType::DayCatchQuantity ||
        (quest.DailyType == QuestDailyType::DayCatchQuantityTargetFish &&
         quest.TargetFishName == fish.FishName) ||
        (quest.DailyType == QuestDailyType::DaySpendTargetBaitQuantity && quest.TargetBaitName == fish.Bait);
    if (counts)
        quest.CurrentValue += 1;
    return counts;
}

bool CountWeekly(QuestData& quest, const CaughtFish& fish) {
    switch (quest.WeeklyType) {
    case QuestWeeklyType::WeekCatchQuantity:
        quest.CurrentValue += 1;
        return true;
    case QuestWeeklyType::WeekFishedTotalWeight:
        // The total is kept in whole kilograms, rounded after each fish: 10 with a fish of 2.6
        // becomes 13.
        quest.CurrentValue = std::nearbyint(quest.CurrentValue + fish.Weight);
        return true;
    case QuestWeeklyType::WeekFishedWeightMoreThan:
        // A fish of exactly one kilogram doesn't count, in line with the "weight >" of the quest's
        // text.
        if (fish.Weight <= kHeavyFish)
            return false;
        quest.CurrentValue += 1;
        return true;
    case QuestWeeklyType::Null:
        break;
    }
    return false;
}

} // namespace

QuestSystem* QuestSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<QuestSystem>() : nullptr;
}

void QuestSystem::Created() {
    // Only the instance that the scene finds stays; another one destroys its object before it
    // connects to anything, so no quest is loaded twice.
    if (Instance() != this)
        return Object().Destroy();
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->Table<game::Quests>().OnQuestsReceived.Connect([this] { LoadQuests(); });
}

QuestSystem::Quests& QuestSystem::DailyQuests() const {
    return Saved().DailyQuests;
}

QuestSystem::Quests& QuestSystem::WeeklyQuests() const {
    return Saved().WeeklyQuests;
}

void QuestSystem::LoadQuests() {
    // Flags are worked out from the received values before the listeners are told, so they see
    // which quests are done.
    CheckQuestIsCompleted();
    OnQuestsChanged();
}

void QuestSystem::CheckQuests(const CaughtFish& fish) {
    for (auto& quest : DailyQuests())
        if (CountDaily(quest, fish))
            Clouds::Tables::Quests::UpdateQuest(quest);
    for (auto& quest : WeeklyQuests())
        if (CountWeekly(quest, fish))
            Clouds::Tables::Quests::UpdateQuest(quest);
    CheckQuestIsCompleted();
}

void QuestSystem::CheckQuestIsCompleted() {
    for (auto* quests : {&DailyQuests(), &WeeklyQuests()})
        for (auto& quest : *quests)
            quest.IsCompleted = quest.IsCompleted || quest.CurrentValue >= quest.TargetValue;
    OnCheckQuest();
}

QuestData QuestSystem::CreateQuest(Side side) const {
    const QuestMaker maker(GetScene());
    return side == Side::Daily ? maker.MakeDaily(DailyQuests()) : maker.MakeWeekly(WeeklyQuests());
}

// Sets no limit of its own; Refresh checks the day and TakeReward the completion before they come
// here.
void QuestSystem::RefreshQuest(Side side, std::size_t questId) {
    auto& quests = QuestsOf(side);
    if (questId >= quests.size())
        return;
    // Out first: the new quest is of the type that is then missing.
    quests.erase(quests.begin() + static_cast<std::ptrdiff_t>(questId));
    // Goes back to the same index, so the other quests keep theirs. If the list had one quest of
    // each type, the removed type is the only one missing and the new quest has it again.
    const auto place =
        quests.insert(quests.begin() + static_cast<std::ptrdiff_t>(questId), CreateQuest(side));
    Clouds::Tables::Quests::UpdateQuest(*place);
    OnQuestsChanged();
}

engine::DateTime QuestSystem::LastTimeQuestRefreshed() const {
    return DateText::Read(Saved().LastTimeQuestRefreshed);
}

bool QuestSystem::CanRefresh() const {
    const auto now = GetScene().GetWallClock().Now();
    const auto last = LastTimeQuestRefreshed();
    // Counts a full day from the last refresh, not from midnight: after Monday 10:00 the next is
    // possible on Tuesday at 10:00. A date in the future would otherwise block refreshing until
    // the clock had caught up.
    return last.AddDays(1) <= now || last > now; // the clock was once ahead
}

// Daily and weekly quests share one date, so refreshing either uses up the day for both. An index
// out of range is refused before the date is written and costs nothing.
bool QuestSystem::Refresh(Side side, std::size_t questId) {
    if (!CanRefresh() || questId >= QuestsOf(side).size())
        return false;
    auto& refreshed = Saved().LastTimeQuestRefreshed;
    refreshed = DateText::Write(GetScene().GetWallClock().Now());
    Players::SetValue("quests_last_time_refreshed", refreshed);
    RefreshQuest(side, questId);
    PlaySound(Audio::UI_CLICK);
    return true;
}

bool QuestSystem::TakeReward(Side side, std::size_t questId) {
    const auto& quests = QuestsOf(side);
    if (questId >= quests.size() || !quests[questId].IsCompleted)
        return false;
    // Copied now, because RefreshQuest below replaces the quest at this index, and the report
    // still needs the amount.
    const int reward = quests[questId].Reward;
    auto& player = LocalPlayer();
    player.SetMoney(player.Money() + reward);
    if (auto* achievements = AchievementsSystem::Instance()) {
        achievements->UpdateAchievementsV2(AchievementType::MoneyEarned, reward);
        achievements->UpdateAchievementsV2(AchievementType::QuestCompleted, 1);
    }
    // Takes the paid quest out of the list, so its reward can't be taken again. Calling this
    // instead of Refresh leaves the daily refresh unused.
    RefreshQuest(side, questId);
    EconomyReports::Resource(ResourceFlow::Source, "silver", static_cast<float>(reward), "QuestReward",
                             "quest");
    PlaySound(Audio::UI_CLICK);
    PlaySound("sell");
    return true;
}

} // namespace game
