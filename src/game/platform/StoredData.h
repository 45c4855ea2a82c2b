/*
 * Holds the whole save record as plain fields and lists the stored ones by name in a single place,
 * `Visit`. A visitor gets each of them by reference, so one list can serve both reading and
 * writing. The initial values here are those of a default record; `MakeNew` starts from them and
 * replaces some. A new field that is to be stored needs a line in `Visit` as well as its
 * declaration.
 */
#pragma once

#include "engine/base/DateTime.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <string>
#include <vector>

namespace game::Orvex {

/// The player's local record: settings, identity and a working copy of the progress, most of which the
/// server's tables overwrite after login. Reach it through `OrvexSDK::Saves()->StoredData`.
///
/// Fields marked "date" hold a date as text: write them with `DateText::Write`, read them with
/// `DateText::Read`.
struct StoredData {
    // `SaveFormat::FromRecordText` knows a record by the presence of this name, whatever its
    // value: a text with "Check" set to false still counts as a record.
    bool Check = false;
    bool LanguageGetted = false;
    LanguageId Language = LanguageId::EN;
    bool SoundActive = true;
    bool MusicActive = true;
    int SoundNatures = 30;
    int SoundEffects = 60;
    int SoundUI = 50;
    // May be empty; the leaderboard then sends the account's name instead.
    std::string UserName;
    std::string UserUniqueId;
    std::string UserOldUniqueId;
    std::vector<DailyGift> DailyGifts;
    // Empty in a default record, like the other dates; `MakeNew` gives each of them a value.
    std::string LastGiftGetted; // date
    bool BeginnerKit = false;
    // Holds only for a default record, as `MakeNew` puts its `startMoney` here.
    int Money = 250;
    int NumberOfFishCaught = 0;
    bool TutorialCompleted = false;
    int FishTarget1 = 103;
    int FishTarget2 = 137;
    int FishTarget3 = 205;
    int FishTarget4 = 66;
    int CurrentBaseId = 0;
    std::string LastTimeQuestRefreshed; // date
    // The start and finish times inside the quests are text in the pattern "yyyy-MM-dd HH:mm:ss",
    // not in that of `DateText`.
    std::vector<QuestData> DailyQuests;
    std::vector<QuestData> WeeklyQuests;
    std::vector<RewardAdStat> RewardStats;
    // A new player's list stays empty: `MakeNew` fills only `AchievementsV2`. Both lists are
    // stored.
    std::vector<AchievementData> Achievements;
    std::vector<AchievementDataV2> AchievementsV2;
    std::vector<InventorySaveData> Rods;
    std::vector<InventorySaveData> Reels;
    std::vector<InventorySaveData> Lines;
    std::vector<InventorySaveData> Hooks;
    std::vector<InventorySaveData> Baits;
    // The one tackle list that `MakeNew` leaves empty; the five above it begin with one item each.
    std::vector<InventorySaveData> Accessories;
    std::vector<SFData> Fishes;
    bool TutorialCrashRod = false;
    int Experience = 0;
    int Level = 1;
    std::string FirstPlay; // date
    int BaitUsed = 0;
    int QuestCompleted = 0;
    int WorldRecords = 0;
    int MsgSended = 0;
    int FishReleased = 0;
    std::vector<SkillData> Skills;
    // The type needs its `game::` because the member has the same name and hides it inside this
    // class. In `Visit` the bare name therefore means the member.
    game::PlayerTitle PlayerTitle = game::PlayerTitle::Newbie;
    // Titles are kept as the numbers of `game::PlayerTitle`, so renumbering that enum would change
    // the meaning of stored lists.
    std::vector<int> OpenedTitles;
    int One_hundred_grams = 0;
    int Storm_of_gudgeons = 0;
    int Sniper = 0;
    int Crawfish_catcher = 0;
    int Shchukar = 0;
    int Catfish_expert = 0;
    int MoneyEarned = 0;
    int Donater = 0;
    bool IsVIP = false;
    bool IsAdsDisabled = false;
    bool IsProfileTuturialComplete = false;
    float Gold = 0;
    std::string TimePurchasedVIPStatus; // date
    int VIPStatusDurationTime = 0;
    int HllwnCnt23 = 0;
    bool HllwnGetted = false;
    int NYCnt24 = 0;
    bool NYGetted = false;
    bool SPackBuyed = false;
    int DayGiftNumber = 1;
    int GuildId = -1;
    // Empty in a default record, but two default tasks long after `MakeNew`. Code that indexes it
    // must allow for the shorter list.
    std::vector<GuildTask> ActiveTasks;
    std::string LastDailyTaskUpdatedTime; // date
    std::string LastMuted;                // date
    int MutedDays = 0;
    // On Android `SaveData` sets it to the current UTC time before the record is written.
    std::string LastSaveFile; // date
    bool TutRodCrash = false;
    bool TutLineCrash = false;
    bool AchievementConverted = false;
    bool IsBanned = false;
    int RewardAdViewed = 0;
    int RewardAdMoneyEarned = 0;
    // Not marked as a date, and `MakeNew` leaves it empty, so a reader must expect empty text.
    std::string LastEntrance;
    // A visitor never sees it, so filling a record through `Visit` leaves the value that was there
    // before.
    engine::DateTime LastRewardAdWatchedDay; // the one field that is not stored
    int RewardAdWatchedCount = 0;
    float TotalWeight = 0;
    float ChatSize = 0;

    /// What a new player begins with.
    static StoredData MakeNew(engine::DateTime now, int startMoney);

    // Calls `visit(name, field)` for the stored fields in the order of their declaration. The
    // visitor must accept every type among them: bool, int, float, string, the enums and the
    // vectors. It is called as one and the same object throughout, so it may gather state from
    // field to field. The fields are passed as changeable references, which is why this method is
    // not const and cannot be called on a const record.
    template <typename Visitor>
    void Visit(Visitor&& visit) {
        // The strings are independent of the C++ names: a member can be renamed freely, but where
        // the string is a key in saved text, changing it leaves the old value unread.
        visit("Check", Check);
        visit("LanguageGetted", LanguageGetted);
        visit("Language", Language);
        visit("SoundActive", SoundActive);
        visit("MusicActive", MusicActive);
        visit("SoundNatures", SoundNatures);
        visit("SoundEffects", SoundEffects);
        visit("SoundUI", SoundUI);
        visit("UserName", UserName);
        visit("UserUniqueId", UserUniqueId);
        visit("UserOldUniqueId", UserOldUniqueId);
        visit("DailyGifts", DailyGifts);
        visit("LastGiftGetted", LastGiftGetted);
        visit("BeginnerKit", BeginnerKit);
        visit("Money", Money);
        visit("NumberOfFishCaught", NumberOfFishCaught);
        visit("TutorialCompleted", TutorialCompleted);
        visit("FishTarget1", FishTarget1);
        visit("FishTarget2", FishTarget2);
        visit("FishTarget3", FishTarget3);
        visit("FishTarget4", FishTarget4);
        visit("CurrentBaseId", CurrentBaseId);
        visit("LastTimeQuestRefreshed", LastTimeQuestRefreshed);
        visit("DailyQuests", DailyQuests);
        visit("WeeklyQuests", WeeklyQuests);
        visit("RewardStats", RewardStats);
        // Both generations of the list keep their own name, so neither can overwrite the other.
        visit("Achievements", Achievements);
        visit("AchievementsV2", AchievementsV2);
        visit("Rods", Rods);
        visit("Reels", Reels);
        visit("Lines", Lines);
        visit("Hooks", Hooks);
        visit("Baits", Baits);
        visit("Accessories", Accessories);
        visit("Fishes", Fishes);
        visit("TutorialCrashRod", TutorialCrashRod);
        visit("Experience", Experience);
        visit("Level", Level);
        visit("FirstPlay", FirstPlay);
        visit("BaitUsed", BaitUsed);
        visit("QuestCompleted", QuestCompleted);
        visit("WorldRecords", WorldRecords);
        visit("MsgSended", MsgSended);
        visit("FishReleased", FishReleased);
        visit("Skills", Skills);
        visit("PlayerTitle", PlayerTitle);
        visit("OpenedTitles", OpenedTitles);
        visit("One_hundred_grams", One_hundred_grams);
        visit("Storm_of_gudgeons", Storm_of_gudgeons);
        visit("Sniper", Sniper);
        visit("Crawfish_catcher", Crawfish_catcher);
        visit("Shchukar", Shchukar);
        visit("Catfish_expert", Catfish_expert);
        visit("MoneyEarned", MoneyEarned);
        visit("Donater", Donater);
        visit("IsVIP", IsVIP);
        visit("IsAdsDisabled", IsAdsDisabled);
        // The spelling belongs to the name that visitors receive and must stay as it is for the
        // same reason as above.
        visit("IsProfileTuturialComplete", IsProfileTuturialComplete);
        visit("Gold", Gold);
        visit("TimePurchasedVIPStatus", TimePurchasedVIPStatus);
        visit("VIPStatusDurationTime", VIPStatusDurationTime);
        visit("HllwnCnt23", HllwnCnt23);
        visit("HllwnGetted", HllwnGetted);
        visit("NYCnt24", NYCnt24);
        visit("NYGetted", NYGetted);
        visit("SPackBuyed", SPackBuyed);
        visit("DayGiftNumber", DayGiftNumber);
        visit("GuildId", GuildId);
        visit("ActiveTasks", ActiveTasks);
        visit("LastDailyTaskUpdatedTime", LastDailyTaskUpdatedTime);
        visit("LastMuted", LastMuted);
        visit("MutedDays", MutedDays);
        visit("LastSaveFile", LastSaveFile);
        visit("TutRodCrash", TutRodCrash);
        visit("TutLineCrash", TutLineCrash);
        visit("AchievementConverted", AchievementConverted);
        visit("IsBanned", IsBanned);
        visit("RewardAdViewed", RewardAdViewed);
        visit("RewardAdMoneyEarned", RewardAdMoneyEarned);
        visit("LastEntrance", LastEntrance);
        // `LastRewardAdWatchedDay` would come just before this one by declaration; it is the gap
        // in the list.
        visit("RewardAdWatchedCount", RewardAdWatchedCount);
        visit("TotalWeight", TotalWeight);
        visit("ChatSize", ChatSize);
    }
};

} // namespace game::Orvex
