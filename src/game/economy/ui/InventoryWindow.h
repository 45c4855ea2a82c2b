#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

#include <memory>
#include <vector>

namespace game {

struct InventoryData;

inline namespace Windows {

/// The older backpack over the water: the player's tackle by category, with repairs and removals. The
/// backpack button opens it while the older windows are in use.
class InventoryWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/economy/backpack.xml";

    using Item = std::shared_ptr<InventoryData>;

    explicit InventoryWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "inventory-container", "inventory-close-btn") {}

    void FindElements() override;
    void RegisterCallbacks() override;
    void Hide() override;

protected:
    /// Begins with the rods.
    void Refresh() override;

private:
    void SelectCategory(int category);
    /// Makes the tiles anew and selects the first.
    void ShowItems();
    void AddTile(const Item& item);
    void SelectItem(engine::Element& tile, const Item& item);
    void ShowDetails();
    void AskForRepair();
    void AskForRemoval();
    void Repair();
    void Remove();

    engine::Connection itemsChanged_;
    int category_ = 0;
    Item selected_; // null in an empty category
    float repairCost_ = 0;
    std::vector<engine::Element*> categories_;

    engine::Ref<engine::ScrollView> scrollView{this, "i-items-scrollview"};
    engine::Element* grid_ = nullptr;
    engine::Ref<engine::Label> itemName{this, "i-item-name"};
    engine::Ref<engine::Label> itemStat{this, "i-item-stat"};
    engine::Ref<engine::Label> itemDurability{this, "i-item-durability"};
    engine::Ref<engine::Element> repairBtn{this, "i-repair-btn"};
    engine::Ref<engine::Element> removeBtn{this, "i-remove-btn"};
    engine::Ref<engine::Element> repairQuestion{this, "inventory-repair-item-conitaner"};
    engine::Ref<engine::Label> repairLabel{this, "inv-repair-label"};
    engine::Ref<engine::Button> repairYes{this, "inv-repair-yes"};
    engine::Ref<engine::Button> repairNo{this, "inv-repair-no"};
    engine::Ref<engine::Element> removeQuestion{this, "inventory-remove-item-conitaner"};
    engine::Ref<engine::Label> removeLabel{this, "inv-rmv-label"};
    engine::Ref<engine::Button> removeYes{this, "inv-rmv-yes"};
    engine::Ref<engine::Button> removeNo{this, "inv-rmv-no"};
};

} // namespace Windows
} // namespace game
