#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Tween.h"
#include "engine/ui/ScrollView.h"
#include "game/profile/CollectionRecords.h"
#include "game/profile/ui/wardrobe/ItemReveal.h"
#include "game/profile/wardrobe/ExchangeOffer.h"
#include "game/ui/framework/WindowUIView.h"

#include <optional>

namespace game {

class ClothesCell;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// Five things for a better one: the player picks them, they circle until the server has answered, and the
/// new one appears in their middle.
class UpgradeCustomizationItemsView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/profile/exchange.xml";
    static constexpr const char* kRoot = "UpgradeCustomizationItems";

    explicit UpgradeCustomizationItemsView(engine::Element& root) : WindowUIView(root, "item_exchange") {}

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    /// Comes back from the bank, which may have sold clothes.
    void ShowElements() override;
    void HideElements() override;

protected:
    void Refresh() override;

private:
    void OnExchangeButtonClicked();
    void StartWaitingRotationAnimation();
    /// Places the five on their circle.
    void LayoutExchangeItemsStar(float degrees, float radius);
    void OnAnswer();
    void StartCraftAnimation();
    void ShowCasePanelWithReward();
    void HideExchangePanel();

    ExchangeOffer offer_;
    std::optional<CollectionItem> crafted_;
    bool isWaiting_ = false;
    float angle_ = 0; // of the circle, in degrees
    engine::TweenHandle turning_;
    engine::Connections connections_;
    ItemReveal reveal_;

    engine::RefList<ClothesCell> cells{this, "craft-#"};
    engine::RefList<ClothesCell> star{this, "exchange-item-#"};
    engine::Ref<engine::Element> exchangePanel{this, "exchange-panel"};
    engine::Ref<engine::Label> counter{this, "exchange-counter-label"};
    engine::Ref<engine::Label> notice{this, "exchange-notice"};
    engine::Ref<engine::Button> exchangeButton{this, "exchange-button"};
    engine::Ref<engine::ScrollView> inventory{this, "inventory-scroll-view"};
    engine::Ref<engine::Label> emptyNotice{this, "empty-notice"};
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
