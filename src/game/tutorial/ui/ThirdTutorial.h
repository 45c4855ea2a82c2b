#pragma once

#include <memory>

namespace game {

class Tutorial;

/// "ThirdTutorial": as the fourth, but the bite is explained before it comes, and a second fish brings the
/// level.
[[nodiscard]] std::shared_ptr<Tutorial> MakeThirdTutorial();

} // namespace game
