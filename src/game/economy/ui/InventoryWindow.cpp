/*
 * Shows the player's tackle as tiles by category, with details of the chosen item and questions
 * before a repair or removal. `FindElements` must run first, as it collects the category buttons
 * and makes the grid that the rest fills. A chosen category or a changed inventory leads to
 * `ShowItems`, which rebuilds the tiles, settles `selected_` and ends in `ShowDetails`. The Yes
 * handlers act on `selected_`, so an open question must not outlast the item it is about.
 */
#include "game/economy/ui/InventoryWindow.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/fishing/TackleFitting.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace game::Windows {
namespace {

using engine::Display;

// The position of a category button is the index into both arrays, so buttons, types and pictures
// must keep one order. `at` throws if the layout has more buttons than entries.
constexpr std::array kCategories{InventoryType::Rods, InventoryType::Reels, InventoryType::Lines,
                                 InventoryType::Hooks, InventoryType::Baits};
constexpr std::array kPictures{"fishing-rod", "fishing-reel", "fishing-line", "fishing-hook", "earthw"};
// Index of the lines: rods, reels and lines wear, hooks and baits do not.
constexpr int kLastThatWears = 2;

Inventory& Bag() {
    return LocalPlayer().Inventory();
}

std::string Gold(float amount) {
    return Player::FormatGold(amount) + " " + LocalText("pgold");
}

// The question takes the focus so that its Escape handler, bound in `RegisterCallbacks`, receives
// the key.
void Ask(engine::Element& question) {
    PlaySound("uiclick");
    question.SetDisplay(Display::Flex);
    question.Focus();
}

} // namespace

void InventoryWindow::FindElements() {
    OlderWindow::FindElements();
    // Emptied first, so that a second call does not list the buttons twice.
    categories_.clear();
    for (const auto& button : Window()->Find("i-btns")->Children())
        categories_.push_back(button.get());
    // A rod may break while the window is open.
    if (auto* player = FindLocalPlayer())
        itemsChanged_ = player->Inventory().OnItemsChanged.Connect([this] {
            if (Window()->IsShown())
                ShowItems();
        });
    // Drops an earlier grid with its tiles; `grid_` is a bare pointer into the scroll view and
    // must be set again straight after.
    scrollView->Clear();
    grid_ = &scrollView->Add<engine::Element>();
    grid_->name = "scrollContainer";
    grid_->AddClass("backpack-grid");
    for (std::size_t i = 0; i < categories_.size(); ++i) {
        categories_[i]->OnClick(this, [this, i] { SelectCategory(static_cast<int>(i)); });
        UtilsUI::PlayOnHover(*categories_[i], *this);
    }
}

void InventoryWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    repairBtn->OnClick(this, [this] { AskForRepair(); });
    removeBtn->OnClick(this, [this] { AskForRemoval(); });
    repairYes->OnClick(this, [this] { Repair(); });
    removeYes->OnClick(this, [this] { Remove(); });
    repairNo->OnClick(this, [this] {
        PlaySound("uiclick");
        repairQuestion->SetDisplay(Display::None);
    });
    removeNo->OnClick(this, [this] {
        PlaySound("uiclick");
        removeQuestion->SetDisplay(Display::None);
    });
    for (auto* button : {repairYes.Get(), repairNo.Get(), removeYes.Get(), removeNo.Get()})
        UtilsUI::PlayOnHover(*button, *this);
    // `question` is copied into the handler as a pointer, so each question closes itself and not
    // the last one of the loop.
    for (auto* question : {repairQuestion.Get(), removeQuestion.Get()})
        UtilsUI::OnEscape(*question, *this, [question] { question->SetDisplay(Display::None); });
}

void InventoryWindow::Refresh() {
    for (std::size_t i = 0; i < categories_.size(); ++i)
        categories_[i]->Child(0).SetBackgroundImage(
            AssetsSystem::Instance()->GetSpriteByNameCompare(kPictures.at(i)));
    SelectCategory(0);
}

// Closes the questions too, so that the window does not reopen with an old one on top.
void InventoryWindow::Hide() {
    repairQuestion->SetDisplay(Display::None);
    removeQuestion->SetDisplay(Display::None);
    OlderWindow::Hide();
}

void InventoryWindow::SelectCategory(int category) {
    PlaySound("uiclick");
    category_ = category;
    for (std::size_t i = 0; i < categories_.size(); ++i)
        categories_[i]->SetClass("selected", static_cast<int>(i) == category);
    ShowItems();
}

// Rebuilds the tiles but keeps the selection if the same object is still listed. Otherwise, after
// a removal or a change of category, it takes the first item, or none if the list is empty.
void InventoryWindow::ShowItems() {
    grid_->Clear();
    // `before` holds its own share of the item, so it can be compared even if the inventory has
    // let go of it. `selected_` is left null, as the empty case needs.
    const Item before = std::exchange(selected_, nullptr);
    const auto& items = Bag().ListOf(kCategories.at(static_cast<std::size_t>(category_)));
    // Tiles are added in list order, so an item's place in the list is also the number of its
    // tile, which the search below relies on.
    for (const Item& item : items)
        AddTile(item);
    // What was chosen stays so: an open question is about it.
    if (const auto same = std::find(items.begin(), items.end(), before); same != items.end())
        return SelectItem(grid_->Child(static_cast<int>(same - items.begin())), before);
    // The item asked about is no longer listed, and a Yes would now act on another one.
    repairQuestion->SetDisplay(Display::None);
    removeQuestion->SetDisplay(Display::None);
    if (!items.empty())
        SelectItem(grid_->Child(0), items.front());
    else
        ShowDetails();
}

void InventoryWindow::AddTile(const Item& item) {
    auto& tile = grid_->Add<engine::Element>();
    tile.AddClass("backpack-tile cursor-b");
    auto& picture = tile.Add<engine::Element>();
    picture.AddClass("backpack-tile-picture");
    picture.SetBackgroundImage(AssetsSystem::Instance()->GetSpriteByName(item->Name));
    if (category_ <= kLastThatWears) {
        auto& bar = tile.Add<engine::Element>();
        bar.AddClass("backpack-wear");
        auto& left = bar.Add<engine::Element>();
        left.AddClass("backpack-wear-left");
        // The remaining strength is used directly as a width: 75 fills three quarters of the bar.
        left.SetWidth(engine::Percent(item->Depreciation));
    }
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(tile);
    // The handler copies the shared pointer, as `item` refers to an entry of a list that may
    // change. The tile can be taken by reference because the handler belongs to it.
    tile.OnClick(this, [this, &tile, item] {
        PlaySound("uiclick");
        SelectItem(tile, item);
    });
    UtilsUI::PlayOnHover(tile, *this);
}

// Compares addresses, so exactly the given tile of the grid is marked and any earlier mark is
// removed.
void InventoryWindow::SelectItem(engine::Element& tile, const Item& item) {
    for (const auto& other : grid_->Children())
        other->SetClass("selected", other.get() == &tile);
    selected_ = item;
    ShowDetails();
}

// Also serves the empty category: with `selected_` null the texts are cleared and both buttons
// vanish. The null test comes first in `isWorn`, which guards the access to `Depreciation`.
void InventoryWindow::ShowDetails() {
    const bool isWorn = selected_ && category_ <= kLastThatWears && selected_->Depreciation < 100;
    itemName->SetText(selected_ ? LocalItemName(selected_->Name) : "");
    itemStat->SetText(selected_ ? selected_->GetDescription() : "");
    // Set by visibility, unlike the buttons, so that the label keeps its room in the layout.
    itemDurability->SetVisibility(engine::VisibleIf(isWorn));
    repairBtn->SetDisplay(engine::DisplayIf(isWorn));
    removeBtn->SetDisplay(engine::DisplayIf(selected_ != nullptr));
    // Rounded to two decimals: 87.456 becomes 8745.6, then 8746, then 87.46.
    if (isWorn)
        itemDurability->SetText(
            LocalText("Durability") + ": " +
            OrvexSDK::Culture().Format(std::nearbyint(selected_->Depreciation * 1e2) / 1e2) + "%");
}

void InventoryWindow::AskForRepair() {
    if (!selected_)
        return;
    const float gold = LocalPlayer().Gold();
    // Kept in a member so that `Repair` passes on the very price shown in the question.
    repairCost_ = Inventory::GetRepairCost(*selected_);
    // Gold equal to the cost is enough. With less, Yes is hidden and No becomes Close, so the
    // question turns into a mere notice.
    const bool canPay = repairCost_ <= gold;
    repairYes->SetDisplay(engine::DisplayIf(canPay));
    repairNo->SetText(LocalText(canPay ? "No" : "Close"));
    repairLabel->SetText(LocalText("Restore the strength of the item by 100%") + ".\n" + LocalText("Cost") +
                         " " + Gold(repairCost_) + "\n" + LocalText("Your gold") + " " + Gold(gold));
    Ask(*repairQuestion);
}

void InventoryWindow::AskForRemoval() {
    if (!selected_)
        return;
    removeLabel->SetText(LocalItemName(selected_->Name) + "\n" +
                         LocalText("Are you sure you want to delete") + "?");
    Ask(*removeQuestion);
}

// The question closes before the outcome is known. If `RepairItem` refuses, neither the goal nor
// the purchase sound follows.
void InventoryWindow::Repair() {
    PlaySound("uiclick");
    repairQuestion->SetDisplay(Display::None);
    if (!Bag().RepairItem(selected_, repairCost_))
        return;
    OrvexSDK::Analytics()->ReachGoal("ItemRepaired");
    PlaySound("buy");
}

// The tiles are not rebuilt here; that is left to the `OnItemsChanged` handler.
void InventoryWindow::Remove() {
    PlaySound("uiclick");
    removeQuestion->SetDisplay(Display::None);
    TackleFitting::ThrowAway(selected_);
    OrvexSDK::Analytics()->ReachGoal("ItemRemoved");
}

} // namespace game::Windows
