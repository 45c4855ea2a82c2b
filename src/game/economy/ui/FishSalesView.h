#pragma once

#include "game/economy/FishSales.h"
#include "game/ui/framework/WindowUIView.h"

#include <string>

namespace game::UI::UIWindows::Scripts {

/// Where the fish of the keep net are sold: three sales in bulk, and four orders for one species each.
class FishSalesView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/economy/fish-sales.xml";
    static constexpr const char* kRoot = "FishSalesScreen";

    explicit FishSalesView(engine::Element& root) : WindowUIView(root, "Sale of fish") {}

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    /// For the tutorial, which points at it.
    [[nodiscard]] engine::Element& SaleRareFishElement() const { return variants[0]; }

protected:
    void Refresh() override;

private:
    void SetVariationSells();
    void SetTargetFishSells();
    static void SetTargetFishSell(engine::Element& order, const std::string& fishName, int price);
    void Sell(std::size_t index);
    void FulfilOrder(int slot);

    engine::Ref<engine::Button> titleLeft{this, "fish-sales-content-panel-left/fish-sales-title"};
    engine::Ref<engine::Button> titleRight{this, "fish-sales-content-panel-right/fish-sales-title"};
    engine::Ref<engine::Label> ordersHint{this, "fs-target-fishes-title"};
    engine::RefList<engine::Element> variants{this, "fish-sale-variant-container"};
    engine::RefList<engine::Element> orders{this, "fs-target-fish-container"};
    engine::Connection cageChanged_;
};

} // namespace game::UI::UIWindows::Scripts
