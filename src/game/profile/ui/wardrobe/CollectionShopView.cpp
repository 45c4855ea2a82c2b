/*
 * Runs the shop for cases with two faces, a shelf of tiles and a preview of one case, told apart
 * by `currentCollectionId_`. The collections table drives it by events: a new catalogue rebuilds
 * the shelf, changes of cases or inventory redraw the preview, and the answer to an opening ends
 * the animation. An opening locks the button and starts a timeout; an answer, a refusal or hiding
 * the view undoes both through UnlockCaseOpenButton.
 */
#include "game/profile/ui/wardrobe/CollectionShopView.h"

#include "engine/base/Culture.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/ui/Ui.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/ui/BankShopView.h"
#include "game/net/Cloud.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"
#include "game/profile/ui/wardrobe/SCPItemElement.h"
#include "game/profile/wardrobe/CaseTrade.h"
#include "game/profile/wardrobe/CollectionItemManager.h"
#include "game/profile/wardrobe/ItemTexts.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"

#include <algorithm>

namespace game::UI::UIWindows::Scripts {
namespace {

// The collection with this id gets a panel of its own, before the others.
constexpr std::int64_t kSpecialCollection = 3;
constexpr int kTileWidth = 500;
constexpr int kTileHeight = 665;
constexpr int kPanelWidth = 525; // for each tile
constexpr const char* kColor = "#ffd795";
constexpr auto kCaseOpenTimeout = std::chrono::seconds(10);

game::Collections& Table() {
    return Cloud::Instance()->Table<game::Collections>();
}

// The width grows with the cells: three make 3 × 525 = 1575, which leaves 25 beside each tile of
// 500.
ShopPanelConfig Panel(const char* title, std::vector<CellConfig> cells) {
    const int width = kPanelWidth * static_cast<int>(cells.size());
    return {width,
            ShopLayoutConfig::MainHeight,
            title,
            Utils::HexToStyleColor(kColor),
            std::move(cells),
            "case_description"};
}

/// The catalogue's collections that are sold, in the order of the bank.
ShopConfig MakeShop() {
    std::vector<CellConfig> special;
    std::vector<CellConfig> others;
    // An offer that the table doesn't know is left out, for its name and sprite come from there.
    for (auto& offer : BankShopSystem::Collections()) {
        const auto* collection = Table().FindCollectionById(offer.Id);
        if (!collection)
            continue;
        offer.Name = LocalText(collection->name);
        CellConfig cell(kTileWidth, kTileHeight, collection->spriteName, offer);
        if (offer.Id == kSpecialCollection)
            special.push_back(cell.WithAdditionalText("Special Collection"));
        else
            others.push_back(cell);
    }
    ShopConfig shop{"Collection", {}};
    // A panel without cells isn't added, so a shop with nothing to sell has no panels at all.
    // OnAllCollectionsUpdated relies on that.
    if (!special.empty())
        shop.PanelConfigs.push_back(Panel("Special Offer", std::move(special)));
    if (!others.empty())
        shop.PanelConfigs.push_back(Panel("Collection", std::move(others)));
    return shop;
}

} // namespace

void CollectionShopView::RegisterCallbacks() {
    BaseShopView::RegisterCallbacks();
    animation_.Connect(Root());
    backButton->OnClick(this, [this] { OnBackButtonClicked(); });
    UtilsUI::OnPayingClick(*buyButton, *this, [this] { BuyCollectionCase(); });
    openButton->OnClick(this, [this] { OpenCollectionCase(); });
}

void CollectionShopView::Created() {
    BaseShopView::Created();
    RefreshAt(AssetsSystem::Instance()->OnSpriteLibraryAssetsLoaded);
    auto& table = Table();
    // The handlers capture `this`, so their connections are kept in a member of the view.
    connections_ += table.OnAllCollectionsUpdated.Connect([this] { OnAllCollectionsUpdated(); });
    connections_ += table.OnCasesUpdated.Connect([this] { UpdateCases(); });
    connections_ += table.OnGrantCase.Connect([this] { UpdateCases(); });
    connections_ += table.OnInventoryUpdated.Connect([this] { UpdateCases(); });
    connections_ += table.OnCaseOpened.Connect([this](const auto& prize) { OnCaseOpened(prize); });
    connections_ += table.OnCaseRefused.Connect([this] {
        // Unlocking also stops the timeout. The panel then closes without a prize and the notice
        // appears in the preview.
        UnlockCaseOpenButton();
        animation_.Close();
        notice->SetDisplay(engine::Display::Flex);
    });
    connections_ += BankShopSystem::Instance()->OnCollectionPreviewWanted.Connect(
        [this](const PurchaseItem& item) { OpenCollectionPreview(item); });
    // The catalogue may have come before the handlers were connected, so the shelf is built once
    // by hand.
    OnAllCollectionsUpdated();
}

void CollectionShopView::OnAllCollectionsUpdated() {
    auto shop = MakeShop();
    // With nothing to sell the configuration stays as it was.
    if (shop.PanelConfigs.empty())
        return;
    UpdateConfiguration(std::move(shop));
    if (!IsHidden())
        Refresh();
}

void CollectionShopView::Show() {
    // The catalogue is asked for while the table is empty, the player's cases at each showing.
    if (Table().AllCollections.empty())
        game::Collections::GetAllCollections();
    game::Collections::GetCases(engine::json::ToInt64(Saved().UserUniqueId));
    Open();
    if (Config().PanelConfigs.empty())
        WindowUIView::Show(); // the shelf fills when the catalogue comes
    else
        BaseShopView::Show();
    CaseTrade::Instance()->MarkCollectionsAsSeen();
    OrvexSDK::Analytics()->ReachGoal("cases_tab_opened");
}

void CollectionShopView::HideElements() {
    // Ends an opening under way, so that the view comes back with a button that can be used. An
    // answer that arrives later finds another view in front and shows nothing.
    animation_.Close();
    UnlockCaseOpenButton();
    BaseShopView::HideElements();
}

void CollectionShopView::Refresh() {
    if (!Config().PanelConfigs.empty())
        AddShopConfig(MakeShop()); // the same cells, in the language of now
    BaseShopView::Refresh();
    UpdateCases();
}

void CollectionShopView::Open() {
    currentCollectionId_ = 0;
    preview->SetDisplay(engine::Display::None);
    shelf->SetDisplay(engine::Display::Flex);
}

// Goes back one step: from the preview to the shelf, from the shelf out of the window.
void CollectionShopView::OnBackButtonClicked() {
    if (currentCollectionId_ == 0)
        return UIManager::Instance()->Back();
    PlaySound("uiclick");
    Open();
}

void CollectionShopView::OpenCollectionPreview(const PurchaseItem& item) {
    // Set before UpdateCases, which looks up the collection by this id.
    currentCollectionId_ = item.Id;
    notice->SetDisplay(engine::Display::None);
    shelf->SetDisplay(engine::Display::None);
    preview->SetDisplay(engine::Display::Flex);
    UtilsUI::AnimateElementScale(preview.Get(), {0.9f, 0.9f}, {1, 1}, 0.2, engine::Ease::OutCubic);
    UpdateCases();
}

void CollectionShopView::BuyCollectionCase() {
    notice->SetDisplay(engine::Display::None);
    switch (CaseTrade::Instance()->Buy(currentCollectionId_)) {
    case CaseTrade::Purchase::Done:
        // Nothing is redrawn here; the number of cases changes on the screen when an event of the
        // table calls UpdateCases.
        return PlaySound("buy");
    case CaseTrade::Purchase::TooExpensive:
        return UIManager::Instance()->Open<BankShopView>();
    case CaseTrade::Purchase::NoConnection:
        return; // the notice about it is on the screen
    }
}

void CollectionShopView::OpenCollectionCase() {
    const auto* collection = Table().FindCollectionById(currentCollectionId_);
    // The order matters: the request comes last, so neither a second click during an opening nor
    // an unknown collection sends one.
    if (isCaseOpening_ || !collection || !CaseTrade::Open(currentCollectionId_))
        return;
    PlaySound("uiclick");
    notice->SetDisplay(engine::Display::None);
    // Besides blocking a second opening, the flag keeps ShowCollectionItems from writing "Open"
    // over the progress text when an event redraws the preview.
    isCaseOpening_ = true;
    openButton->SetEnabled(false);
    openButton->SetText(LocalText("opening_in_progress"));
    animation_.StartCaseShakeAnimation(collection->spriteName);
    // A late answer still shows what was in it.
    timeout_ = Root().After(kCaseOpenTimeout, [this] { animation_.Close(); });
}

void CollectionShopView::OnCaseOpened(const CollectionItem& prize) {
    UnlockCaseOpenButton();
    // A late answer may be about another case than the one that is looked at.
    const auto* collection = Table().FindCollectionById(prize.collectionId);
    // The prize isn't shown if its collection is unknown or the player has moved on to another
    // view.
    if (!collection || !UIManager::Instance()->IsCurrentView(this))
        return animation_.Close();
    // After a timeout the panel is closed and has to start again. An answer after 12 s thus finds
    // it closed since 10 s, and the case rattles its full 1.5 s before the prize.
    if (!animation_.IsOpen())
        animation_.StartCaseShakeAnimation(collection->spriteName);
    animation_.CompleteCaseOpenAnimation(prize);
}

void CollectionShopView::UnlockCaseOpenButton() {
    // Without this the timeout would close the panel over a prize already shown, 10 s after the
    // click on the button.
    timeout_.Stop();
    isCaseOpening_ = false;
    openButton->SetEnabled(true);
    openButton->SetText(LocalText("Open"));
}

void CollectionShopView::UpdateCases() {
    if (const auto* collection = Table().FindCollectionById(currentCollectionId_); collection)
        ShowCollectionItems(*collection);
}

// Writes the whole preview anew from the table and CaseTrade, so it can be called after any
// change, also during an opening.
void CollectionShopView::ShowCollectionItems(const CollectionCase& collection) {
    previewTitle->SetText(LocalText(collection.name));
    picture->SetBackgroundImage(AssetsSystem::Instance()->GetMainMenuSpriteByName(collection.spriteName));
    const int held = CaseTrade::Held(collection.collectionId);
    countLabel->SetText(LocalText("you_have_cases") + ": " + std::to_string(held));
    openButton->SetDisplay(engine::DisplayIf(held > 0));
    if (!isCaseOpening_)
        openButton->SetText(LocalText("Open"));
    const auto offer = CaseTrade::OfferOf(collection.collectionId);
    // Without an offer the case can still be opened if the player holds one, but not bought.
    buyButton->SetDisplay(engine::DisplayIf(offer.has_value()));
    if (offer)
        price->SetText(LocalText("buy_for") + " " + OrvexSDK::Culture().Format(offer->Price));

    // A copy is sorted, the likeliest items first, and the table keeps its order. Items with equal
    // chances stay in the order of the catalogue.
    auto items = collection.items;
    std::stable_sort(items.begin(), items.end(),
                     [](const auto& a, const auto& b) { return a->baseDropChance > b->baseDropChance; });
    // Counts kinds, not pieces: three of the same hat are 1. With 2 of 8 kinds owned, {0} becomes
    // 2 and {1} becomes 8.
    const auto owned = std::count_if(items.begin(), items.end(), [](const auto& item) {
        return CollectionItemManager::QuantityOf(static_cast<int>(item->itemId)) > 0;
    });
    collectedLabel->SetText(
        engine::text::Replace(engine::text::Replace(LocalText("collected"), "{0}", std::to_string(owned)),
                              "{1}", std::to_string(items.size())));
    contents->Clear();
    bonuses->Clear();
    for (const auto& item : items)
        AddItem(*item);
}

// Each item gets a cell; one with a bonus also gets a row in the list of bonuses, and hovering
// over the cell marks both.
void CollectionShopView::AddItem(const CollectionItem& item) {
    auto& cell = contents->Add<Components::SCPItemElement>(item);
    const auto bonus = ItemTexts::Bonus(item);
    if (!bonus)
        return;
    auto& row = bonuses->Add<engine::Element>();
    row.AddClass("bonus-element");
    row.Add<engine::Label>(LocalText(item.slot), "bonus-slot-label");
    row.Add<engine::Label>(*bonus, "bonus-desc-label");
    // Holds references to the cell and the row. ShowCollectionItems clears both lists together,
    // the cells first, so a handler doesn't outlast its row; keep it so.
    const auto mark = [&cell, &row](bool isHovered) {
        cell.SetClass("hovered", isHovered);
        row.SetClass("hovered", isHovered);
    };
    cell.On<engine::PointerEnterEvent>(&cell, [mark] { mark(true); });
    cell.On<engine::PointerLeaveEvent>(&cell, [mark] { mark(false); });
}

} // namespace game::UI::UIWindows::Scripts
