/*
 * Turns a raw chat message into the line that players see, along with its sound, its notice time
 * and whether it counts as unread. `Make` first makes the sender's name harmless, then picks a
 * builder by channel and message type. Catches go through `ReadCatch` and `TranslateFish`, which
 * can reject a message. No result means that the message is to be dropped, whereas an empty
 * `ChatLine` is still a result, with which the caller goes on.
 */
#include "game/social/ChatLine.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

// These times end up in `NoticeSeconds`. A line that leaves it at 0, such as an ordinary catch,
// isn't shown over the water.
constexpr float kRecordSeconds = 3.5F;
constexpr float kNoticeSeconds = 2.5F;

struct Catch {
    std::string fish; // in the player's language
    std::string weight;
};

/// Boasts name the fish in the language of who boasts; of the others only its Russian name is known.
std::string TranslateFish(const std::string& name, bool isBoast) {
    const auto& fishing = *FishingSystem::Instance();
    if (fishing.GetFishIndexByName(name) > 0)
        return fishing.GetTranslatedNameByRusName(name);
    if (isBoast) {
        // Fish indices start at 1 but positions in this list at 0, hence the + 1 below: the first
        // English name leads to fish 1. The list must therefore keep the order of the indices.
        const auto& names = FishTable::EnglishNames();
        const auto english = std::find(names.begin(), names.end(), name);
        if (english != names.end())
            return fishing.GetTranslatedNameByRusName(
                fishing.GetFishNameByIndex(static_cast<int>(english - names.begin()) + 1));
        return name;
    }
    // An unknown Russian name is still readable for Russian players. For others the empty result
    // makes `ReadCatch` drop the message.
    return OrvexSDK::Language()->Current == LanguageId::RU ? name : std::string();
}

// Splits at the first "|": "Pike|2.5" gives the fish "Pike" and the weight "2.5". Both parts come
// from outside and pass through `Harmless`, the fish after its translation, since an unknown name
// may come back unchanged. A missing separator or an empty fish name is logged and gives nothing.
std::optional<Catch> ReadCatch(const std::string& text, bool isBoast = false) {
    const auto separator = text.find('|');
    Catch result;
    if (separator != std::string::npos)
        result = {ChatLine::Harmless(TranslateFish(text.substr(0, separator), isBoast)),
                  Utils::LocalDecimals(ChatLine::Harmless(text.substr(separator + 1)))};
    if (!result.fish.empty())
        return result;
    engine::Log::Error("A chat message names no fish: " + text);
    return {};
}

// `sender` must already be harmless, while `text` is still raw and is cleaned here or in
// `ReadCatch`.
std::optional<ChatLine> MakeEvent(MessageType type, const std::string& sender, const std::string& text) {
    switch (type) {
    case MessageType::FishCaught:
        if (const auto fish = ReadCatch(text))
            return ChatLine{sender + " " + LocalText("catched") + ": " + fish->fish + ", " +
                            LowerText("Weight") + ": " + fish->weight + " " + LocalText("kg")};
        return {};
    case MessageType::WorldRecord:
        if (const auto fish = ReadCatch(text))
            return ChatLine{"<color=\"yellow\">" + LocalText("A new world record") + "! " + fish->fish +
                                ", " + LowerText("Weight") + ": " + fish->weight + " " + LowerText("kg") +
                                "," + LowerText("caught by") + " " + sender + "</color>",
                            kRecordSeconds, "record"};
        return {};
    case MessageType::LevelUp:
        return ChatLine{"<color=green>" + sender + " " + LocalText("getsL") + " " + ChatLine::Harmless(text) +
                            " " + LocalText("levelL") + "!</color>",
                        kNoticeSeconds, "message"};
    case MessageType::Message:
    case MessageType::Boasting:
        return ChatLine{};
    default:
        engine::Log::Warning("messageType not found");
        return ChatLine{};
    }
}

ChatLine MakeTyped(ChatType channel, bool isOwn, const std::string& sender, const std::string& text) {
    ChatLine line{std::string(isOwn ? "<color=green>" : "<color=yellow>") + sender +
                  "</color>: " + ChatLine::Harmless(text)};
    // The player's own messages come back from the server too, and they should neither sound nor
    // count as unread. Messages at the same location sound but don't count.
    if (!isOwn) {
        line.Sound = "message";
        line.IsCounted = channel != ChatType::Location;
    }
    return line;
}

} // namespace

// The marker is broken up after the text was made plain, so that one which only emerges in that
// step is caught as well. "%GM%" looks the same afterwards but no longer matches the mark of a
// guild notice.
std::string ChatLine::Harmless(const std::string& text) {
    // The word joiner has no width.
    return engine::text::EscapeMarkup(
        engine::text::Replace(engine::text::ToPlainLine(text), "%GM%", "%\u2060GM%"));
}

std::string ChatLine::OnDark(const std::string& line) {
    // Matches this exact spelling of the tag, so lines meant to be recoloured must write it
    // without quotes.
    return engine::text::Replace(line, "<color=green>", "<color=#8ff27c>");
}

std::optional<ChatLine> ChatLine::Make(ChatType channel, MessageType type, const std::string& sender,
                                       const std::string& text) {
    const std::string name = Harmless(sender);
    if (channel == ChatType::Events)
        return MakeEvent(type, name, text);
    if (channel != ChatType::Location && channel != ChatType::Guild && channel != ChatType::Base)
        return ChatLine{};
    // Compares the raw sender, because `Harmless` may have changed the characters in `name`.
    if (type == MessageType::Message)
        return MakeTyped(channel, sender == LocalPlayer().Name(), name, text);
    if (channel == ChatType::Location && type == MessageType::Boasting) {
        const auto fish = ReadCatch(text, true);
        if (!fish)
            return {};
        return ChatLine{"<color=green>" + name + " " + LocalText("brags") + ": " + fish->fish + " " +
                            fish->weight + " " + LocalText("kg") + "</color>",
                        kNoticeSeconds, "message"};
    }
    if (channel == ChatType::Guild && type == MessageType::Guild)
        return ChatLine{GuildSystem::ChatMessageHandler(text, false)};
    // Types up to `LevelUp` that don't suit the channel pass without a warning; a guild notice
    // outside its channel or a `CollectionDrop` is logged.
    if (type > MessageType::LevelUp)
        engine::Log::Warning("messageType");
    return ChatLine{};
}

} // namespace game
