#pragma once

#include "engine/ui/Element.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"

namespace game::UI::Components {

/// A guild's flag: its emblem on two patterns on a coloured field. Give it a size; it fills it.
class GuildFlagElement : public engine::Element {
public:
    GuildFlagElement();

    /// Pictures that aren't loaded yet are left out; the colours are there at once.
    void SetFlag(const GuildFlag& flag);
    /// For a guild that nobody knows.
    void ClearFlag();

private:
    engine::Element& guildFlagBg2Img_;
    engine::Element& guildFlagBg1Img_;
    engine::Element& guildFlagEmblemImg_;
};

} // namespace game::UI::Components
