#include "art/icons/Icons.h"

#include "art/draw/SvgDrawing.h"

#include <nlohmann/json.hpp>

#include <istream>
#include <stdexcept>

namespace art {

namespace {

constexpr double kSilhouetteSize = 512;
constexpr double kOutlineWidth = 34;

void RemoveAll(std::string& text, std::string_view unwanted) {
    for (std::size_t at = text.find(unwanted); at != std::string::npos; at = text.find(unwanted, at)) {
        text.erase(at, unwanted.size());
    }
}

// Colour pairs, light first.
constexpr IconColours kGold = {0xffe27a, 0xb07a10};
constexpr IconColours kSilver = {0xf0f5f8, 0x6a7a88};
constexpr IconColours kBronze = {0xf0b07a, 0x8a4a1c};
constexpr IconColours kRed = {0xff9a78, 0xb02a1c};
constexpr IconColours kOrange = {0xffc86a, 0xc8541c};
constexpr IconColours kGreen = {0xb4e07a, 0x2e6e34};
constexpr IconColours kBlue = {0xa0d4f8, 0x28568e};
constexpr IconColours kViolet = {0xdcb8f4, 0x5a3a94};
constexpr IconColours kPink = {0xf8c0c4, 0xa04458};
constexpr IconColours kBrown = {0xe2b47c, 0x70441e};
constexpr IconColours kCream = {0xfff4d4, 0xc09a58};

constexpr GameIcon kIcons[] = {
    // Baits
    {"bait-worm", "earth-worm", kPink},
    {"bait-worms", "worms", kPink},
    {"bait-maggot", "maggot", kCream},
    {"bait-caterpillar", "caterpillar", kGreen},
    {"bait-leech", "leeching-worm", kViolet},
    {"bait-fly", "fly", kBlue},
    {"bait-bee", "bee", kGold},
    {"bait-beetle", "flying-beetle", kBronze},
    {"bait-snail", "snail", kBrown},
    {"bait-frog", "frog", kGreen},
    {"bait-shrimp", "shrimp", kOrange},
    {"bait-crab", "crab", kRed},
    {"bait-fish", "flying-trout", kSilver},
    {"bait-roe", "fish-eggs", kOrange},
    {"bait-bread", "bread-slice", kCream},
    {"bait-dough", "dough-roller", kCream},
    {"bait-corn", "corn", kGold},
    {"bait-peas", "peas", kGreen},
    {"bait-wheat", "wheat", kGold},
    {"bait-grain", "grain-bundle", kBrown},
    {"bait-potato", "potato", kBrown},
    {"bait-cheese", "cheese-wedge", kGold},
    {"bait-berries", "berries-bowl", kViolet},
    {"bait-meat", "meat", kRed},
    {"bait-honey", "honeypot", kOrange},
    {"bait-garlic", "garlic", kCream},
    // Gear and accessories
    {"fishing-rod", "fishing-pole", kBrown},
    {"landing-net", "fishing-net", kGreen},
    {"jig", "fishing-jig", kGreen},
    {"bucket", "fish-bucket", kBlue},
    {"boat", "fishing-boat", kBronze},
    {"canoe", "canoe", kBrown},
    {"sailboat", "sailboat", kBlue},
    {"boat-engine", "boat-engine", kRed},
    {"paddles", "paddles", kBrown},
    {"anchor", "anchor", kSilver},
    {"echo-sounder", "radar-sweep", kGreen},
    {"backpack", "backpack", kGreen},
    {"tent", "camping-tent", kGold},
    {"campfire", "campfire", kOrange},
    {"lantern", "lantern-flame", kGold},
    {"cooking-pot", "camp-cooking-pot", kSilver},
    {"binoculars", "binoculars", kBlue},
    {"sunglasses", "sunglasses", kViolet},
    {"toolbox", "toolbox", kRed},
    {"repair", "wrench", kSilver},
    {"knife", "knife-fork", kSilver},
    {"weighing-scale", "weight-scale", kBronze},
    {"bell", "ringing-bell", kGold},
    {"compass", "compass", kGold},
    {"map", "treasure-map", kCream},
    {"thermos", "coffee-mug", kRed},
    {"energy-drink", "water-bottle", kBlue},
    {"smoked-fish", "fish-smoking", kBronze},
    {"cooked-fish", "fish-cooked", kOrange},
    // Money, prizes and ranks
    {"coins", "two-coins", kGold},
    {"coin-pile", "coins-pile", kGold},
    {"gold-bars", "gold-stack", kGold},
    {"cash", "cash", kGreen},
    {"gems", "gems", kBlue},
    {"gift", "present", kPink},
    {"chest", "locked-chest", kBrown},
    {"open-chest", "open-treasure-chest", kGold},
    {"trophy", "trophy-cup", kGold},
    {"medal", "medal", kGold},
    {"ribbon", "ribbon-medal", kRed},
    {"podium", "podium", kSilver},
    {"podium-winner", "podium-winner", kGold},
    {"podium-second", "podium-second", kSilver},
    {"podium-third", "podium-third", kBronze},
    {"laurels", "laurels", kGreen},
    {"crown", "crown", kGold},
    {"star", "star-medal", kGold},
    {"level-up", "upgrade", kGreen},
    // Skills
    {"skill-strength", "biceps", kOrange},
    {"skill-hook", "fishing-hook", kSilver},
    {"skill-luck", "clover", kGreen},
    {"skill-day", "sun", kGold},
    {"skill-night", "night-sky", kViolet},
    {"skill-trade", "scales", kGold},
    {"skill-travel", "ship-wheel", kBronze},
    {"skill-knowledge", "open-book", kCream},
    {"skill-storage", "knapsack", kBrown},
    // Interface
    {"shop", "shop", kRed},
    {"cart", "shopping-cart", kBlue},
    {"mail", "envelope", kCream},
    {"chat", "chat-bubble", kBlue},
    {"settings", "cog", kSilver},
    {"calendar", "calendar", kRed},
    {"time", "stopwatch", kSilver},
    {"waiting", "hourglass", kGold},
    {"quests", "scroll-unfurled", kCream},
    {"guild", "flying-flag", kViolet},
    {"shield", "shield", kBlue},
    {"search", "magnifying-glass", kBlue},
    {"locked", "padlock", kGold},
    {"unlocked", "padlock-open", kGreen},
    // Weather
    {"weather-sun", "sunrise", kOrange},
    {"weather-cloud", "sun-cloud", kSilver},
    {"weather-rain", "raining", kBlue},
    {"weather-snow", "snowing", kSilver},
    {"weather-wind", "windy-stripes", kBlue},
    {"waves", "waves", kBlue},
    {"thermometer", "thermometer-scale", kRed},
};

} // namespace

IconSet::IconSet(std::istream& iconsJson) {
    const nlohmann::json document = nlohmann::json::parse(iconsJson);
    for (const auto& [name, icon] : document.at("icons").items()) {
        std::string silhouette = icon.at("body").get<std::string>();
        RemoveAll(silhouette, "fill=\"currentColor\""); // so that it takes the colour of the group around it
        silhouettes_.emplace(name, std::move(silhouette));
    }
}

std::string IconSet::Svg(std::string_view silhouette, IconColours colours) const {
    const auto found = silhouettes_.find(silhouette);
    if (found == silhouettes_.end()) {
        throw std::out_of_range("no such icon: " + std::string(silhouette));
    }
    constexpr double kMargin = kOutlineWidth / 2 + 7;
    SvgDrawing drawing({-kMargin, -kMargin, kSilhouetteSize + 2 * kMargin, kSilhouetteSize + 2 * kMargin});
    const Fill fill = drawing.Gradient({0, 0}, {0, kSilhouetteSize}, {{0, colours.top}, {1, colours.bottom}});
    const std::string inkColour = CssColour(kInk);
    drawing.Raw("<g fill=\"" + inkColour + "\" stroke=\"" + inkColour + "\" stroke-width=\"" +
                std::to_string(int(kOutlineWidth)) + "\" stroke-linejoin=\"round\">" + found->second +
                "</g>");
    drawing.Raw("<g fill=\"" + fill.Css() + "\">" + found->second + "</g>");
    return drawing.Str();
}

std::span<const GameIcon> GameIcons() {
    return kIcons;
}

} // namespace art
