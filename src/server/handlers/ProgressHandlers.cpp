/*
 * Stores the progress the game reports for its player; each handler runs at most one statement and
 * sends no answer. Quests and fish statistics use INSERT OR REPLACE and can create their rows.
 * Fish targets, achievements and ad rewards are only updated, so their rows must exist already,
 * and a report for a missing one changes nothing.
 */
#include "server/handlers/Subjects.h"

namespace server::handlers {

/// [23,7,3,kind,start,end,current,target,reward,fish,fish in English,bait,bait in Russian]
void SetQuest(Request& request) {
    constexpr std::size_t kLongestName = 100;
    constexpr std::size_t kLongestDate = 40;
    const std::int64_t kind = request.Number(3);
    // Kinds 2 to 7 are stored; 1 and 8 are already outside.
    if (kind < 2 || kind > 7)
        return;
    // The whole row is written anew, so each message has to carry all the quest's values, not just
    // the changed ones.
    request.Data().Run("INSERT OR REPLACE INTO player_quests(player_id, type, start_time, end_time, "
                       "current_value, target_value, reward, targetFishName, targetFishNameEng, "
                       "targetBaitName, targetBaitNameRu) VALUES(?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
                       request.Player(), kind, request.Text(4, kLongestDate), request.Text(5, kLongestDate),
                       request.Real(6), request.Real(7), request.Number(8), request.Text(9, kLongestName),
                       request.Text(10, kLongestName), request.Text(11, kLongestName),
                       request.Text(12, kLongestName));
}

void SetFishTarget(Request& request) {
    // Position 3 picks the row and position 4 is its new value, hence the swapped order of the
    // arguments.
    request.Data().Run("UPDATE player_fish_targets SET target_fish_index = ? WHERE player_id = ? AND "
                       "target_position = ?",
                       request.Number(4), request.Player(), request.Number(3));
}

void SetAchievement(Request& request) {
    // The level is brought into 1 to 7 by the statement: 0 becomes 1, and 9 becomes 7. The other
    // values are stored as they come.
    request.Data().Run(
        "UPDATE player_achievements SET level = min(max(?, 1), 7), current_value = ?, target_value = ?, "
        "is_completed = ? WHERE player_id = ? AND type = ?",
        request.Number(4), request.Number(5), request.Number(6), request.Flag(7), request.Player(),
        request.Number(3));
}

void SetAdReward(Request& request) {
    request.Data().Run(
        "UPDATE player_ad_rewards SET current_value = ? WHERE player_id = ? AND reward_position = ?",
        request.Number(4), request.Player(), request.Number(3));
}

// The index has to lie within 1 to 1000. Here total_weight is the sum so far and replaces the
// stored one, unlike the key of that name in SetStatistic, which is added up.
void SetFishStatistic(Request& request) {
    constexpr std::int64_t kMostSpecies = 1000;
    if (request.Number(3) >= 1 && request.Number(3) <= kMostSpecies)
        request.Data().Run("INSERT OR REPLACE INTO player_fish_personal_stats(player_id, fish_index, "
                           "catched, max_weight, total_weight) VALUES(?, ?, ?, ?, ?)",
                           request.Player(), request.Number(3), request.Number(4), request.Real(5),
                           request.Real(6));
}

} // namespace server::handlers
