/*
 * Keeps the player's fish, changes them at once and then tells the server through `game::Fishes`.
 * A new fish gets a provisional id and counts as unconfirmed until `ReplaceId` brings the server's
 * number. If the server doesn't know client ids, removals and blocks of such a fish wait for that
 * moment. The capacity is a stored value that `SetFishCageMaxFishes` works out. The free functions
 * at the end judge a single fish against its species and the records.
 */
#include "game/fishing/FishCage.h"

#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/economy/Inventory.h"
#include "game/fishing/CaughtFish.h"
#include "game/fishing/Fishes.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/NetworkManager.h"
#include "game/net/SaveSystem.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

namespace game {

namespace {

struct NetSize {
    const char* name; // part of the accessory's name
    int capacity;
    int vipCapacity;
};
constexpr NetSize kNoNet{"", FishCage::kSmallestCapacity, 37};
constexpr NetSize kNets[] = {{"Small", 50, 75}, {"Medium", 100, 150}, {"Large", 200, 300}};

// Looks for the size word anywhere in the name: "Keepnet Medium" gives 100, or 150 for a VIP. An
// accessory without such a word counts as no net and can't raise the capacity.
const NetSize& SizeOf(const std::string& accessory) {
    const auto found = std::find_if(std::begin(kNets), std::end(kNets), [&](const NetSize& net) {
        return accessory.find(net.name) != std::string::npos;
    });
    return found == std::end(kNets) ? kNoNet : *found;
}

/// Equal but for rounding: one weight went through the server's texts.
bool IsSameWeight(float a, float b) {
    // The tolerance is a millionth of the larger weight, about 0.00002 at 20 kg. The second term
    // keeps it above zero, so that two weights of 0 are equal under the strict comparison.
    const float tolerance =
        std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
    return std::abs(a - b) < tolerance;
}

// Tells whether the id was in the list, and takes it out in the same step.
bool Take(std::vector<std::int64_t>& ids, std::int64_t id) {
    return std::erase(ids, id) > 0;
}

// Without a link the answer is no, so changes to unconfirmed fish are held back.
bool KnowsClientIds() {
    const auto* link = NetworkManager::Instance();
    return link && link->KnowsClientIds();
}

} // namespace

const SFData* FishCage::AddFish(const CaughtFish& fish, const FishData* species) {
    // Not a test for equality, because the capacity can fall below the number of fish already
    // kept, for example when VIP status ends.
    if (GetFishCountAll() >= MaxFishes)
        return nullptr;
    auto& scene = *engine::Scene::Current();
    const Player& player = LocalPlayer();
    SFData kept;
    // Provisional: it names the fish in the message to the server, whose answer gives it back as
    // the old id.
    kept.Id = scene.GetRandom().Range(0, std::numeric_limits<int>::max());
    kept.Name = fish.FishName;
    kept.Base = player.CurrentBase->Id;
    const Location& place = *player.CurrentLocation;
    kept.Location = place.Data ? place.Data->LocationId : place.Id; // the tutorial fishes at the base itself
    kept.Bait = fish.Bait;
    kept.Weight = fish.Weight;
    // 0 marks an unknown species; `IsEstimated` asks for more than 0.
    kept.Estimated = species ? TrophyWeight(*species) : 0;
    kept.CatchTime = scene.GetWallClock().Now().Format("yyyy-MM-dd HH:mm:ss");
    kept.RodType = fish.RodType;
    Fishes.push_back(kept);
    unconfirmed_.push_back(kept.Id);
    OnFishCountChanged();
    // The qualifier is needed: inside this class `Fishes` is the list of fish, not the cloud
    // table.
    game::Fishes::AddFish(kept);
    Stats::SetValue("total_weight", kept.Weight);
    // Points into the vector, so it holds only until fish are next added or removed.
    return &Fishes.back();
}

void FishCage::RemoveFish(std::int64_t id) {
    const SFData* found = GetFishById(id);
    if (!found)
        return;
    // A copy, because `found` points into the vector and erasing moves the later fish into its
    // place.
    const SFData fish = *found;
    Fishes.erase(Fishes.begin() + (found - Fishes.data()));
    // `Take` comes first so that the id leaves the list in either case. A removal the server
    // couldn't understand yet is noted for `ReplaceId`; otherwise it is sent now.
    if (Take(unconfirmed_, id) && !KnowsClientIds())
        removedUnconfirmed_.push_back(id);
    else
        game::Fishes::RemoveFish(fish);
    OnFishCountChanged();
}

void FishCage::RemoveFishes(const std::vector<std::int64_t>& ids) {
    std::vector<SFData> known; // to the server
    // Same choice for each fish as in `RemoveFish`, but the server gets one message for all and
    // the event fires once.
    std::erase_if(Fishes, [&](const SFData& fish) {
        if (std::find(ids.begin(), ids.end(), fish.Id) == ids.end())
            return false;
        if (Take(unconfirmed_, fish.Id) && !KnowsClientIds())
            removedUnconfirmed_.push_back(fish.Id);
        else
            known.push_back(fish);
        return true;
    });
    if (!known.empty())
        game::Fishes::RemoveFishes(known);
    OnFishCountChanged();
}

void FishCage::Release(std::int64_t id) {
    const SFData* fish = GetFishById(id);
    if (!fish)
        return;
    // Worked out before the removal, which makes `fish` invalid. The fraction is cut off: 5 kg
    // gives 1.5 and so 1 point, and 30 kg is the first weight to give 2.
    const auto experience = static_cast<int>((fish->Weight / 10 + 7) / 5);
    RemoveFish(id);
    auto& player = LocalPlayer();
    player.SetExperience(player.Experience() + experience);
    Game::Instance()->OnAchievementProgress(AchievementType::Greenpeace, 1);
    Stats::SetValue("fish_released", ++Saved().FishReleased);
    SaveSystem::Save();
}

void FishCage::SetBlocked(std::int64_t id, bool isBlocked) {
    SFData* fish = GetFishById(id);
    if (!fish)
        return;
    fish->IsBlocked = isBlocked;
    // For an unconfirmed fish the flag may stay local for now; `ReplaceId` sends it once the
    // number is known.
    if (KnowsClientIds() || std::find(unconfirmed_.begin(), unconfirmed_.end(), id) == unconfirmed_.end())
        game::Fishes::SetFishBlockedStatus(*fish, isBlocked);
}

void FishCage::ReplaceId(std::int64_t oldId, std::int64_t newId) {
    // The fish was removed before its number came. If 17 was removed and now turns out to be 900,
    // the removal of 900 is sent. The id is enough, as `Fishes::RemoveFish` sends nothing else.
    if (Take(removedUnconfirmed_, oldId)) {
        SFData gone;
        gone.Id = newId;
        return game::Fishes::RemoveFish(gone);
    }
    Take(unconfirmed_, oldId);
    SFData* fish = GetFishById(oldId);
    if (!fish)
        return;
    // Must come before the block is sent, which names the fish by this id.
    fish->Id = newId;
    if (fish->IsBlocked)
        game::Fishes::SetFishBlockedStatus(*fish, true);
}

SFData* FishCage::GetFishById(std::int64_t id) {
    const auto found =
        std::find_if(Fishes.begin(), Fishes.end(), [&](const SFData& fish) { return fish.Id == id; });
    return found == Fishes.end() ? nullptr : &*found;
}

std::string FishCage::GetFishCount() const {
    return std::to_string(GetFishCountAll()) + "/" + std::to_string(MaxFishes);
}

int FishCage::GetFishCountWithBeautifulWeight() const {
    return static_cast<int>(std::count_if(Fishes.begin(), Fishes.end(), IsBeautifulWeight));
}

int FishCage::GetFishCountWithEstimated() const {
    return static_cast<int>(std::count_if(Fishes.begin(), Fishes.end(), IsEstimated));
}

// Call it again when nets, VIP status or the skill change. The largest net counts, not the sum:
// Small and Large together give 200. A VIP without a net has 37.
void FishCage::SetFishCageMaxFishes() {
    const bool isVip = Saved().IsVIP;
    const auto capacity = [isVip](const NetSize& net) { return isVip ? net.vipCapacity : net.capacity; };
    int largest = capacity(kNoNet);
    for (const auto& accessory : LocalPlayer().Inventory().Accessories)
        largest = std::max(largest, capacity(SizeOf(accessory->Name)));
    // The skill adds to the net's capacity, with any fraction dropped.
    largest += static_cast<int>(PlayerSkillsSystem::FinalValue(SkillType::Storekeeper));
    // `std::exchange` stores the new capacity and returns the old one, so the event fires only on
    // a real change.
    if (std::exchange(MaxFishes, largest) != largest)
        OnFishCountChanged();
}

float TrophyWeight(const FishData& species) {
    const float max = species.FishWeight.Max;
    // A tenth below the maximum: for 10 kg it is 10 - 0.1 * 10 = 9 kg.
    return max + max / -100 * 10;
}

bool IsEstimated(const SFData& fish) {
    return fish.Estimated > 0 && fish.Weight >= fish.Estimated;
}
bool IsBeautifulWeight(const SFData& fish) {
    return FishingSystem::IsBeautifulWeight(fish.Weight);
}

bool IsWorldRecord(const SFData& fish) {
    const auto* fishing = FishingSystem::Instance();
    const auto* record = fishing ? fishing->GetWorldRecord(fish.Name) : nullptr;
    // Species and weight are compared, not who caught the fish, so an equal catch counts as well.
    return record && IsSameWeight(record->FishWeight, fish.Weight);
}

bool IsPersonalRecord(const SFData& fish) {
    const auto* fishing = FishingSystem::Instance();
    const auto* stat = fishing ? fishing->GetFishPersonalStat(fish.Name) : nullptr;
    return stat && IsSameWeight(stat->MaxWeight, fish.Weight);
}

std::string GetTranslatedName(const SFData& fish) {
    const auto* fishing = FishingSystem::Instance();
    // Without a fishing system the stored Russian name has to do.
    return fishing ? fishing->GetTranslatedNameByRusName(fish.Name) : fish.Name;
}

} // namespace game
