#pragma once

#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"

#include <array>
#include <memory>
#include <string>

namespace game {

struct InventoryData;

/// One of the two rod sets on the bank. Knows what is fitted to it.
class Tackle : public engine::Component {
public:
    using Item = std::shared_ptr<InventoryData>;

    explicit Tackle(int id) : Id(id) {}

    const int Id; // 1 or 2, as in stored items
    bool IsActive = false;
    int CurrentDepth = 42;  // of the float, in centimetres
    int CurrentSpeed = 100; // of a lure, in percent
    float MaxRodWeight = 5; // kilograms, as of the last cast; so the line's
    float MaxLineWeight = 6;

    Item Rod;
    Item Reel;
    Item Line;
    Item Hook;
    Item Bait;

    [[nodiscard]] std::array<Item*, 5> Slots() { return {&Rod, &Reel, &Line, &Hook, &Bait}; }
    [[nodiscard]] bool IsTackleComplete() const { return Rod && Reel && Line && Hook && Bait; }
    void SetEmpty() { Rod = Reel = Line = Hook = Bait = nullptr; }
    /// `Float` without a rod.
    [[nodiscard]] RodType GetCurrentRodType() const;
};

} // namespace game
