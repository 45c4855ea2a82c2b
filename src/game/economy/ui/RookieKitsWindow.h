#pragma once

#include "engine/base/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/ui/OlderShopWindow.h"

namespace game {

struct PurchaseItem;

inline namespace Windows {

/// The older offer to a new player: five kits of tackle, of which he may buy one.
class RookieKitsWindow : public OlderShopWindow {
public:
    static constexpr const char* kDocument = "layouts/economy/older-kits.xml";

    explicit RookieKitsWindow(engine::LayoutDocument& document);

    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    static void ShowKit(engine::Element& panel, int number, const PurchaseItem& kit);

    engine::Connection purchased_;
    engine::RefList<engine::Element> kits{this, "rookie-kit#"};
};

} // namespace Windows
} // namespace game
