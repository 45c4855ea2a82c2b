/*
 * Turns a ShopConfig into tabs, panels and cells, and keeps the highlighted tab and the scroll
 * position in step. Building makes the elements, while Refresh only writes texts, prices and
 * pictures into them. Tabs, panels_ and PanelConfigs are joined by index, so they must have the
 * same length and order whenever texts are updated or the list is scrolled. Control runs both
 * ways: a chosen tab scrolls the list, and a scroll by the player selects a tab, with
 * isScrollingItself_ keeping the first from setting off the second.
 */
#include "game/economy/ui/BaseShopView.h"

#include "engine/base/Log.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/ShopUIFactory.h"
#include "game/platform/StoredData.h"

#include <cmath>
#include <limits>

namespace game {
namespace {

using engine::Log;

constexpr auto kScrollSettles = std::chrono::milliseconds(100);

} // namespace

BaseShopView::BaseShopView(engine::Element& root, ShopConfig config)
    : WindowUIView(root), config_(std::move(config)) {}

void BaseShopView::SetVisualElements() {
    WindowUIView::SetVisualElements();
    tabPanel->Clear();
    Tabs = ShopUIFactory::CreateShopTabs(config_, *tabPanel);
    BuildPanels();
    hints_.Connect(*helpLabel, config_, panels_);
}

// The scroll view holds the panels and panels_ only points to them, so both are emptied together;
// old pointers would otherwise outlast their elements.
void BaseShopView::BuildPanels() {
    scrollView->Clear();
    panels_.clear();
    for (const auto& config : config_.PanelConfigs) {
        const auto panel = ShopUIFactory::CreateShopPanel(config);
        ShopUIFactory::CreateCells(*panel, config);
        scrollView->Add(panel);
        panels_.push_back(panel.get());
    }
}

void BaseShopView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    for (int i = 0; i < static_cast<int>(Tabs.size()); ++i)
        Tabs[static_cast<std::size_t>(i)]->OnClick(this, [this, i] { ClickTab(i); });
    scrollView->Horizontal().OnChange(
        this, [this](const auto& event) { FollowScroll(event.previous, event.value); });
    hints_.CloseByTapOutside(Root());
}

void BaseShopView::Created() {
    if (auto* assets = AssetsSystem::Instance())
        RefreshAt(assets->MainMenuLoaded);
}

void BaseShopView::Dispose() {
    hints_.Disconnect();
    WindowUIView::Dispose();
}

// The elements aren't touched, so until they are rebuilt the new description must have as many
// panels and cells as the old one.
void BaseShopView::AddShopConfig(ShopConfig config) {
    config_ = std::move(config);
}

void BaseShopView::UpdateConfiguration(ShopConfig config) {
    AddShopConfig(std::move(config));
    RefreshShopUI();
    // The rebuild has made new tab buttons, which have no click handlers yet.
    RegisterCallbacks();
}

void BaseShopView::RefreshShopUI() {
    SetVisualElements();
    // With tab 3 open and a new description of two panels, the index no longer fits and the first
    // tab opens instead.
    if (PanelCount() > 0)
        ScrollToTab(currentTab_ < PanelCount() ? currentTab_ : 0);
}

void BaseShopView::Show() {
    if (PanelCount() == 0) {
        Log::Warning("Cannot show shop: No panel configurations available");
        return;
    }
    // Set before the base shows the window, since showing it can already move the list and
    // FollowScroll would then overwrite the tab that is opened two lines below.
    isScrollingItself_ = true; // to the start of the list: the tab doesn't follow
    WindowUIView::Show();
    ClickTab(currentTab_);
}

void BaseShopView::Refresh() {
    windowName->SetText(UpperText(config_.Name));
    UpdateShopTabs();
    UpdateShopPanels();
}

void BaseShopView::ShowElements() {
    WindowUIView::ShowElements();
    effects_.Start(Root());
}

void BaseShopView::HideElements() {
    hints_.Hide();
    effects_.Stop();
    WindowUIView::HideElements();
}

// --- tabs and scrolling ---

void BaseShopView::ClickTab(int tabIndex) {
    if (ScrollToTab(tabIndex))
        PlaySound("uiclick");
}

bool BaseShopView::ScrollToTab(int tabIndex) {
    if (tabIndex < 0 || tabIndex >= PanelCount()) {
        Log::Error("Invalid tab index: " + std::to_string(tabIndex));
        return false;
    }
    isScrollingItself_ = true;
    Root().GetPanel()->ForceLayout(); // new panels have no size yet
    const float half = scrollView->Viewport().LayoutWidth() / 2;
    // The offset is the left edge of the view, so half the view's width is taken off: in a view
    // 1000 wide, a panel at 1050 with width 1400 has its middle at 1750 and needs the offset 1250.
    scrollView->SetOffset({MiddleOf(static_cast<std::size_t>(tabIndex)) - half, 0});
    // The change events of this move may come later than the call, so FollowScroll stays silent a
    // little longer.
    scrollView->After(kScrollSettles, [this] { isScrollingItself_ = false; });
    SelectTab(tabIndex);
    return true;
}

void BaseShopView::SelectTab(int tabIndex) {
    currentTab_ = tabIndex;
    for (int i = 0; i < static_cast<int>(Tabs.size()); ++i)
        Tabs[static_cast<std::size_t>(i)]->SetClass("selected tab-button-active", i == tabIndex);
}

float BaseShopView::MiddleOf(std::size_t panel) const {
    const auto place = panels_[panel]->Layout();
    return place.x + place.width / 2;
}

// Picks the displayed panel whose middle is nearest to the middle of the view. With a view 1000
// wide and panel middles at 500 and 1750, the offset 600 gives distances 600 and 650 and keeps the
// first; at 700 they are 700 and 550 and the second wins. On a tie the earlier panel stays. Moves
// of less than one unit are ignored.
void BaseShopView::FollowScroll(float previous, float value) {
    if (isScrollingItself_ || std::abs(value - previous) < 1)
        return;
    const float middle = value + scrollView->Viewport().LayoutWidth() / 2;
    int nearest = 0;
    float shortest = std::numeric_limits<float>::max();
    for (int i = 0; i < PanelCount(); ++i) {
        if (!panels_[static_cast<std::size_t>(i)]->IsDisplayed())
            continue;
        const float distance = std::abs(MiddleOf(static_cast<std::size_t>(i)) - middle);
        if (distance < shortest) {
            shortest = distance;
            nearest = i;
        }
    }
    if (nearest != currentTab_)
        SelectTab(nearest);
}

// --- texts and pictures ---

void BaseShopView::UpdateShopTabs() {
    for (std::size_t i = 0; i < Tabs.size(); ++i)
        ShopUIFactory::UpdateTab(*Tabs[i], config_.PanelConfigs[i].Title);
}

// Each cell is updated before its visibility is read, because UpdateCell may hide it. A panel with
// no visible cell disappears together with its tab; the indices don't shift, as the elements
// remain in place.
void BaseShopView::UpdateShopPanels() {
    for (std::size_t i = 0; i < panels_.size(); ++i) {
        const auto& config = config_.PanelConfigs[i];
        panels_[i]->Find<engine::Label>("shop-panel-title-label")->SetText(LocalText(config.Title));
        const auto& cells = panels_[i]->Find("shop-panel-bottom")->Children();
        bool isAnyOnSale = false;
        for (std::size_t j = 0; j < cells.size(); ++j) {
            UpdateCell(*cells[j], config.CellConfigs[j]);
            isAnyOnSale |= cells[j]->IsDisplayed();
        }
        panels_[i]->SetDisplay(engine::DisplayIf(isAnyOnSale));
        Tabs[i]->SetDisplay(engine::DisplayIf(isAnyOnSale));
    }
    UpdateCellImages();
    if (currentTab_ > 0 && !Tabs[static_cast<std::size_t>(currentTab_)]->IsDisplayed())
        ScrollToTab(currentTab_ - 1); // its last offer was bought
}

// Only the offer that removes adverts can be hidden here, once adverts are disabled. A collection
// case says "Open" where others show a price.
void BaseShopView::UpdateCell(engine::Element& cell, const CellConfig& config) {
    const auto& item = config.PurchaseItem;
    if (item.Type == PurchaseType::BeginnerKit)
        ShopUIFactory::UpdateBeginnerKitCell(cell, config);
    ShopUIFactory::UpdateCellText(cell, item.GetName());
    if (!config.AdditionalText.empty())
        ShopUIFactory::UpdateAdditionalInfoText(cell, LocalText(config.AdditionalText));
    ShopUIFactory::UpdateCellPrice(
        cell, item.Type == PurchaseType::CollectionCase ? LocalText("Open") : item.GetLocalizedPrice());
    if (item.Type == PurchaseType::RemoveAd)
        ShopUIFactory::UpdateCellVisible(cell, !Saved().IsAdsDisabled);
}

// Without AssetsSystem the pictures are left as they are. A derived shop can override this and
// pass another source of sprites to SetImagesForCells.
void BaseShopView::UpdateCellImages() {
    if (const auto* assets = AssetsSystem::Instance())
        SetImagesForCells([assets](const auto& name) { return assets->GetMainMenuSpriteByName(name); });
}

void BaseShopView::SetImagesForCells(const SpriteGetter& getSprite) {
    for (std::size_t i = 0; i < panels_.size(); ++i) {
        const auto& cells = panels_[i]->Find("shop-panel-bottom")->Children();
        for (std::size_t j = 0; j < cells.size(); ++j) {
            // A kit's cell has a picture element of its own, which takes precedence over the usual
            // one.
            auto* kit = cells[j]->Find("shop-cell-kit-img");
            auto* picture = kit ? kit : cells[j]->Find("shop-cell-button-img");
            picture->SetBackgroundImage(getSprite(config_.PanelConfigs[i].CellConfigs[j].SpriteName));
        }
    }
}

} // namespace game
