/*
 * Declares a shop window whose state is two positions, the chosen kind and the chosen item within
 * it. The selecting methods change them and redraw what depends on them; the buying methods take
 * no argument and act on whatever is selected at that moment.
 */
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/ui/OlderShopWindow.h"
#include "game/economy/ui/ShopContentElements.h"

#include <string>
#include <vector>

namespace game {

struct ShopValuesData;

inline namespace Windows {

/// The older tackle shop: kinds of tackle, the chosen kind's items, and the chosen item with its two prices.
class BuyingEquipmentWindow : public OlderShopWindow {
public:
    static constexpr const char* kDocument = "layouts/economy/older-tackle-shop.xml";

    explicit BuyingEquipmentWindow(engine::LayoutDocument& document);

    void RegisterCallbacks() override;

    // Also refills the item list and selects its first item, so an earlier item choice is lost.
    void SelectContentType(int type);
    void SelectContentValue(int value);
    void BuyItemSilver();
    void BuyItemGold();

protected:
    /// Begins with the first kind.
    void Refresh() override;

private:
    void AddTypes();
    void AddValues();
    void ShowPictures();
    void ShowValue(const ShopValuesData& row);
    void ShowBoughtPush(const std::string& name);

    // Index into both the shown categories and the equipment tables.
    int currentType_ = 0;
    // Index within the table of currentType_; it means nothing without that kind.
    int currentValue_ = 0;
    // Plain pointers to tiles made by typeScroll; clear them together with that list, or they
    // would point to removed elements.
    std::vector<UI::Components::ShopContentTypeElement*> types_;
    // Tied to valueScroll in the same way, and refilled for each kind.
    std::vector<UI::Components::ShopContentValueElement*> values_;
    engine::RoutineHandle push_; // hides the note about what was bought
    // Subscribed in the constructor, so the call can come before there is a window.
    engine::Connection spritesLoaded_;

    engine::Ref<engine::ScrollView> typeScroll{this, "b-e-c-type-scrollview"};
    engine::Ref<UI::Components::ShopContentValueElement> valuesTitle{this, "b-e-c-values-title"};
    engine::Ref<engine::ScrollView> valueScroll{this, "b-e-c-values-scrollview"};
    engine::Ref<engine::Element> infoImage{this, "b-e-c-i-image"};
    engine::Ref<engine::Label> infoName{this, "bec-info-name"};
    engine::Ref<engine::Label> infoDescription{this, "bec-info-description"};
    engine::Ref<engine::Label> infoValue{this, "bec-info-value"};
    engine::Ref<engine::Label> infoPrice{this, "bec-info-price"};
    engine::Ref<engine::Button> silverButton{this, "bec-silver-buy-btn"};
    engine::Ref<engine::Label> silverLabel{this, "bec-silver-buy-btn-label"};
    engine::Ref<engine::Button> goldButton{this, "bec-gold-buy-btn"};
    engine::Ref<engine::Label> goldLabel{this, "bec-gold-buy-btn-label"};
    engine::Ref<engine::Label> boughtLabel{this, "bought-item-label"};
};

} // namespace Windows
} // namespace game
