/*
 * Picks a species that takes the given bait, asks the server for a fish of it and, once the weight
 * comes back, tells the tackle what will bite and after how many seconds. GetFish draws the
 * species and queues the request; HandleFishReply takes it off the queue, adjusts the weight and
 * works out the wait. The queue links the two: replies are matched by species and by order, so a
 * request has to be stored in the order in which it is sent.
 */
#include "game/fishing/catch/FishingSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/world/DayNightSystem.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <cmath>

namespace game::Systems {

namespace {

// By how much a well-set float or a better lure raises the largest weight.
constexpr double kSecondGrade = 0.005f;
constexpr double kThirdGrade = 0.01f;

// Seconds.
constexpr float kTimeToBait = 2;
constexpr float kShortestBottomWait = 6;
constexpr float kLongestBottomWait = 14;
constexpr float kDebugWait = 1.5f;

/// Requests; a server that leaves so many unanswered has forgotten the first.
constexpr std::size_t kLongestQueue = 8;

/// Of a hundred beautiful weights so many stay.
constexpr int kBeautifulKept = 34;

// Until the tutorial is over, the same easy fish bites.
constexpr const char* kTutorialFish = "Плотва";
constexpr float kTutorialWeight = 0.123f;
constexpr float kTutorialWait = 2.5f;

float SkillBonus(SkillType skill) {
    return LocalPlayer().GuildBonus(skill) + PlayerSkillsSystem::FinalValue(skill);
}

/// A better grade catches what the first one does.
std::string FirstGrade(const std::string& baitName) {
    // Cut at the first dash: "Worm-3" becomes "Worm-1", while a name without a dash stays as it
    // is.
    const auto dash = baitName.find('-');
    return dash == std::string::npos ? baitName : baitName.substr(0, dash) + "-1";
}

// A species needs the bait in its list and a settings entry that points to the very same FishData,
// compared by address and not by name.
std::vector<LocationFishSettings> Takers(const LocationData& place, const std::string& bait) {
    std::vector<LocationFishSettings> takers;
    for (const FishData* fish : place.Fishes) {
        const bool takesIt = std::any_of(fish->Baits.begin(), fish->Baits.end(),
                                         [&](const BaitData* known) { return known->NameEng == bait; });
        const auto settings = std::find_if(place.FishSettings.begin(), place.FishSettings.end(),
                                           [&](const auto& entry) { return entry.FishData == fish; });
        if (takesIt && settings != place.FishSettings.end())
            takers.push_back(*settings);
    }
    return takers;
}

// Weighted by FishQTY: each quantity in turn is taken off the draw, and the species that brings it
// to zero or below wins. With quantities 3 and 5, a draw of 3 gives the first and a draw of 4 the
// second. The list must not be empty and has to outlive the result, which refers into it.
const LocationFishSettings& Draw(const std::vector<LocationFishSettings>& takers) {
    int all = 0;
    for (const auto& taker : takers)
        all += taker.FishQTY;
    int left = engine::Scene::Current()->GetRandom().Range(0, all + 1);
    for (const auto& taker : takers) {
        left -= taker.FishQTY;
        if (left <= 0)
            return taker;
    }
    return takers.back();
}

/// Three decimals, halves to the even digit.
float RoundWeight(float weight) {
    return static_cast<float>(std::nearbyint(static_cast<double>(weight) * 1000) / 1000);
}

} // namespace

void FishingSystem::GetFish(const std::string& baitName) {
    const auto& player = LocalPlayer();
    auto* link = NetworkManager::Instance();
    if (!link || !player.CurrentLocation || !player.CurrentLocation->Data)
        return;
    const auto takers = Takers(*player.CurrentLocation->Data, FirstGrade(baitName));
    if (takers.empty())
        return;
    const LocationFishSettings& drawn = Draw(takers);
    const FishData& fish = *drawn.FishData;
    const double smallest = static_cast<double>(fish.FishWeight.Min) *
                            (1 + 0.01 * static_cast<double>(SkillBonus(SkillType::Professional)));
    Orvex::Logger::Log("Запрос на: " + fish.Name);
    const auto message = MakeMessage(PacketTypes::requestFish, fish.Name, smallest,
                                     LargestWeight(fish, baitName), drawn.FishSize);
    // The finished message is kept so that it can be sent again unchanged after a reconnect. The
    // tackle is noted now because another one may be active when the reply arrives.
    unanswered_.push_back({Game::Instance()->GetActiveTackle(), fish.Name, message});
    if (unanswered_.size() > kLongestQueue)
        unanswered_.pop_front();
    link->SendData(message);
}

// A spinning rod goes by the digit in the lure's name, other rods by the depth of the bait. A
// maximum of 10 kg becomes 10.05 kg for a 2 or the middle depth, and 10.1 kg for a 3 or the
// bottom. The depth lookup needs CurrentLocation, which GetFish has checked.
double FishingSystem::LargestWeight(const FishData& fish, const std::string& baitName) const {
    const auto largest = static_cast<double>(fish.FishWeight.Max);
    const auto* tackle = Game::Instance()->GetActiveTackle();
    if (!tackle)
        return largest;
    if (tackle->CurrentRodType() == RodType::Spinning) {
        if (baitName.find('2') != std::string::npos)
            return largest * (1 + kSecondGrade);
        return baitName.find('3') != std::string::npos ? largest * (1 + kThirdGrade) : largest;
    }
    switch (LocalPlayer().CurrentLocation->GetDepthByTackleDepth(tackle->CurrentDepth)) {
    case Depth::Middle:
        return largest * (1 + kSecondGrade);
    case Depth::Bottom:
        return largest * (1 + kThirdGrade);
    case Depth::Surface:
    case Depth::All:
        break;
    }
    return largest;
}

// With requests for A, B and C waiting, a reply for B returns B's tackle and leaves only C. A name
// that is not in the queue is taken as the answer to the oldest request.
Tackle* FishingSystem::TakerOfReply(const std::string& name) {
    if (unanswered_.empty())
        return Game::Instance()->GetActiveTackle();
    auto request = std::find_if(unanswered_.begin(), unanswered_.end(),
                                [&](const Request& one) { return one.species == name; });
    if (request == unanswered_.end())
        request = unanswered_.begin();
    Tackle* tackle = request->tackle;
    unanswered_.erase(unanswered_.begin(), request + 1); // those before it were passed over
    return tackle;
}

void FishingSystem::HandleFishReply(const std::string& name, float weight) {
    Orvex::Logger::Log("requestFish");
    // The request leaves the queue even when the reply is dropped below; otherwise a later reply
    // could be matched to it.
    auto* tackle = TakerOfReply(name);
    // The bait may have come out of the water meanwhile, or been lost with the line.
    if (!tackle || !tackle->IsAbandoned() || !tackle->Bait)
        return;
    auto& random = GetScene().GetRandom();
    CaughtFish fish{name, weight, tackle->Bait->Name, tackle->CurrentRodType()};
    // A draw of 34 or more breaks the pattern by one gram: 0.123 becomes 0.124.
    if (IsBeautifulWeight(weight) && random.Range(0, 100) >= kBeautifulKept)
        fish.Weight += 0.001f;
    fish.Weight = RoundWeight(fish.Weight);

    float delay = kTutorialWait;
    if (!Saved().TutorialCompleted) {
        fish.FishName = kTutorialFish;
        fish.Weight = kTutorialWeight;
    } else if (GetFishDataByFishName(name)) {
        delay = GetTimeToBait(name, *tackle);
    } else {
        return engine::Log::Warning("No such fish lives here: " + name);
    }
    // Replaces the wait before the rod is considered, so a bottom rod still adds its 6 to 14
    // seconds and a spinning rod still gets 0.
    if (OrvexSDK::Instance()->DebogMode)
        delay = kDebugWait;
    if (fish.RodType == RodType::Bottom)
        delay += random.Range(kShortestBottomWait, kLongestBottomWait);
    else if (fish.RodType == RodType::Spinning)
        delay = 0;
    Orvex::Logger::Log(fish.FishName + " : " +
                       engine::Culture::Invariant().Format(static_cast<double>(fish.Weight), 3) + " kg");
    tackle->FishInvoke(fish.FishName, fish.Weight, delay, fish.Bait, fish.RodType);
}

// Falls in a straight line with the activity: 0 gives the full kWorst, 25 three quarters of it,
// 100 nothing. Without a clock it counts as day.
float FishingSystem::GetTimeToBaitWithDayTime(const FishData& fish) {
    const auto* clock = DayNightSystem::Instance();
    const auto time = static_cast<std::size_t>(clock ? clock->GetTimeOfDay() : TimeOfDay::Day);
    constexpr float kWorst = Constants::FISH_TIME_TO_BAIT_DEPENDING_ON_TIME_OF_DAY;
    return kWorst - fish.NibbleActivity[time] * kWorst / 100;
}

// Base time, time of day and depth are added up first, then the skills shorten the whole sum. The
// extra wait of bottom rods is added later by HandleFishReply, so skills do not touch it.
float FishingSystem::GetTimeToBait(const std::string& name, const Tackle& tackle) const {
    const FishData* fish = GetFishDataByFishName(name);
    const std::string& configured = FloaterSystem::Settings().FishTimeToBait;
    float time = engine::Culture::ParseFloat(configured).value_or(kTimeToBait);
    if (!fish)
        return time;
    const Depth depth = tackle.GetCurrentRodType() == RodType::Bottom
                            ? Depth::Bottom
                            : LocalPlayer().CurrentLocation->GetDepthByTackleDepth(tackle.CurrentDepth);
    const auto position = static_cast<std::size_t>(depth);
    const auto& desired = fish->DesiredDepth;
    time += GetTimeToBaitWithDayTime(*fish);
    // The deeper, the longer the bait sinks. A fish that has to come from elsewhere takes longer still.
    if (desired[static_cast<std::size_t>(Depth::All)] || desired[position])
        time += 2 * static_cast<float>(position + 1);
    if (!desired[static_cast<std::size_t>(Depth::All)])
        for (std::size_t other = 0; other < 3; ++other)
            if (desired[other] && other != position) {
                // Only the first other depth that the fish likes counts. A bait at position 0 and
                // a fish that wants only position 2 give 7 + 2 * 2 = 11 seconds.
                time += 7 + 2 * static_cast<float>(other);
                break;
            }
    time *= 1 - 0.01f * SkillBonus(SkillType::Tasty_bait);
    const auto* clock = DayNightSystem::Instance();
    const TimeOfDay now = clock ? clock->GetTimeOfDay() : TimeOfDay::Day;
    if (now == TimeOfDay::Day || now == TimeOfDay::Night) {
        const auto skill = now == TimeOfDay::Day ? SkillType::Daywatch : SkillType::Nightwatch;
        // Multiplied onto the first cut, so 10 percent each leave 0.9 * 0.9 = 0.81 of the time. A
        // negative value counts as 0 and cannot lengthen the wait.
        time *= 1 - 0.01f * std::max(0.0f, PlayerSkillsSystem::FinalValue(skill));
    }
    Orvex::Logger::Log("Time to bait: " + engine::Culture::Invariant().Format(time));
    return time;
}

// A name that is not in the Baits table counts as not eaten, and so does any name while the table
// is not there.
bool FishingSystem::IsEaten(const std::string& baitName) {
    const auto* assets = AssetsSystem::Instance();
    constexpr auto kBaits = static_cast<std::size_t>(EquipmentTable::Baits);
    if (!assets || assets->EquipmentTablesV2.size() <= kBaits)
        return false;
    const auto& baits = assets->EquipmentTablesV2[kBaits];
    return std::any_of(baits.begin(), baits.end(), [&](const auto& bait) { return bait.Name == baitName; });
}

} // namespace game::Systems
