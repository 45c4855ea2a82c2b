/*
 * Gathers the pictures outside the menus and the equipment tables: the travel map, the player's
 * figure, the tutorial, the fishing scene and the signs of the interface. A local function builds
 * each larger group, and WorldGroups lists them with their labels. Small drawings stay SVG, while
 * the map and the tutorial's lake are paintings with a width in pixels. Sprites hold functions to
 * be called later, so their closures copy loop variables and refer only to data that lasts.
 */
#include "art/groups/WorldGroups.h"

#include "art/angler/Angler.h"
#include "art/fish/FishShadow.h"
#include "art/fish/FishSpecies.h"
#include "art/groups/EquipmentGroups.h"
#include "art/groups/FigureParts.h"
#include "art/icons/Icons.h"
#include "art/props/Brand.h"
#include "art/props/Interface.h"
#include "art/props/Props.h"
#include "art/scenery/Places.h"
#include "art/scenery/TravelMap.h"
#include "art/tackle/SceneTackle.h"

namespace art {

namespace {

// The same width as that of the layers in SceneryGroups.cpp. Change both together, or the
// tutorial's lake differs in size from the same place in the game.
constexpr int kFullWidth = 1920;

// The map is a painting as wide as its own constant says. The region keys are a plate, so that
// their pixels keep the exact values that DrawRegionKeys gave them.
Group Travel() {
    return {"TravelSprites",
            {{"GameMap", Painting{scenery::DrawTravelMap, scenery::kMapWidth}},
             {"ColorMapGray4", Plate(scenery::DrawRegionKeys)}}};
}

// Names are "Category/Label", as the figure asks for them.
Group Figure() {
    Group group{"SpriteLibraryAssets", {}};
    for (const FigurePart& part : FigureParts()) {
        // The category appears twice in a name: look 3 of the hat is "Hat/Hat_3". The number is
        // the look itself, so reordering the looks changes what a stored number shows.
        for (int look = 0; look < kAnglerLookCount; ++look) {
            const std::string category(part.category);
            group.sprites.push_back({category + "/" + category + "_" + std::to_string(look),
                                     [part, look] { return DrawAnglerPartIcon(part.part, look); }});
        }
    }
    // Eyelids are not among FigureParts and have one picture for all looks, hence the fixed 0.
    group.sprites.push_back({"Eyelids/Eyelids_0", DrawEyelids});
    return group;
}

// Exactly nine pictures: the loading bar counts them.
Group Tutorial(std::string label) {
    // The first place in the list has to remain spot 1 of base 0, because the names "0-1Day" and
    // "0-1WaterDay" are written out below and would not follow a change. The reference is used
    // after this function returns, so the places must last.
    const scenery::Scene& lake = scenery::FishingPlaces()[0].scene;
    // The lookup runs when the picture is drawn, so a name that the tables lack throws at that
    // time and not here. The sprites are named without a grade, but the item needs one: "FinForce"
    // draws "FinForce-1".
    const auto item = [](const char* name) { return [name] { return DrawItem(name); }; };
    return {std::move(label),
            {
                {"0-1Day",
                 Painting{[&lake] { return scenery::DrawScene(lake, scenery::Light::Day).land.Drawing(); },
                          kFullWidth}},
                {"0-1WaterDay",
                 Painting{[&lake] { return scenery::DrawScene(lake, scenery::Light::Day).water.Drawing(); },
                          kFullWidth}},
                {"MarlinMaster", item("MarlinMaster-1")},
                {"FinForce", item("FinForce-1")},
                {"DeepBlue", item("DeepBlue-1")},
                {"Razorfin", item("Razorfin-1")},
                {"Worm", item("Worm")},
                {"Плотва", [] { return FindFishByRussianName("Плотва")->Draw(); }},
                {"character", [] { return DrawWavingAngler(WholeOutfit(kAnglerLook)); }},
            }};
}

Group Tutors() {
    constexpr AnglerOutfit kFedor = WholeOutfit(kAnglerLook);
    constexpr AnglerOutfit kLana = WholeOutfit(kTravellerLook);
    // Wears the captain's look in the second place of the outfit and the ranger's in the other
    // four.
    constexpr AnglerOutfit kGrandfather = {kRangerLook, kCaptainLook, kRangerLook, kRangerLook, kRangerLook};
    Group group{"TutorialCharacters", {}};
    // A tutor gets two pictures, the waving figure and the portrait in a circle: "lana" gives
    // "lanaNeutral" and "lanaCircle". The colour is the background of the portrait.
    for (const auto& [name, outfit, background] :
         {std::tuple("fedor", kFedor, Colour(0x8ad0f0)), std::tuple("lana", kLana, Colour(0xf8d48a)),
          std::tuple("fedorDed", kGrandfather, Colour(0xa8e0a0))}) {
        // The outfit is copied under its own name, because the tuples of this list are gone by the
        // time the picture is drawn.
        group.sprites.push_back(
            {std::string(name) + "Neutral", [outfit = outfit] { return DrawWavingAngler(outfit); }});
        group.sprites.push_back({std::string(name) + "Circle", [outfit = outfit, background = background] {
                                     return DrawPortrait(outfit, background);
                                 }});
    }
    return group;
}

Group Fishing() {
    Group group{"FishingScene", {}};
    // Turns whatever it is given into a Drawing, so that plain functions and closures can be added
    // alike.
    const auto add = [&](std::string name, Drawing draw) {
        group.sprites.push_back({std::move(name), std::move(draw)});
    };
    for (const auto& [name, kind] :
         {std::pair("FloatRod", TackleKind::FloatRod), std::pair("SpinningRod", TackleKind::SpinningRod),
          std::pair("BottomRod", TackleKind::BottomRod)}) {
        // The number of frames comes from the same constants as the drawing functions, so names
        // run from "FloatRod0" to kRodBends - 1 without a gap. Reels and splashes below work the
        // same way.
        for (int bend = 0; bend < kRodBends; ++bend) {
            add(name + std::to_string(bend), [kind = kind, bend] { return DrawHeldRod(kind, bend); });
        }
    }
    for (int turn = 0; turn < kReelTurns; ++turn) {
        add("Reel" + std::to_string(turn), [turn] { return DrawHeldReel(turn); });
    }
    for (int shape = 0; shape < 4; ++shape) {
        // One colour for each of the four shapes: a fifth shape needs a fifth colour and a higher
        // limit in the loop. The shape also goes into the style, so the floats differ in form as
        // well as in colour.
        constexpr Colour kTops[] = {0xe8302c, 0xf87a1c, 0xe83c8a, 0xf8c81c};
        const TackleStyle style = {kTops[shape], 0xf8f4e8, 0x24344c, shape, 0.5};
        add("Float" + std::to_string(shape), [style] { return DrawTackle(TackleKind::Float, style); });
    }
    for (int frame = 0; frame < kSplashFrames; ++frame) {
        add("Splash" + std::to_string(frame), [frame] { return DrawSplash(frame); });
    }
    add("LineEntry", DrawLineEntry);
    add("FishShadow", DrawFishShadow);
    add("Ring", DrawRing);
    add("Ripples", DrawRipples);
    add("Hook", [] { return DrawTackle(TackleKind::Hook, StyleFor(0, 0.5)); });
    add("PullingFish", DrawFishSign);
    add("PullingCoil", DrawCoilSign);
    return group;
}

// Layout documents and styles name these by file: "sprites/Interface/close.svg".
Group Interface() {
    // Names become file names, so they must be unique across this list and the table of icons
    // below.
    Group group{"Interface",
                {
                    {"logo", DrawLogo},
                    {"app-icon", DrawAppIcon},
                    {"avatar",
                     [] {
                         // Look 0 for all five parts, on a plain background.
                         return DrawPortrait({0, 0, 0, 0, 0}, 0x9ab4c8);
                     }},
                    {"sparkle", DrawSparkle},
                    {"glow", DrawGlow},
                    {"rays", DrawRays},
                    {"spinner", DrawSpinnerRing},
                    {"hand", DrawPointingHand},
                    {"cursor", DrawCursor},
                    {"arrow-down", DrawPointingArrow},
                    {"back", DrawBackArrow},
                    {"close", DrawCloseSign},
                    {"check", DrawCheckMark},
                    {"plus", DrawPlusButton},
                    {"info", DrawInfoSign},
                    {"play", DrawPlayMark},
                    {"chevron", DrawCornerMark},
                    {"silver", [] { return DrawCoin(Metal::Silver); }},
                    {"gold", [] { return DrawCoin(Metal::Gold); }},
                    {"map", DrawMap},
                    {"encyclopedia", DrawFishBook},
                    {"keep-net", [] { return DrawTackle(TackleKind::KeepNet, StyleFor(5, 0.5)); }},
                    {"rod", [] { return DrawTackle(TackleKind::FloatRod, StyleFor(2, 0.6)); }},
                    {"line", [] { return DrawTackle(TackleKind::LineSpool, StyleFor(1, 0.2)); }},
                    {"float",
                     [] {
                         // The same colours and shape as "Float0" of the fishing scene, with a
                         // higher quality.
                         return DrawTackle(TackleKind::Float, {0xe8302c, 0xf8f4e8, 0x24344c, 0, 0.7});
                     }},
                    {"cut", [] { return DrawIcon("scissors", tone::kRed); }},
                }};
    // A row pairs the name used by the layouts with the silhouette to draw. The two often differ,
    // as in "settings" and "cog", so a picture can be exchanged without touching a layout.
    struct Named {
        const char* name;
        const char* silhouette;
        IconColours colours;
    };
    constexpr Named kNamed[] = {
        {"home", "house", tone::kCream},
        {"settings", "cog", tone::kSilver},
        {"search", "magnifying-glass", tone::kBlue},
        {"help", "help", tone::kBlue},
        {"filter", "funnel", tone::kSilver},
        {"edit", "pencil", tone::kGold},
        {"send", "paper-plane", tone::kBlue},
        {"bin", "trash-can", tone::kRed},
        {"repair", "wrench", tone::kSilver},
        {"lock", "padlock", tone::kGold},
        {"unlock", "padlock-open", tone::kGreen},
        {"clock", "stopwatch", tone::kSilver},
        {"hourglass", "hourglass", tone::kGold},
        {"calendar", "calendar", tone::kRed},
        {"sun", "sun", tone::kGold},
        {"moon", "moon", tone::kBlue},
        {"backpack", "backpack", tone::kGreen},
        {"chat", "chat-bubble", tone::kBlue},
        {"bell", "ringing-bell", tone::kGold},
        {"star", "round-star", tone::kGold},
        {"heart", "hearts", tone::kRed},
        {"people", "three-friends", tone::kGreen},
        {"add-friend", "team-upgrade", tone::kGreen},
        {"person", "character", tone::kBlue},
        {"mute", "sound-off", tone::kRed},
        {"sound", "sound-on", tone::kBlue},
        {"report", "megaphone", tone::kRed},
        {"gift", "present", tone::kPink},
        {"trophy", "trophy-cup", tone::kGold},
        {"medal", "star-medal", tone::kGold},
        {"flag", "flying-flag", tone::kViolet},
        {"shield", "shield", tone::kBlue},
        {"crown", "queen-crown", tone::kGold},
        {"weight", "weight-scale", tone::kBronze},
        {"depth", "anchor", tone::kBlue},
        {"waves", "waves", tone::kBlue},
        {"compass", "compass", tone::kGold},
        {"scroll", "scroll-unfurled", tone::kCream},
        {"cart", "shopping-cart", tone::kBlue},
        {"level-up", "upgrade", tone::kGreen},
        {"podium", "podium", tone::kGold},
        {"release", "fish-escape", tone::kGreen},
        {"sell", "two-coins", tone::kGold},
        {"fish", "double-fish", tone::kBlue},
        {"exit", "exit-door", tone::kBrown},
        {"refresh", "clockwise-rotation", tone::kBlue},
        {"list", "checklist", tone::kCream},
        {"warning", "hazard-sign", tone::kOrange},
        {"no-connection", "unplugged", tone::kRed},
        {"tent", "camping-tent", tone::kGold},
        {"boat", "fishing-boat", tone::kBronze},
    };
    for (const Named& icon : kNamed) {
        // The row is copied into the closure, since the table is local to this function. Its two
        // pointers stay valid because they point to string literals.
        group.sprites.push_back({icon.name, [icon] { return DrawIcon(icon.silhouette, icon.colours); }});
    }
    return group;
}

} // namespace

// The tutorial is listed under two labels with the same nine pictures. Both come from one
// function, so they cannot differ.
std::vector<Group> WorldGroups() {
    return {Travel(),
            Figure(),
            Tutorial("TutorialGroup"),
            Tutorial("TutorialGroupV3"),
            Tutors(),
            {"DailyGift",
             {{"silver", [] { return DrawMoney(Metal::Silver, 1); }},
              {"gold", [] { return DrawMoney(Metal::Gold, 1); }}}},
            Fishing(),
            Interface()};
}

} // namespace art
