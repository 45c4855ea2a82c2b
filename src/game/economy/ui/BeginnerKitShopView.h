#pragma once

#include "game/economy/ui/BaseShopView.h"

namespace game {
inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// Kits of tackle. A new player finds those that are sold only once; who has one finds the others.
class BeginnerKitShopView : public BaseShopView {
public:
    static constexpr const char* kDocument = "layouts/economy/beginner-kits.xml";
    static constexpr const char* kRoot = "BeginnerKitShopScreen";

    explicit BeginnerKitShopView(engine::Element& root);

    void Created() override;
    void Show() override;

protected:
    void Refresh() override;

private:
    /// A kit was bought: the window has done its work.
    void OnBeginnerKitPurchased();

    bool showsSets_ = false;
    engine::Connection purchased_;
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
