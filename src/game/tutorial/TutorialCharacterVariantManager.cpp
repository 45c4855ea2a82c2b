/*
 * Holds the table of tutors and a pointer to the chosen one, and finds their pictures. Started
 * applies the remote value at once and again at each update; SetVariant tells listeners through
 * OnVariantChanged. Load searches AssetPackage by scored keys, then AssetsSystem, and keeps what
 * it finds by address.
 */
#include "game/tutorial/TutorialCharacterVariantManager.h"

#include "engine/base/Text.h"
#include "game/core/AssetPackage.h"
#include "game/core/AssetsSystem.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/RemoteConfig.h"

#include <algorithm>
#include <filesystem>

namespace game {
namespace {

using engine::text::ToLower;

// The first entry is the start value and the fallback for unknown ids. Ids are compared in lower
// case, so they must differ by more than case.
constexpr TutorialCharacterVariantDefinition kVariants[] = {
    {"fedor", "Assets/Sprites/TutorialV3/fedorNeutral.png", "Assets/Sprites/TutorialV3/fedorCircle.png",
     "TutorialCharacterNameFedor", "Fedor"},
    {"lana", "Assets/Sprites/TutorialV3/lanaNeutral.png", "Assets/Sprites/TutorialV3/lanaCircle.png",
     "TutorialCharacterNameLana", "Lana"},
    {"fedorDed", "Assets/Sprites/TutorialV3/fedorDedNeutral.png",
     "Assets/Sprites/TutorialV3/fedorDedCircle.png", "TutorialCharacterNameFedorDed", "Fedor"},
};

/// How well a package's key stands for an address; 0: not at all. Packages name their pictures as they like.
int Score(const std::string& key, const std::string& address, const std::string& stem) {
    // Expects lower case throughout. For the stem "fedorneutral", the key "ui/fedorneutral" gets
    // 80, and "tutorialgroupv3/fedorneutral_astc" gets 50 + 5 + 2 = 57. The bonuses add up to 8 at
    // most, less than the gap between two ranks, so they decide just within a rank.
    const int base = key == address                        ? 100
                     : key == stem                         ? 90
                     : key.ends_with("/" + stem)           ? 80
                     : key.find(stem) != std::string::npos ? 50
                                                           : 0;
    const auto bonus = [&key](const char* part, int points) {
        return key.find(part) != std::string::npos ? points : 0;
    };
    return base == 0 ? 0 : base + bonus("tutorialgroupv3", 5) + bonus("_astc", 2) + bonus("_dxt", 1);
}

// Empty when no key scores above 0; among equal scores the earlier key wins.
std::string FindKey(const std::vector<std::string>& keys, const std::string& address,
                    const std::string& stem) {
    std::string best;
    int bestScore = 0;
    for (const auto& key : keys)
        if (const int score = Score(ToLower(key), ToLower(address), ToLower(stem)); score > bestScore) {
            bestScore = score;
            best = key;
        }
    return best;
}

} // namespace

TutorialCharacterVariantManager::TutorialCharacterVariantManager() : current_(&kVariants[0]) {}

void TutorialCharacterVariantManager::Started() {
    const auto choose = [this] {
        SetVariant(RemoteConfig::GetConfigValue("tut_char_var", DefaultVariantId));
    };
    if (auto* configuration = OrvexSDK::RemoteConfig())
        configured_ = configuration->OnUpdated.Connect(choose);
    // Needed besides the connection: without a remote configuration, or before its next update,
    // nothing else would choose.
    choose();
}

void TutorialCharacterVariantManager::SetVariant(const std::string& id) {
    // " FedorDed " becomes "fedorded" and matches the third entry.
    const std::string wanted = ToLower(engine::text::Trim(id));
    const auto found = std::find_if(std::begin(kVariants), std::end(kVariants),
                                    [&](const auto& variant) { return ToLower(variant.Id) == wanted; });
    const auto* chosen = found == std::end(kVariants) ? &kVariants[0] : found;
    if (chosen == current_)
        return;
    // Changed before the event, so that listeners already read the new variant.
    current_ = chosen;
    OnVariantChanged();
}

TutorialCharacterVariantManager::Picture TutorialCharacterVariantManager::Load(const std::string& address) {
    // A reference into the map, so assigning to it below fills the cache. A failed search leaves
    // null there, and the next call searches again.
    auto& known = pictures_[address];
    if (known)
        return known;
    const std::string stem = std::filesystem::path(address).stem().string();
    if (auto* package = AssetPackage::Instance())
        known = package->LoadSprite(FindKey(package->SpriteKeys(), address, stem));
    if (const auto* assets = AssetsSystem::Instance(); !known && assets)
        known = assets->GetTutorialSpriteByName(stem);
    return known;
}

} // namespace game
