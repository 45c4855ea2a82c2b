#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/net/PacketTypes.h"
#include "game/net/Payment.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace game {

/// Reads the server's messages that are not about a table. A feature that keeps what a message brings gives
/// its reader; all else is raised as an event for the systems and screens that care. Owned by
/// `NetworkManager`; main thread.
class ServerMessages {
public:
    /// Channel, kind of message, sender, text. The text comes from another player.
    engine::Event<int, int, const std::string&, const std::string&> OnChatMessage;
    /// The chat lines written at the location before the player came.
    engine::Event<const std::vector<std::string>&> OnLocationMessages;
    /// `Location::Players` of the current location is new.
    engine::Event<> OnLocationPlayersUpdated;
    /// `Base::Players` of the current base is new.
    engine::Event<> OnBasePlayersUpdated;
    /// `Base::Messages` of the current base is new.
    engine::Event<> OnBaseMessagesUpdated;
    /// The answer to a request for a fish: its Russian name and its weight in kilograms.
    engine::Event<const std::string&, float> OnFishReceived;
    /// The notice to show to a banned player. The connection stays.
    engine::Event<const std::string&> OnPlayerBanned;
    /// The notice to show when the player has logged in elsewhere.
    engine::Event<const std::string&> OnSessionTerminated;

    /// A message is an array that begins with its type, or an object whose first member is the type.
    static PacketTypes TypeOf(const engine::Json& message);
    /// By place, whatever an object's members are called. Null when there is none.
    static const engine::Json& Element(const engine::Json& message, std::size_t index);
    /// The newest of a chat.
    static std::vector<std::string> ChatLines(const engine::Json& list);

    /// Messages of this type go to `read`, whole.
    void Read(PacketTypes type, PaymentFilter isPayment, std::function<void(const engine::Json&)> read) {
        readers_[type] = {isPayment, std::move(read)};
    }
    [[nodiscard]] bool IsPayment(const engine::Json& message) const;
    /// Reads one message; an unknown one is logged.
    void Handle(const engine::Json& message);
    /// Tells the player that the account is banned.
    void ShowBan();

private:
    struct Reader {
        PaymentFilter isPayment = NeverPays;
        std::function<void(const engine::Json&)> read;
    };
    std::map<PacketTypes, Reader> readers_;
};

} // namespace game
