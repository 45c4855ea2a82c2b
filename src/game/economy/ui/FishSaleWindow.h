#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/economy/FishSales.h"
#include "game/economy/ui/OlderShopWindow.h"

namespace game {
inline namespace Windows {

/// The older sale of fish: three sales in bulk, four orders, and a line that reports each sale.
class FishSaleWindow : public OlderShopWindow {
public:
    static constexpr const char* kDocument = "layouts/economy/older-fish-sale.xml";

    explicit FishSaleWindow(engine::LayoutDocument& document);

    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    void ShowOrders();
    void FulfilOrder(int position);
    /// `unit`: key of the money's name.
    void Report(const FishSales::Sale& sale, const char* unit);

    engine::Connection spritesLoaded_;
    engine::Ref<engine::Label> report{this, "fish-sales-stat-label"};
    engine::RefList<engine::Element> orders{this, "fish-sale-target#"};
};

} // namespace Windows
} // namespace game
