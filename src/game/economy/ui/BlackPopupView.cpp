/*
 * One popup that asks three questions: whether to repair an item, delete an item or start the game
 * over. Each has its own block in the layout, and Ask shows one block with its texts while the
 * others are hidden. The item and the repair cost are noted when the question is put and used when
 * it is accepted, so the Show methods must come before the matching action. Repairing and removing
 * end by updating the inventory window, while a new game leads to the main menu once it is loaded.
 */
#include "game/economy/ui/BlackPopupView.h"

#include "engine/base/Culture.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/economy/ui/InventoryView.h"
#include "game/fishing/TackleFitting.h"
#include "game/net/Cloud.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/NewGame.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <utility>

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr double kFade = 0.1;

} // namespace

BlackPopupView::BlackPopupView(engine::Element& root) : PopupView(root, "black-popup-view", kFade) {}

void BlackPopupView::SetVisualElements() {
    PopupView::SetVisualElements();
    repair_ = FindQuestion("repair-content");
    delete_ = FindQuestion("delete-content");
    newGame_ = FindQuestion("new-game-content");
}

// The three blocks use the same names for their labels and buttons, so each search starts from the
// block's own root. The block is hidden until Ask needs it.
BlackPopupView::Question BlackPopupView::FindQuestion(const char* name) const {
    auto* root = Root().Find(name);
    root->SetDisplay(engine::Display::None);
    return {root, root->Find<engine::Label>("content-title-label"),
            root->Find<engine::Button>("accept-button"), root->Find<engine::Button>("cancel-button")};
}

void BlackPopupView::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    // The loop copies the questions, but they hold pointers, so the handlers land on the real
    // buttons.
    for (const Question& question : {repair_, delete_, newGame_}) {
        question.cancel->OnClick(this, [this] { HideElements(); });
        UtilsUI::PlayOnHover(*question.cancel, *this);
        UtilsUI::PlayOnHover(*question.accept, *this);
    }
    repair_.accept->OnClick(this, [this] { RepairItem(); });
    delete_.accept->OnClick(this, [this] { RemoveItem(); });
    newGame_.accept->OnClick(this, [this] { StartNewGame(); });
}

void BlackPopupView::Created() {
    if (auto* newGame = NewGame::Instance())
        newGameLoaded_ = newGame->OnNewGameLoaded.Connect([] { UIManager::Instance()->ResetToMainMenu(); });
}

void BlackPopupView::Hide() {
    PopupView::Hide();
    for (const Question& question : {repair_, delete_, newGame_})
        if (question.root)
            question.root->SetDisplay(engine::Display::None);
}

// Hide comes first because it also hides all three blocks, leaving just the one that is switched
// on below.
void BlackPopupView::Ask(const Question& question, const std::string& heading, const std::string& text,
                         const char* accept) {
    Hide(); // another question may still be closing
    Show();
    title->SetText(heading);
    question.root->SetDisplay(engine::Display::Flex);
    question.text->SetText(text);
    question.accept->Find<engine::Label>()->SetText(UpperText(accept));
    question.cancel->Find<engine::Label>()->SetText(LocalText("CANCEL"));
    // An earlier question may have hidden buttons: the repair one hides "accept" when gold is
    // short, and a new game hides all three.
    for (engine::Button* button : {question.accept, question.cancel, closeButton.Get()})
        button->SetDisplay(engine::Display::Flex);
}

void BlackPopupView::ShowRepairView(const Item& item) {
    if (!item)
        return;
    item_ = item;
    // The cost is kept so that RepairItem asks for the same sum that the player has read, even if
    // it would be reckoned differently by then.
    repairCost_ = Inventory::GetRepairCost(*item);
    // Having exactly the cost is enough.
    const bool canPay = LocalPlayer().Gold() >= repairCost_;
    std::string text = LocalText("Restore the strength of the item by 100%") + ".\n" +
                       LocalText("Current durability") + ": " +
                       OrvexSDK::Culture().Format(item->Depreciation) + "%\n" + LocalText("Cost") + " " +
                       Player::FormatGold(repairCost_) + " " + LocalText("pgold") + "\n";
    if (!canPay)
        text += "<color=red>\n" + LocalText("Not enough gold") + "</color>";
    Ask(repair_, LocalText("Repair of the item") + ": " + LocalItemName(item->Name), text, "Restore");
    // Has to follow Ask, which shows all buttons again; without enough gold the player can only
    // cancel or close.
    repair_.accept->SetDisplay(engine::DisplayIf(canPay));
}

void BlackPopupView::ShowDeleteView(const Item& item) {
    if (!item)
        return;
    item_ = item;
    Ask(delete_, LocalText("Removing an item") + ": " + LocalItemName(item->Name),
        LocalText("Are you sure you want to delete") + ": " + LocalItemName(item->Name) + "?", "Delete");
}

void BlackPopupView::ShowStartNewGameView() {
    Ask(newGame_, LocalText("Start the game over?"),
        LocalText("Are you sure you want to delete your save?") + "\n" +
            LocalText("You will start the game again."),
        "Delete data");
}

// The button stays in reach while the box shrinks: the second click finds no item.
void BlackPopupView::RepairItem() {
    const Item item = std::exchange(item_, nullptr);
    if (!item)
        return;
    HideElements();
    if (LocalPlayer().Inventory().RepairItem(item, repairCost_))
        PlaySound("drill");
    // Runs after a failed repair too; only the sound depends on success.
    UIManager::Instance()->View<InventoryView>()->SelectCategoryWithItemIndex();
}

void BlackPopupView::RemoveItem() {
    // Taking the item out of the member means that a second click finds null and returns, so
    // nothing is thrown away twice.
    const Item item = std::exchange(item_, nullptr);
    if (!item)
        return;
    HideElements();
    TackleFitting::ThrowAway(item);
    PlaySound("remove");
    UIManager::Instance()->View<InventoryView>()->SelectCategory();
}

void BlackPopupView::StartNewGame() {
    HideElements();
    PlaySound("remove");
    newGame_.text->SetText(LocalText("Deleting data") + "...");
    // With the buttons gone, the deletion can't be started again or cancelled halfway; the next
    // Ask brings them back.
    for (engine::Button* button : {newGame_.accept, newGame_.cancel, closeButton.Get()})
        button->SetDisplay(engine::Display::None);
    NewGame::Instance()->Start();
}

} // namespace game::UI::UIWindows::Scripts
