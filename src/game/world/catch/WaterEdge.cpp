/*
 * Takes the far shore as two straight lines from the border's centre to its corners and reads the
 * height at x. Without a current location it is field::kHalfHeight.
 */
#include "game/world/catch/WaterEdge.h"

#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {

float WaterEdge::FarShoreAt(float x) {
    const auto* player = Game::Instance() ? Game::Instance()->Player() : nullptr;
    const auto* location = player ? player->CurrentLocation : nullptr;
    if (!location)
        return field::kHalfHeight;
    const auto& border = location->Border();
    const engine::Vec2 centre = border[0];
    const engine::Vec2 corner = x < centre.x ? border[1] : border[4];
    const float width = corner.x - centre.x;
    // Left of the centre both differences are negative, so the share still runs from 0 to 1:
    // centre 0, corner -4 and x -2 give 0.5. Beyond the corner the height stays the corner's.
    const float share = width == 0 ? 0 : std::clamp((x - centre.x) / width, 0.0f, 1.0f);
    return engine::Lerp(centre.y, corner.y, share);
}

} // namespace game
