/*
 * Declares the tackle window, which supplies its own cells, item card and selection lookup to the
 * steps that `ItemsWindowView` runs, and remembers the chosen item by shared pointer rather than
 * by index alone.
 */
#pragma once

#include "game/economy/ui/ItemsWindowView.h"

#include <memory>

namespace game {

struct InventoryData;

// Inline, so that `game::InventoryView` is enough to name the class, while the source file reopens
// the namespaces by their full path.
inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// All tackle of the player, to be looked at, repaired and thrown away.
class InventoryView : public ItemsWindowView {
public:
    static constexpr const char* kDocument = "layouts/economy/inventory.xml";
    static constexpr const char* kRoot = "InventoryScreen";

    explicit InventoryView(engine::Element& root);

    void RegisterCallbacks() override;
    void Show() override;
    void ShowElements() override;
    /// Null when the category is empty.
    [[nodiscard]] const std::shared_ptr<InventoryData>& SelectedInventoryData() const { return selected_; }

protected:
    void Refresh() override;
    void AddCells() override;
    [[nodiscard]] int ItemCount() const override;
    void ShowItem(int index) override;
    [[nodiscard]] int PlaceOfSelected() const override;
    [[nodiscard]] const char* ActiveCellClass() const override { return "inventory-item-cell-active"; }

private:
    void AddItemCell(const InventoryData& item);
    [[nodiscard]] std::string Stats(const InventoryData& item) const;

    engine::Ref<engine::Button> repairButton{this, "repair-btn"};
    engine::Ref<engine::Button> deleteButton{this, "delete-btn"};
    engine::Ref<engine::Label> emptyNotice{this, "empty-notice"};
    // Keeps the item alive for this view even if the inventory drops it; `PlaceOfSelected`
    // compares this pointer with those in the list.
    std::shared_ptr<InventoryData> selected_;
    // Assigned anew at each `Show`.
    engine::Connection itemsChanged_;
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
