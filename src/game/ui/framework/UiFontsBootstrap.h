#pragma once

#include "engine/render/Fonts.h"

#include <set>
#include <string>

namespace game {

/// Opens the fonts that the layouts use and has them read the game's characters before the first screen is
/// drawn. `AddScreens` calls it once.
class UiFontsBootstrap {
public:
    struct Font {
        std::string name;
        engine::Fonts::Face face;
    };

    static void PrewarmAll(engine::Fonts& fonts);
    /// Does nothing with a font that is missing or among the `processed` ones.
    static void Prewarm(engine::Fonts& fonts, const Font& font, std::set<std::string>& processed);
};

} // namespace game
