#include "engine/base/Files.h"
#include "engine/render/Image.h"
#include "game/fishing/catch/OpenWater.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

namespace {

constexpr int kWidth = 160, kHeight = 90;
constexpr float kPixelsPerUnit = kHeight / 13.0f;

/// The layer of a place that covers its water where land is drawn.
engine::Image LandOf(int base, int spot) {
    const std::string file = std::string(GAME_ASSETS) + "/sprites/Base" + std::to_string(base) + "/" +
                             std::to_string(base) + "-" + std::to_string(spot) + "Day.webp";
    const auto bytes = engine::ReadFile(file);
    auto land = bytes ? engine::Image::Decode(*bytes, kWidth, kHeight) : std::nullopt;
    EXPECT_TRUE(land) << file;
    return land.value_or(engine::Image(kWidth, kHeight));
}

} // namespace

// A float on the lawn is the first thing that a player laughs at.
TEST(Shore, CastsLandWhereWaterIsDrawn) {
    GameScene game;
    game.Load();
    Angler angler{game};
    for (int base = 0; base < 11; ++base)
        for (int spot = 1; spot <= 3; ++spot) {
            angler.GoTo(base, spot);
            const Location& here = *Game::Instance()->Player()->CurrentLocation;
            const engine::Image land = LandOf(base, spot);
            int onLand = 0, inWater = 0, refused = 0;
            for (int row = 0; row < kHeight; ++row)
                for (int column = 0; column < kWidth; ++column) {
                    const engine::Vec2 point{(column + 0.5f - kWidth / 2) / kPixelsPerUnit,
                                             (kHeight / 2 - row - 0.5f) / kPixelsPerUnit};
                    // Below, the near bank begins; above, the horizon.
                    if (point.y < -2.5f || std::abs(point.x) > 10.5f || point.y > 2.2f)
                        continue;
                    const bool isLand = land.At(column, row).a > 128;
                    const bool isOpen = OpenWater::Contains(here, point);
                    onLand += isLand && isOpen;
                    inWater += !isLand && isOpen;
                    refused += !isLand && !isOpen;
                }
            // Single reeds and veils of mist stand before the water.
            EXPECT_LT(onLand, 0.05 * inWater) << here.Name;
            EXPECT_LT(refused, 0.1 * inWater) << here.Name;
        }
}
