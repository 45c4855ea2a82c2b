#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/Namespaces.h"
#include "game/guild/GuildTasks.h"
#include "game/guild/ui/GuildPanel.h"
#include "game/guild/ui/GuildTaskSlot.h"

#include <array>
#include <optional>
#include <vector>

namespace game::UI::UIWindows::Scripts {

/// Here the player takes tasks for the guild: picks an empty place, looks at a card of the day's board in it,
/// and accepts it.
class GuildTaskPanel : public GuildPanel {
public:
    explicit GuildTaskPanel(engine::Element& root);

    void Hide() override;
    void Refresh() override;
    [[nodiscard]] bool IsBusy() const override { return chosenSlot_.has_value(); }

private:
    void WriteTexts();
    void ClickSlot(std::size_t slot);
    void ClickTask(const GuildTask& task);
    void Accept(std::size_t slot);
    void ShowSlots();
    void ShowBoard();
    [[nodiscard]] std::vector<const GuildTask*> TasksToChoose() const;
    bool KeepCards(const std::vector<const GuildTask*>& tasks);
    void StartTimer();
    void UpdateTimerDisplay();

    std::optional<std::size_t> chosenSlot_;
    std::optional<GuildTask> preview_; // in the chosen slot
    engine::ScheduledCall timer_;
    engine::DateTime newDay_; // by the device's clock, which goes on while the computer sleeps
    engine::Connection timeReceived_;

    engine::Ref<engine::Label> taskTime{this, "guild-task-time"};
    engine::Ref<engine::Label> activeTitle{this, "guild-task-active-title"};
    engine::Ref<engine::Label> availableTitle{this, "guild-task-available-title"};
    engine::Ref<engine::Label> helpTitle{this, "guild-task-help-title"};
    engine::Ref<engine::Label> helpContent{this, "guild-task-help-content"};
    engine::Ref<engine::ScrollView> board{this, "guild-task-available-scroll"};
    engine::Ref<engine::Element> darkPanel{this, "guild-task-dark-panel"};
    std::array<GuildTaskSlot, GuildTasks::kSlots> slots_;
};

} // namespace game::UI::UIWindows::Scripts
