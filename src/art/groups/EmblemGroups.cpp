/*
 * Builds the groups of skill, title, guild rank and flag pictures. Each sprite pairs a name with a
 * callable that draws the picture when it is invoked, so building the groups draws nothing. Skills
 * and titles put a symbol into a shared frame function, while ranks and flags come from functions
 * that take an index.
 */
#include "art/groups/EmblemGroups.h"

#include "art/fish/FishSpecies.h"
#include "art/icons/Icons.h"
#include "art/props/Emblems.h"
#include "art/tackle/Tackle.h"

namespace art {

namespace {

using Frame = SvgDrawing (*)(Colour, const SvgDrawing&);

// The lambda copies the string_view but not its text, so the silhouette must outlive the sprite;
// string literals do.
Sprite Framed(Frame frame, std::string name, Colour colour, std::string_view silhouette,
              IconColours colours) {
    return {std::move(name), [=] { return frame(colour, DrawIcon(silhouette, colours)); }};
}

// The fish is looked up only when the sprite is drawn. Its name must be a Russian name from the
// fish table, because the result is dereferenced directly.
Sprite FramedFish(Frame frame, std::string name, Colour colour, std::string_view fish) {
    return {std::move(name), [=] {
                SvgDrawing symbol({0, 0, 100, 100});
                // The fish is wider than the symbol's 100 units on purpose of scale: from x = -16
                // it spans 132, ending at 116, so it overhangs by 16 on both sides and stays
                // centred.
                symbol.Put(FindFishByRussianName(fish)->Draw(), {-16, 14, 132, 73}, -20);
                return frame(colour, symbol);
            }};
}

Group Skills() {
    constexpr Frame kFrame = DrawMedallion;
    return {"SkillSprites",
            {
                Framed(kFrame, "professional", 0xe0a02c, "trophy-cup", tone::kGold),
                Framed(kFrame, "forceful-pulling", 0xd8542c, "biceps", tone::kOrange),
                Framed(kFrame, "tasty-bait", 0x8a5a3c, "earth-worm", tone::kPink),
                Framed(kFrame, "strong-hook", 0x5a7a9a, "fishing-hook", tone::kSilver),
                Framed(kFrame, "tough-rod", 0x4a9a5a, "fishing-pole", tone::kCream),
                Framed(kFrame, "tough-line", 0x3c7ac8, "rope-coil", tone::kBlue),
                Framed(kFrame, "technician", 0x7a8490, "wrench", tone::kSilver),
                Framed(kFrame, "storekeeper", 0x2e9a8a, "fishing-net", tone::kTeal),
                Framed(kFrame, "daywatch", 0x3ca0e8, "sun", tone::kGold),
                Framed(kFrame, "nightwatch", 0x4a3ca0, "moon", tone::kCream),
                {"floatman",
                 [] {
                     // Framed accepts only an icon silhouette, so this sprite, whose symbol comes
                     // from DrawTackle, calls the frame itself.
                     return DrawMedallion(
                         0x3c9ad0, DrawTackle(TackleKind::Float, {0xe8382c, 0xffffff, 0xf8d04a, 0, 1}));
                 }},
                Framed(kFrame, "merchant", 0x9a6a2c, "scales", tone::kGold),
                Framed(kFrame, "bachelor", 0x8a4ac0, "open-book", tone::kCream),
                Framed(kFrame, "traveler", 0x2c8a5a, "compass", tone::kGold),
            }};
}

// A title gets the first picture whose name is part of its own: "Crawfish catcher" stands before "Catcher".
Group Titles() {
    // The order matters here: "Catfish expert" likewise has to stay ahead of "Expert". Put a new
    // title before any entry whose name it contains.
    constexpr Frame kFrame = DrawShield;
    return {"TitleSprites",
            {
                Framed(kFrame, "Newbie", 0x5cb04a, "seedling", tone::kGreen),
                Framed(kFrame, "Experienced", 0x3c8ad0, "fishing-pole", tone::kCream),
                FramedFish(kFrame, "Catfish expert", 0x3c7a6a, "Сом"),
                Framed(kFrame, "Expert", 0xa83cc0, "trophy-cup", tone::kGold),
                Framed(kFrame, "One hundred grams", 0x4a90a8, "weight-scale", tone::kSilver),
                Framed(kFrame, "Storm of gudgeons", 0x2c6ab0, "school-of-fish", tone::kBlue),
                Framed(kFrame, "Sniper", 0xc03c3c, "bullseye", tone::kCream),
                FramedFish(kFrame, "Crawfish catcher", 0x5a9ac8, "Рак американский болотный"),
                FramedFish(kFrame, "Shchukar", 0xd0a03c, "Щука обыкновенная"),
                Framed(kFrame, "Catcher", 0x2c9a8a, "fishing-net", tone::kTeal),
                Framed(kFrame, "Provider", 0x8a5a34, "earth-worm", tone::kPink),
                Framed(kFrame, "Performer", 0x7a6ac8, "checklist", tone::kCream),
                Framed(kFrame, "Rich", 0x3c8a4a, "two-coins", tone::kGold),
                Framed(kFrame, "Greenpeace", 0x3cb06a, "fish-escape", tone::kBlue),
                Framed(kFrame, "Record breaker", 0xe0802c, "podium-winner", tone::kGold),
                Framed(kFrame, "Donater", 0x3cc0d0, "cut-diamond", tone::kBlue),
                Framed(kFrame, "VIP", 0x7a2cc8, "queen-crown", tone::kGold),
                Framed(kFrame, "Moderator", 0xb82c4a, "gavel", tone::kBronze),
                Framed(kFrame, "Helper", 0x3ca85a, "life-buoy", tone::kRed),
                Framed(kFrame, "Developer", 0xd84a3c, "gears", tone::kSilver),
            }};
}

// Names the sprites by index from zero, so a count of 3 gives "0", "1" and "2", and a count of 0
// gives an empty group. Each lambda holds its own copy of the number, so it still draws the right
// picture after the loop has ended.
Group Numbered(std::string label, int count, SvgDrawing (*draw)(int)) {
    Group group{std::move(label), {}};
    for (int number = 0; number < count; ++number) {
        group.sprites.push_back({std::to_string(number), [=] { return draw(number); }});
    }
    return group;
}

// Replaces the numeric names that Numbered gave, leaving the drawing callables alone: sprite 2
// becomes "guildGold" and still draws emblem 2. The list of names must match the count of 4, since
// a longer one would index past the end and a shorter one would leave numbers as names.
Group Ranks() {
    Group group = Numbered("GuildRankEmblems", 4, DrawRankEmblem);
    std::size_t rank = 0;
    for (const char* name : {"guildBronze", "guildSilver", "guildGold", "guildPlatinum"}) {
        group.sprites[rank++].name = name;
    }
    return group;
}

} // namespace

// AllGroups appends this list unchanged, so the order here carries into the manifest.
std::vector<Group> EmblemGroups() {
    return {Skills(), Titles(), Ranks(), Numbered("FlagsBG", kFlagPatternCount, DrawFlagPattern),
            Numbered("FlagsEmblem", kFlagEmblemCount, DrawFlagEmblem)};
}

} // namespace art
