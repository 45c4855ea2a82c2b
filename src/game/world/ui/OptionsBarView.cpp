/*
 * Shows the player's silver and gold and animates their changes. The view subscribes to whichever
 * player exists and again when a new one is created; each money event then runs the count to the
 * new sum and pops its group. The sum last shown is kept for each currency, so a count can start
 * from what is on screen. Collect is a separate effect: it only flies coins to the bar and changes
 * no sum.
 */
#include "game/world/ui/OptionsBarView.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <cmath>

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr float kAbove = -500;
constexpr double kSlide = 0.5;
constexpr float kPopped = 1.35f;
constexpr double kCounting = 0.7;

// What flies in when the player is paid.
constexpr int kCoins = 7;
constexpr float kCoinSize = 54;
constexpr float kHeap = 70; // how far the first coins lie from each other
constexpr double kFlight = 0.5;
constexpr double kBetweenCoins = 0.04;

std::string FormatSilver(double sum) {
    return Utils::FormatPrice(std::llround(sum));
}
std::string FormatGold(double sum) {
    return OrvexSDK::Culture().Format(static_cast<float>(sum));
}

} // namespace

void OptionsBarView::RegisterCallbacks() {
    for (const auto& button : shopButtons)
        button->OnClick(this, [] {
            auto* manager = UIManager::Instance();
            manager->SetModalView(manager->FindView("BankShopScreen"));
        });
}

void OptionsBarView::Created() {
    // The player may exist already or come later, so the subscription is tried both now and on
    // creation.
    if (auto* world = Game::Instance())
        connections_ += world->OnPlayerCreated.Connect([this] { SubscribeToPlayer(); });
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->MainMenuLoaded.Connect([this] { UpdateIcons(); });
    SubscribeToPlayer();
    Show();
}

void OptionsBarView::SubscribeToPlayer() {
    // Connections to an earlier player are dropped even if there is no new one, so the bar never
    // follows two at once.
    playerConnections_.Clear();
    Player* player = Game::Instance() ? Game::Instance()->Player() : nullptr;
    if (!player)
        return;
    playerConnections_ += player->OnMoneyChanged.Connect([this] { UpdateSilver(); });
    playerConnections_ += player->OnGoldChanged.Connect([this] { UpdateGold(); });
}

void OptionsBarView::UpdateSilver() {
    Count(*silverCount, shownSilver_, LocalPlayer().Money(), FormatSilver);
    Pop(*silver);
}

void OptionsBarView::UpdateGold() {
    Count(*goldCount, shownGold_, LocalPlayer().Gold(), FormatGold);
    Pop(*gold);
}

// The first sum has nothing to run from, so start equals sum and it appears at once. From 100 to
// 300, a share of 0.25 shows 150.
void OptionsBarView::Count(engine::Label& label, ShownSum& shown, double sum, std::string (*format)(double)) {
    const double start = shown.value_or(sum);
    const auto show = [&label, &shown, format](double value) {
        // Each step is remembered, so a change in the middle of a run goes on from the number in
        // sight and does not jump.
        shown = value;
        label.SetText(format(value));
    };
    auto& tweens = engine::Scene::Current()->Tweens();
    if (start == sum) {
        tweens.Kill(&label, "sum"); // on its way to what was taken back at once
        return show(sum);
    }
    // Steps on the way are rounded to whole numbers, but the last one shows the exact sum: 12.5
    // gold ends as 12.5, where rounding would leave 13.
    tweens.Play(engine::TweenStep{{label.weak_from_this(), &label, "sum"}, kCounting, {}, [=](float share) {
                                      show(share < 1 ? std::round(start + (sum - start) * share) : sum);
                                  }});
}

void OptionsBarView::Collect(Currency currency, const engine::Element& source) {
    if (!Root().IsShown())
        return;
    const auto& purse = *(currency == Currency::Gold ? gold : silver)->Find("options-bar__currency-icon");
    // Gives the left top corner that puts a coin's middle on the element's middle, in the bar's
    // own coordinates: half of 54, so 27, is taken off both ways.
    const auto corner = [this](const engine::Element& element) {
        return Root().ToLocal(element.WorldBound().Centre()) - engine::Vec2{kCoinSize, kCoinSize} * 0.5f;
    };
    const engine::Vec2 from = corner(source);
    const engine::Vec2 way = corner(purse) - from;
    auto& scene = *engine::Scene::Current();
    for (int i = 0; i < kCoins; ++i) {
        auto& coin = Root().Add<engine::Element>();
        const auto scatter = [&scene] { return scene.GetRandom().Range(-kHeap, kHeap); };
        // Each coin is thrown up to 70 units from the source along either axis.
        const engine::Vec2 place{scatter(), scatter()};
        coin.AddClass("flying-coin");
        coin.SetPicking(engine::Picking::Ignore);
        coin.SetBackgroundImage(purse.Resolved(engine::style::BackgroundImage));
        // Left and top hold the start that all coins share; the translation holds each one's own
        // scatter.
        coin.SetLeft(from.x);
        coin.SetTop(from.y);
        coin.SetTranslate(place.x, place.y);
        // The coins leave one after another: the seventh starts after 6 * 0.04 = 0.24 seconds and
        // lands at 0.74. Each is a child of the bar and takes itself out on landing, otherwise
        // they would pile up with every payment.
        scene.Tweens().Play(engine::ElementTweens::Move(coin, way, kFlight, engine::Ease::InQuad),
                            {.delay = i * kBetweenCoins, .onComplete = [&coin] { coin.RemoveFromParent(); }});
    }
}

void OptionsBarView::Pop(engine::Element& group) {
    UtilsUI::AnimateElementScale(&group, {kPopped, kPopped}, {1, 1}, 1, engine::Ease::OutQuad);
}

void OptionsBarView::UpdateIcons() {
    const auto& assets = *AssetsSystem::Instance();
    const auto icons = Root().FindAll("options-bar__currency-icon");
    // The icons are told apart by order alone: the first one found is silver, so silver must come
    // before gold in the layout.
    for (std::size_t i = 0; i < icons.size(); ++i)
        icons[i]->SetBackgroundImage(assets.GetMainMenuIconsByName(i == 0 ? "silver64" : "gold64"));
    for (const auto& button : shopButtons)
        button->SetBackgroundImage(assets.GetMainMenuIconsByName("AddCurrencyBtn2"));
}

void OptionsBarView::ShowElements() {
    UtilsUI::MoveElement(&Root(), 0, 0, kSlide);
}
void OptionsBarView::HideElements() {
    // The bar is not switched off but parked 500 units above its place.
    UtilsUI::MoveElement(&Root(), 0, kAbove, kSlide);
}
void OptionsBarView::ShowElementsInstant() {
    // Start and end are the same and the time is zero, so the bar is put in place without a slide.
    UtilsUI::MoveElementWithStartPos(&Root(), 0, 0, 0, 0, 0);
}
void OptionsBarView::HideElementsInstant() {
    UtilsUI::MoveElementWithStartPos(&Root(), 0, kAbove, 0, kAbove, 0);
}

} // namespace game::UI::UIWindows::Scripts
