/*
 * Moves a guild through a fixed ladder of weekly challenges and keeps its place there in the
 * guild's row. Catches, baits and outright completion come in by three entry points that differ
 * only in the share function they hand to Count. Count lets Standing start a new week, adds the
 * share to guild and member, calls Finish when the target is reached, and then sends the challenge
 * as it now stands. CurrentChallenge also goes through Standing, so even a reader may write the
 * reset of a new week.
 */
#include "game/guild/GuildCommand.h"
#include "server/ChatLog.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/Request.h"

#include <algorithm>
#include <iterator>

namespace server {
namespace {

// The numbers go to the game as "type_id" and in the chat line, so the order is fixed. The last
// three must stay together, because ShareOf subtracts OnFloat from them.
enum ChallengeKind {
    CountOfFish,
    WeightOfFish,
    CountOfBaits,
    LighterThan,
    WeighingBetween,
    HeavierThan,
    OnFloat,
    OnBottom,
    OnSpinning
};

struct Challenge {
    ChallengeKind kind;
    double target; // pieces, or kilograms for `WeightOfFish`
    int reward;
    double low = 0; // kilograms
    // Stays 0 for kinds without an upper bound; LighterThan sets only this one and leaves low at
    // 0.
    double high = 0;
};

/// A week's work, from an evening of one angler to a weekend of many.
constexpr Challenge kChallenges[] = {
    {CountOfFish, 50, 50},
    {CountOfBaits, 100, 60},
    {LighterThan, 40, 70, 0, 0.3},
    {OnFloat, 60, 80},
    {WeightOfFish, 80, 100},
    {WeighingBetween, 40, 110, 0.5, 1.25},
    {OnBottom, 50, 120},
    {CountOfFish, 150, 140},
    {HeavierThan, 40, 160, 1.5},
    {OnSpinning, 50, 170},
    {WeightOfFish, 250, 200},
    {CountOfBaits, 300, 210},
    {WeighingBetween, 60, 230, 2, 4},
    {HeavierThan, 50, 260, 4},
    {CountOfFish, 400, 300},
    {WeightOfFish, 800, 400},
};
// Challenges count from 1, so the size of the table, 16, is also the last number.
constexpr int kLastChallenge = static_cast<int>(std::size(kChallenges));

// The clamp keeps every number inside the table: 0 gives the first entry and 17 the sixteenth.
const Challenge& At(std::int64_t number) {
    return kChallenges[std::clamp<std::int64_t>(number, 1, kLastChallenge) - 1];
}

/// How much a catch is worth to a challenge.
double ShareOf(const Challenge& challenge, const Catch& caught) {
    switch (challenge.kind) {
    case CountOfFish:
        return 1;
    case WeightOfFish:
        return caught.weight;
    // Baits come through CountBait; a catch adds nothing to them.
    case CountOfBaits:
        return 0;
    case LighterThan:
        // The comparison becomes 1 or 0 pieces. The bound itself does not count here nor for
        // HeavierThan, but WeighingBetween includes both of its ends.
        return caught.weight < challenge.high;
    case WeighingBetween:
        return caught.weight >= challenge.low && caught.weight <= challenge.high;
    case HeavierThan:
        return caught.weight > challenge.low;
    case OnFloat:
    case OnBottom:
    case OnSpinning:
        // OnFloat is 6, so rod type 0 counts for it, 1 for OnBottom and 2 for OnSpinning.
        return caught.rodType == challenge.kind - OnFloat;
    }
    return 0;
}

/// The guild's number and value, from the start in a new week.
engine::Json Standing(World& world, std::int64_t guildId) {
    const std::int64_t week = WeekNumber(world.UtcNow());
    // The condition on the stored week lets the reset happen once: the first call in a new week
    // changes the row and later ones find nothing to change. As it asks for a different week, not
    // a later one, a clock that was set back starts over too. The members' shares are cleared only
    // together with the guild's value.
    if (world.Data().Run(
            "UPDATE guilds SET challenge_week = ?1, challenge = 1, challenge_value = 0 WHERE id = ?2 AND "
            "challenge_week <> ?1",
            week, guildId) > 0)
        world.Data().Run("UPDATE guild_members SET weekly_task_progression = 0 WHERE guild_id = ?", guildId);
    return world.Data().Row("SELECT challenge, challenge_value FROM guilds WHERE id = ?", guildId);
}

std::string Number(double value) {
    return engine::json::Print(engine::json::FromFloat(static_cast<float>(value)));
}

// Expects that Count has already stored the amount, since the value is overwritten here. The
// reward goes to the guild's points alone, not to those of a member.
void Finish(World& world, std::int64_t guildId, std::int64_t number) {
    const Challenge& challenge = At(number);
    world.Data().Run("UPDATE guilds SET points = points + ? WHERE id = ?", challenge.reward, guildId);
    const bool isWeight = challenge.kind == WeightOfFish;
    const std::string reward = std::to_string(challenge.reward);
    // The game reads the seven values by their places.
    TellGuild(world, guildId,
              "Испытание гильдии \"Задание (type:" + std::to_string(challenge.kind) +
                  "|weight:" + Number(isWeight ? challenge.target : 0) + "|min:" + Number(challenge.low) +
                  "|max:" + Number(challenge.high) +
                  "|count:" + std::to_string(isWeight ? 0 : static_cast<int>(challenge.target)) + "|less:" +
                  Number(challenge.high) + "|reward:" + reward + ")\" выполнено (+" + reward + " очков)");
    // What went beyond the target is lost: with 78 kg of 80, a fish of 5 kg finishes the fifth
    // challenge, and the sixth starts at 0, not at 3.
    if (number < kLastChallenge) {
        world.Data().Run("UPDATE guilds SET challenge = challenge + 1, challenge_value = 0 WHERE id = ?",
                         guildId);
        world.Data().Run("UPDATE guild_members SET weekly_task_progression = 0 WHERE guild_id = ?", guildId);
    } else { // stays above its target: that is how the game knows that the week's work is done
        // For the sixteenth this stores 801. Count then stops at its comparison with the target,
        // so the reward is paid once in a week.
        world.Data().Run("UPDATE guilds SET challenge_value = ? WHERE id = ?", challenge.target + 1, guildId);
    }
    TellMembers(world, guildId);
}

// The share is asked only after Standing, so the first catch of a new week is measured against the
// first challenge and not against last week's.
void Count(World& world, std::int64_t playerId, const std::function<double(const Challenge&)>& share) {
    const std::int64_t guildId = GuildOf(world, playerId);
    if (guildId == 0)
        return;
    const engine::Json standing = Standing(world, guildId);
    const std::int64_t number = engine::json::ToInt64(engine::json::At(standing, "challenge"));
    const double before = ToReal(engine::json::At(standing, "challenge_value"));
    const Challenge& challenge = At(number);
    const double amount = share(challenge);
    if (amount <= 0 || before >= challenge.target)
        return;
    world.Data().Run("UPDATE guilds SET challenge_value = challenge_value + ? WHERE id = ?", amount, guildId);
    world.Data().Run("UPDATE guild_members SET weekly_task_progression = weekly_task_progression + ? WHERE "
                     "player_id = ?",
                     amount, playerId);
    // Uses the value read before the update: 49 fish and one more reach 50.
    if (before + amount >= challenge.target)
        Finish(world, guildId, number);
    // Read again after Finish, so that the members see the next challenge when this one is done.
    // It travels as JSON text inside the message.
    const engine::Json news{PacketTypes::guild, game::GuildCommand::WeeklyTask,
                            engine::json::Print(CurrentChallenge(world, guildId))};
    world.SendWhere([&](const Session& session) { return GuildOf(world, session.playerId) == guildId; },
                    news);
}

} // namespace

// With 864,000,000,000 ticks a day, days 0 to 6 are week 0 and day 7 opens week 1.
std::int64_t WeekNumber(engine::DateTime utc) {
    constexpr std::int64_t kTicksPerWeek = 7 * 864'000'000'000;
    return utc.Ticks() / kTicksPerWeek; // the calendar begins on a Monday
}

// Runs from 7 on a Monday down to 1 on a Sunday: Sunday is 0, and 7 - (0 + 6) % 7 = 1.
int DaysToNewChallenges(World& world) {
    return 7 - (world.UtcNow().DayOfWeek() + 6) % 7;
}

engine::Json CurrentChallenge(World& world, std::int64_t guildId) {
    const engine::Json standing = Standing(world, guildId);
    if (standing.is_null())
        return nullptr;
    const std::int64_t number = engine::json::ToInt64(engine::json::At(standing, "challenge"));
    const Challenge& challenge = At(number);
    const bool isWeight = challenge.kind == WeightOfFish;
    // A bound stands only in the fields of its own kind. The sixth challenge sends 0.5 and 1.25 as
    // "min_weight" and "max_weight", with 0 in the two one-sided fields.
    return {{"id", number},
            {"type_id", static_cast<int>(challenge.kind)},
            {"weight_less_than", challenge.kind == LighterThan ? challenge.high : 0},
            {"weight_more_than", challenge.kind == HeavierThan ? challenge.low : 0},
            {"weight", isWeight ? challenge.target : 0},
            {"min_weight", challenge.kind == WeighingBetween ? challenge.low : 0},
            {"max_weight", challenge.kind == WeighingBetween ? challenge.high : 0},
            {"count", isWeight ? 0 : static_cast<int>(challenge.target)},
            {"reward", challenge.reward},
            {"current_value", engine::json::At(standing, "challenge_value")}};
}

void CountForChallenge(World& world, const Catch& caught) {
    Count(world, caught.playerId, [&](const Challenge& challenge) { return ShareOf(challenge, caught); });
}

void CountBait(World& world, std::int64_t playerId) {
    Count(world, playerId,
          [](const Challenge& challenge) { return challenge.kind == CountOfBaits ? 1.0 : 0.0; });
}

// The share is the whole target, so any progress before it is enough to finish. After the last
// challenge Count ignores the call.
void FinishChallenge(World& world, std::int64_t playerId) {
    Count(world, playerId, [](const Challenge& challenge) { return challenge.target; });
}

} // namespace server
