#pragma once

#include "game/records/Enums.h"

#include <memory>

namespace engine {
class Sprite;
}

namespace game {

/// The picture of an achievement; null until its group of pictures has arrived. Some are titles' and skills'.
[[nodiscard]] std::shared_ptr<engine::Sprite> AchievementMedal(AchievementType type);

} // namespace game
