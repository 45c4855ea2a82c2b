#pragma once

#include <memory>

namespace game {

class Tutorial;

/// The tutorial of versions "1" and "2": greeted by name, a player equips, catches two fish and chooses his
/// first skill.
[[nodiscard]] std::shared_ptr<Tutorial> MakeFirstTutorial();

/// What to do about a torn line and a broken rod, told once each.
[[nodiscard]] std::shared_ptr<Tutorial> MakeLineCrashTutorial();
[[nodiscard]] std::shared_ptr<Tutorial> MakeRodCrashTutorial();

} // namespace game
