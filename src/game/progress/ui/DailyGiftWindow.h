#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

namespace game::Windows {

/// The daily gift at the older base screen. It opens by itself when there is one to take.
class DailyGiftWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/older-daily-gift.xml";

    explicit DailyGiftWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "daily-bonus-popup-container", "db-accept-btn") {}

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;

protected:
    void Refresh() override;

private:
    void ShowIfDue();

    engine::Connections connections_;
    engine::Ref<engine::Element> daysPanel{this, "days-panel"};
    engine::Ref<engine::Element> acceptButton{this, "db-accept-btn"};
};

} // namespace game::Windows
