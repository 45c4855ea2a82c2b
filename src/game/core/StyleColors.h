/*
 * Names colours as compile-time constants, each built from bytes of 0 to 255, so they need no
 * set-up at run time and may be used in other constants.
 */
#pragma once

#include "engine/base/Color.h"

namespace game {

/// Colours that screens set from code rather than from their style sheets.
struct StyleColors {
    static constexpr auto Transparent = engine::Color::FromBytes(0, 0, 0, 0);
    static constexpr auto White = engine::Color::FromBytes(255, 255, 255);
    // Pure yellow, unlike Utils::GoldColor, which has 215 for green.
    static constexpr auto Gold = engine::Color::FromBytes(255, 255, 0);
    static constexpr auto Red = engine::Color::FromBytes(255, 0, 0);
    // The border is darker than both cell backgrounds, and the second background is the lighter
    // one.
    static constexpr auto InventoryCellBg = engine::Color::FromBytes(17, 21, 27);
    static constexpr auto InventoryCellBorder = engine::Color::FromBytes(11, 14, 18);
    static constexpr auto InventoryCellBg2 = engine::Color::FromBytes(21, 27, 35);
    // Rarity, rising.
    static constexpr auto Common = engine::Color::FromBytes(128, 128, 128);
    static constexpr auto Uncommon = engine::Color::FromBytes(0, 128, 0);
    static constexpr auto Rare = engine::Color::FromBytes(0, 100, 255);
    static constexpr auto Mythical = engine::Color::FromBytes(165, 0, 255);
    static constexpr auto Legendary = engine::Color::FromBytes(255, 165, 0);
    // The same bytes as Gold, but a value of its own: changing one leaves the other.
    static constexpr auto Immortal = engine::Color::FromBytes(255, 255, 0);
    // The numbers don't rank brightness: Dark2 is the darkest of the four, Dark3 by far the
    // lightest.
    static constexpr auto Dark1 = engine::Color::FromBytes(39, 47, 60);
    static constexpr auto Dark2 = engine::Color::FromBytes(21, 26, 33);
    static constexpr auto Dark3 = engine::Color::FromBytes(111, 127, 154);
    static constexpr auto Dark4 = engine::Color::FromBytes(41, 50, 64);
};

/// The echo sounder's depth profile.
struct Colors {
    static constexpr auto EchoDepth = engine::Color::FromBytes(14, 42, 61);
    static constexpr auto EchoDepthLine = engine::Color::FromBytes(1, 26, 42);
};

} // namespace game
