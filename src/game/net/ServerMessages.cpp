#include "game/net/ServerMessages.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/core/DateText.h"
#include "game/core/RecordJson.h"
#include "game/net/LocalText.h"
#include "game/net/NetworkManager.h"
#include "game/net/SaveSystem.h"
#include "game/net/tables/Players.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/catch/FishingSystem.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

const Json kNothing;

game::Player* LocalPlayer() {
    auto* game = Game::Instance();
    return game ? game->Player() : nullptr;
}

void ReadWelcome(int hour, int minute) {
    auto* clock = DayNightSystem::Instance();
    if (!clock)
        return;
    clock->Time = std::clamp(static_cast<float>(hour) + static_cast<float>(minute) / 60, 0.0F, 24.0F);
    clock->SetTime();
}

int IntegerOr(const Json& value, int otherwise) {
    return value.is_number_integer() ? ToInt(value, otherwise) : otherwise;
}

PlayerLoc ReadPlayer(const Json& entry) {
    if (!entry.is_object() || entry.empty())
        return {};
    const Json& name = At(entry, "name");
    PlayerLoc player;
    player.Name = name.is_string() ? name.get<std::string>() : "-";
    player.Title =
        static_cast<PlayerTitle>(std::clamp(IntegerOr(At(entry, "title"), 0), 0, kPlayerTitleCount - 1));
    player.Level = IntegerOr(At(entry, "level"), -1);
    player.UniqueId = ToText(At(entry, "uniqueId"), "-1");
    player.GuildId = IntegerOr(At(entry, "guildId"), -1);
    player.PlayerPlatformId = ToText(At(entry, "player_platform_id"), "-1");
    return player;
}

std::vector<PlayerLoc> ReadPlayerList(const Json& entries) {
    std::vector<PlayerLoc> players;
    for (const auto& entry : entries)
        players.push_back(ReadPlayer(entry));
    std::stable_sort(players.begin(), players.end(),
                     [](const auto& a, const auto& b) { return a.Level > b.Level; });
    return players;
}

WorldRecordData ReadWorldRecord(const Json& row) {
    WorldRecordData record;
    record.FishIndex = ToInt(At(row, "fish_index"));
    record.FishName = ToText(At(row, "fish_name"));
    record.FishWeight = engine::json::ToFloat(At(row, "fish_weight"));
    record.PlayerId = ToInt(At(row, "player_id"));
    record.BaseId = ToInt(At(row, "base_id"));
    record.LocationId = ToInt(At(row, "location_id")) + 1;
    record.BaitName = ToText(At(row, "bait_name"));
    record.Date = ToText(At(row, "date"));
    record.PlayerName = ToText(At(row, "user_name"));
    record.PlayerLevel = ToInt(At(row, "level"));
    record.PlayerTitle = ToInt(At(row, "title_id")) - 1;
    record.GuildId = ToInt(At(row, "guild_id"));
    record.GuildName = ToText(At(row, "guild_name"));
    return record;
}

void ReadWorldRecords(const Json& rows) {
    auto* fishing = FishingSystem::Instance();
    if (!fishing)
        return;
    auto& records = fishing->FishesWorldRecord;
    records.clear();
    if (rows.size() > FishTable::EnglishNames().size()) {
        engine::Log::Warning("Размер списка FishesEngNames меньше, чем количество записей в records.");
        return;
    }
    for (const auto& row : rows)
        records.push_back(ReadWorldRecord(row));
    const auto& culture = OrvexSDK::Culture();
    std::stable_sort(records.begin(), records.end(), [&culture](const auto& a, const auto& b) {
        return culture.Compare(a.FishName, b.FishName) < 0;
    });
    fishing->OnWorldRecordsUpdated();
}

/// An id may come as a number or as a text, even one in quotes.
std::vector<std::string> ReadIds(const Json& list) {
    std::vector<std::string> ids;
    for (const auto& entry : list) {
        std::string id = engine::json::Print(entry);
        id.erase(0, id.find_first_not_of('"'));
        id.erase(id.find_last_not_of('"') + 1);
        ids.push_back(std::move(id));
    }
    return ids;
}

void ReadPermissions(const Json& message) {
    auto* game = Game::Instance();
    if (!game)
        return;
    game->DeveloperIds = ReadIds(ServerMessages::Element(message, 1));
    game->ModeratorIds = ReadIds(ServerMessages::Element(message, 2));
    game->HelperIds = ReadIds(ServerMessages::Element(message, 3));
}

void ReadOnlineCount(int count) {
    Logger::Log("serverOnline - " + std::to_string(count));
    auto* game = Game::Instance();
    if (!game)
        return;
    game->NumberOfPlayersOnline = count;
    game->NumberOfPlayersOnlineChanged();
}

std::vector<std::string> ReadTexts(const Json& list) {
    std::vector<std::string> texts;
    FromJson(list, texts);
    return texts;
}

} // namespace

PacketTypes ServerMessages::TypeOf(const Json& message) {
    return static_cast<PacketTypes>(ToInt(Element(message, 0)));
}

const Json& ServerMessages::Element(const Json& message, std::size_t index) {
    if (!message.is_structured() || index >= message.size())
        return kNothing;
    return *std::next(message.begin(), static_cast<std::ptrdiff_t>(index));
}

void ServerMessages::Handle(const Json& message) {
    const Json& first = Element(message, 1);
    const Json& second = Element(message, 2);
    switch (TypeOf(message)) {
    case PacketTypes::welcome:
        return ReadWelcome(ToInt(first), ToInt(second));
    case PacketTypes::chat:
        return OnChatMessage(ToInt(first), ToInt(second), ToText(Element(message, 3)),
                             ToText(Element(message, 4)));
    case PacketTypes::locationName:
    case PacketTypes::basePlayers:
        return ReadPlayers(message);
    case PacketTypes::serverOnline:
        return ReadOnlineCount(ToInt(first));
    case PacketTypes::requestFish:
        return OnFishReceived(ToText(first), engine::json::ToFloat(second));
    case PacketTypes::eventMessage:
        return Logger::Log("eventMessage");
    case PacketTypes::getProfileInfo:
        return Logger::Log("getProfileInfo");
    case PacketTypes::sendProfileInfo:
        return Logger::Log("sendProfileInfo");
    case PacketTypes::pingPacket:
        return Logger::Log("pingPacket");
    case PacketTypes::worldRecords:
        return ReadWorldRecords(first);
    case PacketTypes::locationMessages:
        return OnLocationMessages(ReadTexts(first));
    case PacketTypes::baseMessages:
        if (auto* player = LocalPlayer(); player && player->CurrentBase)
            player->CurrentBase->Messages = ReadTexts(first);
        return;
    case PacketTypes::guild:
        return OnGuildMessage(message);
    case PacketTypes::playerPermissions:
        return ReadPermissions(message);
    case PacketTypes::adminMute:
        return ReadMute(ToInt(At(At(message, "data"), "days")));
    case PacketTypes::playerBanned:
        return ShowBan();
    case PacketTypes::gameEvents:
        return ReadGameEvent(message);
    case PacketTypes::sessionTerminated:
        return OnSessionTerminated(LocalText("We've noticed you're logged into the game on another "
                                             "window/device. This session will be closed. "
                                             "Please continue playing in a new tab."));
    default:
        engine::Log::Warning("Received unknown packet from server");
    }
}

void ServerMessages::ReadPlayers(const Json& message) {
    auto* player = LocalPlayer();
    if (!player)
        return;
    const Json& entries = Element(message, 2);
    if (TypeOf(message) == PacketTypes::basePlayers) {
        if (player->CurrentBase)
            player->CurrentBase->Players = ReadPlayerList(entries);
        return OnBasePlayersUpdated();
    }
    if (player->CurrentLocation)
        player->CurrentLocation->Players = ReadPlayerList(entries);
    OnLocationPlayersUpdated();
}

/// Counts from the server's time. Where that isn't known yet, the mute starts with the next one.
void ServerMessages::ReadMute(int days) {
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.MutedDays = days;
    engine::Log::Info("Muted for days: " + std::to_string(days));
    Players::SetValue("muted_days", days);

    const auto start = [] {
        auto& record = OrvexSDK::Saves()->StoredData;
        record.LastMuted = DateText::Write(NetworkManager::Instance()->ServerTime());
        Players::SetValue("last_muted", record.LastMuted);
        SaveSystem::Save();
    };
    auto& link = *NetworkManager::Instance();
    if (link.ServerTime() != engine::DateTime())
        return start();
    muteStart_ = link.OnServerTimeReceived.Connect([this, start] {
        muteStart_.Disconnect();
        start();
    });
    link.GetServerTime();
}

void ServerMessages::ShowBan() {
    const auto& user = *OrvexSDK::User();
    OnPlayerBanned(
        user.Name + " [ID: " + user.Id + "]\n" +
        LocalText(
            "Your account has been banned for violating the rules of the game. We have found that your "
            "activity does not comply with the terms of use and the rules of our project. As a result, "
            "your access to the game was restricted. If you believe this is a mistake, you can submit an "
            "appeal through our support team, providing all the necessary information."));
}

void ServerMessages::ReadGameEvent(const Json& message) {
    enum class Command { CurrentEvent = 0, Leaderboard = 1, Reward = 2 };
    switch (static_cast<Command>(ToInt(At(message, "command")))) {
    case Command::CurrentEvent:
        if (const auto event = engine::json::Parse(ToText(At(message, "data"))); event && event->is_object())
            OnCurrentEventReceived(*event);
        return;
    case Command::Leaderboard:
        return OnEventLeaderboardReceived(message);
    case Command::Reward:
        return OnEventRewardGranted();
    }
}

} // namespace game
