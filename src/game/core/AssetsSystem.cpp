/*
 * Loads the game's picture groups on demand, keeps them in lists and finds single pictures in them
 * by name. Most loaders go through `Request`, which lets each label through once, shortens the
 * names and hands the list to a small handler that stores it and fires a signal. The tutorial's
 * group takes its own path, reports progress, and sets off the secondary groups when it is there.
 * The lookups return null while nothing fits, so users ask again when the signal comes.
 */
#include "game/core/AssetsSystem.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/render/Sprite.h"
#include "game/core/AddressablesSplitBundle.h"
#include "game/core/AssetPackage.h"
#include "game/core/ITutorials.h"
#include "game/core/SpriteLibrary.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/TutorialVersion.h"
#include "game/records/EnumNames.h"

#include <algorithm>
#include <charconv>
#include <limits>

namespace game {

using engine::Log;
using engine::Sprite;
using engine::text::ToLower;

namespace {

constexpr const char* kFirstFishes = "FishDefaultSprites";
constexpr const char* kAllFishes = "Fishes";
constexpr const char* kTravel = "TravelSprites";
constexpr int kTutorialSprites = 9;

// Returns the first picture that passes, so where several do, the order of the list decides.
template <typename Test>
SpriteRef FindSprite(const SpriteList& sprites, const Test& test) {
    const auto found =
        std::find_if(sprites.begin(), sprites.end(), [&](const SpriteRef& one) { return test(one->name); });
    return found == sprites.end() ? nullptr : *found;
}

SpriteRef FindExact(const SpriteList& sprites, const std::string& name) {
    return FindSprite(sprites, [&](const std::string& one) { return one == name; });
}

bool Contains(const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
}

void Append(SpriteList& list, const SpriteList& more) {
    list.insert(list.end(), more.begin(), more.end());
}

/// A flag's number; names that are none come last.
int FlagNumber(const std::string& name) {
    const std::string text = engine::text::Trim(name);
    int number = 0;
    const char* end = text.data() + text.size();
    // The number must fill the whole text: " 7 " is trimmed and gives 7, but "7a" stops before the
    // end and counts as no number.
    const bool isNumber = !text.empty() && std::from_chars(text.data(), end, number).ptr == end;
    return isNumber ? number : std::numeric_limits<int>::max();
}

} // namespace

// Adds a package to its own object when none exists yet, since the requests fail without one.
void AssetsSystem::Created() {
    if (!AssetPackage::Instance())
        Object().Add<AssetPackage>();
}

void AssetsSystem::Started() {
    GetEquipmentTablesV2(GetScene().GetFiles());
    Request("DailyGift", [this](const SpriteList& sprites) { DailyGiftImg = sprites; });
}

// --- loading ---

void AssetsSystem::Request(const std::string& label, std::function<void(const SpriteList&)> arrived) {
    // A label that is under way or loaded is not asked for again, and `arrived` is not called for
    // the repeated request. Whoever comes late must read the list itself.
    if (!requested_.insert(label).second)
        return;
    AddressablesSplitBundle::Load<Sprite>(
        label, [this, label, arrived = std::move(arrived)](const AssetHandle<Sprite>& handle) {
            if (handle.GetStatus() != AssetHandle<Sprite>::Status::Succeeded) {
                // Frees the label, so a later call can try again. `arrived` is not told of the
                // failure.
                requested_.erase(label);
                return;
            }
            const SpriteList sprites = handle.Result();
            // Names are cut before `arrived` runs, because the lookups compare with the short
            // form: "Pike_0" is found as "Pike".
            for (const auto& sprite : sprites)
                if (label != kTravel) // the map's pictures keep their whole names
                    sprite->name = AddressablesSplitBundle::ShortName(sprite->name);
            Logger::Log(label + " loaded.");
            arrived(sprites);
        });
}

// Runs after a tutorial group has arrived. Calling it again is harmless, as `Request` drops the
// labels it already knows.
void AssetsSystem::LoadSecondaryAssets() {
    LoadBasePreviews();
    LoadMainMenuSprites();
    LoadFirstDefaultFishes();
    LoadEquipmentSpritesBaits();
    LoadEquipmentSpritesOther();
    LoadTravelSprites();
}

void AssetsSystem::LoadBasePreviews() {
    Request("BasePreviews", [this](const SpriteList& sprites) { BasePreviewSprites = sprites; });
}

void AssetsSystem::LoadMainMenuSprites() {
    // `MainMenuLoaded` also fires for the icons, so one signal does not mean that both groups are
    // there.
    Request("MainMenuSprites", [this](const SpriteList& sprites) {
        mainMenuSprites_ = sprites;
        MainMenuLoaded();
    });
}

void AssetsSystem::LoadMainMenuIcons() {
    Request("MainMenuIcons", [this](const SpriteList& sprites) {
        mainMenuIcons_ = sprites;
        MainMenuLoaded();
        OnMainMenuIconsLoaded();
    });
}

// Loads in two steps: the small first group is shown as soon as it arrives, and only then is the
// full one requested. If the first fails, this chain stops there.
void AssetsSystem::LoadFirstDefaultFishes() {
    Request(kFirstFishes, [this](const SpriteList& sprites) {
        Append(FishesSprites, sprites);
        OnFishSpritesLoaded();
        LoadFishSprites();
    });
}

void AssetsSystem::LoadFishSprites() {
    Request(kAllFishes, [this](const SpriteList& sprites) {
        // Appended and not assigned, so the first group's pictures stay, and win a lookup when a
        // name occurs twice. The signal fires for each step.
        Append(FishesSprites, sprites);
        OnFishSpritesLoaded();
    });
}

// Drops the list together with both labels. If the labels stayed in `requested_`, the next
// `LoadFirstDefaultFishes` would do nothing and the list would remain empty.
void AssetsSystem::ForgetFishSprites() {
    FishesSprites.clear();
    requested_.erase(kFirstFishes);
    requested_.erase(kAllFishes);
}

// The three equipment groups share one list, so each is appended. The signal comes once per group,
// in whatever order they arrive.
void AssetsSystem::RequestEquipment(const std::string& label) {
    Request(label, [this](const SpriteList& sprites) {
        Append(equipmentSprites_, sprites);
        OnEquipmentSpritesLoaded();
    });
}

void AssetsSystem::LoadEquipmentSprites() {
    RequestEquipment("EquipmentSprites");
}
void AssetsSystem::LoadEquipmentSpritesBaits() {
    RequestEquipment("EquipmentSpritesBaits");
}
void AssetsSystem::LoadEquipmentSpritesOther() {
    RequestEquipment("EquipmentSpritesOther");
}

void AssetsSystem::LoadTravelSprites() {
    Request(kTravel, [this](const SpriteList& sprites) {
        travelSprites_ = sprites;
        OnTravelSpritesLoaded();
    });
}

void AssetsSystem::LoadTitleSprites() {
    Request("TitleSprites", [this](const SpriteList& sprites) {
        TitleSprites = sprites;
        OnTitlesSpritesLoaded();
    });
}

void AssetsSystem::LoadSkillSprites() {
    Request("SkillSprites", [this](const SpriteList& sprites) {
        SkillSprites = sprites;
        OnSkillSpritesLoaded();
    });
}

void AssetsSystem::LoadLocationStaff() {
    Request("GuildRankEmblems", [this](const SpriteList& sprites) { guildRankEmblemSprites_ = sprites; });
    LoadFlagSprites();
}

void AssetsSystem::LoadFlagSprites() {
    RequestFlags("FlagsBG", FlagBgs);
    RequestFlags("FlagsEmblem", FlagEmblems);
}

// `flags` is written when the pictures arrive, long after this call, so it must refer to something
// that lives as long as the system, as its own two lists do.
void AssetsSystem::RequestFlags(const std::string& label, SpriteList& flags) {
    Request(label, [this, &flags](const SpriteList& sprites) {
        flags = sprites;
        // Sorts by value and not by text, so "2" comes before "10". Names without a number share
        // the highest value and are ordered among themselves by name.
        std::stable_sort(flags.begin(), flags.end(), [](const SpriteRef& a, const SpriteRef& b) {
            return std::pair(FlagNumber(a->name), a->name) < std::pair(FlagNumber(b->name), b->name);
        });
        OnFlagsLoaded();
    });
}

void AssetsSystem::LoadSpriteLibraryAssets() {
    // When the library is already there the signal fires at once, so a late caller that listens to
    // it is served too.
    if (IsSpriteLibraryAssetsLoaded())
        return OnSpriteLibraryAssetsLoaded();
    // Another request is still under way; its signal will serve this caller as well.
    if (!requested_.insert("SpriteLibraryAssets").second)
        return;
    AddressablesSplitBundle::Load<SpriteLibrary>(
        "SpriteLibraryAssets", [this](const AssetHandle<SpriteLibrary>& handle) {
            // A failed request has an empty result too, so one test covers both cases. The label
            // is freed for another try.
            if (handle.Result().empty()) {
                requested_.erase("SpriteLibraryAssets");
                return Log::Error("Failed to load SpriteLibraryAssets.");
            }
            spriteLibraryAssets_ = handle.Result();
            OnSpriteLibraryAssetsLoaded();
        });
}

// --- the tutorial ---

void AssetsSystem::LoadTutorialGroup() {
    // Unlike the third version below, this one starts no tutorial when its pictures arrive.
    RequestTutorial("TutorialGroup", {});
}

void AssetsSystem::LoadTutorialGroupV3() {
    RequestTutorial("TutorialGroupV3", [this] {
        Log::Info("Ассеты обучения загружены");
        WaitForTutorials();
    });
}

// Does not use `Request`, because it needs each picture as it comes and may be repeated: every
// call empties the list and loads again.
void AssetsSystem::RequestTutorial(const std::string& label, std::function<void()> ready) {
    TutorialGroupSprites.clear();
    // Runs after the last picture was added below, so the list is complete here. On a failure
    // neither `ready` nor the secondary groups follow.
    const auto arrived = [this, ready = std::move(ready)](const AssetHandle<Sprite>& handle) {
        if (handle.GetStatus() != AssetHandle<Sprite>::Status::Succeeded)
            return;
        TakeTutorialGroup();
        if (ready)
            ready();
        // The secondary groups come last, so that they are queued behind the tutorial's own
        // pictures.
        LoadSecondaryAssets();
    };
    AddressablesSplitBundle::Load<Sprite>(label, arrived, [this](const SpriteRef& sprite) {
        sprite->name = AddressablesSplitBundle::ShortName(sprite->name);
        TutorialGroupSprites.push_back(sprite);
        // Measured against a fixed count: after three pictures it reports 3 / 9, about 0.33. A
        // change to the group's size needs a change to `kTutorialSprites`.
        OnTutorialProgress(static_cast<float>(TutorialGroupSprites.size()) / kTutorialSprites);
    });
}

// Lends the lesson's fish to the common list, so that `GetFishSpriteByName` can find it before the
// fish groups are loaded. This happens before the signal, whose listeners may look for it.
void AssetsSystem::TakeTutorialGroup() {
    if (auto roach = GetTutorialSpriteByName("Плотва"))
        FishesSprites.push_back(std::move(roach));
    OnTutorialSpritesLoaded();
}

// Starts the tutorial now if the tutorials exist already, or else when they report that they are
// ready. A game without tutorials just logs it.
void AssetsSystem::WaitForTutorials() {
    auto* tutorials = ITutorials::Instance();
    if (!tutorials)
        return Log::Info("There is no tutorial to start");
    if (tutorials->TutorialsCreated())
        return StartTutorial();
    tutorialsReady_ = tutorials->OnTutorialsReady.Connect([this] {
        // Disconnects first, so the tutorial is started once even if the signal fires again.
        tutorialsReady_.Disconnect();
        StartTutorial();
    });
}

void AssetsSystem::StartTutorial() {
    // Without saves the tutorial counts as not completed and may start.
    const auto* saves = OrvexSDK::Saves();
    if (saves && saves->StoredData.TutorialCompleted)
        return Log::Info("AssetsSystem: Tutorial already completed, skipping ThirdTutorial auto-start.");
    const std::string version = TutorialVersion::Current();
    // Versions other than "3" and "4" start nothing here. The instance is used without a test,
    // since `WaitForTutorials` has made sure of it.
    if (version == "3" || version == "4")
        ITutorials::Instance()->StartTutorial(version == "3" ? "ThirdTutorial" : "FourthTutorial");
}

// --- looking up ---

/// The lesson's pictures of the first tackle serve until its own have arrived.
SpriteRef AssetsSystem::FindTackle(const std::function<bool(const std::string&)>& test) const {
    // Searches the equipment first, so the proper picture takes over from the lesson's as soon as
    // it is loaded.
    const auto sprite = FindSprite(equipmentSprites_, test);
    return sprite ? sprite : FindSprite(TutorialGroupSprites, test);
}

SpriteRef AssetsSystem::GetSpriteByName(std::string name) const {
    // The cut falls at the first "_" and not at the marker: "rod_variationcopy2" becomes "rod".
    // The marker is looked for before the name is lowered, so its case matters.
    if (Contains(name, "_variationcopy"))
        name = AddressablesSplitBundle::ShortName(name);
    name = ToLower(name);
    // The picture's name has to be part of the wanted one, not the reverse: asking for "Carp Rod
    // 2" finds a picture named "carp rod". `GetSpriteByNameCompare` demands the whole name
    // instead.
    return FindTackle([&](const std::string& one) { return Contains(name, ToLower(one)); });
}

SpriteRef AssetsSystem::GetSpriteByNameCompare(const std::string& name) const {
    const std::string wanted = ToLower(name);
    return FindTackle([&](const std::string& one) { return ToLower(one) == wanted; });
}

SpriteRef AssetsSystem::GetFishSpriteByName(const std::string& name) const {
    return FindExact(FishesSprites, name);
}

SpriteRef AssetsSystem::GetTitleSpriteByTitleName(const std::string& titleName) const {
    return FindExact(TitleSprites, titleName);
}

SpriteRef AssetsSystem::GetTitleSpriteByTitleType(PlayerTitle title) const {
    const std::string name = ToLower(ToFriendlyString(title));
    // As in `GetSpriteByName`, the title's text may be longer than the picture's name.
    return FindSprite(TitleSprites, [&](const std::string& one) { return Contains(name, ToLower(one)); });
}

SpriteRef AssetsSystem::GetGuildRankEmblemSpriteByName(const std::string& name) const {
    return FindExact(guildRankEmblemSprites_, name);
}

SpriteRef AssetsSystem::GetMainMenuSpriteByName(const std::string& name) const {
    return FindExact(mainMenuSprites_, name);
}

SpriteRef AssetsSystem::GetMainMenuIconsByName(const std::string& name) const {
    return FindExact(mainMenuIcons_, name);
}

SpriteRef AssetsSystem::GetTravelSprites(const std::string& name) const {
    return FindExact(travelSprites_, name);
}

SpriteRef AssetsSystem::GetFlagBg(int id) const {
    // The id is compared as text, so flag 7 needs a picture named exactly "7" after shortening.
    return FindExact(FlagBgs, std::to_string(id));
}

SpriteRef AssetsSystem::GetFlagEmblems(int id) const {
    return FindExact(FlagEmblems, std::to_string(id));
}

SpriteRef AssetsSystem::GetPreviewSprite(int baseIndex, int locationIndex) const {
    const std::string part = std::to_string(baseIndex) + "-" + std::to_string(locationIndex);
    return FindSprite(BasePreviewSprites, [&](const std::string& one) { return Contains(one, part); });
}

SpriteRef AssetsSystem::GetTutorialSpriteByName(const std::string& name) const {
    const std::string wanted = ToLower(name);
    // Here the picture's name may be the longer one: a part of it is enough, which is the reverse
    // of `GetSpriteByName`.
    return FindSprite(TutorialGroupSprites,
                      [&](const std::string& one) { return Contains(ToLower(one), wanted); });
}

std::shared_ptr<SpriteLibrary> AssetsSystem::GetSpriteLibraryAssetByName(const std::string& name) const {
    // Case does not matter. Before the library has arrived the list is empty and the answer is
    // null.
    for (const auto& library : spriteLibraryAssets_)
        if (ToLower(library->name) == ToLower(name))
            return library;
    return nullptr;
}

} // namespace game
