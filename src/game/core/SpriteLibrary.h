#pragma once

#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

/// The looks of the animated figure: pictures by category (a part of the body) and label (a look).
struct SpriteLibrary {
    using Entry = std::pair<std::string, std::shared_ptr<engine::Sprite>>;

    std::string name;
    std::map<std::string, std::vector<Entry>> categories;

    /// Null when there is none.
    [[nodiscard]] std::shared_ptr<engine::Sprite> GetSprite(const std::string& category,
                                                            const std::string& label) const;
};

} // namespace game
