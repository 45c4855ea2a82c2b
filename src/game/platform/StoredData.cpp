/*
 * Builds the record of a new player by filling a default `StoredData` with money, dates, quests,
 * achievements, tackle and skills. Whatever `MakeNew` does not set keeps the initial value from
 * the class. Only the quests depend on the time passed in; the other dates are fixed. The
 * achievement table is tied to its enum by position alone.
 */
#include "game/platform/StoredData.h"

#include "game/core/DateText.h"

namespace game::Orvex {

using engine::DateTime;

namespace {

// Quest times use this pattern, while the record's own dates go through `DateText`.
constexpr const char* kQuestDate = "yyyy-MM-dd HH:mm:ss";

// Both times come from the same `now`, so a daily quest made at 10:00:00 ends at 10:00:00 on the
// next day, not at midnight.
QuestData MakeQuest(DateTime now, int days, float target, int reward) {
    QuestData quest;
    quest.StartTime = now.Format(kQuestDate);
    quest.FinishTime = now.AddDays(days).Format(kQuestDate);
    quest.TargetValue = target;
    quest.Reward = reward;
    return quest;
}

// For daily quests the reward equals the target: 45 fish pay 45. The types are set by index below,
// so a quest that moves in this list must take its index along.
std::vector<QuestData> MakeDailyQuests(DateTime now) {
    std::vector<QuestData> quests{MakeQuest(now, 1, 45, 45), MakeQuest(now, 1, 15, 15),
                                  MakeQuest(now, 1, 30, 30)};
    quests[0].DailyType = QuestDailyType::DayCatchQuantity;
    quests[1].DailyType = QuestDailyType::DayCatchQuantityTargetFish;
    quests[1].TargetFishName = "Плотва";
    quests[1].TargetFishNameEng = "Roach";
    quests[2].DailyType = QuestDailyType::DaySpendTargetBaitQuantity;
    quests[2].TargetBaitName = "Worm";
    quests[2].TargetBaitNameRu = "Червь";
    return quests;
}

// Weekly rewards do not follow the target: 500 fish pay 200, but a total weight of 300 pays 240.
std::vector<QuestData> MakeWeeklyQuests(DateTime now) {
    std::vector<QuestData> quests{MakeQuest(now, 7, 500, 200), MakeQuest(now, 7, 300, 240),
                                  MakeQuest(now, 7, 50, 200)};
    quests[0].WeeklyType = QuestWeeklyType::WeekCatchQuantity;
    quests[1].WeeklyType = QuestWeeklyType::WeekFishedTotalWeight;
    quests[2].WeeklyType = QuestWeeklyType::WeekFishedWeightMoreThan;
    return quests;
}

struct AchievementRow {
    const char* name;
    const char* description;
    // The targets of the successive levels, split by "|".
    const char* targets;
    // Must equal the first number in `targets`, because a new achievement takes its target from
    // here and the text is not parsed.
    int firstTarget;
    // Rows that stop before this field get 10 and `PowTwo`; "World leader" sets both itself.
    int reward = 10;
    AchievementScaleTargetValue scale = AchievementScaleTargetValue::PowTwo;
};

constexpr const char* kTackleTargets = "10|50|250|1250|5000|15000|50000";
constexpr const char* kSpeciesTargets = "5|50|200|500|1250|3000|7500";

// In the order of `AchievementType`.
constexpr AchievementRow kAchievements[]{
    {"Catcher", "Fish caught", "1|10|50|100|250|500|1000", 1},
    {"Breadwinner", "Bait used", "5|25|75|150|300|600|1200", 5},
    {"Performer", "Completed quests", "1|5|10|25|50|100|250", 1},
    {"Rich man", "Earn 50 credits", "50|500|2500|5000|10000|25000|50000", 50},
    {"World leader", "Set a world record", "1|2|3|4|5|6|7", 1, 100, AchievementScaleTargetValue::Multiply},
    {"Sage", "Levels Reached", "2|4|8|16|32|64|128", 2},
    {"Storm of gudgeons", "Caught fish weighing < 100 g", kTackleTargets, 10},
    {"Heavy truck", "Caught fish weighing > 25 kg", kTackleTargets, 10},
    {"Greenpeace", "Fish Released", "5|50|250|1000|3000|8000|15000", 5},
    {"Float Master", "Fish caught on float tackle", kTackleTargets, 10},
    {"Spinning Master", "Fish caught on spinning", kTackleTargets, 10},
    {"Donkey Master", "Fish caught on bottom tackle", kTackleTargets, 10},
    {"Crawfish catcher", "Crayfish caught", kSpeciesTargets, 5},
    {"Shchukar", "Pike caught", kSpeciesTargets, 5},
    {"Catfish", "Catfish caught", kSpeciesTargets, 5},
};

std::vector<AchievementDataV2> MakeAchievements() {
    std::vector<AchievementDataV2> achievements;
    for (const auto& row : kAchievements) {
        AchievementDataV2 achievement;
        achievement.Name = row.name;
        achievement.Description = row.description;
        // The size before the push is the row's index: "Catcher" gets 0 and "Sage", the sixth row,
        // gets 5. A row put in the middle would shift the type of all rows behind it.
        achievement.Type = static_cast<AchievementType>(achievements.size());
        achievement.ScaleTargetValue = row.scale;
        achievement.Level = 1;
        achievement.Reward = row.reward;
        achievement.TargetValue = row.firstTarget;
        achievement.TargetValues = row.targets;
        achievements.push_back(std::move(achievement));
    }
    return achievements;
}

// Gives a list of one item whose `Count` is 1, for bait too: the 25 passed with "Worm" goes into
// `Value`.
std::vector<InventorySaveData> MakeItem(const char* name, int value, float depreciation) {
    InventorySaveData item;
    item.Name = name;
    item.Value = value;
    item.Count = 1;
    item.Depreciation = depreciation;
    return {item};
}

// Types run from 0 without a gap, so a skill's index in the list equals its type.
std::vector<SkillData> MakeSkills() {
    std::vector<SkillData> skills;
    for (int type = 0; type < kSkillCount; ++type)
        skills.push_back({static_cast<SkillType>(type), 0, 1});
    return skills;
}

} // namespace

StoredData StoredData::MakeNew(DateTime now, int startMoney) {
    // These fields would otherwise be empty text; one date far back gives them a readable value.
    const std::string longAgo = DateText::Write(DateTime(2012, 4, 10));

    StoredData data;
    data.Money = startMoney;
    data.LastGiftGetted = longAgo;
    data.LastTimeQuestRefreshed = longAgo;
    data.FirstPlay = DateText::Write(DateTime(2023, 1, 1));
    data.TimePurchasedVIPStatus = longAgo;
    data.LastDailyTaskUpdatedTime = DateText::Write(DateTime(2012, 4, 10, 12));
    data.LastMuted = longAgo;
    data.LastSaveFile = longAgo;
    data.DailyQuests = MakeDailyQuests(now);
    data.WeeklyQuests = MakeWeeklyQuests(now);
    // The last number grows faster than the one before it: 150 for 3 is 50 each, 975 for 13 is 75
    // each.
    data.RewardStats = {{0, 3, 150}, {0, 5, 275}, {0, 7, 420}, {0, 9, 585}, {0, 11, 770}, {0, 13, 975}};
    data.AchievementsV2 = MakeAchievements();
    // Each kind of starter tackle gets one item. `Accessories` is not set and stays empty.
    data.Rods = MakeItem("MarlinMaster-1", 3, 100);
    data.Reels = MakeItem("FinForce-1", 5, 100);
    data.Lines = MakeItem("DeepBlue-1", 4, 100);
    data.Hooks = MakeItem("Razorfin-1", 5, 0);
    data.Baits = MakeItem("Worm", 25, 100);
    data.Skills = MakeSkills();
    // The default `PlayerTitle` is the same one, so the title worn at the start is also among the
    // opened ones.
    data.OpenedTitles = {static_cast<int>(game::PlayerTitle::Newbie)};
    // Two default tasks, so that indexes 0 and 1 exist from the start.
    data.ActiveTasks.resize(2);
    return data;
}

} // namespace game::Orvex
