/*
 * Signs the player in to the server and sorts its replies by their cloudType. The full load, the
 * deletion reply and profiles are handled directly; other types go to the reader registered in
 * answers_, and a type without one is dropped. ApplyFullLoad hands the load's tables to the
 * entries of tables_, runs the steps that follow them, and only then marks the data as loaded.
 */
#include "game/net/Cloud.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "game/core/Audio.h"
#include "game/net/CloudMessage.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"

namespace game::GameLogic {

using engine::Json;
using engine::json::At;

Cloud::Cloud() = default;
Cloud::~Cloud() = default;

Cloud* Cloud::Instance() {
    auto* link = NetworkManager::Instance();
    // Null while there is no NetworkManager, through which the Cloud is reached.
    return link ? &link->Cloud() : nullptr;
}

Json Cloud::MakeEnterMessage() const {
    const auto& user = *OrvexSDK::User();
    const auto& saved = OrvexSDK::Saves()->StoredData;
    return MakeCloudMessage(Packet::playerEnterToServer, OrvexSDK::Instance()->CurrentPlaftormId, user.Id,
                            saved.UserName, saved.Check, user.Photo_200,
                            NetworkManager::Instance()->ClientVersion());
}

void Cloud::EnterToServer() {
    engine::Log::Info("EnterToServer");
    NetworkManager::Instance()->SendData(MakeEnterMessage());
}

// Only looks at the reply and runs no reader. A type without an entry in answers_ counts as no
// payment.
bool Cloud::IsPayment(const Json& reply) const {
    const auto found = answers_.find(static_cast<Packet>(engine::json::ToInt(At(reply, "cloudType"))));
    return found != answers_.end() && found->second.isPayment(reply);
}

void Cloud::Handlers(const Json& reply) {
    const auto number = static_cast<Packet>(engine::json::ToInt(At(reply, "cloudType")));
    switch (number) {
    case Packet::playerData:
        // Once a load has been applied, further ones are ignored, so they cannot replace the
        // tables while DataLoaded is set. A load that arrives while IsLoadOutdated is set is
        // dropped as well.
        if (!DataLoaded && !IsLoadOutdated)
            ApplyFullLoad(At(reply, "data"));
        return;
    case Packet::playerDelete:
        // Cleared before entering again, because IsLoadOutdated would make Handlers drop the next
        // full load.
        IsDeleting = IsLoadOutdated = false;
        return EnterToServer();
    case Packet::playerInfo:
        return OnProfileReceived(reply);
    default:
        if (const auto found = answers_.find(number); found != answers_.end())
            found->second.read(reply);
    }
}

// Checks for the player's row before it changes anything, so a refused load leaves the caches
// alone and DataLoaded false, and Handlers can take a later one. Entries of tables_ with an empty
// member name are passed over, and the others run guarded one by one.
void Cloud::ApplyFullLoad(const Json& data) {
    const Json& tables = At(data, "pInfo");
    if (!At(At(tables, "player_data"), 0).is_object()) {
        // A later load may be better, and nobody can play without a player.
        engine::Log::Error("The server's full load holds no player.");
        return;
    }
    PlayerAllDataCache = tables;
    PlayerGuildCache = At(data, "guild_data");

    // One broken table must not keep the player from all others.
    for (const auto& numbered : tables_)
        if (const Entry& entry = numbered.second; !entry.member.empty())
            engine::RunGuarded(entry.member.c_str(),
                               [&] { entry.table->DataHandler(At(tables, entry.member.c_str())); });
    OrvexSDK::Audio()->LoadVolume();
    const auto& platform = *OrvexSDK::Instance();
    if (platform.CurrentPlaftormId == PlatformId::VK && platform.CurrentDevice == DeviceType::Desktop) {
        engine::Log::Info("ShowBannerUnity");
        OrvexSDK::Ad()->ShowBanner();
    }
    OnTablesLoaded();
    OnAchievementsReady();
    // Set after the table handlers and both notifications above, so DataLoaded is not yet true
    // while they run; SaveSystem is told only afterwards.
    DataLoaded = true;
    if (auto* saveSystem = SaveSystem::Instance())
        saveSystem->OnLoaded();
    // A load without daily tasks leaves the task board as it is.
    if (const Json& tasks = At(data, "server_daily_tasks"); !tasks.is_null())
        OnGuildTaskBoardReceived(tasks);
}

} // namespace game::GameLogic
