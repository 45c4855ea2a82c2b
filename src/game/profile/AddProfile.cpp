/*
 * Connects the profile feature to the rest of the game: its cloud tables and answer handlers, its
 * scene components, and its styles, element types, windows, views and menu buttons. AddProfile is
 * the single entry point and runs these steps in that order. It uses the Cloud and Screens
 * instances directly, so both must exist before it is called.
 */
#include "game/Features.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ElementTypes.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/profile/Collections.h"
#include "game/profile/Identity.h"
#include "game/profile/NewGame.h"
#include "game/profile/OldSaveConverter.h"
#include "game/profile/Settings.h"
#include "game/profile/ui/ProfileView.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/profile/ui/SettingsView.h"
#include "game/profile/ui/SettingsWindow.h"
#include "game/profile/ui/wardrobe/ClothesCell.h"
#include "game/profile/ui/wardrobe/CollectionShopView.h"
#include "game/profile/ui/wardrobe/PersonCustomizationView.h"
#include "game/profile/ui/wardrobe/PersonElement.h"
#include "game/profile/ui/wardrobe/UpgradeCustomizationItemsView.h"
#include "game/profile/wardrobe/CaseTrade.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

void AddTables(Cloud& cloud) {
    using engine::Json;
    cloud.AddTable<Settings>(Cloud::Packet::playerSettings, "player_settings");
    // The handler below keeps a reference to this table, so the table must stay at its address for
    // as long as answers can arrive.
    auto& collections = cloud.AddTable<Collections>(Cloud::Packet::collections);
    // Only the "data" member is passed on; DataHandler ignores the reply when that is null.
    cloud.OnAnswer(Cloud::Packet::collections, NeverPays, [&collections](const Json& reply) {
        collections.DataHandler(engine::json::At(reply, "data"));
    });
    // Runs when the server asks for it: the cloud is told first, then the converted old save is
    // sent as a packet. The reply's content is not used.
    cloud.OnAnswer(Cloud::Packet::playerNeedConvertSave, NeverPays, [&cloud](const Json&) {
        engine::Log::Info("The server asks for the old save.");
        cloud.OnOldSaveWanted();
        NetworkManager::Instance()->SendData(OldSaveConverter().GetConvertedSavePacket());
    });
}

void AddScreens(Screens& screens) {
    screens.AddStyles("styles/profile.css");
    screens.AddStyles("styles/wardrobe.css");
    // The text is the name under which the type is registered, and it differs from the C++ name by
    // its prefix.
    engine::ElementTypes::Add<PersonElement>("UI.Components.PersonElement");
    screens.AddWindow<SettingsWindow>(OlderScreen::Base, EscapeKey::Closes);
    engine::ElementTypes::Add<ClothesCell>("UI.Components.ClothesCell");
    screens.AddWindow<ProfileWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddView<UpgradeCustomizationItemsView>();
    screens.AddView<PersonCustomizationView>();
    screens.AddView<SettingsView>();
    screens.AddView<ProfileView>();
    screens.AddView<CollectionShopView>();
    screens.AddMenuButton(
        {"outfit-button", "Customization", "Customization", Screens::Opening("PersonCustomization"), {}});
    // Unlike the outfit button, this one is tied to a notification type.
    screens.AddMenuButton({"collection-button", "Collection", "Collection",
                           Screens::Opening("CollectionShopScreen"), NotificationType::Collection});
}

} // namespace

void AddProfile(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    scene.Add<Identity>("Identity");
    scene.Add<NewGame>("NewGame");
    scene.Add<PersonSystem>("PersonSystem");
    scene.Add<CaseTrade>("CaseTrade");
    AddScreens(*Screens::Instance());
}

} // namespace game
