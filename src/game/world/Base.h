#pragma once

#include "game/Namespaces.h"
#include "game/world/Location.h"

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace game {

/// One of the world's fishing bases with its places. Loading it brings its pictures and records and makes it
/// the player's current base. Lives as long as the world table that owns it. What screens want to know of a
/// load, they hear from `Game`.
class Base {
public:
    Base(std::string name, int id, int price, int mapColor, int level, std::array<const char*, 3> waters);

    const std::string Name; // also the key of its shown name
    const int Id;           // its position in the world's table
    const int Price;        // of the journey, in silver
    const int MapColor;
    const int Level; // that a player needs to travel here

    std::vector<std::unique_ptr<Location>> Locations; // 0 is the base itself
    std::vector<PlayerLoc> Players;                   // as the server last listed them
    std::vector<std::string> Messages;

    /// Goes there: the player's current base at once, its pictures when they have arrived.
    void Load();
    /// Only brings pictures and records: neither player nor screens notice.
    void LoadSpriteForBaseNotVisualization();
    /// The tutorial's base has one place, made from pictures that are there already.
    void LoadTutorialVersion(std::shared_ptr<engine::Sprite> day, std::shared_ptr<engine::Sprite> dayWater,
                             const LocationData* data);
    static void SendEnterBaseMessage();

    [[nodiscard]] bool IsBaseLoaded() const { return areSpritesLoaded_ && isDataLoaded_; }
    /// In kilograms, over all its waters.
    [[nodiscard]] std::pair<float, float> GetFishMinMaxWeight() const;
    /// All species of its waters, each once. Fixed by the first call.
    const std::vector<const FishData*>& FishesInBase();

private:
    using Pictures = std::vector<std::shared_ptr<engine::Sprite>>;

    void Arrive();
    /// `isVisible`: screens follow the load, and the base becomes the current one at its end.
    void RequestPictures(bool isVisible);
    void AttachPictures(const Pictures& pictures);
    void AttachRecords();
    void TellGameIsReady() const;

    std::vector<const FishData*> fishesInBase_;
    bool areSpritesLoaded_ = false;
    bool isDataLoaded_ = false;
    int loadNumber_ = 0; // tells a late picture group from the one that is awaited
};

} // namespace game
