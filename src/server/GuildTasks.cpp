/*
 * Offers a daily board of guild tasks and keeps what each player took from it in the slots of
 * player_guild_daily_tasks. Clients fill slots and report progress through SetGuildTask, which
 * marks a finished slot before Reward pays the guild and the member. RenewGuildTasks empties the
 * slots of other days for one player, and RenewGuildTasksOfAll does so for all who are here and
 * sends them their slots with the new board. Days change at midnight in universal time.
 */
#include "server/GuildTasks.h"

#include "server/ChatLog.h"
#include "server/Guilds.h"
#include "server/Players.h"
#include "server/Request.h"
#include "server/handlers/Subjects.h"

#include <algorithm>
#include <iterator>
#include <random>
#include <utility>
#include <vector>

namespace server {
namespace {

constexpr int kPointsPerStar = 100;
// With three levels of stars this makes a board of 9 tasks.
constexpr int kTasksPerStar = 3;

/// How the game numbers the tasks in rows; 1 is an empty slot.
enum TaskKind { Empty = 1, AnyFish = 2, ThisFish = 3, AnyWeight = 4, ThisFishWeight = 5, SmallFish = 6 };

/// How much each kind asks for with one, two and three stars: pieces or kilograms.
constexpr int kTargets[][3] = {{25, 60, 120}, {8, 20, 40}, {10, 40, 120}, {5, 15, 40}, {15, 35, 70}};
// Kilograms. It fills "weight" in a task for small fish, whose target is still the count.
constexpr double kSmallFishWeight = 0.3;

/// Species of many bases, the first one among them.
constexpr const char* kFishes[] = {"Плотва", "Карась серебряный", "Окунь речной", "Лещ", "Щука", "Судак"};

// Expects a kind from AnyFish to SmallFish and 1 to 3 stars, as the table has no other cells.
// ThisFishWeight with two stars reads row 3, column 1: 15 kg, count 0, difficulty 1 and a reward
// of 200.
engine::Json BoardTask(int kind, int stars, const char* fish) {
    const int target = kTargets[kind - AnyFish][stars - 1];
    const bool isWeight = kind == AnyWeight || kind == ThisFishWeight;
    const bool isOneFish = kind == ThisFish || kind == ThisFishWeight;
    return {{"task_type", kind},
            {"difficulty", stars - 1},
            {"target_name", isOneFish ? fish : ""},
            {"fish_name", isOneFish ? fish : ""},
            {"weight", isWeight            ? static_cast<double>(target)
                       : kind == SmallFish ? kSmallFishWeight
                                           : 0.0},
            {"count", isWeight ? 0 : target},
            {"reward", stars * kPointsPerStar}};
}

// The kind decides which column holds the target. A target of 0 is never reached; otherwise a slot
// without one would be done at once, as 0 >= 0.
bool IsReached(const engine::Json& task) {
    const std::int64_t kind = engine::json::ToInt64(engine::json::At(task, "task_type"));
    const char* target = kind == AnyWeight || kind == ThisFishWeight ? "weight" : "count";
    const double needed = ToReal(engine::json::At(task, target));
    return kind != Empty && needed > 0 && ToReal(engine::json::At(task, "current_value")) >= needed;
}

// A player without a guild earns nothing, yet the slot stays completed, because SetGuildTask marks
// it first.
void Reward(World& world, std::int64_t playerId, const engine::Json& task) {
    const std::int64_t guildId = GuildOf(world, playerId);
    if (guildId == 0)
        return;
    const auto text = [&](const char* member) {
        return engine::json::ToText(engine::json::At(task, member));
    };
    AddGuildPoints(world, guildId, playerId, engine::json::ToInt64(engine::json::At(task, "reward")));
    // The chat line counts the kinds from 0: AnyFish is 0 and SmallFish is 4.
    const auto kind = engine::json::ToInt64(engine::json::At(task, "task_type")) - AnyFish;
    TellGuild(world, guildId,
              PlayerName(world, playerId) + " выполнил задание (Type:" + std::to_string(kind) +
                  "|TargetName:" + text("target_name") + "|FishName:" + text("fish_name") +
                  "|Weight:" + text("weight") + "|Count:" + text("count") + "|Reward:" + text("reward") +
                  ") (+" + text("reward") + " очков)");
    // Comes after the points are added, so that the members receive the new sums.
    TellMembers(world, guildId);
}

/// The player's slots and the board, under the names that they have in the full load.
void TellGuildTasks(World& world, const Session& session) {
    world.Send(session, CloudMessage(Table::guildDailyTask,
                                     {{"player_guild_daily_tasks",
                                       LoadTable(world, "player_guild_daily_tasks", session.playerId)},
                                      {"server_daily_tasks", GuildTaskBoard(world)}}));
}

} // namespace

engine::Json GuildTaskBoard(World& world) {
    const auto day = static_cast<unsigned>(world.UtcNow().Ticks() / 864'000'000'000);
    std::mt19937 chance(day); // the same board for everybody, all day
    engine::Json board = engine::Json::array();
    for (int stars = 1; stars <= 3; ++stars) {
        // Only the first kind is drawn and the next two follow it in a circle, so one level never
        // repeats a kind: a draw of 3 gives kinds 5, 6 and 2.
        const int first = static_cast<int>(chance() % std::size(kTargets));
        for (int i = 0; i < kTasksPerStar; ++i) {
            const int kind = AnyFish + (first + i) % static_cast<int>(std::size(kTargets));
            // A fish is drawn even for kinds that ignore it. Each draw moves the generator on, so
            // another number or order of draws would change the rest of the board.
            board.push_back(BoardTask(kind, stars, kFishes[chance() % std::size(kFishes)]));
        }
    }
    return board;
}

/// Another day may also be an earlier one: the clock was once ahead.
bool RenewGuildTasks(World& world, std::int64_t playerId) {
    const std::string today = world.UtcNow().Format("yyyy-MM-dd");
    // Check and mark are one statement: no changed row means that today's renewal is done. The
    // first ten characters of the timestamp are its date.
    if (world.Data().Run("UPDATE players SET last_daily_task_updated = ? WHERE id = ? AND "
                         "substr(last_daily_task_updated, 1, 10) <> ?",
                         ToTimestamp(world.UtcNow()), playerId, today) == 0)
        return false;
    // A task taken today is kept, even when this is the player's first renewal of the day.
    world.Data().Run(
        "UPDATE player_guild_daily_tasks SET task_type = ?, count = 0, current_value = 0, is_completed = 0 "
        "WHERE player_id = ? AND substr(taken_at, 1, 10) <> ?",
        static_cast<int>(Empty), playerId, today);
    return true;
}

/// Once a minute. Who comes back after midnight has time to say first what he had done before.
void RenewGuildTasksOfAll(World& world) {
    const std::int64_t minute = world.UtcNow().Ticks() / 600'000'000;
    // Stores the present minute and compares the old one, so that only the first call in each
    // minute goes on.
    if (std::exchange(world.TasksRenewed, minute) == minute)
        return;
    Transaction transaction(world.Data());
    std::vector<const Session*> renewed;
    world.ForEachPlayer([&](const Session& session) {
        if (RenewGuildTasks(world, session.playerId))
            renewed.push_back(&session);
    });
    transaction.Commit();
    // Sent after the commit, so nobody hears of a renewal that was not stored. The pointers need
    // the sessions to stay where they are until this loop ends.
    for (const Session* session : renewed)
        TellGuildTasks(world, *session);
}

namespace handlers {

/// [23,18,3,slot,progress,done], or a new task for a slot:
/// [23,18,3,kind,stars,fish,fish in the player's language,weight,count,reward,progress,done,slot]
void SetGuildTask(Request& request) {
    // The short form has six elements. A longer message is a new task, with its slot in element
    // 12.
    constexpr std::size_t kProgressLength = 6;
    constexpr std::size_t kLongestName = 100;
    Database& data = request.Data();
    // Its two placeholders follow those of the statement before it, so player and slot must be the
    // last arguments.
    const std::string slotCondition = " WHERE player_id = ? AND slot = ?";
    if (request.Message.size() > kProgressLength) {
        const std::int64_t stars = std::clamp<std::int64_t>(request.Number(4), 1, 3);
        const std::int64_t kind = std::clamp<std::int64_t>(request.Number(3), AnyFish, SmallFish);
        // An empty slot arrives as kind 1, which the clamp has raised to AnyFish; the missing
        // count tells it from a real task.
        const bool isEmpty = kind == AnyFish && request.Number(8) == 0;
        // The reward is worked out from the stars, 100 to 300, and not taken from the message.
        const int taken = data.Run(
            "UPDATE player_guild_daily_tasks SET task_type = ?, difficulty = ?, target_name = ?, "
            "fish_name = ?, "
            "weight = ?, count = ?, reward = ?, current_value = ?, is_completed = ?, taken_at = ?" +
                slotCondition +
                " AND task_type = " + std::to_string(Empty), // what is taken stays until the next day
            isEmpty ? static_cast<std::int64_t>(Empty) : kind, stars - 1, request.Text(5, kLongestName),
            request.Text(6, kLongestName), request.Real(7), request.Number(8), stars * kPointsPerStar,
            request.Real(10), request.Flag(11), ToTimestamp(request.Game.UtcNow()), request.Player(),
            request.Number(12));
        if (taken == 0)
            TellGuildTasks(request.Game, request.Sender); // the game has shown it already
        return;
    }
    const std::int64_t slot = request.Number(3);
    // Stored before the row is read, so that IsReached judges the new progress.
    data.Run("UPDATE player_guild_daily_tasks SET current_value = ?" + slotCondition, request.Real(4),
             request.Player(), slot);
    const engine::Json task =
        data.Row("SELECT * FROM player_guild_daily_tasks" + slotCondition, request.Player(), slot);
    const bool isNews = !engine::json::ToBool(engine::json::At(task, "is_completed"));
    // The client's word is not enough: the stored values must reach the target too. A slot already
    // completed pays nothing more, however often the message comes.
    if (!request.Flag(5) || !isNews || !IsReached(task))
        return;
    data.Run("UPDATE player_guild_daily_tasks SET is_completed = 1" + slotCondition, request.Player(), slot);
    Reward(request.Game, request.Player(), task);
}

} // namespace handlers
} // namespace server
