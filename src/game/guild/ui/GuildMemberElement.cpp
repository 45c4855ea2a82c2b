/*
 * Builds the member rows that share a number, a name and a title, with an extra cell in some
 * lists. The base constructor lays out the common part and the click handler, and derived
 * constructors add their cell after it. Each Bind calls Show for the common part and then fills
 * its own cell.
 */
#include "game/guild/ui/GuildMemberElement.h"

#include "engine/base/Text.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/ui/GuildPanels.h"
#include "game/world/Player.h"

namespace game::UI::Components {
namespace {

engine::Element& AddColumn(engine::Element& row) {
    auto& column = row.Add<engine::Element>();
    column.AddClass("guild-member-person");
    return column;
}

} // namespace

// The column is initialised before the name and title because both are created inside it. The
// members' declaration order in the header decides this.
GuildMemberElement::GuildMemberElement()
    : playerLevel_(AddCell("guild-member-number")), playerInfoElement_(AddColumn(*this)),
      playerName_(playerInfoElement_.Add<engine::Label>("", "guild-member-name")),
      playerTitle_(playerInfoElement_.Add<engine::Label>("", "guild-member-title")) {
    AddClass("guild-member cursor-b");
    playerInfoElement_.SetPickingRecursive(engine::Picking::Ignore);
    // Reads playerId_ at the time of the click, so a row bound to another member acts on that one.
    OnClick(this, [this] { GuildPanels::ShowPlayerActions(playerId_); });
}

// Turns picking off for each label as it is made, because derived classes add theirs after the
// base constructor has finished. The row thus receives the click.
engine::Label& GuildMemberElement::AddCell(const char* classes) {
    auto& label = Add<engine::Label>("", classes);
    label.SetPicking(engine::Picking::Ignore);
    return label;
}

void GuildMemberElement::Show(const GuildMembership& member, int number) {
    playerId_ = member.PlayerId;
    playerLevel_.SetText(std::to_string(number));
    // The name is shown as plain text, even if it has markup characters in it.
    playerName_.SetText(engine::text::EscapeMarkup(member.PlayerName));
    playerTitle_.SetText(Player::GetTitleName(member.PlayerTitle));
}

GuildMainLeaderboardElement::GuildMainLeaderboardElement() : playerPoints_(AddCell("guild-member-points")) {}

void GuildMainLeaderboardElement::Bind(const GuildMembership& member, int place) {
    Show(member, place);
    playerPoints_.SetText(std::to_string(member.GuildPoints));
}

GuildLeaderboardPlayerElement::GuildLeaderboardPlayerElement() : playerRole_(AddCell("guild-member-role")) {}

void GuildLeaderboardPlayerElement::Bind(const GuildMembership& member) {
    // The number here is the level, whereas GuildMainLeaderboardElement passes a place.
    Show(member, member.PlayerLevel);
    playerRole_.SetText(GuildSystem::Instance()->RoleName(member.PlayerRole));
}

} // namespace game::UI::Components
