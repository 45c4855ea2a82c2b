#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"
#include "game/records/ShopValuesData.h"

#include <memory>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

struct SpriteLibrary;
using SpriteRef = std::shared_ptr<engine::Sprite>;

/// Every picture that is no part of a layout, by name, and the equipment tables. Pictures come in labelled
/// groups: the screen that first needs a group asks for it, it arrives some frames later, and its event tells
/// those who wait. Null is the answer for a picture that is unknown or not yet there.
class AssetsSystem : public engine::Component {
public:
    AssetsSystem();
    ~AssetsSystem() override;

    [[nodiscard]] static AssetsSystem* Instance();

    engine::Event<> OnEquipmentSpritesLoaded;
    engine::Event<> OnTitlesSpritesLoaded;
    engine::Event<> OnSkillSpritesLoaded;
    engine::Event<> MainMenuLoaded; // twice: pictures and icons
    engine::Event<> OnSpriteLibraryAssetsLoaded;
    engine::Event<> OnFishSpritesLoaded;
    engine::Event<> OnMainMenuIconsLoaded;
    engine::Event<> OnFlagsLoaded;
    engine::Event<> OnTravelSpritesLoaded;

    void LoadTutorialGroup();
    void LoadTutorialGroupV3();
    void LoadSecondaryAssets();
    void LoadBasePreviews();
    void LoadMainMenuSprites();
    void LoadFirstDefaultFishes();
    void LoadFishSprites();
    void LoadEquipmentSprites();
    void LoadEquipmentSpritesBaits();
    void LoadEquipmentSpritesOther();
    void LoadTravelSprites();
    void LoadTitleSprites();
    void LoadSkillSprites();
    void LoadLocationStaff();
    void LoadFlagSprites();
    void LoadMainMenuIcons();
    void LoadSpriteLibraryAssets();
    void LoadAllAssets() {}

    /// Tackle: the first picture whose name is part of `name`.
    [[nodiscard]] SpriteRef GetSpriteByName(const std::string& name) const;
    [[nodiscard]] SpriteRef GetSpriteByNameCompare(const std::string& name) const;
    [[nodiscard]] SpriteRef GetFishSpriteByName(const std::string& name) const;
    [[nodiscard]] SpriteRef GetTitleSpriteByTitleName(const std::string& titleName) const;
    [[nodiscard]] SpriteRef GetTitleSpriteByTitleType(PlayerTitle title) const;
    [[nodiscard]] SpriteRef GetGuildRankEmblemSpriteByName(const std::string& name) const;
    [[nodiscard]] SpriteRef GetMainMenuSpriteByName(const std::string& name) const;
    [[nodiscard]] SpriteRef GetMainMenuIconsByName(const std::string& name) const;
    [[nodiscard]] SpriteRef GetTravelSprites(const std::string& name) const;
    [[nodiscard]] SpriteRef GetFlagBg(int id) const;
    [[nodiscard]] SpriteRef GetFlagEmblems(int id) const;
    [[nodiscard]] SpriteRef GetPreviewSprite(int baseIndex, int locationIndex) const;
    [[nodiscard]] SpriteRef GetTutorialSpriteByName(const std::string& name) const;
    [[nodiscard]] std::shared_ptr<SpriteLibrary> GetSpriteLibraryAssetByName(const std::string& name) const;

    // By position: skills in the order of `SkillType`, flags in the order of their ids.
    std::vector<SpriteRef> SkillSprites;
    std::vector<SpriteRef> FlagBgs;
    std::vector<SpriteRef> FlagEmblems;
    std::vector<SpriteRef> FishesSprites;
    std::vector<SpriteRef> BasePreviewSprites;
    std::vector<SpriteRef> TutorialGroupSprites;
    std::vector<SpriteRef> TitleSprites;
    std::vector<SpriteRef> DailyGiftImg; // silver, gold

    // Equipment. The thirteen lists in the order of the shop's categories; see `EquipmentTable`.
    std::vector<std::vector<ShopValuesData>> EquipmentTablesV2;
    void GetEquipmentTablesV2();
    [[nodiscard]] const ShopValuesData* GetRodByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetReelByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetLineByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetHookByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetBaitByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetItemByName(const std::string& name) const;
    /// 0 rod, 1 reel, 2 line, 3 hook, 4 bait or accessory, -1 none of them.
    [[nodiscard]] int GetItemTypeByName(const std::string& name) const;
    [[nodiscard]] const ShopValuesData* GetHookStatByName(const std::string& itemName) const;

    void Created() override;
    void Started() override;
};

/// Positions in `AssetsSystem::EquipmentTablesV2`.
enum class EquipmentTable {
    FloatRods = 0,
    SpinningRods = 1,
    BottomRods = 2,
    Reels = 3,
    Lines = 4,
    Hooks = 5,
    Leashes = 6,
    Feeders = 7,
    Baits = 8,
    SpinningBaits = 9,
    Accessories = 10,
    ExclusiveRods = 11,
    ExclusiveReels = 12
};

} // namespace game
