/*
 * Sorts each server message by the type in its first place. A reader registered for that type gets
 * the whole message, and the built-in cases are then skipped. Without one, the further elements
 * are taken out by their place and raised as an event, or the message is just logged.
 */
#include "game/net/ServerMessages.h"

#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <iterator>

namespace game {

using engine::Json;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

// `Element` returns a reference, so "nothing there" needs an object that outlives the call.
const Json kNothing;
constexpr std::ptrdiff_t kMostLines = 200; // of a chat; the server keeps fewer

} // namespace

// A number without an enumerator still fits the enum, whose underlying type is int; `Handle` then
// ends in its default case.
PacketTypes ServerMessages::TypeOf(const Json& message) {
    return static_cast<PacketTypes>(ToInt(Element(message, 0)));
}

const Json& ServerMessages::Element(const Json& message, std::size_t index) {
    // A bare number has size 1 too, so without the structure test it would pass for a message with
    // one element.
    if (!message.is_structured() || index >= message.size())
        return kNothing;
    return *std::next(message.begin(), static_cast<std::ptrdiff_t>(index));
}

bool ServerMessages::IsPayment(const Json& message) const {
    // A type without a reader never counts as payment. The filter is called unchecked, so `Read`
    // must not be given a null one.
    const auto reader = readers_.find(TypeOf(message));
    return reader != readers_.end() && reader->second.isPayment(message);
}

std::vector<std::string> ServerMessages::ChatLines(const Json& list) {
    std::vector<std::string> lines;
    // Of 250 lines the loop starts at the 51st, of 30 at the first. Anything but an array gives no
    // lines.
    if (list.is_array())
        for (auto line = list.end() - std::min(std::ssize(list), kMostLines); line != list.end(); ++line)
            lines.push_back(ToText(*line));
    return lines;
}

void ServerMessages::Handle(const Json& message) {
    const PacketTypes type = TypeOf(message);
    // Readers come first: one registered for `chat`, say, would keep `OnChatMessage` from being
    // raised here.
    if (const auto reader = readers_.find(type); reader != readers_.end())
        return reader->second.read(message);
    const Json& first = Element(message, 1);
    const Json& second = Element(message, 2);
    // For example, [2, 1, 0, "A", "Hi"] raises `OnChatMessage` with 1, 0, "A" and "Hi".
    switch (type) {
    case PacketTypes::chat:
        return OnChatMessage(ToInt(first), ToInt(second), ToText(Element(message, 3)),
                             ToText(Element(message, 4)));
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
    case PacketTypes::locationMessages:
        return OnLocationMessages(ChatLines(first));
    case PacketTypes::playerBanned:
        return ShowBan();
    case PacketTypes::sessionTerminated:
        return OnSessionTerminated(LocalText("We've noticed you're logged into the game on another "
                                             "window/device. This session will be closed. "
                                             "Please continue playing in a new tab."));
    default:
        engine::Log::Warning("Received unknown packet from server");
    }
}

void ServerMessages::ShowBan() {
    // The user is dereferenced unchecked, so it has to exist before a ban can be shown.
    const auto& user = *OrvexSDK::User();
    OnPlayerBanned(
        user.Name + " [ID: " + user.Id + "]\n" +
        LocalText(
            "Your account has been banned for violating the rules of the game. We have found that your "
            "activity does not comply with the terms of use and the rules of our project. As a result, "
            "your access to the game was restricted. If you believe this is a mistake, you can submit an "
            "appeal through our support team, providing all the necessary information."));
}

} // namespace game
