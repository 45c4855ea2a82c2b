#pragma once

#include <memory>

namespace game {

class Tutorial;

/// "FourthTutorial": what a new player meets today. From the tackle over the first fish, its sale and some
/// bait to the first level.
[[nodiscard]] std::shared_ptr<Tutorial> MakeFourthTutorial();

} // namespace game
