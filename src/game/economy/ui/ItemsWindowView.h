#pragma once

#include "engine/base/Event.h"
#include "engine/ui/ListView.h"
#include "game/ui/framework/WindowUIView.h"

#include <span>
#include <string>
#include <vector>

namespace game {

/// What the inventory and the tackle shop have in common: categories on the left, the chosen one's items as a
/// grid of cells, and a card about the chosen item.
class ItemsWindowView : public WindowUIView {
public:
    /// Keys of its name and of its picture.
    struct Category {
        const char* name;
        const char* icon;
    };

    /// `listTitle`: the key of what stands over the categories.
    ItemsWindowView(engine::Element& root, std::string title, std::string listTitle,
                    std::span<const Category> categories);

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;

    [[nodiscard]] engine::ListView& CategoriesListView() const { return *categoryList; }
    [[nodiscard]] const std::vector<engine::Element*>& ItemsInScrollView() const { return cells_; }

    [[nodiscard]] int CategoryCount() const { return static_cast<int>(categories_.size()); }
    /// Shows the items of the selected category.
    void SelectCategory();
    /// The same once more, after a change: what is chosen and in sight stays so.
    void SelectCategoryWithItemIndex();
    void SelectItem(int index);
    [[nodiscard]] int SelectedItem() const { return selectedItem_; }

protected:
    [[nodiscard]] int CategoryIndex() const { return categoryList->SelectedIndex(); }
    /// Fills the grid with `AddCell`, one for each item of the selected category.
    virtual void AddCells() = 0;
    /// How many cells hold an item; spare places follow them.
    [[nodiscard]] virtual int ItemCount() const { return static_cast<int>(cells_.size()); }
    /// Writes the card about an item.
    virtual void ShowItem(int index) = 0;
    /// Where the chosen item stands after a change of the list.
    [[nodiscard]] virtual int PlaceOfSelected() const { return selectedItem_; }
    [[nodiscard]] virtual const char* ActiveCellClass() const = 0;

    void Refresh() override;
    engine::Element& AddCell(const char* classes);
    void ClearCells();

    engine::Ref<engine::ListView> categoryList{this, "shop-item-categories-listview"};
    engine::Ref<engine::ScrollView> itemsScroll{this, "shop-items-scroll-view"};
    engine::Ref<engine::Label> titleLeft{this, "shop-content-title-label-left"};
    engine::Ref<engine::Label> titleRight{this, "shop-content-title-label-right"};
    engine::Ref<engine::Element> preview{this, "item-preview"};
    engine::Ref<engine::Element> previewImage{this, "item-preview-img"};
    engine::Ref<engine::Label> previewName{this, "item-preview-name"};
    engine::Ref<engine::Label> previewDescription{this, "item-preview-description"};
    engine::Ref<engine::Label> previewStats{this, "item-preview-stats"};

private:
    void FillCategories();

    std::string listTitle_;
    std::span<const Category> categories_;
    std::vector<engine::Element*> cells_;
    int selectedItem_ = 0;
};

} // namespace game
