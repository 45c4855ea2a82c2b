#pragma once

#include "game/ui/menu/ButtonPanelView.h"

namespace game::UI::UIWindows::Scripts::MainMenu {

/// News, community and mail, in the left column.
class AdditionalButtonsLeftView : public ButtonPanelView {
public:
    explicit AdditionalButtonsLeftView(engine::Element& root);
    void Created() override;
    void UpdateIcons() override;
    /// The number of unread mails.
    void UpdateMailAlert();
};

/// The small buttons on the right: quests, encyclopedia, records, rewards, guild, achievements, inventory.
class AdditionalButtonsView : public ButtonPanelView {
public:
    explicit AdditionalButtonsView(engine::Element& root);
    void Created() override;
    /// Is a daily gift waiting?
    void CheckDailyRewardNotification();
    /// Whether the starter offer stands among the buttons.
    void BeginnersKitButtonActive(bool isActive);
};

/// Travels and "Go fishing".
class BigButtonsView : public ButtonPanelView {
public:
    explicit BigButtonsView(engine::Element& root);
    [[nodiscard]] engine::Element* GoFishButton() const { return Button(1); }

private:
    static void GoFishing();
};

/// Tackle shop, fish sale, bank, clothes and collections.
class ImportantButtonsView : public ButtonPanelView {
public:
    explicit ImportantButtonsView(engine::Element& root);
    void Show() override;
    /// The badges stay: new pictures or another language are no visit to the collections.
    void UpdateIcons() override { FillButtons(); }
    [[nodiscard]] engine::Element* PurchaseOfEquipmentButton() const { return Button(0); }
    [[nodiscard]] engine::Element* FishSaleButton() const { return Button(1); }
    [[nodiscard]] engine::Element* ShopButton() const { return Button(2); }
    [[nodiscard]] engine::Element* PersonCustomizationButton() const { return Button(3); }
    [[nodiscard]] engine::Element* CasesButton() const { return Button(4); }
};

} // namespace game::UI::UIWindows::Scripts::MainMenu
