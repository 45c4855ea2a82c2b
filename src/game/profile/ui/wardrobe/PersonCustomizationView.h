#pragma once

#include "engine/base/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/profile/wardrobe/CosmeticItem.h"
#include "game/ui/framework/WindowUIView.h"

namespace game {

class ClothesCell;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// The wardrobe: a click on a piece of clothing shows it on the angler at once. He wears what he tried on
/// when the player leaves.
class PersonCustomizationView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/profile/customization.xml";
    static constexpr const char* kRoot = "PersonCustomization";

    explicit PersonCustomizationView(engine::Element& root) : WindowUIView(root, "Customization") {}

    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    /// Comes back from the exchange.
    void ShowElements() override;
    void HideElements() override;

    /// 0: everything; 1 to 5: one slot.
    void SelectInventoryTab(int tab);

protected:
    void Refresh() override;

private:
    void PreviewEquipItem(const CosmeticItem& item);
    void UpdateEquipmentIcons();
    void UpdateItemInfoPanel(const CosmeticItem& item);
    void Select(ClothesCell& cell, const CosmeticItem& item);

    Outfit previewEquipment_;
    bool isTryingOn_ = false;
    int activeTab_ = 0;
    engine::Connections connections_;

    engine::RefList<ClothesCell> slots{this, "slot-#"};
    engine::RefList<engine::Button> tabs{this, "tab-#"};
    engine::Ref<engine::Button> craftButton{this, "craft-btn"};
    engine::Ref<engine::ScrollView> inventory{this, "inventory-scroll-view"};
    engine::Ref<engine::Label> emptyNotice{this, "empty-notice"};
    engine::Ref<engine::Element> infoPanel{this, "item-info-panel"};
    engine::Ref<engine::Label> infoLabel{this, "item-info-label"};
    engine::Ref<engine::Label> infoCollection{this, "item-info-collection"};
    engine::Ref<engine::Label> infoBonus{this, "item-info-bonus"};
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
