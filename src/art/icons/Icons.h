// Icons made from the silhouettes of game-icons.net: an ink outline below, a two-colour gradient above.
#pragma once

#include "art/draw/Colour.h"

#include <iosfwd>
#include <map>
#include <span>
#include <string>
#include <string_view>

namespace art {

struct IconColours {
    Colour top;
    Colour bottom;
};

class IconSet {
public:
    // Reads the icons.json of the npm package @iconify-json/game-icons. Throws when it is not of that form.
    explicit IconSet(std::istream& iconsJson);

    bool Contains(std::string_view silhouette) const {
        return silhouettes_.find(silhouette) != silhouettes_.end();
    }

    // Throws std::out_of_range for an unknown silhouette.
    std::string Svg(std::string_view silhouette, IconColours colours) const;

private:
    std::map<std::string, std::string, std::less<>> silhouettes_;
};

// The icons chosen for the game.
struct GameIcon {
    std::string_view name;
    std::string_view silhouette;
    IconColours colours;
};

std::span<const GameIcon> GameIcons();

} // namespace art
