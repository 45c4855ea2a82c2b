#pragma once

#include "engine/base/Geometry.h"
#include "game/Namespaces.h"
#include "game/world/Constants.h"
#include "game/world/LocationData.h"
#include "game/world/LocationSprites.h"
#include "game/world/PlayerLoc.h"

#include <array>
#include <optional>

namespace game {

class Base;
class Game;

/// The species with the smallest and the one with the largest possible weight of a place.
struct MinMaxFish {
    const FishData* MinFish = nullptr;
    const FishData* MaxFish = nullptr;

    [[nodiscard]] std::string ToString() const;
};

/// A place of a base: number 0 is the base itself, 1 to 3 are waters. Knows its shape and depths; entering
/// one switches the game to fishing. Lives as long as the world table that owns it.
class Location {
public:
    using PlayerLoc = game::PlayerLoc;
    /// [column][row], row 0 at the top; centimetres.
    using DepthGrid = std::array<std::array<int, field::kCells>, field::kCells>;

    Location(std::string name, int id) : Name(std::move(name)), Id(id) {}

    const std::string Name; // also the key of its shown name
    const int Id;
    LocationSprites Sprites;
    const LocationData* Data = nullptr; // null until its base is loaded
    std::vector<PlayerLoc> Players;     // as the server last listed them
    std::optional<MinMaxFish> MinMaxFishData;

    /// Now, or as soon as its record is there. A later entry or another base calls the wait off.
    void Enter();

    [[nodiscard]] engine::Vec2 GetCurrentCellCoordinate(engine::Vec2 point) const;
    [[nodiscard]] bool IsCellHaveHookPoint(engine::Vec2 cell) const;
    /// Centimetres; 0 outside the grid and before the place was entered.
    [[nodiscard]] int GetDepthAt(engine::Vec2 point) const;
    [[nodiscard]] int GetMaxDepthInLocation() const;
    /// Never `All`.
    [[nodiscard]] Depth GetDepthByTackleDepth(int centimetres) const;
    [[nodiscard]] float GetFloaterSize(engine::Vec2 floater) const;
    /// Whether a cast to this point falls into the water.
    [[nodiscard]] bool IsWater(engine::Vec2 point) const;

    [[nodiscard]] static DepthGrid MakeDepthGrid(const LocationData& data);
    [[nodiscard]] const std::optional<DepthGrid>& DepthMap() const { return depthMap_; }
    /// The far edge of the water.
    [[nodiscard]] float BorderY() const { return borderY_; }
    /// Centre, left up, left down, right down, right up.
    [[nodiscard]] const std::array<engine::Vec2, 5>& Border() const { return border_; }

    /// "Horizon : Bay" in the player's language.
    [[nodiscard]] std::string GetLabel(const Base& base) const;
    /// By how much its pictures are drawn larger on a screen of this width by height.
    [[nodiscard]] static float GetPictureScale(float aspectRatio);

    /// Finds out `MinMaxFishData`.
    void GetMinMaxFishData();

    /// Tells the server where the player is, and the public profile with it.
    static void SendCurrentLocationToServer();

private:
    friend class Game;
    void EnterNow(Game& game);
    void SetBorder();

    std::optional<DepthGrid> depthMap_;
    std::array<engine::Vec2, 5> border_{};
    float borderY_ = 0;
};

} // namespace game
