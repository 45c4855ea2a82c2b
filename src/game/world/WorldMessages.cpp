/*
 * Registers readers for the server's messages about the world. Each reader takes its values from
 * the numbered elements of a message and stores them in the clock, the game or the local player's
 * current base or location. Those for players, base messages and the online count then raise an
 * event, after the new values are in place. When the object that should receive the values doesn't
 * exist, the message is passed over.
 */
#include "game/world/WorldMessages.h"

#include "game/core/RecordJson.h"
#include "game/net/ServerMessages.h"
#include "game/platform/Logger.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

void ReadWelcome(int hour, int minute) {
    auto* clock = DayNightSystem::Instance();
    if (!clock)
        return;
    // Hours and minutes become a fraction of hours, so 13 and 30 give 13.5. Time must be stored
    // before SetTime is called, and the clamp keeps it from 0 to 24.
    clock->Time = std::clamp(static_cast<float>(hour) + static_cast<float>(minute) / 60, 0.0F, 24.0F);
    clock->SetTime();
}

void ReadPlayers(ServerMessages& messages, const Json& message) {
    auto* player = FindLocalPlayer();
    if (!player)
        return;
    const Json& entries = ServerMessages::Element(message, 2);
    // Both kinds of list have the same layout and differ just in where they go. The event is
    // raised even if the player has no current base or location to store the list in.
    if (ServerMessages::TypeOf(message) == PacketTypes::basePlayers) {
        if (player->CurrentBase)
            player->CurrentBase->Players = PlayerLoc::ReadList(entries);
        return messages.OnBasePlayersUpdated();
    }
    if (player->CurrentLocation)
        player->CurrentLocation->Players = PlayerLoc::ReadList(entries);
    messages.OnLocationPlayersUpdated();
}

/// An id may come as a number or as a text, even one in quotes.
std::vector<std::string> ReadIds(const Json& list) {
    std::vector<std::string> ids;
    for (const auto& entry : list) {
        std::string id = engine::json::Print(entry);
        // The number 42 and the text "42" both end as 42, which lets ids be compared as text. An
        // entry of nothing but quotes becomes empty: the first erase then removes everything and
        // the second starts at 0.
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
    // Each list is replaced as a whole, so an id that is absent from the new message loses its
    // role.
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

void ReadBaseMessages(const ServerMessages& messages, const Json& texts) {
    auto* player = FindLocalPlayer();
    if (!player || !player->CurrentBase)
        return;
    // Emptied first, so that no earlier message can remain. Without a current base nothing is
    // stored and, unlike with the player lists, no event is raised.
    player->CurrentBase->Messages.clear();
    FromJson(texts, player->CurrentBase->Messages);
    messages.OnBaseMessagesUpdated();
}

} // namespace

void ReadWorldMessages(ServerMessages& messages) {
    const auto& element = ServerMessages::Element;
    messages.Read(PacketTypes::welcome, NeverPays, [&](const Json& message) {
        ReadWelcome(ToInt(element(message, 1)), ToInt(element(message, 2)));
    });
    // One reader serves both types; ReadPlayers tells them apart by the type in the message
    // itself.
    for (const auto list : {PacketTypes::locationName, PacketTypes::basePlayers})
        messages.Read(list, NeverPays, [&](const Json& message) { ReadPlayers(messages, message); });
    messages.Read(PacketTypes::serverOnline, NeverPays,
                  [&](const Json& message) { ReadOnlineCount(ToInt(element(message, 1))); });
    messages.Read(PacketTypes::baseMessages, NeverPays,
                  [&](const Json& message) { ReadBaseMessages(messages, element(message, 1)); });
    messages.Read(PacketTypes::playerPermissions, NeverPays, ReadPermissions);
}

} // namespace game
