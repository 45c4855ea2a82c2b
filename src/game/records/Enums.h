/*
 * Fixes the numbers behind quests, achievements, skills, titles, guild tasks and items. A value
 * already in use must keep its number, and a new one needs a number of its own. SkillType and
 * PlayerTitle are also positions in the name tables of EnumNames.cpp, which the counts beside them
 * size.
 */
#pragma once

/// The small vocabularies that stored records, server messages and screens share. Their numbers are stored.
namespace game {

enum class LanguageId { EN = 0, RU = 1, TR = 2, ES = 3, DE = 4, FR = 5, JA = 6, PT = 7, IT = 8 };

// QuestData has a field for a daily and one for a weekly kind, and both start as Null.
enum class QuestDailyType {
    Null = 0,
    DayCatchQuantity = 1,
    DayCatchQuantityTargetFish = 2,
    DaySpendTargetBaitQuantity = 3
};
enum class QuestWeeklyType {
    Null = 0,
    WeekCatchQuantity = 1,
    WeekFishedTotalWeight = 2,
    WeekFishedWeightMoreThan = 3
};

enum class AchievementType {
    FishCatched = 0,
    BaitUsed = 1,
    QuestCompleted = 2,
    MoneyEarned = 3,
    WorldRecords = 4,
    LevelUp = 5,
    FishLessThan100G = 6,
    FishMoreThan25Kg = 7,
    Greenpeace = 8,
    Floater = 9,
    Spinning = 10,
    Bottom = 11,
    Cancer = 12,
    Pike = 13,
    Catfish = 14
};
enum class AchievementScaleTargetValue { PowTwo = 0, Multiply = 1 };

enum class SkillType {
    Professional = 0,
    Forceful_pulling = 1,
    Tasty_bait = 2,
    Strong_hook = 3,
    Tough_rod = 4,
    Tough_line = 5,
    Technician = 6,
    Storekeeper = 7,
    Daywatch = 8,
    Nightwatch = 9,
    Floatman = 10,
    Merchant = 11,
    Bachelor = 12,
    Traveler = 13
};
// One more than the last value, since the numbers run from 0 without gaps. A new skill must raise
// it and add a name to kSkills.
inline constexpr int kSkillCount = 14;

enum class PlayerTitle {
    Newbie = 0,
    Experienced = 1,
    Expert = 2,
    One_hundred_grams = 3,
    Storm_of_gudgeons = 4,
    Sniper = 5,
    Crawfish_catcher = 6,
    Shchukar = 7,
    Catfish_expert = 8,
    Catcher = 9,
    Provider = 10,
    Performer = 11,
    Rich = 12,
    Greenpeace = 13,
    Record_breaker = 14,
    Donater = 15,
    VIP = 16,
    Moderator = 17,
    Helper = 18,
    Developer = 19
};
// Left unchanged after adding a title, it would make NameOf return "" for the new one.
inline constexpr int kPlayerTitleCount = 20;

// CatchFishCount with a count of 0 marks an empty slot in GuildTask, so that kind always needs a
// count above 0 to be a real task.
enum class GuildTaskType {
    CatchFishCount = 0,
    CatchFishCountWithTarget = 1,
    CatchFishWeight = 2,
    CatchFishWeightWithTarget = 3,
    CatchFishLessThanWeight = 4
};
// Starts at 1, so the zero of a fresh GuildTask is none of these.
enum class GuildTaskDifficulty { Easy = 1, Normal = 2, Hard = 3 };

/// The kinds of items, each a list of the inventory.
enum class InventoryType { Rods = 1, Reels = 2, Lines = 3, Hooks = 4, Baits = 5, Accessories = 6 };

/// What a rod is made for. `Rod::RodType` in messages and records.
enum class RodType { Float = 0, Bottom = 1, Spinning = 2 };

} // namespace game
