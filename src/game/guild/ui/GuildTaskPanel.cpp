/*
 * Lets the player put a task from the day's board into one of two slots. The choice lives in
 * chosenSlot_ and preview_: a click on an empty, open slot sets the first, a click on a card sets
 * the second, and Accept hands both to GuildTasks and clears them. After each step ShowSlots and
 * ShowBoard redraw from that state, and the board leaves out the task in preview. A countdown to
 * the next day starts when the server's time arrives and is renewed by a new request when it runs
 * out.
 */
#include "game/guild/ui/GuildTaskPanel.h"

#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildPanels.h"
#include "game/guild/ui/GuildTaskElement.h"
#include "game/net/NetworkManager.h"

#include <algorithm>
#include <cstdio>

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr const char* kNoTime = "--:--:--";
constexpr engine::TimeSpan kDay = std::chrono::hours(24);
constexpr const char* kCards = "scrollContainer";

GuildTasks& Board() {
    return GuildSystem::Instance()->DailyTasks;
}

engine::DateTime DeviceTime() {
    return engine::Scene::Current()->GetWallClock().UtcNow();
}

} // namespace

GuildTaskPanel::GuildTaskPanel(engine::Element& root)
    : GuildPanel(root), slots_{GuildTaskSlot(*root.Find("guild-task-active-task-1"), 0),
                               GuildTaskSlot(*root.Find("guild-task-active-task-2"), 1)} {
    Bind(root);
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        slots_[i].Root().OnClick(this, [this, i] { ClickSlot(i); });
        slots_[i].AcceptButton().OnClick(this, [this, i](engine::ClickEvent& event) {
            // The button lies within the slot, whose own click handler would otherwise run after
            // Accept and could choose the slot again if it still counts as empty.
            event.StopPropagation();
            Accept(i);
        });
    }
}

void GuildTaskPanel::Hide() {
    GuildPanel::Hide();
    timer_.Stop();
    // Refresh takes a live connection as a sign that the countdown is running, so it has to be
    // dropped here for the next showing to ask for the time again.
    timeReceived_.Disconnect();
    chosenSlot_.reset();
    preview_.reset();
    board->Clear(); // the language may change until it is shown again
}

void GuildTaskPanel::Refresh() {
    const auto& tasks = Board().Tasks();
    if (preview_ && std::none_of(tasks.begin(), tasks.end(),
                                 [this](const GuildTask& task) { return task.Equals(*preview_); }))
        preview_.reset(); // it was yesterday's
    // News may have filled the chosen slot in the meantime. ClickSlot chooses only empty slots,
    // and this keeps to the same rule.
    if (chosenSlot_ && !slots_[*chosenSlot_].IsEmpty())
        chosenSlot_.reset();
    WriteTexts();
    ShowSlots();
    ShowBoard();
    if (timeReceived_.IsConnected())
        return; // it counts already
    taskTime->SetText(kNoTime);
    // The handler is connected before the request goes out, so the answer finds it in place.
    auto& link = *NetworkManager::Instance();
    timeReceived_ = link.OnServerTimeReceived.Connect([this] { StartTimer(); });
    link.GetServerTime();
}

void GuildTaskPanel::WriteTexts() {
    const auto text = LocalText;
    activeTitle->SetText(UpperText("My active tasks"));
    availableTitle->SetText(UpperText("Task board"));
    helpTitle->SetText(text("Click on an empty cell.") + "\n" + text("Select a task from the task board."));
    helpContent->SetText(
        text("New tasks appear on the board every day. They have a difficulty of 1 to 3 stars.") + "\n" +
        text("The task in the slot cannot be changed until the daily reset.") + "\n" +
        text("For completing tasks, your guild receives guild points.") + "\n" +
        text("The number of points depends on the difficulty of the task.") +
        "\n100 - ★\n200 - ★★\n300 - ★★★");
}

void GuildTaskPanel::ClickSlot(std::size_t slot) {
    if (!slots_[slot].IsEmpty())
        return;
    // A closed slot leads to the VIP shop and does not become the chosen one.
    if (!GuildTasks::IsOpen(slot))
        return GuildPanels::OpenVipShop();
    PlaySound("uiclick");
    chosenSlot_ = slot;
    // A preview belongs to the slot it was picked for, so choosing a slot starts without one.
    preview_.reset();
    ShowSlots();
    ShowBoard();
}

void GuildTaskPanel::ClickTask(const GuildTask& task) {
    if (!chosenSlot_)
        return;
    PlaySound("uiclick");
    preview_ = task;
    ShowSlots();
    ShowBoard();
}

void GuildTaskPanel::Accept(std::size_t slot) {
    if (!preview_ || chosenSlot_ != slot)
        return;
    PlaySound("uiclick");
    // Copied because preview_ is emptied before TakeTask runs. With both fields cleared first, a
    // redraw during that call would find no choice left over.
    const GuildTask task = *preview_;
    chosenSlot_.reset();
    preview_.reset();
    Board().TakeTask(task, slot);
    ShowSlots();
    ShowBoard();
}

void GuildTaskPanel::ShowSlots() {
    for (std::size_t i = 0; i < slots_.size(); ++i) {
        // An empty chosenSlot_ equals no index, so without a choice both slots are drawn
        // unselected with their own contents.
        const bool isChosen = chosenSlot_ == i;
        slots_[i].SetSelected(isChosen);
        if (isChosen && preview_)
            slots_[i].ShowPreview(*preview_);
        else
            slots_[i].Show();
    }
}

void GuildTaskPanel::ShowBoard() {
    // The dark panel shows while no slot is chosen, which is also when ClickTask ignores the
    // cards.
    darkPanel->SetDisplay(engine::DisplayIf(!chosenSlot_));
    const auto tasks = TasksToChoose();
    if (KeepCards(tasks))
        return;
    board->Clear();
    auto& container = board->Add<engine::Element>();
    container.name = kCards;
    container.AddClass("guild-task-cards");
    for (const GuildTask* task : tasks)
        // A click builds the board anew, and the card with its handler ends: it works on a copy, later.
        container.Add<Components::GuildTaskElement>(*task).OnClick(
            this, [this, task = *task] { Root().NextTick([this, task] { ClickTask(task); }); });
}

// Outside a guild the board is empty. The returned pointers are used only while ShowBoard runs;
// cards and click handlers hold copies of their tasks.
std::vector<const GuildTask*> GuildTaskPanel::TasksToChoose() const {
    if (!GuildSystem::IsPlayerInGuild())
        return {};
    auto tasks = Board().FreeTasks();
    std::erase_if(tasks, [this](const GuildTask* task) { return preview_ && task->Equals(*preview_); });
    return tasks;
}

/// News of the guild comes at any time: a card that the player is about to click must stay where it is.
bool GuildTaskPanel::KeepCards(const std::vector<const GuildTask*>& tasks) {
    // Cards stay only if they show the same tasks in the same order; then just their pictures are
    // set again. There is no container before the first build or after Hide has cleared the board.
    // The cast in cardOf relies on ShowBoard putting nothing but GuildTaskElement into it.
    const auto* container = board->Find(kCards);
    const auto cardOf = [](const engine::ElementPtr& child) -> auto& {
        return static_cast<Components::GuildTaskElement&>(*child);
    };
    if (!container || !std::ranges::equal(container->Children(), tasks, [&](const auto& child, auto* task) {
            return cardOf(child).Task().Equals(*task);
        }))
        return false;
    for (const auto& child : container->Children())
        cardOf(child).ShowPicture();
    return true;
}

void GuildTaskPanel::StartTimer() {
    const engine::DateTime now = NetworkManager::Instance()->ServerTime();
    // The server's time gives how much of the day is left, and the device's clock only measures
    // it, so a device clock that is off does no harm. With 21:00 on the server and 20:50 on the
    // device, newDay_ is 20:50 + 24 h - 21 h = 23:50 by the device, three hours ahead.
    newDay_ = DeviceTime() + kDay - engine::TimeSpan(now.Ticks() % kDay.count());
    // Each answer with the server's time comes through here, so an earlier countdown has to end
    // before a new one starts.
    timer_.Stop();
    UpdateTimerDisplay();
    timer_ = Root().Every(std::chrono::seconds(1), [this] {
        if (DeviceTime() < newDay_)
            return UpdateTimerDisplay();
        // The day is over. The answer to the request below reaches StartTimer through the
        // connection made in Refresh, and the next day's count begins.
        timer_.Stop();
        taskTime->SetText(kNoTime);
        NetworkManager::Instance()->GetServerTime();
    });
}

void GuildTaskPanel::UpdateTimerDisplay() {
    const int left = static_cast<int>(engine::ToSeconds(newDay_ - DeviceTime()));
    char text[16];
    // 11045 seconds left read as 03:04:05.
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", left / 3600, left / 60 % 60, left % 60);
    taskTime->SetText(text);
}

} // namespace game::UI::UIWindows::Scripts
