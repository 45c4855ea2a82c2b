#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/fishing/FishTable.h"
#include "game/fishing/catch/CatchEvents.h"
#include "game/records/ServerRecords.h"

#include <cstdint>
#include <deque>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

class IFishingScreen;
struct CaughtFish;
struct FishData;

inline namespace Systems {

/// Knows all species, the world's records and what the player has caught of each, and decides together with
/// the server which fish bites and when. Species are named in Russian everywhere but on the screen.
class FishingSystem : public engine::Singleton<FishingSystem> {
public:
    void Created() override;
    void Started() override;
    void Frame() override;

    [[nodiscard]] const FishTable& Fishes() const { return table_; }
    /// Empty outside the table.
    [[nodiscard]] const std::string& GetFishNameByIndex(int fishIndex) const;
    /// -1 for an unknown name.
    [[nodiscard]] int GetFishIndexByName(const std::string& name) const;
    /// In the player's language; the name itself when it is unknown.
    [[nodiscard]] std::string GetTranslatedNameByRusName(const std::string& name) const;
    /// Of the place where the player is; null when it lacks the species.
    [[nodiscard]] const FishData* GetFishDataByFishName(const std::string& name) const;
    [[nodiscard]] const FishData* GetFishDataByFishIndex(int fishIndex) const;
    [[nodiscard]] std::shared_ptr<engine::Sprite> GetFishSpriteByName(const std::string& name) const;

    // --- the screen and those who follow the catch ---
    /// One that does nothing when there is none.
    [[nodiscard]] static IFishingScreen& Screen();
    /// Null when it goes.
    void SetScreen(IFishingScreen* screen) { screen_ = screen; }
    CatchEvents Events;
    static void Raise(CatchEvents::Moment CatchEvents::*moment, Tackle& tackle);
    /// For the platform's analytics, if there are any.
    static void ReachGoal(const char* goal);

    // --- which fish bites ---
    /// Draws a species that takes this bait here and asks the server for one of it. Nothing happens when none
    /// does.
    void GetFish(const std::string& baitName);
    /// The server chose the weight of the fish that was asked for: it comes to the tackle that asked.
    void HandleFishReply(const std::string& name, float weight);
    /// In seconds, from the cast on. The species has to live here.
    [[nodiscard]] float GetTimeToBait(const std::string& name, const Tackle& tackle) const;
    [[nodiscard]] static float GetTimeToBaitWithDayTime(const FishData& fish);
    /// Lures are used again and again.
    [[nodiscard]] static bool IsEaten(const std::string& baitName);

    // --- how strong it is, by its weight in kilograms ---
    /// World units a second.
    [[nodiscard]] static float GetSpeedFishWhenTookTheBait(float weight);
    /// From 1 to 10.
    [[nodiscard]] static float GetStrengthFishByWeight(float weight);
    /// From 1 to 5.
    [[nodiscard]] static float GetStaminaFishByWeight(float weight);
    /// How fast a hooked fish of this strength swims while it is fresh.
    [[nodiscard]] static float SpeedFromStrength(float strength);

    void SendCaughtFishToServer(const CaughtFish& fish) const;

    /// Whether the digits rise by one: 0.123, 1.234.
    [[nodiscard]] static bool IsBeautifulWeight(float weight);

    /// By species, ordered by name. Replaced as a whole; `OnWorldRecordsUpdated` has to follow.
    std::vector<WorldRecordData> FishesWorldRecord;
    engine::Event<> OnWorldRecordsUpdated;
    /// Null when there is none.
    [[nodiscard]] const WorldRecordData* GetWorldRecord(const std::string& name) const;
    [[nodiscard]] int GetCurrentNumberOfRecords(std::int64_t playerId) const;

    /// What the player has caught, by fish index.
    std::map<int, FishPersonalStatData> FishPersonalStatDatas;
    [[nodiscard]] const FishPersonalStatData* GetFishPersonalStat(const std::string& name) const;
    /// As loaded from the server; an index that is there already stays as it is.
    void AddFishPersonalStat(const FishPersonalStatData& stat);
    /// Counts one catch and sends the record to the server.
    void UpdateFishPersonalStat(int fishIndex, float weight);

private:
    [[nodiscard]] double LargestWeight(const FishData& fish, const std::string& baitName) const;
    /// The tackle that asked for this fish. The active one when nobody did.
    [[nodiscard]] Tackle* TakerOfReply(const std::string& name);
    void LogSpecies() const;
    void LogTimesToBait() const;
    void CompleteQuest() const;

    FishTable table_;
    IFishingScreen* screen_ = nullptr;
    struct Request {
        Tackle* tackle;
        std::string species;
        engine::Json message;
    };
    std::deque<Request> unanswered_; // in the order in which the server will answer
    engine::Connections connections_;
};

} // namespace Systems
} // namespace game
