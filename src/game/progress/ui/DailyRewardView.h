#pragma once

#include "game/ui/framework/WindowUIView.h"

namespace game::UI::UIWindows::Scripts {

/// The daily gifts: what each day brings, and today's to accept, or how long it takes until the next one.
class DailyRewardView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/progress/daily-gifts.xml";
    static constexpr const char* kRoot = "DailyRewardScreen";

    explicit DailyRewardView(engine::Element& root) : WindowUIView(root, "Daily Gift") {}

    void RegisterCallbacks() override;
    void Created() override;
    void ShowElements() override;
    void HideElements() override;

protected:
    void Refresh() override { UpdateDailyRewardViews(); }

private:
    void UpdateDailyRewardViews();
    void HandleTimerAndButtonState();
    void UpdateTimeLeft();
    void AcceptGift();

    engine::Element* today_ = nullptr; // tile of the next gift
    engine::ScheduledCall countdown_;  // while the window is open

    engine::Ref<engine::Element> grid{this, "daily-reward-grid-container"};
    engine::Ref<engine::Button> acceptButton{this, "accept-btn"};
    engine::Ref<engine::Label> timerLabel{this, "timer-label"};
};

} // namespace game::UI::UIWindows::Scripts
