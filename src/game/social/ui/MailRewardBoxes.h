#pragma once

#include <string>

namespace engine {
class Element;
}

namespace game {

/// Shows below `parent` what a mail brings along, a box for each thing. Nothing when it brings nothing.
void AddRewardBoxes(engine::Element& parent, const std::string& rewardJson);

} // namespace game
