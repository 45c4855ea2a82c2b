#include "art/icons/Icons.h"

#include "art/draw/SvgDrawing.h"

#include <nlohmann/json.hpp>

#include <istream>
#include <stdexcept>

namespace art {

namespace {

constexpr double silhouetteSize = 512;
constexpr double outlineWidth = 34;

void removeAll(std::string& text, std::string_view unwanted) {
    for (std::size_t at = text.find(unwanted); at != std::string::npos; at = text.find(unwanted, at)) {
        text.erase(at, unwanted.size());
    }
}

// Colour pairs, light first.
constexpr IconColours gold = {0xffe27a, 0xb07a10};
constexpr IconColours silver = {0xf0f5f8, 0x6a7a88};
constexpr IconColours bronze = {0xf0b07a, 0x8a4a1c};
constexpr IconColours red = {0xff9a78, 0xb02a1c};
constexpr IconColours orange = {0xffc86a, 0xc8541c};
constexpr IconColours green = {0xb4e07a, 0x2e6e34};
constexpr IconColours blue = {0xa0d4f8, 0x28568e};
constexpr IconColours violet = {0xdcb8f4, 0x5a3a94};
constexpr IconColours pink = {0xf8c0c4, 0xa04458};
constexpr IconColours brown = {0xe2b47c, 0x70441e};
constexpr IconColours cream = {0xfff4d4, 0xc09a58};

constexpr GameIcon icons[] = {
    // Baits
    {"bait-worm", "earth-worm", pink},
    {"bait-worms", "worms", pink},
    {"bait-maggot", "maggot", cream},
    {"bait-caterpillar", "caterpillar", green},
    {"bait-leech", "leeching-worm", violet},
    {"bait-fly", "fly", blue},
    {"bait-bee", "bee", gold},
    {"bait-beetle", "flying-beetle", bronze},
    {"bait-snail", "snail", brown},
    {"bait-frog", "frog", green},
    {"bait-shrimp", "shrimp", orange},
    {"bait-crab", "crab", red},
    {"bait-fish", "flying-trout", silver},
    {"bait-roe", "fish-eggs", orange},
    {"bait-bread", "bread-slice", cream},
    {"bait-dough", "dough-roller", cream},
    {"bait-corn", "corn", gold},
    {"bait-peas", "peas", green},
    {"bait-wheat", "wheat", gold},
    {"bait-grain", "grain-bundle", brown},
    {"bait-potato", "potato", brown},
    {"bait-cheese", "cheese-wedge", gold},
    {"bait-berries", "berries-bowl", violet},
    {"bait-meat", "meat", red},
    {"bait-honey", "honeypot", orange},
    {"bait-garlic", "garlic", cream},
    // Gear and accessories
    {"fishing-rod", "fishing-pole", brown},
    {"landing-net", "fishing-net", green},
    {"jig", "fishing-jig", green},
    {"bucket", "fish-bucket", blue},
    {"boat", "fishing-boat", bronze},
    {"canoe", "canoe", brown},
    {"sailboat", "sailboat", blue},
    {"boat-engine", "boat-engine", red},
    {"paddles", "paddles", brown},
    {"anchor", "anchor", silver},
    {"echo-sounder", "radar-sweep", green},
    {"backpack", "backpack", green},
    {"tent", "camping-tent", gold},
    {"campfire", "campfire", orange},
    {"lantern", "lantern-flame", gold},
    {"cooking-pot", "camp-cooking-pot", silver},
    {"binoculars", "binoculars", blue},
    {"sunglasses", "sunglasses", violet},
    {"toolbox", "toolbox", red},
    {"repair", "wrench", silver},
    {"knife", "knife-fork", silver},
    {"weighing-scale", "weight-scale", bronze},
    {"bell", "ringing-bell", gold},
    {"compass", "compass", gold},
    {"map", "treasure-map", cream},
    {"thermos", "coffee-mug", red},
    {"energy-drink", "water-bottle", blue},
    {"smoked-fish", "fish-smoking", bronze},
    {"cooked-fish", "fish-cooked", orange},
    // Money, prizes and ranks
    {"coins", "two-coins", gold},
    {"coin-pile", "coins-pile", gold},
    {"gold-bars", "gold-stack", gold},
    {"cash", "cash", green},
    {"gems", "gems", blue},
    {"gift", "present", pink},
    {"chest", "locked-chest", brown},
    {"open-chest", "open-treasure-chest", gold},
    {"trophy", "trophy-cup", gold},
    {"medal", "medal", gold},
    {"ribbon", "ribbon-medal", red},
    {"podium", "podium", silver},
    {"podium-winner", "podium-winner", gold},
    {"podium-second", "podium-second", silver},
    {"podium-third", "podium-third", bronze},
    {"laurels", "laurels", green},
    {"crown", "crown", gold},
    {"star", "star-medal", gold},
    {"level-up", "upgrade", green},
    // Skills
    {"skill-strength", "biceps", orange},
    {"skill-hook", "fishing-hook", silver},
    {"skill-luck", "clover", green},
    {"skill-day", "sun", gold},
    {"skill-night", "night-sky", violet},
    {"skill-trade", "scales", gold},
    {"skill-travel", "ship-wheel", bronze},
    {"skill-knowledge", "open-book", cream},
    {"skill-storage", "knapsack", brown},
    // Interface
    {"shop", "shop", red},
    {"cart", "shopping-cart", blue},
    {"mail", "envelope", cream},
    {"chat", "chat-bubble", blue},
    {"settings", "cog", silver},
    {"calendar", "calendar", red},
    {"time", "stopwatch", silver},
    {"waiting", "hourglass", gold},
    {"quests", "scroll-unfurled", cream},
    {"guild", "flying-flag", violet},
    {"shield", "shield", blue},
    {"search", "magnifying-glass", blue},
    {"locked", "padlock", gold},
    {"unlocked", "padlock-open", green},
    // Weather
    {"weather-sun", "sunrise", orange},
    {"weather-cloud", "sun-cloud", silver},
    {"weather-rain", "raining", blue},
    {"weather-snow", "snowing", silver},
    {"weather-wind", "windy-stripes", blue},
    {"waves", "waves", blue},
    {"thermometer", "thermometer-scale", red},
};

} // namespace

IconSet::IconSet(std::istream& iconsJson) {
    const nlohmann::json document = nlohmann::json::parse(iconsJson);
    for (const auto& [name, icon] : document.at("icons").items()) {
        std::string silhouette = icon.at("body").get<std::string>();
        removeAll(silhouette, "fill=\"currentColor\""); // so that it takes the colour of the group around it
        silhouettes_.emplace(name, std::move(silhouette));
    }
}

std::string IconSet::svg(std::string_view silhouette, IconColours colours) const {
    const auto found = silhouettes_.find(silhouette);
    if (found == silhouettes_.end()) {
        throw std::out_of_range("no such icon: " + std::string(silhouette));
    }
    constexpr double margin = outlineWidth / 2 + 7;
    SvgDrawing drawing({-margin, -margin, silhouetteSize + 2 * margin, silhouetteSize + 2 * margin});
    const Fill fill = drawing.gradient({0, 0}, {0, silhouetteSize}, {{0, colours.top}, {1, colours.bottom}});
    const std::string inkColour = cssColour(ink);
    drawing.raw("<g fill=\"" + inkColour + "\" stroke=\"" + inkColour + "\" stroke-width=\"" +
                std::to_string(int(outlineWidth)) + "\" stroke-linejoin=\"round\">" + found->second + "</g>");
    drawing.raw("<g fill=\"" + fill.css() + "\">" + found->second + "</g>");
    return drawing.str();
}

std::span<const GameIcon> gameIcons() {
    return icons;
}

} // namespace art
