/*
 * Turns one line of chat text into labels and style classes. A line is first sorted into notices
 * of the game and lines with a sender. The latter are cut at the colon, and the sender decides
 * whether the line looks like the player's own, the game's or somebody else's. Where no fitting
 * sender is found, the whole line is shown as text.
 */
#include "game/social/ui/ChatMessageItem.h"

#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/social/ChatLine.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <string_view>

namespace game {
namespace {

using engine::text::Trim;

constexpr const char* kNotice = "%GM%";
constexpr const char* kOwnText = "%MY_MSG%";
// The tags use up much of this: "<color=green>" and "</color>" take 21 units, which leaves 8 for
// the name.
constexpr std::size_t kLongestSender = 29; // with its tags, in 16-bit units

constexpr std::string_view kNameEnds = "</color>: ";

/// What a player typed stands behind his name, which has its colour. Nobody else's lines look so.
bool IsTyped(const std::string& line) {
    return (line.starts_with("<color=yellow>") || line.starts_with("<color=green>")) &&
           line.find(kNameEnds) != std::string::npos;
}

/// The colon between the sender and his text. There may be others in his name.
std::size_t FindColon(const std::string& line) {
    // In "<color=green>A:b</color>: hi" the first colon, at 14, is part of the name. The closing
    // tag begins at 16 and its colon stands 8 further, so the result is 24.
    return IsTyped(line) ? line.find(kNameEnds) + kNameEnds.find(':') : line.find(':');
}

// A typed line is excluded from the search, or a player who writes "Guild:" would have his words
// shown as a notice.
bool IsSystemMessage(const std::string& line) {
    return line.starts_with(kNotice) ||
           (!IsTyped(line) && (line.find("Guild:") != std::string::npos ||
                               line.find(LocalText("Guild") + ":") != std::string::npos));
}

// "<color=green>Ann</color>" becomes "Ann". A "<" that is never closed is no tag, and the rest
// from there is kept as it is.
std::string WithoutTags(const std::string& text) {
    std::string plain;
    for (std::size_t position = 0; position < text.size();) {
        const auto open = text.find('<', position);
        const auto close = open == std::string::npos ? open : text.find('>', open);
        if (close == std::string::npos)
            return plain + text.substr(position);
        plain += text.substr(position, open - position);
        position = close + 1;
    }
    return plain;
}

// Case, outer spaces and colour tags don't count in the comparison of names.
bool IsOwn(const std::string& sender) {
    const auto fold = [](const std::string& name) { return engine::text::ToLower(Trim(name)); };
    return sender == LocalText("You") || fold(WithoutTags(sender)) == fold(LocalPlayer().Name());
}

bool IsSystemSender(const std::string& sender) {
    return sender == "Система" || sender == "System" || sender == "Guild";
}

} // namespace

ChatMessageItem::ChatMessageItem(const std::string& line, int fontSize) {
    AddClass("message-item");
    if (!IsSystemMessage(line)) {
        AddPlayerLine(line, fontSize);
        return;
    }
    AddClass("system");
    AddText(line.starts_with(kNotice) ? GuildSystem::ChatMessageHandler(line, false) : line, fontSize);
}

void ChatMessageItem::AddPlayerLine(const std::string& line, int fontSize) {
    const auto colon = FindColon(line);
    const auto place = engine::text::Length16(line.substr(0, colon));
    std::string sender;
    std::string text = line;
    // A colon at the very start or end separates nothing, so such a line stays whole.
    if (colon != std::string::npos && place >= 1 && place <= kLongestSender && colon + 1 < line.size()) {
        sender = Trim(line.substr(0, colon));
        text = Trim(line.substr(colon + 1));
    }
    if (!sender.empty() && IsOwn(sender)) {
        AddClass("me");
        // The mark is removed from the player's own lines alone; in another's line it stays as
        // typed text.
        if (text.starts_with(kOwnText))
            text.erase(0, std::string(kOwnText).size());
    } else if (IsSystemSender(sender)) {
        AddClass("system");
    }
    // The game's own sender gets no label; the class already sets its lines apart.
    if (!sender.empty() && !IsSystemSender(sender))
        Add<engine::Label>(ChatLine::OnDark(sender), "message-sender");
    AddText(text, fontSize);
}

void ChatMessageItem::AddText(const std::string& text, int fontSize) {
    Add<engine::Label>(ChatLine::OnDark(text), "message-text").SetFontSize(static_cast<float>(fontSize));
}

} // namespace game
