#pragma once

namespace engine {
class Element;
}

namespace game {

/// Fills `grid` with the days of the gifts' cycle, the claimed ones marked, and gives the tile of the day
/// that is next.
engine::Element& ShowDailyGifts(engine::Element& grid);

} // namespace game
