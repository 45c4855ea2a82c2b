/*
 * Shows the beginner kits side by side, sells them and closes once one has been bought.
 * RegisterCallbacks ties each panel's button to a kit position, and Refresh fills the panels from
 * the same positions, so panel and purchase agree through the index alone. The texts come from
 * DescribeKit, whose order decides which label a line lands in.
 */
#include "game/economy/ui/RookieKitsWindow.h"

#include "engine/ui/Button.h"
#include "game/economy/AdSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/StoreSystem.h"
#include "game/economy/ui/KitContents.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {
namespace {

// Indexed by the kit's number less one, so it needs an entry for each panel; an empty one means no
// praise.
constexpr const char* kPraise[]{"", "RECOMMENDED", "Most Popular", "", "The most profitable"};
constexpr std::size_t kTackleLines = 5; // rod, reel, line, hook and baits; what follows comes on top

PurchaseItem Kit(std::size_t position) {
    return AdSystem::OlderKit(BankShopSystem::BeginnerKits()[position]);
}

} // namespace

RookieKitsWindow::RookieKitsWindow(engine::LayoutDocument& document)
    : OlderShopWindow(document, "rookie-kit-container", "rk-close-btn"),
      purchased_(BankShopSystem::Instance()->OnBeginnerKitPurchased.Connect([this] {
          // The purchase event can arrive while the window is closed or not yet built, hence both
          // checks before hiding.
          if (Window() && Window()->IsDisplayed())
              Hide();
      })) {}

void RookieKitsWindow::RegisterCallbacks() {
    OlderShopWindow::RegisterCallbacks();
    for (std::size_t i = 0; i < kits.size(); ++i) {
        UtilsUI::PlayOnHover(kits[i], *this);
        auto& button = *kits[i].Find<engine::Button>("rk-buy-btn");
        UtilsUI::PlayOnHover(button, *this);
        // Only the index is captured, so the kit is looked up at the moment of the click.
        UtilsUI::OnPayingClick(button, *this, [i] {
            PlaySound("uiclick");
            StoreSystem::Instance()->Buy(Kit(i));
        });
    }
}

void RookieKitsWindow::Refresh() {
    OrvexSDK::Analytics()->ReachGoal("RookieKitOpenWindow");
    for (std::size_t i = 0; i < kits.size(); ++i)
        ShowKit(kits[i], static_cast<int>(i) + 1, Kit(i));
}

void RookieKitsWindow::ShowKit(engine::Element& panel, int number, const PurchaseItem& kit) {
    const auto write = [&panel](const char* label, const std::string& text) {
        panel.Find<engine::Label>(label)->SetText(text);
    };
    std::string tackle, more;
    const auto contents = DescribeKit(kit);
    for (std::size_t i = 0; i < contents.size(); ++i) {
        // With seven entries, 0 to 4 go to the tackle label with a tick, and 5 and 6 to the other
        // label with a plus.
        const bool isTackle = i < kTackleLines;
        std::string& text = isTackle ? tackle : more;
        // The line break goes before each line but a label's first, so neither text ends in an
        // empty line.
        text += (text.empty() ? "" : "\n") + std::string(isTackle ? "✓ " : "+ ") + contents[i].text;
    }
    write("rk-name-label", std::to_string(number) + ". " + LocalText(kit.Name));
    write("rk-bonus-label", tackle);
    write("rk-more-bonus-label", more);
    const std::string praise = kPraise[number - 1];
    write("rk-rec-label", praise.empty() ? praise : LocalText(praise));
    panel.Find("rk-rec-label")->SetVisibility(engine::VisibleIf(!praise.empty()));
}

} // namespace game::Windows
