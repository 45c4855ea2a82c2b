#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "game/profile/wardrobe/CosmeticItem.h"

#include <cstdint>

namespace game {

/// A player as the server's answer to a request for a profile describes him.
struct ShownProfile {
    engine::Json Player;
    engine::Json Skills;
    engine::Json Statistics;
    engine::Json Guild; // null without one
    Outfit Clothes;
    bool IsLocalPlayer = false;

    static ShownProfile Read(const engine::Json& reply);

    [[nodiscard]] std::int64_t Id() const;
    /// The earliest date there is when it was never bought.
    [[nodiscard]] engine::DateTime VipEnd() const;
    [[nodiscard]] bool IsVip() const;
};

} // namespace game
