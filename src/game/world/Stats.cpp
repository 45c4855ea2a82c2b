/*
 * Reads the player's statistics into the save and sends changed fields to the server, with
 * `VisitKeys` as the one list that ties keys to fields. `GetStat` counts a question as open, and
 * keys changed while one is open are noted, so that `DataHandler` doesn't overwrite them with an
 * older answer. The static methods keep these notes in the table that `Cloud` holds. After each
 * applied record the server's time is requested, and the advert count starts again if the hour has
 * changed.
 */
#include "game/world/Stats.h"

#include "engine/base/Log.h"
#include "game/core/DateText.h"
#include "game/core/RecordJson.h"
#include "game/net/CloudMessage.h"
#include "game/net/DBConverter.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <tuple>

namespace game::GameLogic::Clouds::Tables {

using engine::DateTime;
using engine::Json;
using engine::json::At;

namespace {

// These names are used in more than one place; for the two dates, `DataHandler` tells them apart
// by the constant itself.
constexpr const char* kLastGift = "last_gift_getted";
constexpr const char* kLastRewardAdDay = "last_reward_ad_watched_day";
constexpr const char* kRewardAdCount = "reward_ad_watched_count";

/// Calls `visit` with each of the record's keys and the field that holds its value. The two dates that the
/// server stamps have no field of the same form: `visitDate` gets their keys.
template <typename Visit, typename VisitDate>
void VisitKeys(StoredData& saved, const Visit& visit, const VisitDate& visitDate) {
    // A key added here is at once read from records and accepted by `SetValues`. The type of the
    // field decides how its value is converted.
    visit("tutorial_crash_rod", saved.TutorialCrashRod);
    visit("number_of_fish_caught", saved.NumberOfFishCaught);
    visit("bait_used", saved.BaitUsed);
    visit("quest_completed", saved.QuestCompleted);
    visit("world_records", saved.WorldRecords);
    visit("msg_sended", saved.MsgSended);
    visit("fish_released", saved.FishReleased);
    visit("one_hundred_grams", saved.One_hundred_grams);
    visit("storm_of_gudgeons", saved.Storm_of_gudgeons);
    visit("sniper", saved.Sniper);
    visit("crawfish_catcher", saved.Crawfish_catcher);
    visit("shchukar", saved.Shchukar);
    visit("catfish_expert", saved.Catfish_expert);
    visit("money_earned", saved.MoneyEarned);
    visit("donater", saved.Donater);
    visit("is_vip", saved.IsVIP);
    visit("is_ads_disabled", saved.IsAdsDisabled);
    visit("is_profile_tutorial_completed", saved.IsProfileTuturialComplete);
    visit("time_purchased_vip_status", saved.TimePurchasedVIPStatus);
    visit("vip_status_duration_time", saved.VIPStatusDurationTime);
    visit("starter_pack_buyed", saved.SPackBuyed);
    visit("day_gift_number", saved.DayGiftNumber);
    visitDate(kLastGift);
    visit("tutorial_rod_crash", saved.TutRodCrash);
    visit("tutorial_line_crash", saved.TutLineCrash);
    visit("achievement_converted", saved.AchievementConverted);
    visit("reward_ad_viewed", saved.RewardAdViewed);
    visit("reward_ad_money_earned", saved.RewardAdMoneyEarned);
    visitDate(kLastRewardAdDay);
    visit(kRewardAdCount, saved.RewardAdWatchedCount);
    visit("total_weight", saved.TotalWeight);
}

// The keys are gathered once by visiting an empty record. `add` ignores whatever follows the name,
// so it can serve as both visitors.
bool IsKnownKey(const std::string& key) {
    static const std::vector<std::string> kKeys = [] {
        std::vector<std::string> keys;
        StoredData any;
        const auto add = [&keys](const char* name, auto&&...) { keys.emplace_back(name); };
        VisitKeys(any, add, add);
        return keys;
    }();
    return std::find(kKeys.begin(), kKeys.end(), key) != kKeys.end();
}

// The date belongs to the comparison: 14:05 and 14:55 on one day are the same hour, but 14:05 on
// the next day is another.
std::tuple<DateTime, int> HourOf(DateTime time) {
    return {time.Date(), time.Hour()};
}

} // namespace

Stats::Stats() {
    if (auto* link = NetworkManager::Instance())
        serverTime_ = link->OnServerTimeReceived.Connect([this] { ServerTimeReceived(); });
}

void Stats::DataHandler(const Json& node) {
    // A bare array is a full load, while an object with "data" is the answer to a question. The
    // first row is the one that counts.
    const Json& row = At(node.is_array() ? node : At(node, "data"), 0);
    if (!row.is_object())
        return;
    if (node.is_array()) { // a full load knows best
        // With the notes gone, the full load overwrites local changes too. Answers still under way
        // then find the count at 0, which the check further down keeps from going negative.
        openQuestions_ = 0;
        changedSince_.clear();
    }
    auto& saved = OrvexSDK::Saves()->StoredData;
    const auto read = [&]<typename T>(const char* key, T& field) {
        if (changedSince_.contains(key))
            return;
        // Reset first, so that a value from an earlier record can't linger if the conversion
        // leaves the field alone.
        field = T{};
        FromJson(At(row, key), field);
    };
    const auto readDate = [&](const char* key) {
        if (changedSince_.contains(key))
            return;
        const auto date = DBConverter::DateTimeToDateTimeWithoutTimeZone(engine::json::ToText(At(row, key)));
        // Unlike the other fields, a date that can't be read keeps its former value.
        if (!date)
            return;
        // This compares pointers, not text. It works because `VisitKeys` passes the constant
        // itself; a literal with the same letters might not match.
        if (key == kLastGift)
            saved.LastGiftGetted = DateText::Write(*date);
        else
            saved.LastRewardAdWatchedDay = *date;
    };
    VisitKeys(saved, read, readDate);
    // After two calls of `GetStat`, the first answer lowers the count to 1 and the notes stay, so
    // the second answer skips the same keys; at 0 they are dropped.
    if (openQuestions_ > 0 && --openQuestions_ == 0)
        changedSince_.clear();

    // Raised before the request, so the flag is ready however soon the time arrives.
    isHourUnchecked_ = true;
    if (auto* link = NetworkManager::Instance()) {
        link->GetServerTime();
        // A time that is already known is used right away; a default `DateTime` means there is
        // none yet. The requested time leads to a second check, which changes nothing within the
        // same hour.
        if (link->ServerTime() != DateTime())
            ResetRewardAds(link->ServerTime());
    }
    OnStatReceived();
}

void Stats::ServerTimeReceived() {
    // Lowers the flag while testing it, so one time message per record leads to a check and later
    // ones pass by.
    if (!std::exchange(isHourUnchecked_, false))
        return;
    ResetRewardAds(NetworkManager::Instance()->ServerTime());
}

/// Adverts are counted by the hour.
void Stats::ResetRewardAds(DateTime serverTime) {
    auto& saved = OrvexSDK::Saves()->StoredData;
    if (HourOf(saved.LastRewardAdWatchedDay) == HourOf(serverTime))
        return;
    // Both fields go to the server as well as into the save. `SetValue` also notes the keys while
    // a question is open, so an older answer can't bring back the former count.
    SetValue(kLastRewardAdDay, serverTime);
    saved.LastRewardAdWatchedDay = serverTime;
    saved.RewardAdWatchedCount = 0;
    SetValue(kRewardAdCount, 0);
}

void Stats::SetValues(const std::vector<Value>& values) {
    if (values.empty()) {
        engine::Log::Warning("[STATS] SetValues: data is null or empty");
        return;
    }
    int count = 0;
    auto fields = Json::array();
    for (const auto& [key, value] : values) {
        if (!IsKnownKey(key)) {
            engine::Log::Warning("[STATS] SetValues: key '" + key + "' is not allowed");
            // An unknown key drops just its own pair; the rest of the list is still sent.
            continue;
        }
        NoteChange(key);
        // Keys and values lie flat, one after the other. "sniper" with 3 and "bait_used" with 7
        // give four elements and a count of 2.
        fields.push_back(key);
        fields.push_back(value);
        ++count;
    }
    // When no key was accepted, no message is sent.
    if (count == 0) {
        engine::Log::Warning("[STATS] SetValues: no valid keys provided for update");
        return;
    }
    engine::Log::Info("[STATS] SetValues: sending " + std::to_string(count) + " values to server");
    auto message = MakeCloudMessage(Cloud::Packet::playerStatsMultiple, count);
    message.insert(message.end(), fields.begin(), fields.end());
    if (auto* link = NetworkManager::Instance())
        link->SendData(message);
}

void Stats::NoteChange(const std::string& key) {
    // With no question open there is no older answer to guard against, so nothing is noted.
    if (auto* cloud = Cloud::Instance(); cloud && cloud->Table<Stats>().openQuestions_ > 0)
        cloud->Table<Stats>().changedSince_.insert(key);
}

void Stats::Send(const std::string& key, Json value) {
    // Noted before sending, so that the key is protected by the time any answer is handled.
    NoteChange(key);
    SendCloudMessage(Cloud::Packet::playerStats, key, value);
}

void Stats::GetStat() {
    // Counted before the request leaves, so that changes made from here on are noted.
    if (auto* cloud = Cloud::Instance())
        ++cloud->Table<Stats>().openQuestions_;
    SendCloudMessage(Cloud::Packet::playerStatsGet);
}

} // namespace game::GameLogic::Clouds::Tables
