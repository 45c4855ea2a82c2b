/*
 * Trades a full offer for one new item. Clicks in the inventory fill `offer_`, the button sends
 * it, and `isWaiting_` stays set until the table raises `OnExchange`. `OnItemCrafted` has to come
 * before that, as it stores the item in `crafted_` and `OnAnswer` decides by it: either the star
 * closes in and the reward appears, or a notice is shown. Both movements share the handle
 * `turning_`, so starting one stops the other.
 */
#include "game/profile/ui/wardrobe/UpgradeCustomizationItemsView.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Ui.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/profile/ui/wardrobe/ClothesCell.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/ui/OptionsBarView.h"

#include <cmath>
#include <numbers>

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr float kRadius = 220;
constexpr double kTurn = 4; // seconds
constexpr double kCraft = 0.9;

} // namespace

void UpgradeCustomizationItemsView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    reveal_.Connect(Root());
    UtilsUI::OnPayingClick(*exchangeButton, *this, [this] { OnExchangeButtonClicked(); });
    for (int i = 0; i < static_cast<int>(cells.size()); ++i)
        cells[static_cast<std::size_t>(i)].OnClick(this, [this, i] {
            // Cell i shows place i of the offer, so its index is all that `Remove` needs.
            offer_.Remove(i);
            PlaySound("uiclick");
            Refresh();
        });
    // Whoever doesn't want to wait may look elsewhere: the answer comes all the same.
    exchangePanel->OnClick(this, [this] { isWaiting_ ? HideExchangePanel() : ShowCasePanelWithReward(); });
}

void UpgradeCustomizationItemsView::Created() {
    auto& table = Cloud::Instance()->Table<Collections>();
    RefreshAt(AssetsSystem::Instance()->OnSpriteLibraryAssetsLoaded);
    RefreshAt(table.OnInventoryUpdated);
    connections_ += table.OnItemCrafted.Connect(
        [this](const CollectionItem& item, const std::string& /*category*/) { crafted_ = item; });
    connections_ += table.OnExchange.Connect([this] { OnAnswer(); });
}

void UpgradeCustomizationItemsView::Show() {
    OrvexSDK::Analytics()->ReachGoal("exchange_started");
    // Emptied here and not in `ShowElements`, so that a visit to another window doesn't lose what
    // was picked.
    offer_.ClearExchangeItems();
    notice->SetDisplay(engine::Display::None);
    WindowUIView::Show();
}

void UpgradeCustomizationItemsView::ShowElements() {
    WindowUIView::ShowElements();
    Refresh();
}

void UpgradeCustomizationItemsView::HideElements() {
    // `isWaiting_` is left as it is: a sent exchange is still under way, and the button stays off
    // until its answer.
    HideExchangePanel();
    reveal_.HideOpeningCasePanel();
    WindowUIView::HideElements();
}

void UpgradeCustomizationItemsView::Refresh() {
    for (std::size_t i = 0; i < cells.size(); ++i) {
        // Each cell reads the place with its own index, so the layout must not have more cells
        // than the offer has places.
        const auto& item = offer_.GetExchangeItems()[i];
        item ? cells[i].ShowItem(*item) : cells[i].ShowEmpty();
    }
    const auto choices = offer_.Choices();
    ClothesCell::Fill(
        *inventory, choices, [this](const CosmeticItem& item) { return offer_.FreeCount(item); },
        [this](ClothesCell& /*cell*/, const CosmeticItem& item) {
            OrvexSDK::Analytics()->ReachGoal("exchange_item_added");
            PlaySound("uihover");
            notice->SetDisplay(engine::Display::None);
            // Later: this cell goes with the old list.
            Root().After(std::chrono::milliseconds(0), [this, item] {
                // The callback holds its own copy of the item, as the cell and its list may be
                // gone by now. If `Add` refuses, nothing has changed and nothing is drawn again.
                if (offer_.Add(item))
                    Refresh();
            });
        });
    // An empty list alone isn't enough: the player's last things may be lying in the offer.
    emptyNotice->SetDisplay(engine::DisplayIf(choices.empty() && offer_.Count() == 0));
    counter->SetText(std::to_string(offer_.Count()) + "/" + std::to_string(ExchangeOffer::kSize));
    exchangeButton->SetEnabled(offer_.Count() == ExchangeOffer::kSize && !isWaiting_);
}

void UpgradeCustomizationItemsView::OnExchangeButtonClicked() {
    // Cleared before sending, or `OnAnswer` could take the item of the last exchange for the new
    // one.
    crafted_.reset();
    // Empty when nothing was sent. Then there is no answer to wait for, and the window is only
    // drawn again.
    const auto offered = offer_.Send();
    if (offered.empty())
        return Refresh();
    OrvexSDK::Analytics()->ReachGoal("exchange_confirmed");
    PlaySound("uiclick");
    // Set before the `Refresh` at the end, which turns the button off while an answer is due.
    isWaiting_ = true;
    // Each picture of the star takes the offered item with its index, so there must be at least as
    // many items as pictures.
    for (std::size_t i = 0; i < star.size(); ++i)
        star[i].ShowItem(offered[i]);
    exchangePanel->SetDisplay(engine::Display::Flex);
    UIManager::Instance()->View<OptionsBarView>()->HideElementsInstant();
    StartWaitingRotationAnimation();
    Refresh();
}

void UpgradeCustomizationItemsView::LayoutExchangeItemsStar(float degrees, float radius) {
    // Kept so that the craft animation can go on from where the circle stands.
    angle_ = degrees;
    for (std::size_t i = 0; i < star.size(); ++i) {
        // Five items lie 72 degrees apart, and the 90 taken off put the first at the top, as y
        // grows downwards. At 0 degrees and radius 220, item 0 is at (0, -220) and item 1 at about
        // (209, -68).
        const float angle = (degrees + 72 * static_cast<float>(i) - 90) * std::numbers::pi_v<float> / 180;
        star[i].SetTranslate(radius * std::cos(angle), radius * std::sin(angle));
        // The pictures shrink with the circle: at radius 110 they have half their size, in the
        // middle none.
        star[i].SetScale({radius / kRadius, radius / kRadius});
    }
}

void UpgradeCustomizationItemsView::StartWaitingRotationAnimation() {
    turning_.Kill();
    // Repeats until it is killed. A linear turn of exactly 360 degrees ends where it began, so no
    // jump shows between two rounds.
    turning_ = engine::Scene::Current()->Tweens().Play(
        engine::TweenStep{{Root().weak_from_this(), this, "star"},
                          kTurn,
                          {},
                          [this](float share) { LayoutExchangeItemsStar(360 * share, kRadius); },
                          engine::Ease::Linear},
        {.loops = -1});
}

void UpgradeCustomizationItemsView::OnAnswer() {
    // Answers to an exchange that this window didn't send, or has already settled, are passed
    // over.
    if (!isWaiting_)
        return;
    // Cleared before `Refresh`, which would otherwise keep the button off.
    isWaiting_ = false;
    Refresh();
    // The player has moved on, so neither animation nor notice is shown.
    if (!UIManager::Instance()->IsCurrentView(this))
        return;
    if (crafted_)
        return StartCraftAnimation();
    HideExchangePanel();
    notice->SetDisplay(engine::Display::Flex);
}

void UpgradeCustomizationItemsView::StartCraftAnimation() {
    // A copy is needed: each step of the layout overwrites `angle_`.
    const float start = angle_;
    turning_.Kill();
    turning_ = engine::Scene::Current()->Tweens().Play(
        engine::TweenStep{{Root().weak_from_this(), this, "star"},
                          kCraft,
                          {},
                          [this, start](float share) {
                              // One more full turn while the circle closes. At a share of 0.5 the
                              // items are 180 degrees further on, at radius 110.
                              LayoutExchangeItemsStar(start + 360 * share, kRadius * (1 - share));
                          },
                          engine::Ease::InQuad},
        {.onComplete = [this] { ShowCasePanelWithReward(); }});
}

void UpgradeCustomizationItemsView::ShowCasePanelWithReward() {
    // A click may come here before the craft animation is over. Hiding the panel kills the tween,
    // which would otherwise end later and bring the reward a second time.
    HideExchangePanel();
    reveal_.ShowOpeningCasePanel();
    reveal_.Reveal(*crafted_);
    PlaySound("caseOpened");
}

void UpgradeCustomizationItemsView::HideExchangePanel() {
    turning_.Kill(); // it may go on without the panel
    // The options bar was hidden along with the panel, so it is brought back only if the panel was
    // open.
    if (!exchangePanel->IsDisplayed())
        return;
    exchangePanel->SetDisplay(engine::Display::None);
    UIManager::Instance()->View<OptionsBarView>()->ShowElementsInstant();
}

} // namespace game::UI::UIWindows::Scripts
