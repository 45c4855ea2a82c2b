#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/Namespaces.h"
#include "game/ui/components/LeaderboardElement.h"
#include "game/ui/framework/OlderWindow.h"

namespace game::Windows {

/// The seasonal catch contest at the older base screen: what it is about, the best players, and the prize
/// when it is over.
class HalloweenEventWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/older-seasonal-event.xml";

    explicit HalloweenEventWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "halloween-container", "halloween-close-btn") {}

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;

protected:
    void Refresh() override { UpdateListView(); }

private:
    void UpdateListView();
    void EventYourScoreText();
    void GetPrize();

    engine::Connections connections_;
    engine::Ref<engine::Label> eventYourScoreLabel{this, "halloween-your-score-label"};
    engine::Ref<engine::Button> eventGetReward{this, "halloween-reward-btn"};
    engine::Ref<LeaderboardElement> header{this, "halloween-listview-title"};
    engine::Ref<engine::ListView> listView{this, "halloween-listview"};
};

} // namespace game::Windows
