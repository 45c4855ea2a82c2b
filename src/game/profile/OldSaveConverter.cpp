/*
 * Packs a whole save kept in the old form into one message, from which the server can build its
 * own record of the player. `GetConvertedSavePacket` fetches the stored data, and one builder for
 * each part turns it into an object or an array of rows through `Field` and `Row`. The builders
 * don't depend on each other's results. That of the fishes is the exception among them in that it
 * also writes: it gives the fishes new ids, in the save and in the player's cage.
 */
#include "game/profile/OldSaveConverter.h"

#include "engine/scene/Scene.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/Quests.h"
#include "game/world/Game.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"

#include <limits>
#include <utility>

namespace game {

using engine::Json;

namespace {

// Every value passes through `ToCloudValue`, also lists that are JSON already. The result has one
// type whatever the value was, which lets `Row` take mixed fields in one list.
template <typename Value>
std::pair<const char*, Json> Field(const char* name, const Value& value) {
    return {name, ToCloudValue(value)};
}

// Names are taken to the letter, blanks at the end included. Values are copied, as the elements of
// an initializer list are const.
Json Row(std::initializer_list<std::pair<const char*, Json>> fields) {
    auto row = Json::object();
    for (const auto& [name, value] : fields)
        row[name] = value;
    return row;
}

// Needs a current scene, whose generator it draws from. Each call gives a new number, so a second
// conversion gives the same things other ids.
int RandomId() {
    return engine::Scene::Current()->GetRandom().Range(0, std::numeric_limits<int>::max());
}

} // namespace

Json OldSaveConverter::GetConvertedSavePacket() const {
    // A reference and not a copy: the ids that `GetPlayerFishes` assigns have to land in the save
    // itself.
    auto& saved = OrvexSDK::Saves()->StoredData;
    const auto& user = *OrvexSDK::User();
    // The parts carry no names here and are told apart by their place, so keep the order. A part
    // with nothing in it is still passed, as an empty array.
    return MakeCloudMessage(Cloud::Packet::playerNeedConvertSave, user.Id, GetPlayerData(saved),
                            GetPlayerSettings(saved), GetPlayerTitles(saved), GetInventoryToConvert(saved),
                            GetPlayerSkills(saved), GetPlayerQuests(saved), GetPlayerFishes(saved),
                            GetPlayerFishTargets(saved), GetPlayerAchievements(saved),
                            GetPlayerAdRewards(saved), GetPlayerStats(saved),
                            OrvexSDK::Instance()->CurrentPlaftormId, saved.UserName, user.Photo_200);
}

// Some names end in a blank: the server reads them so.

Json OldSaveConverter::GetPlayerData(const StoredData& saved) {
    // The location isn't taken over but set to 0, while the base is translated to the server's
    // number. From `location_id` on, each name has the blank at its end. The title moves from
    // counting from 0 to counting from 1.
    return Row({Field("silver", saved.Money), Field("gold", saved.Gold),
                Field("experience", saved.Experience), Field("level", saved.Level),
                Field("user_name", saved.UserName), Field("first_play", saved.FirstPlay),
                Field("quests_last_time_refreshed", saved.LastTimeQuestRefreshed),
                Field("tutorial_completed", saved.TutorialCompleted), Field("beginer_kit", saved.BeginnerKit),
                Field("base_id", ToServerBaseId(saved.CurrentBaseId)), Field("location_id ", 0),
                Field("title_id ", static_cast<int>(saved.PlayerTitle) + 1),
                Field("guild_id ", saved.GuildId), Field("last_muted ", saved.LastMuted),
                Field("muted_days ", saved.MutedDays), Field("is_banned ", saved.IsBanned)});
}

// Here each name but `check` ends in a blank.
Json OldSaveConverter::GetPlayerSettings(const StoredData& saved) {
    return Row({Field("check", saved.Check), Field("language ", saved.Language),
                Field("sound_active ", saved.SoundActive), Field("music_active ", saved.MusicActive),
                Field("sound_natures ", saved.SoundNatures), Field("sound_effects ", saved.SoundEffects),
                Field("sound_ui ", saved.SoundUI)});
}

// Bare numbers, not rows, each raised by one: saved titles 0 and 3 become `[1,4]`.
Json OldSaveConverter::GetPlayerTitles(const StoredData& saved) {
    auto titles = Json::array();
    for (const int title : saved.OpenedTitles)
        titles.push_back(title + 1);
    return titles;
}

// The rows of all six kinds of tackle look alike, and only `type` tells them apart. It is passed
// as it is, without the 1 that titles, skills and achievements get. The random ids exist in the
// message only and aren't written back to the save.
Json OldSaveConverter::AddItemsToInventoryArray(const std::vector<InventorySaveData>& items,
                                                InventoryType type) {
    auto rows = Json::array();
    for (const auto& item : items)
        rows.push_back(Row({Field("id", RandomId()), Field("type", type), Field("name", item.Name),
                            Field("count", item.Count), Field("value", item.Value),
                            Field("depreciation", item.Depreciation), Field("tackle_id", item.TackleId),
                            Field("is_using", item.IsUsing)}));
    return rows;
}

// Each list is named twice, by its key and by the type within its rows; the two must agree when a
// kind is added.
Json OldSaveConverter::GetInventoryToConvert(const StoredData& saved) {
    return Row(
        {Field("rods", AddItemsToInventoryArray(saved.Rods, InventoryType::Rods)),
         Field("reels", AddItemsToInventoryArray(saved.Reels, InventoryType::Reels)),
         Field("lines", AddItemsToInventoryArray(saved.Lines, InventoryType::Lines)),
         Field("hooks", AddItemsToInventoryArray(saved.Hooks, InventoryType::Hooks)),
         Field("baits", AddItemsToInventoryArray(saved.Baits, InventoryType::Baits)),
         Field("accessories", AddItemsToInventoryArray(saved.Accessories, InventoryType::Accessories))});
}

// Skills of level 0 are left out together with their value, so there may be fewer rows than saved
// skills, and a row is known by its type, not by its place.
Json OldSaveConverter::GetPlayerSkills(const StoredData& saved) {
    auto rows = Json::array();
    for (const auto& skill : saved.Skills)
        if (skill.Level > 0)
            rows.push_back(Row({Field("type", static_cast<int>(skill.Type) + 1), Field("level", skill.Level),
                                Field("value", skill.Value)}));
    return rows;
}

Json OldSaveConverter::GetPlayerQuests(const StoredData& saved) {
    auto rows = Json::array();
    // Daily quests come first, then weekly ones, in one array. No field says which list a quest
    // came from; `type` comes from the quest itself. Pointers are listed because a braced list of
    // the vectors would copy them.
    for (const auto* quests : {&saved.DailyQuests, &saved.WeeklyQuests})
        for (const auto& quest : *quests)
            rows.push_back(
                Row({Field("type", Quests::GetQuestTypeId(quest)), Field("start_time", quest.StartTime),
                     Field("end_time", quest.FinishTime), Field("current_value", quest.CurrentValue),
                     Field("target_value", quest.TargetValue), Field("reward", quest.Reward),
                     Field("targetFishName", quest.TargetFishName),
                     Field("targetFishNameEng", quest.TargetFishNameEng),
                     Field("targetBaitName", quest.TargetBaitName),
                     Field("targetBaitNameRu", quest.TargetBaitNameRu)}));
    return rows;
}

Json OldSaveConverter::GetPlayerFishes(StoredData& saved) {
    // Read once, so all fishes get the same time of catch: that of the conversion.
    const auto now = engine::Scene::Current()->GetWallClock().UtcNow();
    auto rows = Json::array();
    // Not const, unlike the other loops, because the new id is stored in the fish.
    for (auto& fish : saved.Fishes) {
        fish.Id = RandomId();
        rows.push_back(Row({Field("id", fish.Id), Field("name", fish.Name), Field("base", fish.Base),
                            Field("location", fish.Location), Field("bait", fish.Bait),
                            Field("weight", fish.Weight), Field("estimated", fish.Estimated),
                            Field("catch_time", now), Field("rod_type", fish.RodType)}));
    }
    // After the loop, so that the cage gets the fishes with the ids the server was sent; copied
    // earlier, they would carry the old ones. Without a game or a player this step is skipped, and
    // the rows are returned all the same.
    if (auto* game = Game::Instance(); game && game->Player())
        game->Player()->FishCage().Fishes = saved.Fishes;
    return rows;
}

Json OldSaveConverter::GetPlayerFishTargets(const StoredData& saved) {
    auto rows = Json::array();
    // Raised before use, so positions run from 1 to 4. All four rows are sent, whatever the
    // target: 7, 0, 2, 5 gives position 2 the fish index 0.
    int position = 0;
    for (const int fish : {saved.FishTarget1, saved.FishTarget2, saved.FishTarget3, saved.FishTarget4})
        rows.push_back(Row({Field("target_position", ++position), Field("target_fish_index", fish)}));
    return rows;
}

// Completed achievements are sent like the rest, with the type counted from 1.
Json OldSaveConverter::GetPlayerAchievements(const StoredData& saved) {
    auto rows = Json::array();
    for (const auto& achievement : saved.AchievementsV2)
        rows.push_back(Row(
            {Field("type", static_cast<int>(achievement.Type) + 1), Field("level", achievement.Level),
             Field("current_value", achievement.CurrentValue), Field("target_value", achievement.TargetValue),
             Field("is_completed", achievement.IsCompleted)}));
    return rows;
}

Json OldSaveConverter::GetPlayerAdRewards(const StoredData& saved) {
    auto rows = Json::array();
    // A reward is known only by its place in the saved list. The row is built before it is added,
    // so the first sees a size of 0 and gets position 1. Skipping or reordering entries would give
    // the values to other rewards.
    for (const auto& stat : saved.RewardStats)
        rows.push_back(Row({Field("reward_position", static_cast<int>(rows.size()) + 1),
                            Field("current_value", stat.CurrentValue)}));
    return rows;
}

// One flat object, to which a new field of the save must be added by hand. `tutorial_crash_rod`
// and `tutorial_rod_crash` are two separate values from two separate fields, so neither can stand
// in for the other.
Json OldSaveConverter::GetPlayerStats(const StoredData& saved) {
    return Row({Field("tutorial_crash_rod", saved.TutorialCrashRod),
                Field("number_of_fish_caught", saved.NumberOfFishCaught),
                Field("bait_used", saved.BaitUsed),
                Field("quest_completed", saved.QuestCompleted),
                Field("world_records", saved.WorldRecords),
                Field("msg_sended", saved.MsgSended),
                Field("fish_released", saved.FishReleased),
                Field("one_hundred_grams", saved.One_hundred_grams),
                Field("storm_of_gudgeons", saved.Storm_of_gudgeons),
                Field("sniper", saved.Sniper),
                Field("crawfish_catcher", saved.Crawfish_catcher),
                Field("shchukar", saved.Shchukar),
                Field("catfish_expert", saved.Catfish_expert),
                Field("money_earned", saved.MoneyEarned),
                Field("donater", saved.Donater),
                Field("is_vip", saved.IsVIP),
                Field("is_ads_disabled", saved.IsAdsDisabled),
                Field("is_profile_tutorial_completed", saved.IsProfileTuturialComplete),
                Field("time_purchased_vip_status", saved.TimePurchasedVIPStatus),
                Field("vip_status_duration_time", saved.VIPStatusDurationTime),
                Field("starter_pack_buyed", saved.SPackBuyed),
                Field("day_gift_number", saved.DayGiftNumber),
                Field("last_gift_getted", saved.LastGiftGetted),
                Field("tutorial_rod_crash", saved.TutRodCrash),
                Field("tutorial_line_crash", saved.TutLineCrash),
                Field("achievement_converted", saved.AchievementConverted),
                Field("reward_ad_viewed", saved.RewardAdViewed),
                Field("reward_ad_money_earned", saved.RewardAdMoneyEarned)});
}

} // namespace game
