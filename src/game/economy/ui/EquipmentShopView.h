#pragma once

#include "game/economy/ui/ItemsWindowView.h"

#include <string>

namespace game {

struct ShopValuesData;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// The tackle shop: one category for each equipment table, each item for silver or gold.
class EquipmentShopView : public ItemsWindowView {
public:
    static constexpr const char* kDocument = "layouts/economy/equipment-shop.xml";
    static constexpr const char* kRoot = "EquipmentShopScreen";

    explicit EquipmentShopView(engine::Element& root);

    void RegisterCallbacks() override;
    void ScrollCategoryTo(int index) { categoryList->ScrollTo(index); }
    void CategorySetSelection(int index) { categoryList->SetSelectedIndex(index); }
    /// A line that slides in for some seconds.
    void ShowPurchaseNotification(const std::string& text);

    // For the tutorial.
    engine::Event<> OnBaitsClicked;
    engine::Event<> OnZelenClicked; // any bait
    engine::Event<> OnZelenBuyed;   // any item

protected:
    void AddCells() override;
    void ShowItem(int index) override;
    [[nodiscard]] const char* ActiveCellClass() const override { return "shop-item-cell-active"; }

private:
    enum class Money { Silver, Gold };
    void AddItemCell(const ShopValuesData& row);
    void Buy(Money money);

    engine::Ref<engine::Button> silverButton{this, "shop-buy-btn-silver"};
    engine::Ref<engine::Button> goldButton{this, "shop-buy-btn-gold"};
    engine::Ref<engine::Label> silverPrice{this, "shop-buy-btn-silver/shop-buy-btn-label"};
    engine::Ref<engine::Label> goldPrice{this, "shop-buy-btn-gold/shop-buy-btn-label"};
    engine::Ref<engine::Element> notifications{this, "purchase-notification-container"};
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
