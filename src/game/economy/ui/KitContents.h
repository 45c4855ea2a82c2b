#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

struct PurchaseItem;

/// One thing that a kit holds, in the player's language.
struct KitContent {
    std::string text; // empty: nobody knows it
    std::shared_ptr<engine::Sprite> picture;
};
[[nodiscard]] std::vector<KitContent> DescribeKit(const PurchaseItem& kit);

} // namespace game
