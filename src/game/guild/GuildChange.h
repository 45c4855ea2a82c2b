#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"

namespace game {

struct Guild;

/// The way from the player's guild into another one. The old one, which may end with him, is only left when
/// the new one's fresh record says that it takes him.
class GuildChange {
public:
    enum class By { Itself, Invitation };

    /// Without a guild he joins at once.
    void Begin(int guildId, By by);
    /// Another guild's record arrived. True when it has led to the change: then it is no news for screens.
    bool TakeRecord(const Guild& guild);
    /// The guild that was asked about doesn't exist any more.
    void TakeNothing();

    /// The player stays where he is: full, closed, gone or no answer.
    engine::Event<By> OnFailed;

private:
    void Fail();

    int wanted_ = 0;
    int left_ = 0; // the guild that the player agreed to leave
    By by_ = By::Itself;
    engine::RoutineHandle waiting_;
};

} // namespace game
