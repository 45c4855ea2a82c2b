/*
 * Follows the server's competition from its announcement to the payment of the prize. Messages
 * enter through TakeMessage, which replaces the current event, updates its standings or pays. A
 * prize takes a round trip: RequestReward notes the claim in memory and in the device's
 * preferences, fresh standings may correct it, and PayReward uses it up. The claim is kept apart
 * from CurrentEvent, because another competition or a restart may come before the answer. The rest
 * tells the screens what to show, by the device's clock.
 */
#include "game/progress/GameEventSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/storage/Preferences.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerMessages.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <utility>

namespace game::Systems {

using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr float kPrizeExponent = 1.1F;
constexpr int kMostPrizePlaces = 1000; // as many as the ranking has
constexpr int kDaysAfterEnd = 3;

/// The prize that was asked for last: the answer may come after a restart, when no competition is known yet.
std::string AwaitedPrizeKey() {
    // The user's id is part of the key, so accounts on one device don't collect each other's
    // prizes.
    return "AwaitedPrize " + Saved().UserUniqueId;
}

GameEventSystem::CommandType CommandOf(const engine::Json& message) {
    return static_cast<GameEventSystem::CommandType>(ToInt(At(message, "command")));
}

bool IsPayment(const engine::Json& message) {
    return CommandOf(message) == GameEventSystem::CommandType::GetReward;
}

} // namespace

void GameEventSystem::Started() {
    // Without a network manager no message is read here, and CurrentEvent stays empty unless
    // SetCurrentEvent is called from outside.
    if (auto* link = NetworkManager::Instance())
        link->Messages().Read(PacketTypes::gameEvents, IsPayment,
                              [this](const engine::Json& message) { TakeMessage(message); });
}

void GameEventSystem::TakeMessage(const engine::Json& message) {
    switch (CommandOf(message)) {
    case CommandType::CurrentEvent:
        // The announcement is JSON text inside the JSON message, so it is parsed a second time.
        // Text that doesn't give an object is dropped and the known competition stays.
        if (const auto event = engine::json::Parse(ToText(At(message, "data"))); event && event->is_object())
            SetCurrentEvent(*event);
        return;
    case CommandType::LeaderBoardData:
        return SetLeaderBoard(message);
    case CommandType::GetReward:
        return PayReward();
    }
}

void GameEventSystem::SetCurrentEvent(const engine::Json& data) {
    const auto start = OrvexSDK::Culture().ParseDate(ToText(At(data, "startTime")));
    const auto end = OrvexSDK::Culture().ParseDate(ToText(At(data, "endTime")));
    // Checked before anything is changed, so an announcement without valid dates leaves the
    // current competition as it was.
    if (!start || !end) {
        engine::Log::Warning("The server announced a competition without dates.");
        return;
    }
    // A date without zone is meant in local time.
    const auto toLocal = [this](engine::DateTime date) {
        return date.GetKind() == engine::DateTime::Kind::Utc ? GetScene().GetWallClock().ToLocal(date) : date;
    };
    // A fresh event has no standings and place -1, so MakeClaim finds no prize in it until the
    // standings arrive.
    GameEvent event;
    event.Name = ToText(At(data, "name"));
    event.StartTime = toLocal(*start);
    event.EndTime = toLocal(*end);
    event.Task = static_cast<GameEventTask>(ToInt(At(data, "task")));
    event.BaseName = ToText(At(data, "baseName"));
    event.PrizeFund = ToInt(At(data, "prizeFund"));
    // The number sets the length of the prize list, so a negative one becomes 0 and a huge one
    // can't fill the memory.
    event.PrizePlaces = std::clamp(ToInt(At(data, "prizePlaces")), 0, kMostPrizePlaces);
    event.TargetFishName = ToText(At(data, "targetFishName"));
    event.DistributePrizes = DistributePrizesPowerLaw(event.PrizeFund, event.PrizePlaces, kPrizeExponent);
    // The server announces it again after each lost connection. Who saw the standings would see them vanish.
    const bool isInSight = CurrentEvent.has_value();
    CurrentEvent = std::move(event);
    if (isInSight)
        RequestEventLeaderboard();
}

void GameEventSystem::SetLeaderBoard(const engine::Json& message) {
    if (!CurrentEvent)
        return;
    CurrentEvent->SetLeaderBoard(message);
    const int prize = CurrentEvent->GetRewardSize(CurrentEvent->GameEventLeaderboard.PlayerPlace);
    // The start time tells whether these standings belong to the claimed competition. A claim made
    // at place 2 for 27 gold becomes 16 if the player has slipped to place 3. Standings without a
    // prize for him leave the claim alone.
    if (claim_.prize > 0 && prize > 0 && claim_.eventStart == CurrentEvent->StartTime) {
        claim_.prize = prize; // others may have caught more since the player saw his place
        DevicePreferences().SetInt(AwaitedPrizeKey(), prize);
    }
    OnDataReceived();
}

void GameEventSystem::RequestEventLeaderboard() {
    SendMessage(PacketTypes::gameEvents, CommandType::LeaderBoardData);
}

// The prize is 0 if no competition is known, if its prize was taken or if the player's place earns
// nothing.
GameEventSystem::Claim GameEventSystem::MakeClaim() const {
    if (!CurrentEvent || CurrentEvent->RewardReceived == 1)
        return {};
    return {CurrentEvent->StartTime,
            CurrentEvent->GetRewardSize(CurrentEvent->GameEventLeaderboard.PlayerPlace)};
}

void GameEventSystem::RequestReward() {
    const Claim claim = MakeClaim();
    if (claim.prize == 0)
        return;
    claim_ = claim;
    // Stored before the request goes out, so the amount is known even if the game ends before the
    // answer.
    DevicePreferences().SetInt(AwaitedPrizeKey(), claim.prize);
    RequestEventLeaderboard(); // its answer comes first and knows the final place
    SendMessage(PacketTypes::gameEvents, CommandType::GetReward);
}

void GameEventSystem::PayReward() {
    // Takes the claim and empties it in one step, so a repeated answer doesn't find it again.
    Claim claim = std::exchange(claim_, {});
    // Next the current competition is asked, and last the stored amount, which is what remains
    // after a restart.
    if (claim.prize == 0)
        claim = MakeClaim();
    if (claim.prize == 0)
        claim.prize = DevicePreferences().GetInt(AwaitedPrizeKey());
    // Removed before paying and also when nothing is due, so an old amount can't be paid by a
    // later answer.
    DevicePreferences().DeleteKey(AwaitedPrizeKey());
    if (claim.prize == 0)
        return; // paid already, or nothing known to pay
    // If another competition was announced meanwhile, the start times differ: the old prize is
    // still paid, but the new competition isn't marked as taken.
    if (CurrentEvent && CurrentEvent->StartTime == claim.eventStart)
        CurrentEvent->RewardReceived = 1;
    PlaySound("sell");
    OnRewardReceived();
    auto& player = LocalPlayer();
    player.SetGold(player.Gold() + static_cast<float>(claim.prize));
}

// Place n weighs 1 / n^exponent, and its prize is its part of all weights, rounded up. For a fund
// of 100, three places and exponent 1.1 this gives 57, 27 and 17, together 101; the last place
// returns one, leaving 57, 27 and 16. No places give an empty list.
std::vector<int> GameEventSystem::DistributePrizesPowerLaw(int totalPrizes, int places, double exponent) {
    std::vector<int> prizes;
    double shares = 0;
    for (int place = 1; place <= places; ++place)
        shares += 1 / std::pow(place, exponent);
    for (int place = 1; place <= places; ++place)
        prizes.push_back(static_cast<int>(std::ceil(1 / std::pow(place, exponent) / shares * totalPrizes)));

    // Rounding up gave away too much: the last places return it, down to 1.
    int excess = std::accumulate(prizes.begin(), prizes.end(), 0) - totalPrizes;
    for (auto prize = prizes.rbegin(); prize != prizes.rend() && excess > 0; ++prize) {
        // A place with 1 is passed over, so rounding never costs a place its whole prize.
        if (*prize < 2)
            continue;
        --*prize;
        --excess;
    }
    return prizes;
}

std::string GameEventSystem::FormattedTimeRemaining() const {
    if (!CurrentEvent)
        return {};
    const auto left = CurrentEvent->EndTime - GetScene().GetWallClock().Now();
    // From one day on only whole days are shown: 2 days and 23 hours count as 2.
    if (left >= std::chrono::days(1))
        return Utils::DayString(
            static_cast<int>(std::chrono::duration_cast<std::chrono::days>(left).count()));
    return left < engine::TimeSpan::zero() ? LocalText("Completed") : Time(left);
}

std::string GameEventSystem::Time(engine::TimeSpan span) {
    const auto digits = [](std::int64_t value) { return (value <= 9 ? "0" : "") + std::to_string(value); };
    const auto seconds = std::chrono::duration_cast<std::chrono::seconds>(span).count();
    // Hours wrap at 24, so 26 hours would read "02:00:00". FormattedTimeRemaining passes only
    // spans shorter than a day and not below zero.
    return digits(seconds / 3600 % 24) + ":" + digits(seconds / 60 % 60) + ":" + digits(seconds % 60);
}

bool GameEventSystem::IsPrizeDue() const {
    return IsOver() && MakeClaim().prize > 0;
}

bool GameEventSystem::IsOver() const {
    return CurrentEvent && CurrentEvent->EndTime <= GetScene().GetWallClock().Now();
}

bool GameEventSystem::ShowGameEventsButton() const {
    const auto now = GetScene().GetWallClock().Now();
    // Both limits belong to the period. With an end on the 10th at 18:00 the button stays until
    // the 13th at 18:00, which leaves time to collect the prize.
    return CurrentEvent && CurrentEvent->StartTime <= now &&
           CurrentEvent->EndTime.AddDays(kDaysAfterEnd) >= now;
}

} // namespace game::Systems
