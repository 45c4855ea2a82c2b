#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"

namespace game::UI::Components {

/// A row about a member of a guild: a number, the name over the title, and whatever else the list tells,
/// see the classes below. A click opens what can be done with that player.
class GuildMemberElement : public engine::Element {
public:
    /// `number`: the level, or the place in the list.
    void Show(const GuildMembership& member, int number);

protected:
    GuildMemberElement();
    engine::Label& AddCell(const char* classes);

private:
    std::string playerId_;
    engine::Label& playerLevel_;
    engine::Element& playerInfoElement_;
    engine::Label& playerName_;
    engine::Label& playerTitle_;
};

/// Home page, members.
class GuildMainMemberElement : public GuildMemberElement {
public:
    void Bind(const GuildMembership& member) { Show(member, member.PlayerLevel); }
};

/// Home page, who brought most points.
class GuildMainLeaderboardElement : public GuildMemberElement {
public:
    GuildMainLeaderboardElement();
    void Bind(const GuildMembership& member, int place);

private:
    engine::Label& playerPoints_;
};

/// A guild's card.
class GuildLeaderboardPlayerElement : public GuildMemberElement {
public:
    GuildLeaderboardPlayerElement();
    void Bind(const GuildMembership& member);

private:
    engine::Label& playerRole_;
};

} // namespace game::UI::Components
