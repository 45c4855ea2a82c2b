#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

namespace game {

struct Guild;

/// The player's way into a guild. An old one, which may end with him, is only left when the new one's fresh
/// record says that it takes him.
class GuildChange {
public:
    enum class By { Itself, Invitation };

    void Begin(int guildId, By by);
    /// Another guild's record arrived. True when it has led to the change: then it is no news for screens.
    bool TakeRecord(const Guild& guild);
    /// The guild that was asked about doesn't exist any more.
    void TakeNothing();
    /// What the server says of the player's own guild after he has joined.
    void TakeOutcome(bool isInGuild);

    /// Full, closed, gone or no answer.
    engine::Event<By> OnFailed;

private:
    void Join(int guildId);
    void Fail();

    int wanted_ = 0;
    int left_ = 0; // the guild that the player agreed to leave
    bool isJoining_ = false;
    By by_ = By::Itself;
    engine::RoutineHandle waiting_;
};

} // namespace game
