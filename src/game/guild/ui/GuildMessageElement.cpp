/*
 * Turns a line of guild news from the server into a translated text and a date. Bind cuts the line
 * at the bar, and TranslateLastMessage recognises the known English sentences and swaps only their
 * fixed words. Sentences it doesn't know keep their wording, with markup escaped.
 */
#include "game/guild/ui/GuildMessageElement.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"

#include <string_view>

namespace game::UI::Components {
namespace {

using engine::text::EscapeMarkup;

/// "Player Ann has left the guild". What stands between the server's words is a name and stays as it is.
std::string TranslateLastMessage(std::string_view message) {
    constexpr std::string_view kBegin = "Player ";
    if (!message.starts_with(kBegin))
        return EscapeMarkup(message);
    // The prefix was cut together with its space, so the space is put back after the translated
    // word.
    const std::string player = LocalText("Player") + " ";
    message.remove_prefix(kBegin.size());
    for (const char* event : {"joined the guild", "has left the guild"})
        if (message.ends_with(event))
            return player + EscapeMarkup(message.substr(0, message.size() - std::string_view(event).size())) +
                   LocalText(event);
    constexpr std::string_view kDonated = " donate ";
    constexpr std::string_view kGold = " gold";
    // Searches from the end, so a name that contains the same word stays whole.
    const auto amount = message.rfind(kDonated);
    if (amount == std::string_view::npos || !message.ends_with(kGold))
        return player + EscapeMarkup(message);
    // "Ann donate 50 gold" gives "50 gold" here, and dropping the last five characters leaves
    // "50".
    const auto number = message.substr(amount + kDonated.size());
    return player + EscapeMarkup(message.substr(0, amount)) + " " + LocalText("donated") + " " +
           EscapeMarkup(number.substr(0, number.size() - kGold.size())) + " " + LocalText("bgold");
}

} // namespace

GuildMessageElement::GuildMessageElement()
    : text_(Add<engine::Label>("", "guild-message-text")),
      data_(Add<engine::Label>("", "guild-message-date")) {
    AddClass("guild-message");
}

void GuildMessageElement::Bind(const std::string& message) {
    const auto pieces = engine::text::Split(message, '|');
    text_.SetText(TranslateLastMessage(pieces.at(0)));
    // A line without a bar gets an empty date, which also clears the one from an earlier Bind.
    data_.SetText(pieces.size() > 1 ? EscapeMarkup(pieces[1]) : "");
}

} // namespace game::UI::Components
