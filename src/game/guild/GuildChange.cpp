/*
 * Moves the player from one guild to another without giving up the old one too early. Begin joins
 * at once when he has none; otherwise it asks for the new guild's record and waits for TakeRecord,
 * TakeNothing or the timeout. While such a question is open, wanted_ holds the guild's id; 0 means
 * that none is.
 */
#include "game/guild/GuildChange.h"

#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/platform/StoredData.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <utility>

namespace game {
namespace {

constexpr double kAnswerTakes = 10; // seconds, at most: later the player has turned to other things
constexpr int kNoGuild = -1;

} // namespace

void GuildChange::Begin(int guildId, By by) {
    by_ = by;
    if (Saved().GuildId == kNoGuild)
        return Join(guildId);
    if (Saved().GuildId == guildId)
        return;
    wanted_ = guildId;
    left_ = Saved().GuildId;
    waiting_.Stop();
    waiting_ = GuildSystem::Instance()->CallLater(kAnswerTakes, [this] { Fail(); });
    GuildSystem::GetGuildInfo(guildId);
}

bool GuildChange::TakeRecord(const Guild& guild) {
    if (wanted_ == 0 || guild.Id != wanted_)
        return false;
    const int own = Saved().GuildId;
    const bool isWelcome = by_ == By::Invitation ? guild.HasRoom() : guild.IsOpenTo(LocalPlayer().Level());
    // If he is in a third guild by now, say left_ is 4 and own is 9, the change fails; being in
    // none is fine.
    if (!isWelcome || (own != left_ && own != kNoGuild)) {
        Fail();
        return false;
    }
    // Closed before Leave, so the timeout can't report a failure for a change already under way.
    wanted_ = 0;
    waiting_.Stop();
    if (own != kNoGuild)
        LocalPlayer().Guild().Leave();
    Join(guild.Id);
    return true;
}

void GuildChange::Join(int guildId) {
    isJoining_ = true;
    GuildSystem::Instance()->JoinGuild(guildId);
}

void GuildChange::TakeOutcome(bool isInGuild) {
    if (std::exchange(isJoining_, false) && !isInGuild)
        OnFailed(by_);
}

void GuildChange::TakeNothing() {
    if (wanted_ != 0)
        Fail();
}

void GuildChange::Fail() {
    wanted_ = 0;
    waiting_.Stop();
    OnFailed(by_);
}

} // namespace game
