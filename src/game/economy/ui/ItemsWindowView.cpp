/*
 * Runs the steps shared by windows with categories, a grid of cells and an item card, while the
 * derived class supplies the cells and the card. A chosen category leads through `SelectCategory`
 * to `ClearCells` and `AddCells`, and a chosen cell through `SelectItem` to `ShowItem`. `cells_`
 * and `selectedItem_` describe the present grid and are reset together with it.
 */
#include "game/economy/ui/ItemsWindowView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/EquipmentCategoryElement.h"
#include "game/world/Game.h"

namespace game {
namespace {

constexpr float kCategoryHeight = 120;

} // namespace

// The span does not copy the categories, so their array must outlive the view.
ItemsWindowView::ItemsWindowView(engine::Element& root, std::string title, std::string listTitle,
                                 std::span<const Category> categories)
    : WindowUIView(root, std::move(title)), listTitle_(std::move(listTitle)), categories_(categories) {}

void ItemsWindowView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    FillCategories();
}

void ItemsWindowView::FillCategories() {
    categoryList->SetRowHeight(kCategoryHeight);
    categoryList->SetSelection(engine::ListView::Selection::Single);
    categoryList->SetRows<EquipmentCategoryElement>(
        [this] { return CategoryCount(); },
        [this](EquipmentCategoryElement& row, int index) {
            const Category& category = categories_[static_cast<std::size_t>(index)];
            row.Label.SetText(LocalText(category.name));
            if (const auto* assets = AssetsSystem::Instance())
                row.Img.SetBackgroundImage(assets->GetSpriteByNameCompare(category.icon));
        });
    // Set silently and before the handler is bound, so that no cells are built during
    // registration.
    categoryList->SetSelectedIndexWithoutNotify(0);
    categoryList->On<engine::SelectionChangedEvent>(this, [this] { SelectCategory(); });
}

void ItemsWindowView::Created() {
    if (auto* assets = AssetsSystem::Instance())
        RefreshAt(assets->OnEquipmentSpritesLoaded);
}

void ItemsWindowView::Show() {
    if (auto* assets = AssetsSystem::Instance())
        assets->LoadEquipmentSprites();
    WindowUIView::Show();
}

void ItemsWindowView::Refresh() {
    titleLeft->SetText(LocalText(listTitle_));
    categoryList->Refresh();
    SelectCategoryWithItemIndex();
}

// Place and offset are read first because `SelectCategory` resets both. The offset is restored
// last, once the cells are back.
void ItemsWindowView::SelectCategoryWithItemIndex() {
    const int selected = PlaceOfSelected();
    const engine::Vec2 offset = itemsScroll->Offset();
    SelectCategory();
    SelectItem(selected);
    itemsScroll->SetOffset(offset);
}

void ItemsWindowView::SelectCategory() {
    // Without a player or a chosen category there is nothing to list, and the old grid stays.
    if (!Game::Instance() || !Game::Instance()->Player() || CategoryIndex() < 0)
        return;
    titleRight->SetText(LocalText(categories_[static_cast<std::size_t>(CategoryIndex())].name));
    ClearCells();
    itemsScroll->SetOffset({});
    AddCells();
}

// Leaves a fresh container as the scroll view's first child, where `AddCell` expects it. The bare
// pointers in `cells_` go before the elements they point to.
void ItemsWindowView::ClearCells() {
    cells_.clear();
    selectedItem_ = 0;
    itemsScroll->Clear();
    auto& container = itemsScroll->Add<engine::Element>();
    container.name = "container";
    container.SetInlineStyle("flex-direction: row; flex-wrap: wrap; margin: 5px 0 5px 5px");
}

engine::Element& ItemsWindowView::AddCell(const char* classes) {
    auto& cell = itemsScroll->Child(0).Add<engine::Element>();
    cell.AddClass(classes);
    cells_.push_back(&cell);
    return cell;
}

// Indices outside the cells or on a spare cell are ignored. Past this check the grid has a cell,
// so `selectedItem_`, 0 after a rebuild, is valid as well.
void ItemsWindowView::SelectItem(int index) {
    if (index < 0 || index >= static_cast<int>(cells_.size()) || index >= ItemCount())
        return;
    cells_[static_cast<std::size_t>(selectedItem_)]->RemoveClass(ActiveCellClass());
    selectedItem_ = index;
    cells_[static_cast<std::size_t>(index)]->AddClass(ActiveCellClass());
    ShowItem(index);
}

} // namespace game
