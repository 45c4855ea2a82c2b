/*
 * Registers the economy with the rest of the game: its tables with the cloud, its systems with the
 * scene, and its elements, windows, views and menu buttons with the screens. AddEconomy is the way
 * in and runs these steps in order. It uses the instances of Cloud and Screens unchecked, so both
 * must exist before it is called.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTypes.h"
#include "game/economy/AdRewards.h"
#include "game/economy/AdSystem.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/FishTargets.h"
#include "game/economy/Inventories.h"
#include "game/economy/StoreSystem.h"
#include "game/economy/ui/BankShopView.h"
#include "game/economy/ui/BankWindow.h"
#include "game/economy/ui/BeginnerKitShopView.h"
#include "game/economy/ui/BlackPopupView.h"
#include "game/economy/ui/BuyingEquipmentWindow.h"
#include "game/economy/ui/EquipmentCategoryElement.h"
#include "game/economy/ui/EquipmentShopView.h"
#include "game/economy/ui/FishSaleWindow.h"
#include "game/economy/ui/FishSalesView.h"
#include "game/economy/ui/InventoryElement.h"
#include "game/economy/ui/InventoryView.h"
#include "game/economy/ui/InventoryWindow.h"
#include "game/economy/ui/RookieKitsWindow.h"
#include "game/economy/ui/ShopContentElements.h"
#include "game/economy/ui/StoreMessageView.h"
#include "game/net/Cloud.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UIManager.h"

namespace game {
namespace {

void AddTables(Cloud& cloud) {
    auto& items = cloud.AddTable<Inventories>(Cloud::Packet::playerInventories, "player_inventories");
    // The handler keeps a reference to the table that was just added, so the table must live as
    // long as the handler may be called.
    cloud.OnAnswer(Cloud::Packet::playerInventories, NeverPays,
                   [&items](const engine::Json& reply) { items.CRUDHandler(reply); });
    cloud.AddTable<FishTargets>(Cloud::Packet::playerFishTargets, "player_fish_targets");
    cloud.AddTable<AdRewards>(Cloud::Packet::playerAdRewards, "player_ad_rewards");
}

void AddElements() {
    using engine::ElementTypes;
    // The text is the name under which the type is registered, independent of the C++ class.
    // Renaming the class is harmless, but changing the text cuts off whatever asks for the old
    // name.
    ElementTypes::Add<EquipmentCategoryElement>("UI.Components.EquipmentCategoryElement");
    ElementTypes::Add<InventoryElement>("UI.Components.InventoryElement");
    ElementTypes::Add<ShopContentTypeElement>("UI.Components.ShopContentTypeElement");
    ElementTypes::Add<ShopContentValueElement>("UI.Components.ShopContentValueElement");
}

void AddMenuButtons(Screens& screens) {
    screens.AddMenuButton({"tackle-shop-button",
                           "Purchase of equipment",
                           "EquipmentShop",
                           [] {
                               // Opening returns a function, so the second pair of parentheses
                               // runs it at once. The screen is opened first and UIManager is told
                               // afterwards; its instance is looked up at the click, so it needn't
                               // exist while the buttons are added.
                               Screens::Opening("EquipmentShopScreen")();
                               UIManager::Instance()->OnPurchaseItemsViewOpened();
                           },
                           {}});
    screens.AddMenuButton({"fish-sale-button",
                           "Sale of fish",
                           "SellFish",
                           [] {
                               Screens::Opening("FishSalesScreen")();
                               UIManager::Instance()->OnSellFishViewOpened();
                           },
                           {}});
    // Nothing more has to happen at this click, so the function that Opening returns is itself the
    // button's action.
    screens.AddMenuButton({"bank-button", "Shop", "IconShop", Screens::Opening("BankShopScreen"), {}});
    screens.AddMenuButton({"beginner-kit-button",
                           "Beginner's Kit",
                           "BeginnerPack",
                           Screens::Opening("BeginnerKitShopScreen"),
                           {}});
    screens.AddMenuButton(
        {"inventory-button", "Inventory", "Inventory", Screens::Opening("InventoryScreen"), {}});
}

void AddScreens(Screens& screens) {
    // The element types come first, so that they are known before any window or view is added.
    AddElements();
    screens.AddStyles("styles/economy.css");
    // The inventory is the one window here that belongs to OlderScreen::Water; the other four
    // belong to OlderScreen::Base. Escape closes all five.
    screens.AddWindow<InventoryWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddWindow<BuyingEquipmentWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<FishSaleWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<BankWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<RookieKitsWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddView<BankShopView>();
    screens.AddView<BeginnerKitShopView>();
    screens.AddView<EquipmentShopView>();
    screens.AddView<InventoryView>();
    screens.AddView<BlackPopupView>();
    screens.AddView<FishSalesView>();
    screens.AddView<StoreMessageView>();
    AddMenuButtons(screens);
}

} // namespace

void AddEconomy(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    // A store that exists already is kept. The systems below have no such test, so a second call
    // for the same scene would add them again.
    if (!StoreSystem::Instance())
        scene.Add<StoreSystem>("StoreSystem");
    scene.Add<BankShopSystem>("BankShopSystem");
    scene.Add<BuyingEquipmentSystem>("BuyingEquipmentSystem");
    // Comes after the store, which AdSystem looks up in Started in order to hear of obtained
    // packs.
    scene.Add<AdSystem>("AdSystem");
    AddScreens(*Screens::Instance());
}

} // namespace game
