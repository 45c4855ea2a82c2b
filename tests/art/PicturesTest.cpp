// What the game expects of the drawn pictures: each is found by the name it is asked for, and no other
// instead.

#include "data/GameTables.h"
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/render/Image.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <set>

namespace {

using engine::Json;

const std::string kAssets = GAME_ASSETS;

// The test framework makes a new object for each test, so the manifest and the tables are read
// anew every time.
class Pictures : public testing::Test {
protected:
    using Names = std::vector<std::string>;

    // A file that is missing or can't be parsed gives an empty value and no error. A loop over it
    // would check nothing and pass, so tests that walk a whole file look at its size first.
    static Json ReadJson(const std::string& file) {
        return engine::json::Parse(engine::ReadFile(kAssets + "/" + file).value_or("")).value_or(Json());
    }

    const Json manifest_ = ReadJson("sprites/manifest.json");
    const tables::GameTables tables_{GAME_DATA};

    // Keeps the manifest's order and any duplicates; the tests for lookups, counts and skill
    // numbers depend on both.
    Names Group(const std::string& label) const {
        Names names;
        for (const Json& entry : engine::json::At(manifest_, label))
            names.push_back(engine::json::ToText(engine::json::At(entry, "name")));
        return names;
    }

    /// The game's own lookup: the first picture whose name is part of what is asked for, in any letter case.
    static std::string FirstPartOf(const Names& names, const std::string& asked) {
        // The picture's name must be inside the asked text, not the other way round, and the order
        // of the list decides between several. With "rod" before "tough-rod", asking for
        // "Tough-Rod" finds "rod". The result keeps its own letter case.
        const auto found = std::find_if(names.begin(), names.end(), [&](const std::string& name) {
            return engine::text::ToLower(asked).find(engine::text::ToLower(name)) != std::string::npos;
        });
        return found == names.end() ? "nothing" : *found;
    }
};

TEST_F(Pictures, EveryFileIsThereInTheSizeThatTheManifestTells) {
    // Without this, an empty manifest would skip both loops and the test would pass.
    ASSERT_GT(manifest_.size(), 30u);
    for (const auto& [label, entries] : manifest_.items()) {
        for (const Json& entry : entries) {
            const std::string file = engine::json::ToText(entry["file"]);
            const engine::Vec2 size =
                engine::Image::ReadSize(engine::ReadFile(kAssets + "/sprites/" + file).value_or(""));
            // One pixel of difference is allowed either way: for a width of 64 in the manifest, 63
            // to 65 pass.
            EXPECT_NEAR(size.x, engine::json::ToFloat(entry["width"]), 1) << file;
            EXPECT_NEAR(size.y, engine::json::ToFloat(entry["height"]), 1) << file;
        }
    }
}

// Names are cut at the first "_" when a group arrives, and the rest of a group asks by exact name.
TEST_F(Pictures, NamesAskedForByTheScreensExist) {
    const std::map<std::string, Names> wanted = {
        {"MainMenuSprites",
         {"ShopCell",
          "GlowEffect",
          "fxRotateLine",
          "LabelRibbonWhiteBg",
          "BadgeBest",
          "BadgePopular",
          "BadgePower",
          "list",
          "VideoAd",
          "ShopGold0",
          "ShopGold6",
          "ShopSilver0",
          "ShopSilver5",
          "Vip",
          "AdRemove",
          "BeginnerKit1",
          "BeginnerKit6",
          "jacket",
          "PictoIconSymbolPlus",
          "FishRare",
          "BigFish",
          "FishSmall",
          "Repair",
          "Bin",
          "down-arrow",
          "hat",
          "head",
          "trousers",
          "boots",
          "PaperCrafts",
          "loading",
          "volumeSet",
          "ChatBubbles",
          "language",
          "faceId",
          "diskette",
          "terms",
          "float",
          "invitation",
          "IconPictoIconBack",
          "IconMail",
          "MailClosed2"}},
        {"MainMenuIcons",
         {"MapPin",        "BaseImg",        "lock",        "silver64",          "gold64",
          "IconMail",      "MailClosed2",    "IconMap",     "IconImageIconChat", "IconPictoIconSetting02",
          "IconMegaphone", "Group",          "IconQuest",   "Encyclopedia",      "Trophy",
          "IconGift",      "IconGuild",      "Achievement", "Inventory",         "FishingRod",
          "EquipmentShop", "SellFish",       "IconShop",    "Customization",     "Collection",
          "BeginnerPack",  "AddCurrencyBtn2"}},
        {"EquipmentSpritesOther",
         {"fishing-rod",
          "fishing-reel",
          "fishing-reel (1)",
          "fishing-reel (2)",
          "fishing-line",
          "fishing-hook",
          "leash",
          "feeder",
          "earthw",
          "fishing-baits (1)",
          "fishing-net (2)",
          "recipe",
          "screw",
          "giftbox",
          "maps",
          "fishing",
          "encyclopedia",
          "quest",
          "bank",
          "newspaper",
          "competition",
          "badge",
          "settings (1)",
          "snowflake",
          "add-group",
          "people",
          "coin (1)",
          "left-arrow",
          "lock",
          "unlock",
          "play",
          "favorite",
          "character"}},
        {"EquipmentSpritesBaits", {"crawfish"}},
        {"TitleSprites",
         {"Record breaker", "One hundred grams", "Greenpeace", "Shchukar", "Catfish expert",
          "Storm of gudgeons"}},
        {"GuildRankEmblems", {"guildBronze", "guildSilver", "guildGold", "guildPlatinum"}},
        {"TravelSprites", {"GameMap", "ColorMapGray4"}},
    };
    for (const auto& [label, names] : wanted) {
        const Names drawn = Group(label);
        // Counting instead of searching also catches a name that is drawn twice, where the lookup
        // would silently depend on order.
        for (const std::string& name : names)
            EXPECT_EQ(std::count(drawn.begin(), drawn.end(), name), 1) << label << ": " << name;
    }
}

// The species are spread over two groups, and it doesn't matter which one holds a fish. Both lists
// are sorted and compared whole, so a missing picture, one too many and a duplicate all fail:
// species a, b against pictures a, b, b differ in length.
TEST_F(Pictures, EverySpeciesIsDrawnOnce) {
    Names drawn = Group("FishDefaultSprites");
    const Names rest = Group("Fishes");
    drawn.insert(drawn.end(), rest.begin(), rest.end());
    Names species;
    // The first column of the table is the name of the species, and pictures must match it in
    // exact letter case.
    for (const auto& row : tables_.fishTable.rows)
        species.push_back(row[0]);
    std::sort(drawn.begin(), drawn.end());
    std::sort(species.begin(), species.end());
    EXPECT_EQ(drawn, species);
}

// The three groups of tackle pictures end up in one list, in the order in which they arrive.
TEST_F(Pictures, EveryItemGetsItsOwnPictureInWhateverOrderTheGroupsArrive) {
    // Must start in sorted order: `next_permutation` ends the loop when it comes back to that
    // order, so another start would leave some orders out. Three groups give six rounds.
    std::vector<std::string> order = {"EquipmentSprites", "EquipmentSpritesBaits", "EquipmentSpritesOther"};
    do {
        Names all;
        for (const std::string& label : order) {
            const Names group = Group(label);
            all.insert(all.end(), group.begin(), group.end());
        }
        // Each item is looked up in the joined list, so a short name in one group can take the
        // place of a longer one in another when its group comes first.
        for (const tables::Item& item : tables_.items) {
            const bool isNet = item.kind == tables::Kind::Accessories; // asked for by its size
            // Cuts off everything up to the first space, so an item called "Net 40" would expect
            // the picture "40". A name without a space stays whole, because `npos + 1` wraps to 0.
            // The lookup below still gets the full name.
            const std::string own = isNet ? item.name.substr(item.name.find(' ') + 1) : item.name;
            EXPECT_EQ(FirstPartOf(all, item.name), own) << order[0] << " first";
        }
    } while (std::next_permutation(order.begin(), order.end()));
}

// Some titles contain others: "crawfish catcher" contains "catcher", and "catfish expert" contains
// "expert". The longer one must therefore come first in the group, or its lookup would stop at the
// shorter one.
TEST_F(Pictures, EveryTitleAndSkillGetsItsOwnPicture) {
    const Names titles = {"newbie",
                          "experienced",
                          "expert",
                          "one hundred grams",
                          "storm of gudgeons",
                          "sniper",
                          "crawfish catcher",
                          "shchukar",
                          "catfish expert",
                          "catcher",
                          "provider",
                          "performer",
                          "rich",
                          "greenpeace",
                          "record breaker",
                          "donater",
                          "vip",
                          "moderator",
                          "helper",
                          "developer"};
    // The found name is put in lower case before comparing, as the titles above are written that
    // way while the pictures may use capitals.
    for (const std::string& title : titles)
        EXPECT_EQ(engine::text::ToLower(FirstPartOf(Group("TitleSprites"), title)), title);
    const Names skills = {"professional", "forceful-pulling", "tasty-bait",  "strong-hook", "tough-rod",
                          "tough-line",   "technician",       "storekeeper", "daywatch",    "nightwatch",
                          "floatman",     "merchant",         "bachelor",    "traveler"};
    // Compares order as well as names: "professional" has to be at index 0 and "traveler" at 13. A
    // picture added in between would shift all that follow.
    EXPECT_EQ(Group("SkillSprites"), skills); // their order is the skills' numbers
}

// Here the picture's name has to contain the asked text, the reverse of `FirstPartOf`. Asking for
// "1-1" would also accept "11-1" or "1-12" if one of them came earlier, so the first hit must be
// exactly the asked name.
TEST_F(Pictures, PreviewsAreFoundByAPartOfTheirName) {
    const Names previews = Group("BasePreviews");
    for (const tables::Spot& spot : tables_.spots) {
        const std::string asked = std::to_string(spot.base) + "-" + std::to_string(spot.location);
        const auto found = std::find_if(previews.begin(), previews.end(), [&](const std::string& name) {
            return name.find(asked) != std::string::npos;
        });
        // Has to stop the test, since the next line reads through the iterator.
        ASSERT_NE(found, previews.end()) << asked;
        EXPECT_EQ(*found, asked);
    }
    EXPECT_EQ(Group("TutorialGroup").size(), 9u); // the loading bar counts to nine
    EXPECT_EQ(Group("TutorialGroupV3").size(), 9u);
}

// The travel map reads regions from exact bytes, and parts each into three sectors around its middle.
TEST_F(Pictures, EveryBaseHasARegionWithThreeSectors) {
    const auto bytes = engine::ReadFile(kAssets + "/sprites/TravelSprites/ColorMapGray4.png");
    const auto map = engine::Image::Decode(bytes.value_or(""));
    // Everything below reads through `map`, so a picture that can't be decoded must end the test
    // here.
    ASSERT_TRUE(map);
    struct Region {
        double x = 0, y = 0;
        int count = 0;
        std::set<int> sectors;
    };
    // Keyed by the red value of a pixel. Fully transparent pixels belong to no region, and a
    // region comes into being with its first pixel.
    std::map<int, Region> regions;
    const auto forEach = [&](auto visit) {
        for (int y = 0; y < map->Height(); ++y)
            for (int x = 0; x < map->Width(); ++x)
                if (const engine::Pixel pixel = map->At(x, y); pixel.a != 0)
                    visit(regions[pixel.r], x, y);
    };
    // Sums up positions; divided by the count they give the middle of a region. This needs a full
    // pass of its own, because the sectors are measured from the final middle.
    forEach([](Region& region, int x, int y) { region.x += x, region.y += y, ++region.count; });
    forEach([](Region& region, int x, int y) {
        // The direction from the region's middle to the pixel, from -pi to pi.
        const double angle = std::atan2(y - region.y / region.count, x - region.x / region.count);
        // Shifts the angle to 0 up to 2 pi and divides it by a third of a turn. A pixel straight
        // to the right has angle 0, which gives 1.5 and so sector 1. Straight to the left the
        // angle is pi, which gives exactly 3, and the remainder folds that into sector 0.
        region.sectors.insert(static_cast<int>((angle + std::numbers::pi) / (2 * std::numbers::pi / 3)) % 3);
    });
    std::set<int> keys;
    for (const auto& [key, region] : regions) {
        keys.insert(key);
        EXPECT_EQ(region.sectors.size(), 3u) << key;
    }
    // The whole set is compared, so one opaque pixel of another shade already fails. Smoothed
    // edges or a lossy conversion of the picture would add such shades.
    EXPECT_EQ(keys, (std::set<int>{116, 111, 132, 122, 127, 106, 137, 142, 101, 96, 91}));
}

// Walks over the area in which each place lets the player cast, and looks up the depth under every
// sample point in the place's grid.
TEST_F(Pictures, CastsLandInWaterOfSomeDepth) {
    const Json places = ReadJson("places.json");
    ASSERT_EQ(places.size(), tables_.spots.size());
    for (const Json& place : places) {
        const std::string name = engine::json::ToText(place["name"]);
        // A grid of 20 columns by 20 rows, stored column after column.
        ASSERT_EQ(place["depths"].size(), 400u) << name;
        const auto corner = [&](const char* key) {
            return engine::Vec2{engine::json::ToFloat(place[key][0]), engine::json::ToFloat(place[key][1])};
        };
        // The order matters: neighbours in this list are joined by an edge, and the last is joined
        // to the first. "center" is one of the five corners, not the middle of the area.
        const engine::Vec2 corners[] = {corner("center"), corner("leftUp"), corner("leftDown"),
                                        corner("rightDown"), corner("rightUp")};
        engine::Vec2 middle;
        for (const engine::Vec2 at : corners) {
            // The grid spans 23 by 13 units around the origin: 20 columns of 1.15 and 20 rows of
            // 0.65. Corners within these bounds keep the index below inside the 400 depths.
            EXPECT_LT(std::abs(at.x), 11.5f) << name;
            EXPECT_LT(std::abs(at.y), 6.5f) << name;
            EXPECT_GE(at.y, -3.4f) << name; // lower casts are refused
            // Adds a fifth of each corner, which makes `middle` their average.
            middle = {middle.x + at.x / 5, middle.y + at.y / 5};
        }
        // From the middle to the edge in all directions: the corners span a star-shaped area.
        for (int side = 0; side < 5; ++side) {
            const engine::Vec2 a = corners[side], b = corners[(side + 1) % 5];
            for (float along = 0; along < 1; along += 0.05f) {
                for (float out = 0; out <= 1; out += 0.1f) {
                    // First picks a point on the edge from `a` to `b` by `along`, then goes the
                    // share `out` of the way there from the middle. With `out` at 0 this is the
                    // middle itself, at 0.5 half way.
                    const float x = middle.x + (a.x + (b.x - a.x) * along - middle.x) * out;
                    const float y = middle.y + (a.y + (b.y - a.y) * along - middle.y) * out;
                    const int column = static_cast<int>(std::floor((x + 11.5f) / 1.15f));
                    // Rows count from the top while y grows upwards, hence the subtraction from
                    // 19. The point (1, -1) lies in column 10, as 12.5 / 1.15 is 10.9, and in row
                    // 19 - 8 = 11, which is depth number 211.
                    const int row = 19 - static_cast<int>(std::floor((y + 6.5f) / 0.65f));
                    // Stops at the first point without water, as one bad corner would otherwise
                    // report a great many.
                    ASSERT_GT(engine::json::ToInt(place["depths"][std::size_t(column * 20 + row)]), 0)
                        << name << " at " << x << ", " << y;
                }
            }
        }
    }
}

} // namespace
