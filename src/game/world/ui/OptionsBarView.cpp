#include "game/world/ui/OptionsBarView.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr float kAbove = -500;
constexpr double kSlide = 0.5;
constexpr float kPopped = 1.35f;

} // namespace

void OptionsBarView::RegisterCallbacks() {
    for (const auto& button : shopButtons)
        button->OnClick(this, [] {
            auto* manager = UIManager::Instance();
            manager->SetModalView(manager->FindView("BankShopScreen"));
        });
}

void OptionsBarView::Created() {
    if (auto* world = Game::Instance())
        connections_ += world->OnPlayerCreated.Connect([this] { SubscribeToPlayer(); });
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->MainMenuLoaded.Connect([this] { UpdateIcons(); });
    SubscribeToPlayer();
    Show();
}

void OptionsBarView::SubscribeToPlayer() {
    playerConnections_.Clear();
    Player* player = Game::Instance() ? Game::Instance()->Player() : nullptr;
    if (!player)
        return;
    playerConnections_ += player->OnMoneyChanged.Connect([this] { UpdateSilver(); });
    playerConnections_ += player->OnGoldChanged.Connect([this] { UpdateGold(); });
}

void OptionsBarView::UpdateSilver() {
    silverCount->SetText(Utils::FormatPrice(LocalPlayer().Money()));
    Pop(*silver);
}

void OptionsBarView::UpdateGold() {
    goldCount->SetText(OrvexSDK::Culture().Format(LocalPlayer().Gold()));
    Pop(*gold);
}

void OptionsBarView::Pop(engine::Element& group) {
    UtilsUI::AnimateElementScale(&group, {kPopped, kPopped}, {1, 1}, 1, engine::Ease::OutQuad);
}

void OptionsBarView::UpdateIcons() {
    const auto& assets = *AssetsSystem::Instance();
    const auto icons = Root().FindAll("options-bar__currency-icon");
    for (std::size_t i = 0; i < icons.size(); ++i)
        icons[i]->SetBackgroundImage(assets.GetMainMenuIconsByName(i == 0 ? "silver64" : "gold64"));
    for (const auto& button : shopButtons)
        button->SetBackgroundImage(assets.GetMainMenuIconsByName("AddCurrencyBtn2"));
}

void OptionsBarView::ShowElements() {
    UtilsUI::MoveElement(&Root(), 0, 0, kSlide);
}
void OptionsBarView::HideElements() {
    UtilsUI::MoveElement(&Root(), 0, kAbove, kSlide);
}
void OptionsBarView::ShowElementsInstant() {
    UtilsUI::MoveElementWithStartPos(&Root(), 0, 0, 0, 0, 0);
}
void OptionsBarView::HideElementsInstant() {
    UtilsUI::MoveElementWithStartPos(&Root(), 0, kAbove, 0, kAbove, 0);
}

} // namespace game::UI::UIWindows::Scripts
