#pragma once

#include <string>

namespace engine {
class Panel;
}

namespace game::test {

/// The texts on the screen that a player can't read as they are meant, a line for each: cut off, broken
/// within a word, or sticking out of what holds them. What scrolls may be half in sight.
std::string FindCutTexts(engine::Panel& panel);

/// The texts on the screen that are written smaller than that, a line for each with its size and classes.
std::string FindSmallTexts(engine::Panel& panel, float smallest = 24);

} // namespace game::test
