#pragma once

#include "game/world/ui/ButtonPanelView.h"

namespace game::UI::UIWindows::Scripts::MainMenu {

/// News, community and mail, in the left column.
class AdditionalButtonsLeftView : public ButtonPanelView {
public:
    explicit AdditionalButtonsLeftView(engine::Element& root);
};

/// The small buttons on the right: quests, encyclopedia, records, rewards, guild, achievements, kits,
/// inventory.
class AdditionalButtonsView : public ButtonPanelView {
public:
    explicit AdditionalButtonsView(engine::Element& root);
    /// Who has a kit is offered others: the button says so.
    void BeginnersKitButtonActive(bool isObtained);

protected:
    void FillButtons() override;
};

/// Travels and "Go fishing".
class BigButtonsView : public ButtonPanelView {
public:
    explicit BigButtonsView(engine::Element& root);
    [[nodiscard]] engine::Element* GoFishButton() const { return Button("fishing-button"); }
};

/// Tackle shop, fish sale, bank, clothes and collections.
class ImportantButtonsView : public ButtonPanelView {
public:
    explicit ImportantButtonsView(engine::Element& root);
    void Show() override;
    /// The badges stay: new pictures or another language are no visit to the collections.
    void UpdateIcons() override { FillButtons(); }
    [[nodiscard]] engine::Element* PurchaseOfEquipmentButton() const { return Button("tackle-shop-button"); }
    [[nodiscard]] engine::Element* FishSaleButton() const { return Button("fish-sale-button"); }
    [[nodiscard]] engine::Element* ShopButton() const { return Button("bank-button"); }
    [[nodiscard]] engine::Element* PersonCustomizationButton() const { return Button("outfit-button"); }
    [[nodiscard]] engine::Element* CasesButton() const { return Button("collection-button"); }
};

} // namespace game::UI::UIWindows::Scripts::MainMenu
