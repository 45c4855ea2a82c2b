/*
 * Builds tiny sprite packages on disk and checks how groups of pictures reach the game: as
 * handles, through loaders, and by the name searches of AssetsSystem. A SmallPackage writes the
 * pictures and their manifest, its Options point a PlatformScene at that folder and add
 * AssetsSystem, and the scene's Advance then delivers what was asked for. The equipment tables
 * near the end need no scene: they are parsed from text or read from GAME_DATA.
 */
#include "engine/base/Files.h"
#include "engine/render/Sprite.h"
#include "game/core/AddressablesSplitBundle.h"
#include "game/core/AssetPackage.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Loader.h"
#include "game/core/SpriteLibrary.h"
#include "game/support/PlatformScene.h"
#include "game/support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace game::test {

using engine::Sprite;

namespace {

/// A package whose pictures have nothing but names.
class SmallPackage {
public:
    // Takes pairs of a label and its picture names. Files are numbered through all groups, so a
    // name with a slash, such as Hat/Hat_0, or one used twice never has to serve as a file name. A
    // label without names still gets an empty array, which makes it a group that exists but holds
    // nothing.
    explicit SmallPackage(const std::vector<std::pair<std::string, std::vector<std::string>>>& groups) {
        auto manifest = engine::Json::object();
        for (const auto& [label, names] : groups) {
            manifest[label] = engine::Json::array();
            for (const auto& name : names) {
                const std::string file = std::to_string(count_++) + ".svg";
                std::filesystem::create_directories(folder_.Path() / "sprites");
                engine::WriteFileSafely(folder_.Path() / "sprites" / file,
                                        R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)");
                manifest[label].push_back({{"name", name}, {"file", file}, {"width", 8}, {"height", 8}});
            }
        }
        engine::WriteFileSafely(folder_.Path() / "sprites" / "manifest.json", manifest.dump());
    }
    // The options carry only the path of the folder, which the package owns, so the package has to
    // outlive the scene made from them.
    [[nodiscard]] PlatformScene::Options Options() const {
        PlatformScene::Options options;
        options.files = {folder_.Path(), GAME_DATA};
        options.add = [](engine::Scene& scene) { scene.Add<AssetsSystem>("AssetsSystem"); };
        return options;
    }

private:
    TemporaryFolder folder_;
    int count_ = 0;
};

// An absent sprite becomes a text, so a failed comparison can print it and no null is
// dereferenced.
std::string NameOf(const SpriteRef& sprite) {
    return sprite ? sprite->name : "(none)";
}

} // namespace

// The short name is what stands before the first underscore: Big_Perch_01 becomes Big, while
// Perch_01 and Perch both become Perch, and such doubles are kept. Nothing is delivered inside the
// call itself; it comes with the next Advance.
TEST(AssetGroups, ArriveLaterWithShortNames) {
    const SmallPackage package({{"Fishes", {"Perch_01", "Perch", "Big_Perch_01"}}, {"Empty", {}}});
    PlatformScene platform(package.Options());
    std::vector<std::string> names;
    int operations = 0;
    AddressablesSplitBundle::MultipleLoadSprites(
        {"Fishes", "Empty"},
        [&](const auto& sprites) {
            for (const auto& sprite : sprites)
                names.push_back(sprite->name);
        },
        [&](const auto&) { ++operations; });
    EXPECT_TRUE(names.empty());
    platform.Advance();
    EXPECT_EQ(names, (std::vector<std::string>{"Perch", "Perch", "Big"}));
    EXPECT_EQ(operations, 3);
}

// Two labels ask for the pictures that bear both. ASTC exists but is empty, so the result is an
// empty success, while a label that the manifest lacks is a failure. Both handles are taken before
// the Advance and show its outcome afterwards.
TEST(AssetGroups, ASecondLabelNarrowsAndAMissingGroupFails) {
    const SmallPackage package({{"Fishes", {"a", "b"}}, {"ASTC", {}}});
    PlatformScene platform(package.Options());
    const auto narrowed = AddressablesSplitBundle::Load<Sprite>("Fishes", "ASTC", {});
    const auto missing = AddressablesSplitBundle::DefaultLoad<Sprite>("Nothing");
    platform.Advance();
    EXPECT_EQ(narrowed.GetStatus(), AssetHandle<Sprite>::Status::Succeeded);
    EXPECT_TRUE(narrowed.Result().empty());
    EXPECT_EQ(missing.GetStatus(), AssetHandle<Sprite>::Status::Failed);
}

TEST(AssetLoader, LetsGoOfWhatItHolds) {
    const SmallPackage package({{"Fishes", {"a", "b"}}});
    PlatformScene platform(package.Options());
    std::size_t seen = 0;
    {
        // The callback sees both pictures, yet the loader built with true holds none once the
        // Advance is over.
        Loader<Sprite> loader(true), gone(false);
        loader.LoadAssets("Fishes", {}, [&](const auto& handle) { seen = handle.Result().size(); });
        {
            // This loader is destroyed with its request still pending, so its callback must not
            // run in the Advance below.
            Loader<Sprite> dead(false);
            dead.LoadAsset("Fishes", [](const auto&) { FAIL() << "its owner is gone"; });
        }
        platform.Advance();
        EXPECT_EQ(seen, 2u);
        EXPECT_TRUE(loader.Assets().empty());
    }
    EXPECT_TRUE(AssetPackage::Instance()->LoadedSprites().empty());
}

TEST(AssetsSystem, FindsTackleByAPartOfItsName) {
    const SmallPackage package(
        {{"EquipmentSprites", {"Rod", "MasterRod", "Reel"}}, {"EquipmentSpritesBaits", {"Worm"}}});
    PlatformScene platform(package.Options());
    auto& assets = *AssetsSystem::Instance();
    int loaded = 0;
    const auto connection = assets.OnEquipmentSpritesLoaded.Connect([&] { ++loaded; });
    assets.LoadEquipmentSprites();
    assets.LoadEquipmentSprites(); // on its way already
    assets.LoadEquipmentSpritesBaits();
    platform.Advance();
    // The doubled call counts once: one event for the tackle and one for the baits make 2.
    EXPECT_EQ(loaded, 2);
    // GetSpriteByName looks for a sprite whose name lies within the asked one, ignoring case. Rod
    // and MasterRod both lie in MasterRod-3, and Rod stands earlier in the manifest.
    // GetSpriteByNameCompare ignores case too but doesn't settle for a part, so it passes over
    // Rod.
    EXPECT_EQ(NameOf(assets.GetSpriteByName("MasterRod-3")), "Rod"); // the first one wins
    EXPECT_EQ(NameOf(assets.GetSpriteByNameCompare("masterrod")), "MasterRod");
    EXPECT_EQ(NameOf(assets.GetSpriteByName("worm_2_variationcopy")), "Worm");
    EXPECT_EQ(NameOf(assets.GetSpriteByName("Hook")), "(none)");
}

// Ids sort as numbers, so 2 comes before 10, and a name that is no number goes last. An emblem
// called 007 isn't found for id 7: its name has to be written as the id is.
TEST(AssetsSystem, SortsFlagsByTheirIds) {
    const SmallPackage package({{"FlagsBG", {"10", "x", "2", "1"}}, {"FlagsEmblem", {"007"}}});
    PlatformScene platform(package.Options());
    auto& assets = *AssetsSystem::Instance();
    assets.LoadFlagSprites();
    platform.Advance();
    std::vector<std::string> names;
    for (const auto& flag : assets.FlagBgs)
        names.push_back(flag->name);
    EXPECT_EQ(names, (std::vector<std::string>{"1", "2", "10", "x"}));
    EXPECT_EQ(NameOf(assets.GetFlagEmblems(7)), "(none)");
}

// MarlinMaster from the lesson answers for MarlinMaster-1, since its name is a part of the asked
// one. It is a part of MarlinMaster-2 as well, but there the equipment sprite of that very name
// has to win.
TEST(AssetsSystem, TheLessonsPicturesHideNoOtherTackle) {
    const SmallPackage package({{"EquipmentSprites", {"Hook", "MarlinMaster-2"}},
                                {"TutorialGroup",
                                 {"0-1Day", "0-1WaterDay", "MarlinMaster", "FinForce", "DeepBlue", "Razorfin",
                                  "Worm", "Плотва", "character"}}});
    PlatformScene platform(package.Options());
    auto& assets = *AssetsSystem::Instance();
    assets.LoadEquipmentSprites();
    platform.Advance();
    float progress = 0;
    const auto connection = assets.OnTutorialProgress.Connect([&](float share) { progress = share; });
    assets.LoadTutorialGroup();
    platform.Advance();
    EXPECT_EQ(progress, 1);
    EXPECT_EQ(NameOf(assets.GetSpriteByName("MarlinMaster-1")), "MarlinMaster");
    EXPECT_EQ(NameOf(assets.GetSpriteByName("MarlinMaster-2")), "MarlinMaster-2");
    EXPECT_EQ(NameOf(assets.GetSpriteByName("Hook")), "Hook");
    EXPECT_EQ(NameOf(assets.GetFishSpriteByName("Плотва")), "Плотва");

    // Fish have a search of their own, and this empties it.
    assets.ForgetFishSprites();
    EXPECT_EQ(NameOf(assets.GetFishSpriteByName("Плотва")), "(none)");
}

TEST(AssetsSystem, ReadsTheFiguresLooks) {
    // The part before the slash is the category and the rest the label, so Body_0 isn't found
    // under Hat.
    const SmallPackage package({{"SpriteLibraryAssets", {"Hat/Hat_0", "Hat/Hat_1", "Body/Body_0"}}});
    PlatformScene platform(package.Options());
    auto& assets = *AssetsSystem::Instance();
    int loaded = 0;
    const auto connection = assets.OnSpriteLibraryAssetsLoaded.Connect([&] { ++loaded; });
    assets.LoadSpriteLibraryAssets();
    platform.Advance();
    EXPECT_EQ(loaded, 1);
    // What is loaded already is announced within the call, with no Advance between.
    assets.LoadSpriteLibraryAssets();
    EXPECT_EQ(loaded, 2); // at once
    const auto library = assets.GetSpriteLibraryAssetByName("globalskinlibrary");
    ASSERT_TRUE(library);
    EXPECT_TRUE(library->GetSprite("Hat", "Hat_1"));
    EXPECT_FALSE(library->GetSprite("Hat", "Body_0"));
}

TEST(EquipmentTables, ReadEveryFormat) {
    const auto hooks = EquipmentTables::ReadTable("N,V,S,G,E\nRazorfin-1,5,8,0.1,20\nbad,1.5,1,1,1", 5);
    ASSERT_EQ(hooks.size(), 1u); // a broken row is left out
    EXPECT_EQ(hooks[0].Description, "20");
    EXPECT_FLOAT_EQ(hooks[0].PriceGold, 0.1f);
    const auto baits =
        EquipmentTables::ReadTable("I,N,P,S,G,R,C,M,W,F\n9,Worm,25,8,0.1,float,True, false ,1.5,1.2", 8);
    ASSERT_EQ(baits.size(), 1u);
    EXPECT_EQ(baits[0].Name, "Worm");
    EXPECT_TRUE(baits[0].IsCanCraft);
    EXPECT_FALSE(baits[0].IsCanMake);
    EXPECT_FLOAT_EQ(baits[0].FishWeightMultiplier, 1.5f);
    EXPECT_TRUE(EquipmentTables::ReadTable("N,V,S,G", 0).empty());
}

TEST(EquipmentTables, AreAllThereInTheGame) {
    EquipmentTables tables;
    tables.GetEquipmentTablesV2(engine::Files({GAME_DATA}));
    ASSERT_EQ(tables.EquipmentTablesV2.size(), 13u);
    for (const auto& table : tables.EquipmentTablesV2)
        EXPECT_FALSE(table.empty());
    // Worm and Keepnet Small share type 4, and -1 answers a name that belongs to no type, the
    // empty one included.
    const std::pair<const char*, int> kTypes[]{{"MarlinMaster-1", 0}, {"FinForce-1", 1}, {"DeepBlue-1", 2},
                                               {"Razorfin-1", 3},     {"Worm", 4},       {"Keepnet Small", 4},
                                               {"PhoenixRod-1", -1},  {"", -1}};
    for (const auto& [name, type] : kTypes)
        EXPECT_EQ(tables.GetItemTypeByName(name), type) << name;
}

} // namespace game::test
