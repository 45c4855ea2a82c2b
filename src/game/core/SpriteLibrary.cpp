/*
 * Finds a picture in two steps: the category through the map, then the label by a scan of its
 * entries, where the first match wins.
 */
#include "game/core/SpriteLibrary.h"

namespace game {

std::shared_ptr<engine::Sprite> SpriteLibrary::GetSprite(const std::string& category,
                                                         const std::string& label) const {
    const auto found = categories.find(category);
    if (found != categories.end())
        for (const auto& [entryLabel, sprite] : found->second)
            if (entryLabel == label)
                return sprite;
    return nullptr;
}

} // namespace game
