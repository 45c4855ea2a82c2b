#include "game/net/Cloud.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "game/core/Audio.h"
#include "game/net/CloudMessage.h"
#include "game/net/OldSaveConverter.h"
#include "game/net/SaveSystem.h"
#include "game/net/tables/Achievements.h"
#include "game/net/tables/AdRewards.h"
#include "game/net/tables/Collections.h"
#include "game/net/tables/FishPersonalStat.h"
#include "game/net/tables/FishTargets.h"
#include "game/net/tables/Fishes.h"
#include "game/net/tables/GuildDailyTasks.h"
#include "game/net/tables/GuildMap.h"
#include "game/net/tables/Guilds.h"
#include "game/net/tables/Inventories.h"
#include "game/net/tables/Mails.h"
#include "game/net/tables/Players.h"
#include "game/net/tables/Quests.h"
#include "game/net/tables/Settings.h"
#include "game/net/tables/Skills.h"
#include "game/net/tables/Stats.h"
#include "game/net/tables/Titles.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game::GameLogic {

using engine::Json;
using engine::json::At;

Cloud::Cloud()
    : oldSaveConverter_(std::make_unique<OldSaveConverter>()), players_(std::make_unique<game::Players>()),
      settings_(std::make_unique<game::Settings>()), titles_(std::make_unique<game::Titles>()),
      inventories_(std::make_unique<game::Inventories>()), skills_(std::make_unique<game::Skills>()),
      quests_(std::make_unique<game::Quests>()), fishes_(std::make_unique<game::Fishes>()),
      fishTargets_(std::make_unique<game::FishTargets>()),
      achievements_(std::make_unique<game::Achievements>()), adRewards_(std::make_unique<game::AdRewards>()),
      stats_(std::make_unique<game::Stats>()), guildDailyTasks_(std::make_unique<game::GuildDailyTasks>()),
      guilds_(std::make_unique<game::Guilds>()),
      fishPersonalStat_(std::make_unique<game::FishPersonalStat>()),
      guildMap_(std::make_unique<game::GuildMap>()), mails_(std::make_unique<game::Mails>()),
      collections_(std::make_unique<game::Collections>()) {}

Cloud::~Cloud() = default;

Cloud* Cloud::Instance() {
    auto* link = NetworkManager::Instance();
    return link ? &link->Cloud() : nullptr;
}

Json Cloud::MakeEnterMessage() const {
    const auto& user = *OrvexSDK::User();
    const auto& saved = OrvexSDK::Saves()->StoredData;
    const auto* game = Game::Instance();
    const auto* player = game ? game->Player() : nullptr;
    return MakeCloudMessage(Packet::playerEnterToServer, OrvexSDK::Instance()->CurrentPlaftormId, user.Id,
                            player ? player->Name() : saved.UserName, saved.Check, user.Photo_200,
                            NetworkManager::Instance()->ClientVersion());
}

void Cloud::EnterToServer() {
    engine::Log::Info("EnterToServer");
    NetworkManager::Instance()->SendData(MakeEnterMessage());
}

void Cloud::Handlers(const Json& reply) {
    const Json& data = At(reply, "data");
    switch (static_cast<Packet>(engine::json::ToInt(At(reply, "cloudType")))) {
    case Packet::playerData:
        if (!DataLoaded)
            ApplyFullLoad(data);
        return;
    case Packet::playerInventories:
        return inventories_->CRUDHandler(reply);
    case Packet::playerFishes:
        return fishes_->CRUDHandler(reply);
    case Packet::playerDelete:
        return EnterToServer();
    case Packet::playerNeedConvertSave:
        engine::Log::Info("The server asks for the old save.");
        OnOldSaveWanted();
        return NetworkManager::Instance()->SendData(oldSaveConverter_->GetConvertedSavePacket());
    case Packet::playerInfo:
        return OnProfileReceived(reply);
    case Packet::playerStatsGet:
        return stats_->DataHandler(reply);
    case Packet::guildPacket:
        return guilds_->DataHandler(data);
    case Packet::playerFishPersonalStat:
        return fishPersonalStat_->DataHandler(data);
    case Packet::guildMap:
        return guildMap_->DataHandler(data);
    case Packet::playerMails:
        return mails_->DataHandler(data);
    case Packet::collections:
        return collections_->DataHandler(data);
    default:
        return;
    }
}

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
    const auto apply = [&tables](ICloudHandler& table, const char* member) {
        engine::RunGuarded(member, [&] { table.DataHandler(At(tables, member)); });
    };
    apply(*players_, "player_data");
    game::Guilds::GetGuild(OrvexSDK::Saves()->StoredData.GuildId);
    apply(*settings_, "player_settings");
    apply(*titles_, "player_titles");
    apply(*inventories_, "player_inventories");
    apply(*skills_, "player_skills");
    apply(*quests_, "player_quests");
    apply(*fishes_, "player_fishes");
    apply(*fishTargets_, "player_fish_targets");
    apply(*achievements_, "player_achievements");
    apply(*adRewards_, "player_ad_rewards");
    apply(*stats_, "player_stat");
    apply(*guildDailyTasks_, "player_guild_daily_tasks");
    apply(*fishPersonalStat_, "player_fish_personal_stats");
    Load();
    game::Guilds::GetGuildLeaderBoard();
    if (const Json& tasks = At(data, "server_daily_tasks"); !tasks.is_null())
        OnGuildTaskBoardReceived(tasks);
}

void Cloud::Load() {
    OrvexSDK::Audio()->LoadVolume();
    auto* game = Game::Instance();
    if (game && game->Player())
        game->Player()->IsVIP();

    const auto& platform = *OrvexSDK::Instance();
    if (platform.CurrentPlaftormId == PlatformId::VK && platform.CurrentDevice == DeviceType::Desktop) {
        engine::Log::Info("ShowBannerUnity");
        OrvexSDK::Ad()->ShowBanner();
    }
    if (game)
        game->GameLoaded = true;
    EndAbandonedTutorial();
    OnAchievementsReady();
    DataLoaded = true;
    if (auto* saveSystem = SaveSystem::Instance())
        saveSystem->OnLoaded();
}

void Cloud::EndAbandonedTutorial() {
    auto& saved = OrvexSDK::Saves()->StoredData;
    if (!saved.Check || saved.TutorialCompleted)
        return;
    saved.TutorialCompleted = true;
    game::Players::SetValue("tutorial_completed", true);
    OrvexSDK::Analytics()->ReachGoal("Tutorial8TutorialAborted");
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewDesignEvent("Tutorialv1:TutorialAborted8");
    Logger::Log("Туториал не завершен");
}

} // namespace game::GameLogic
