#pragma once

namespace game {

/// The chat's channels: what happens everywhere, the players at the same place, in the guild, at the base.
enum class ChatType { Events = 0, Location = 1, Guild = 2, Base = 3 };

/// What a chat message tells. A fish is its name and its weight, with a "|" between them.
enum class MessageType {
    FishCaught = 0,
    WorldRecord = 1,
    Message = 2, // typed by a player
    Boasting = 3,
    LevelUp = 4,
    Guild = 5, // a notice of the guild, marked with "%GM%"
    CollectionDrop = 6
};

} // namespace game
