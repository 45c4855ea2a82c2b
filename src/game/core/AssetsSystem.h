#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/core/EquipmentTables.h"
#include "game/records/Enums.h"

#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine {
class Sprite;
}

namespace game {

struct SpriteLibrary;
using SpriteRef = std::shared_ptr<engine::Sprite>;
using SpriteList = std::vector<SpriteRef>;

/// Every picture that is no part of a layout, by name, and the equipment tables. Pictures come in labelled
/// groups: the screen that first needs a group asks for it, it arrives some frames later, and its event tells
/// those who wait. Null is the answer for a picture that is unknown or not yet there.
class AssetsSystem : public engine::Singleton<AssetsSystem>, public EquipmentTables {
public:
    engine::Event<> OnEquipmentSpritesLoaded; // once for each of the three groups
    engine::Event<> OnTitlesSpritesLoaded;
    engine::Event<> OnSkillSpritesLoaded;
    engine::Event<> MainMenuLoaded; // twice: pictures and icons
    engine::Event<> OnSpriteLibraryAssetsLoaded;
    engine::Event<> OnFishSpritesLoaded; // twice: the most common fish, then all
    engine::Event<> OnMainMenuIconsLoaded;
    engine::Event<> OnFlagsLoaded; // twice: cloths and emblems
    engine::Event<> OnTravelSpritesLoaded;
    /// The tutorial's pictures are there, its tackle and its fish among the others.
    engine::Event<> OnTutorialSpritesLoaded;
    /// So many of the tutorial's pictures have arrived, as a share of all. For the loading bar.
    engine::Event<float> OnTutorialProgress;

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
    /// After the player was deleted: the next request brings the fish anew.
    void ForgetFishSprites();

    /// Tackle: the first picture whose name is part of `name`.
    [[nodiscard]] SpriteRef GetSpriteByName(std::string name) const;
    [[nodiscard]] SpriteRef GetSpriteByNameCompare(const std::string& name) const;
    /// A species by its Russian name.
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
    SpriteList SkillSprites;
    SpriteList FlagBgs;
    SpriteList FlagEmblems;
    SpriteList FishesSprites;
    SpriteList BasePreviewSprites;
    SpriteList TutorialGroupSprites;
    SpriteList TitleSprites;
    SpriteList DailyGiftImg; // silver, gold
    SpriteRef ParticleGoldEffect;

    [[nodiscard]] bool IsSpriteLibraryAssetsLoaded() const { return !spriteLibraryAssets_.empty(); }

    void Created() override;
    void Started() override;

private:
    /// Asks for a group unless it was asked for before; one that fails may be asked for again.
    void Request(const std::string& label, std::function<void(const SpriteList&)> arrived);
    void RequestEquipment(const std::string& label);
    void RequestFlags(const std::string& label, SpriteList& flags);
    void RequestTutorial(const std::string& label, std::function<void()> ready);
    void TakeTutorialGroup();
    [[nodiscard]] SpriteRef FindTackle(const std::function<bool(const std::string&)>& test) const;
    void WaitForTutorials();
    void StartTutorial();

    std::set<std::string> requested_; // labels
    SpriteList equipmentSprites_;
    SpriteList guildRankEmblemSprites_;
    SpriteList mainMenuSprites_;
    SpriteList mainMenuIcons_;
    SpriteList travelSprites_;
    std::vector<std::shared_ptr<SpriteLibrary>> spriteLibraryAssets_;
    engine::Connection tutorialsReady_;
};

} // namespace game
