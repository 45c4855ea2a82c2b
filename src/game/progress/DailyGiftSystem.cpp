/*
 * Hands out a daily gift and keeps the menu's badge in step with it. The save holds the day's
 * number and the time of the last claim; whether a gift is due follows from that time and the
 * server's clock. Each server time or stat that arrives leads to a new check, which sets the badge
 * and, if the next gift is less than a day off, starts a routine that asks for the time again when
 * it is due. A claim gives the gift first, then moves the day on, saves and checks again.
 */
#include "game/progress/DailyGiftSystem.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/DateText.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/net/SaveSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <array>

namespace game::Systems {
namespace {

constexpr auto kDay = std::chrono::hours(24);

// Position 0 is day 1: silver for six days, gold on days 7 and 14, bait between them. The array
// has kDays entries, so a longer cycle needs new rows, or the added days would hold empty gifts.
// Bait names must be ones that FindEquipment knows, or AddBait gives nothing.
const std::array<DailyGiftNew, DailyGiftSystem::kDays> kGifts{{{DailyGiftType::Money, "", 50},
                                                               {DailyGiftType::Money, "", 100},
                                                               {DailyGiftType::Money, "", 150},
                                                               {DailyGiftType::Money, "", 200},
                                                               {DailyGiftType::Money, "", 250},
                                                               {DailyGiftType::Money, "", 300},
                                                               {DailyGiftType::Gold, "", 2},
                                                               {DailyGiftType::Bait, "Beetle", 45},
                                                               {DailyGiftType::Bait, "Grasshopper", 30},
                                                               {DailyGiftType::Bait, "Clam", 10},
                                                               {DailyGiftType::Bait, "Frog", 10},
                                                               {DailyGiftType::Bait, "Crawfish neck", 8},
                                                               {DailyGiftType::Bait, "Zyvets", 8},
                                                               {DailyGiftType::Gold, "", 4}}};

} // namespace

DailyGiftSystem* DailyGiftSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<DailyGiftSystem>() : nullptr;
}

void DailyGiftSystem::Started() {
    auto& link = *NetworkManager::Instance();
    // Time and stats arrive separately and in no fixed order, and the answer depends on both, so
    // either one triggers the check.
    connections_ += link.OnServerTimeReceived.Connect([this] { CheckDailyRewardNotification(); });
    connections_ +=
        link.Cloud().Table<Stats>().OnStatReceived.Connect([this] { CheckDailyRewardNotification(); });
}

void DailyGiftSystem::CheckDailyRewardNotification() {
    auto* badges = NotificationSystem::Instance();
    if (!badges || !Saved().TutorialCompleted)
        return;
    badges->SetNotification(NotificationType::DailyReward, CanAcceptGift() ? 1 : 0);
    // The old routine goes first, so at most one is waiting. This is also what ends AskWhenDue:
    // the server's answer raises OnServerTimeReceived, which leads here.
    nextCheck_.Stop();
    if (!CanAcceptGift() && TimeLeft() <= kDay) // more: the server's time isn't known yet
        nextCheck_ = StartRoutine(AskWhenDue(TimeLeft()));
}

/// Asks until the answer ends it. The machine may sleep meanwhile: the game's clock stands still then, and
/// the connection may be lost.
engine::Routine DailyGiftSystem::AskWhenDue(engine::TimeSpan left) {
    constexpr double kPause = 30;
    // Only the remaining time comes from the server. Added to the device's clock it gives a usable
    // deadline even if that clock is set wrong.
    const auto due = GetScene().GetWallClock().UtcNow() + left;
    double seconds = engine::ToSeconds(left);
    for (;;) {
        // Waits in short steps, so that after a sleep the passed deadline is noticed at the next
        // step. With 100 seconds left the waits are 30, 30, 30 and 10.
        co_await engine::RealSeconds(std::clamp(seconds, 1.0, kPause));
        seconds -= kPause;
        // Either measure is enough to go on: the counted seconds have run out, or the device's
        // clock has reached the deadline.
        if (seconds > 0 && GetScene().GetWallClock().UtcNow() < due)
            continue;
        NetworkManager::Instance()->GetServerTime();
        // If no answer stops the routine, it asks again every 30 seconds.
        seconds = kPause;
    }
}

const DailyGiftNew& DailyGiftSystem::GetDailyGiftData(int dayIndex) const {
    if (dayIndex < 0 || dayIndex >= kDays)
        engine::Log::Warning("Requested daily gift index " + std::to_string(dayIndex) +
                             " is out of range. Clamping to a valid range [0, " + std::to_string(kDays - 1) +
                             "].");
    // The reference points into the constant table, so it stays valid for callers who keep it.
    return kGifts[std::clamp(dayIndex, 0, kDays - 1)];
}

int DailyGiftSystem::CurrentDay() const {
    // Keeps a saved number outside the cycle usable: 0 counts as day 1, 20 as day 14.
    return std::clamp(Saved().DayGiftNumber, 1, kDays);
}

engine::DateTime DailyGiftSystem::LastGiftGetted() const {
    return DateText::Read(Saved().LastGiftGetted);
}

engine::TimeSpan DailyGiftSystem::TimeLeft() const {
    const auto* link = NetworkManager::Instance();
    // A claim at 10:00 seen at 16:00 server time leaves 18 hours. Without a known server time the
    // result is far more than a day, which callers have to tell apart from a real wait.
    return LastGiftGetted() + kDay - (link ? link->ServerTime() : engine::DateTime());
}

// An unknown server time means no gift, and this must be tested first, because TimeLeft would then
// exceed a day and look like a claim from the future. Such a claim, saved as 12:00 while the
// server says 11:00, leaves 25 hours and is accepted.
bool DailyGiftSystem::CanAcceptGift() const {
    const auto* link = NetworkManager::Instance();
    if (!link || link->ServerTime() == engine::DateTime())
        return false;
    // A gift from the future was taken while the server's clock was ahead.
    return TimeLeft() <= engine::TimeSpan::zero() || TimeLeft() > kDay;
}

bool DailyGiftSystem::AcceptGift() {
    if (!CanAcceptGift())
        return false;
    auto& saved = OrvexSDK::Saves()->StoredData;
    // Read before the save changes. Days count from 1 and the table from 0, so day 14 gives entry
    // 13, and the next day is 1 again.
    const int day = CurrentDay();
    Give(GetDailyGiftData(day - 1));
    const auto serverTime = NetworkManager::Instance()->ServerTime();
    saved.LastGiftGetted = DateText::Write(serverTime);
    saved.DayGiftNumber = day < kDays ? day + 1 : 1;
    Stats::SetValue("day_gift_number", saved.DayGiftNumber);
    Stats::SetValue("last_gift_getted", serverTime);
    SaveSystem::Save();
    // Comes after the new claim time is stored: now CanAcceptGift is false, so the badge goes out
    // and the wait for the next gift begins.
    CheckDailyRewardNotification();
    PlaySound("sell");
    return true;
}

// BaitName matters for bait alone; for the other kinds Value is added to what the player has.
void DailyGiftSystem::Give(const DailyGiftNew& gift) {
    auto& player = LocalPlayer();
    switch (gift.Type) {
    case DailyGiftType::Money:
        return player.SetMoney(player.Money() + gift.Value);
    case DailyGiftType::Gold:
        return player.SetGold(player.Gold() + static_cast<float>(gift.Value));
    case DailyGiftType::Bait:
        return AddBait(gift.BaitName, gift.Value);
    }
}

void DailyGiftSystem::AddBait(const std::string& name, int count) {
    // The name is looked up before an inventory record is made from it, so an unknown bait leaves
    // the inventory untouched.
    if (!FindEquipment(name)) {
        engine::Log::Warning("There is no bait " + name + " to give.");
        return;
    }
    auto& shop = *BuyingEquipmentSystem::Instance();
    shop.AddToInventory(static_cast<int>(EquipmentTable::Baits), name, shop.CreateInventoryData(name, count));
}

} // namespace game::Systems
