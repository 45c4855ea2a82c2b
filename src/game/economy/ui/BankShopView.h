#pragma once

#include "game/economy/ui/BaseShopView.h"

namespace game {
inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// The bank: silver for watched adverts and for gold, and all that is sold for real money.
class BankShopView : public BaseShopView {
public:
    static constexpr const char* kDocument = "layouts/economy/bank.xml";
    static constexpr const char* kRoot = "BankShopScreen";
    static constexpr int kVipTab = 2;

    explicit BankShopView(engine::Element& root);

    void Created() override;
    void Show() override;

protected:
    void Refresh() override;
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
