/*
 * Composes the pictures of the menus and the shop out of tackle, fish, clothes, coins and icons.
 * Icon and Drawn wrap a drawing function with its arguments into a sprite, so the groups are lists
 * of names with calls that run later. Together lays several finished drawings on one canvas, which
 * the large buttons and the fish offers use. The two menu groups are looked up by exact name and
 * stay in the order written, whereas OtherEquipmentGroup is searched by parts of names and has to
 * be sorted.
 */
#include "art/groups/MenuGroups.h"

#include "art/angler/Angler.h"
#include "art/fish/FishSpecies.h"
#include "art/icons/Icons.h"
#include "art/props/Interface.h"
#include "art/props/Props.h"
#include "art/tackle/Baits.h"
#include "art/tackle/Lures.h"

#include <algorithm>
#include <array>

namespace art {

namespace {

// The closure keeps a view of the silhouette's name, not a copy, so the text must outlive the
// sprite. The string literals passed here do.
Sprite Icon(std::string name, std::string_view silhouette, IconColours colours) {
    return {std::move(name), [silhouette, colours] { return DrawIcon(silhouette, colours); }};
}

// Copies the function and its arguments into the closure, so nothing refers back to the caller. A
// function passed this way loses its default arguments, so a call must spell out each one the
// function takes. Arguments keep the type they are given with, which is why colours are written as
// Colour(...) and not as bare numbers.
template <typename Draw, typename... Arguments>
Sprite Drawn(std::string name, Draw draw, Arguments... arguments) {
    return {std::move(name), [=] { return draw(arguments...); }};
}

// The area reads as left, top, width and height on the prop canvas. It may reach past the edge:
// {-12, -2, 124, 76} spans -12 to 112 across, which makes a fish fill the button.
struct Placed {
    SvgDrawing drawing;
    Rect area;
    double angle = 0;
};

// Things are put in the order of the list, so a later one lies over an earlier one: backgrounds
// come first, coins and sparkles last.
SvgDrawing Together(const std::vector<Placed>& things) {
    SvgDrawing drawing(kPropCanvas);
    for (const Placed& thing : things) {
        drawing.Put(thing.drawing, thing.area, thing.angle);
    }
    return drawing;
}

// The name must belong to a species that FindFishByRussianName knows, spelled as it is there.
SvgDrawing Fish(std::string_view russianName) {
    return FindFishByRussianName(russianName)->Draw();
}

// --- Pictures of the menu's large buttons ---

SvgDrawing DrawGoFishing() {
    // Used twice, as "FishingRod" in the menu and as "fishing" among the tackle icons, so a change
    // shows in both places.
    return Together({{DrawTackle(TackleKind::SpinningRod, StyleFor(2, 0.75)), {0, 0, 100, 100}},
                     {Fish("Окунь речной"), {16, 40, 88, 62}, -10}});
}

// The reel and the hook fill the upper half, the lure and the float the lower one. The areas
// overlap a little, and the order of the list decides what is in front.
SvgDrawing DrawTackleShop() {
    return Together({{DrawTackle(TackleKind::SpinningReel, StyleFor(1, 0.4)), {0, 0, 68, 68}},
                     {DrawTackle(TackleKind::Hook, StyleFor(0, 0.9)), {56, 2, 44, 50}},
                     {DrawLure("Wobbler", StyleFor(2, 0.5)), {34, 44, 66, 56}, -10},
                     {DrawTackle(TackleKind::Float, StyleFor(2, 0.6)), {0, 56, 44, 44}, 30}});
}

SvgDrawing DrawFishSale() {
    return Together({{Fish("Карп"), {-12, -2, 124, 76}, -8}, {DrawMoney(Metal::Gold, 1), {40, 44, 56, 56}}});
}

// The jacket and the hat come from different looks, so the button shows more than one outfit at
// once.
SvgDrawing DrawWardrobe() {
    return Together({{DrawWholeJacket(kTravellerLook), {6, 24, 88, 78}},
                     {DrawAnglerPartIcon(AnglerPart::Hat, kAnglerLook), {12, -2, 76, 44}, -8}});
}

SvgDrawing DrawCaseForMenu() {
    return Together({{DrawChest({0x7a44c8, 0xf4c43c}), {4, 8, 92, 92}}});
}

// --- Kits ---

SvgDrawing DrawKit(int kit) {
    // kit runs from 0 to 5, and there is one box colour for each; a seventh kit needs a seventh
    // colour.
    constexpr std::array<Colour, 6> kBoxes = {0xb88a54, 0x5c9a4a, 0x3c86c8, 0x9a5ac8, 0xd8543c, 0xe8a02c};
    // Maps the six kits to 0, 0.2, 0.4, 0.6, 0.8 and 1, so the last kit has the finest tackle.
    const double quality = kit / 5.0;
    // The rod repeats after three kits, and the third thing is a bait for kits 0 to 2 and gold
    // after that. Kit 4, for example, has quality 0.8, a spinning rod in colours 4 (as 4 % 3 is
    // 1), a reel in colours 5 and gold of amount 2.
    return DrawCrate(kBoxes[std::size_t(kit)],
                     {DrawTackle(kit % 3 == 2   ? TackleKind::BottomRod
                                 : kit % 3 == 1 ? TackleKind::SpinningRod
                                                : TackleKind::FloatRod,
                                 StyleFor(kit, quality)),
                      DrawTackle(TackleKind::SpinningReel, StyleFor(kit + 1, quality)),
                      kit < 3 ? DrawBait(kit == 0   ? "Worm"
                                         : kit == 1 ? "Corn"
                                                    : "Maggot")
                              : DrawMoney(Metal::Gold, kit - 2)});
}

SvgDrawing DrawRareFish() {
    return Together({{Fish("Карп кои"), {-12, 14, 124, 74}, -8},
                     {DrawSparkle(), {2, 2, 38, 38}},
                     {DrawSparkle(), {34, -4, 26, 26}},
                     {DrawSparkle(), {74, 6, 22, 22}},
                     {DrawCoin(Metal::Gold), {64, 64, 34, 34}}});
}
SvgDrawing DrawBigFish() {
    return Together({{Fish("Карп"), {-12, 6, 124, 80}, -6}, {DrawCoin(Metal::Silver), {66, 64, 34, 34}}});
}
// Three fish of about the same size stand below one another, and each begins before the one above
// it ends: the second starts at 30, the first reaches down to 44. They are shifted sideways in
// turn so that all stay visible.
SvgDrawing DrawSmallFish() {
    return Together({{Fish("Плотва"), {4, 4, 72, 40}, -6},
                     {Fish("Окунь речной"), {26, 30, 72, 40}, -6},
                     {Fish("Карась золотой"), {2, 54, 72, 42}, -6}});
}

// --- Cases of the clothing collections; every look of the figure has one ---

void AddCases(std::vector<Sprite>& sprites) {
    struct Case {
        Colour body;
        Colour trim;
    };
    // Indexed by the number of the look. The first entry belongs to look 0, for which the loop
    // makes no case, but it has to stay, or the colours of the others would move by one. If a look
    // is added without an entry here, its colours are zero, and the compiler does not complain.
    constexpr std::array<Case, kAnglerLookCount> kCases = {{{0x8a9aa8, 0xd8dfe6},
                                                            {0x5ab0d8, 0xf4fafd},
                                                            {0x2ea4a0, 0xf8d44c},
                                                            {0x8a1c2c, 0xf0bc3c},
                                                            {0x4a8a4a, 0xe8c060},
                                                            {0x2c4a8a, 0xf0d070},
                                                            {0xc84878, 0xf8d0dc},
                                                            {0x76803c, 0xd0c890}}};
    for (int look = 1; look < kAnglerLookCount; ++look) {
        const Case colours = kCases[std::size_t(look)];
        const std::string name = "Case" + std::string(AnglerLookName(look));
        // One closure serves both lids, so the closed and the open case cannot drift apart in
        // colour or badge. It holds copies of the colours and the number, since both change with
        // the next turn of the loop.
        const auto draw = [colours, look](ChestLook::Lid lid) {
            SvgDrawing chest = DrawChest({colours.body, colours.trim, lid});
            // The hat of the look serves as the badge that tells the cases apart. It is put after
            // the chest, so that it lies on its front.
            chest.Put(DrawAnglerPartIcon(AnglerPart::Hat, look), {29, 64, 42, 28});
            return chest;
        };
        sprites.push_back({name, [draw] { return draw(ChestLook::Lid::Closed); }});
        // The open case has the name of the closed one with "Open" behind it, so the name of a
        // look decides two sprite names. Renaming a look in AnglerLookName renames both.
        sprites.push_back({name + "Open", [draw] { return draw(ChestLook::Lid::OverLight); }});
    }
}

void AddShop(std::vector<Sprite>& sprites) {
    // The amount is part of the name and also what DrawMoney gets. Gold has seven pictures, 0 to
    // 6, and silver six, 0 to 5.
    for (int amount = 0; amount <= 6; ++amount) {
        sprites.push_back(Drawn("ShopGold" + std::to_string(amount), DrawMoney, Metal::Gold, amount));
    }
    for (int amount = 0; amount <= 5; ++amount) {
        sprites.push_back(Drawn("ShopSilver" + std::to_string(amount), DrawMoney, Metal::Silver, amount));
    }
    for (int kit = 0; kit < 6; ++kit) {
        // Names count from 1 and kits from 0: "BeginnerKit1" is kit 0 and "BeginnerKit6" is kit 5.
        sprites.push_back(Drawn("BeginnerKit" + std::to_string(kit + 1), DrawKit, kit));
    }
    // The elements of a braced list are const and cannot be moved out of it. The loop therefore
    // takes a copy of each sprite, and that copy is moved into the group.
    for (Sprite sprite :
         {Drawn("Vip", DrawVipCrown), Drawn("VideoAd", DrawVideoAd), Drawn("AdRemove", DrawNoAds),
          Drawn("ShopCell", DrawShopCell), Drawn("GlowEffect", DrawGlow), Drawn("fxRotateLine", DrawRays),
          Drawn("LabelRibbonWhiteBg", DrawRibbon),
          Drawn("BadgeBest", DrawRosette, Award::Star, Colour(0xe83c4c)),
          Drawn("BadgePopular", DrawRosette, Award::Heart, Colour(0x3c8ae8)),
          Drawn("BadgePower", DrawRosette, Award::Lightning, Colour(0x9a4ae0)), Drawn("list", DrawInfoSign),
          Drawn("PictoIconSymbolPlus", DrawPlus), Drawn("FishRare", DrawRareFish),
          Drawn("BigFish", DrawBigFish), Drawn("FishSmall", DrawSmallFish)}) {
        sprites.push_back(std::move(sprite));
    }
}

// The shop and the cases come first, then the single icons. The order has no effect on a lookup by
// exact name, but a name must not appear twice within the group.
Group MenuSprites() {
    Group group{"MainMenuSprites", {}};
    AddShop(group.sprites);
    AddCases(group.sprites);
    // Fixes the look, so that the five icons of clothes show one and the same outfit. Drawn takes
    // this closure in place of a function, with the part as its argument.
    const auto clothes = [](AnglerPart part) { return DrawAnglerPartIcon(part, kAnglerLook); };
    for (Sprite sprite : {Drawn("hat", clothes, AnglerPart::Hat),
                          Drawn("head", clothes, AnglerPart::Head),
                          Drawn("jacket", clothes, AnglerPart::Jacket),
                          Drawn("trousers", clothes, AnglerPart::Trousers),
                          Drawn("boots", clothes, AnglerPart::Boots),
                          Icon("PaperCrafts", "recycle", tone::kGreen),
                          Drawn("IconPictoIconBack", DrawCornerMark),
                          Drawn("loading", DrawSpinnerRing),
                          Drawn("down-arrow", DrawPointingArrow),
                          Icon("Repair", "wrench", tone::kSilver),
                          Icon("Bin", "trash-can", tone::kRed),
                          Icon("volumeSet", "sound-on", tone::kBlue),
                          Icon("ChatBubbles", "conversation", tone::kBlue),
                          Icon("language", "world", tone::kTeal),
                          Icon("faceId", "id-card", tone::kViolet),
                          Icon("diskette", "save", tone::kBlue),
                          Icon("terms", "scroll-unfurled", tone::kCream),
                          Drawn("float", [] { return DrawTackle(TackleKind::Float, StyleFor(2, 0.6)); }),
                          Icon("invitation", "envelope", tone::kPink),
                          Drawn("IconMail", DrawLetter, Letter::Read),
                          Drawn("MailClosed2", DrawLetter, Letter::Unread)}) {
        group.sprites.push_back(std::move(sprite));
    }
    return group;
}

// Some names, such as "Vip", "IconMail" and "MailClosed2", are also in MenuSprites. The game loads
// a group by its label, so each group carries its own entry; change such a picture in both.
// "BeginnerPack" shows kit 1, the same picture as "BeginnerKit2" in the shop.
Group MenuIcons() {
    return {"MainMenuIcons",
            {
                Drawn("MapPin", DrawMapPin),
                Drawn("BaseImg", DrawBaseMarker),
                Icon("lock", "padlock", tone::kGold),
                Drawn("silver64", DrawCoin, Metal::Silver),
                Drawn("gold64", DrawCoin, Metal::Gold),
                Drawn("AddCurrencyBtn2", DrawPlusButton),
                Icon("IconImageIconChat", "conversation", tone::kBlue),
                Icon("IconPictoIconSetting02", "cog", tone::kSilver),
                Icon("IconMegaphone", "megaphone", tone::kRed),
                Icon("Group", "three-friends", tone::kGreen),
                Drawn("IconMail", DrawLetter, Letter::Read),
                Drawn("MailClosed2", DrawLetter, Letter::Unread),
                Icon("IconQuest", "scroll-unfurled", tone::kCream),
                Drawn("Encyclopedia", DrawFishBook),
                Icon("Trophy", "trophy-cup", tone::kGold),
                Icon("IconGift", "present", tone::kPink),
                Icon("IconGuild", "flying-flag", tone::kViolet),
                Icon("Achievement", "star-medal", tone::kGold),
                Icon("Inventory", "backpack", tone::kGreen),
                Drawn("BeginnerPack", DrawKit, 1),
                Drawn("IconMap", DrawMap),
                Drawn("FishingRod", DrawGoFishing),
                Drawn("EquipmentShop", DrawTackleShop),
                Drawn("SellFish", DrawFishSale),
                Drawn("IconShop", DrawMoney, Metal::Gold, 6),
                Drawn("Customization", DrawWardrobe),
                Drawn("Collection", DrawCaseForMenu),
                Drawn("Vip", DrawVipCrown),
            }};
}

} // namespace

std::vector<Group> MenuGroups() {
    return {MenuSprites(), MenuIcons()};
}

// The number passed for a sprite is the family of colours, while the quality stays at 0.5 for the
// tackle drawn through this helper. The names are fixed by the game and do not always tell the
// picture: "fishing-reel (1)" draws a spool of line. This group is not part of MenuGroups, so a
// caller has to ask for it separately.
Group OtherEquipmentGroup() {
    const auto tackle = [](TackleKind kind, int family) { return DrawTackle(kind, StyleFor(family, 0.5)); };
    // The spoon is put after the wobbler and covers its lower right corner. The two lean in
    // opposite directions, which keeps them apart at a small size.
    const auto lures = [] {
        return Together({{DrawLure("Wobbler", StyleFor(2, 0.5)), {0, 0, 70, 70}, -12},
                         {DrawLure("Spoon", StyleFor(1, 0.5)), {48, 30, 52, 70}, 14}});
    };
    Group group = {"EquipmentSpritesOther",
                   {
                       Drawn("fishing-rod", tackle, TackleKind::FloatRod, 6),
                       Drawn("fishing-reel (1)", tackle, TackleKind::LineSpool, 1),
                       Drawn("fishing-reel (2)", tackle, TackleKind::BaitcastingReel, 2),
                       Drawn("fishing-reel", tackle, TackleKind::SpinningReel, 8),
                       Drawn("fishing-line", tackle, TackleKind::LineSpool, 8),
                       Drawn("fishing-hook", tackle, TackleKind::Hook, 0),
                       Drawn("fishing-baits (1)", lures),
                       Drawn("fishing-net (2)", tackle, TackleKind::KeepNet, 5),
                       Drawn("leash", tackle, TackleKind::Leader, 3),
                       Drawn("feeder", tackle, TackleKind::Feeder, 0),
                       Drawn("earthw", DrawBait, std::string_view("Worm")),
                       Drawn("fishing", DrawGoFishing),
                       Icon("recipe", "tied-scroll", tone::kCream),
                       Icon("screw", "screw", tone::kSilver),
                       Icon("giftbox", "present", tone::kPink),
                       Drawn("maps", DrawMap),
                       Drawn("encyclopedia", DrawFishBook),
                       Icon("quest", "scroll-unfurled", tone::kCream),
                       Icon("bank", "bank", tone::kGold),
                       Icon("newspaper", "newspaper", tone::kSilver),
                       Icon("competition", "podium-winner", tone::kGold),
                       Icon("badge", "star-medal", tone::kGold),
                       Icon("settings (1)", "cog", tone::kSilver),
                       Icon("snowflake", "snowflake-2", tone::kBlue),
                       Icon("add-group", "team-upgrade", tone::kGreen),
                       Icon("people", "three-friends", tone::kBlue),
                       Drawn("coin (1)", DrawMoney, Metal::Gold, 1),
                       Icon("favorite", "round-star", tone::kGold),
                       Drawn("left-arrow", DrawBackArrow),
                       Icon("unlock", "padlock-open", tone::kGreen),
                       Icon("lock", "padlock", tone::kGold),
                       Drawn("play", DrawPlayMark),
                       Drawn("character", [] { return DrawAngler(WholeOutfit(kAnglerLook)); }),
                   }};
    // Longer names go first, because "unlock" contains "lock" and "fishing-reel (1)" contains both
    // "fishing-reel" and "fishing". Without this, a search that takes the first name contained in
    // the wanted one could stop at the shorter name. The entries above can thus be written in any
    // order.
    std::stable_sort(group.sprites.begin(), group.sprites.end(),
                     [](const Sprite& a, const Sprite& b) { return a.name.size() > b.name.size(); });
    return group;
}

} // namespace art
