/*
 * Finds an achievement's picture by turning its type into a name and searching three groups of
 * sprites in turn.
 */
#include "game/progress/ui/AchievementMedal.h"

#include "game/core/AssetsSystem.h"
#include "game/progress/SkillsSystem.h"

#include <iterator>

namespace game {
namespace {

/// In the order of `AchievementType`.
constexpr const char* kNames[]{
    "fishing",           "earthw",           "quest",         "coin (1)", "Record breaker",    "Professional",
    "One hundred grams", "Forceful-pulling", "Greenpeace",    "Floatman", "fishing-baits (1)", "feeder",
    "crawfish",          "Shchukar",         "Catfish expert"};

} // namespace

// The unsigned cast lets a single comparison reject both negative types and those past the table.
// A new type needs its name at the matching position.
SpriteRef AchievementMedal(AchievementType type) {
    const auto* assets = AssetsSystem::Instance();
    const auto position = static_cast<std::size_t>(type);
    if (!assets || position >= std::size(kNames))
        return nullptr;
    const char* name = kNames[position];
    // The order matters when a name exists in several groups: general sprites win over skills, and
    // skills over titles.
    if (auto icon = assets->GetSpriteByNameCompare(name))
        return icon;
    if (auto skill = SkillsSystem::GetSkillSpriteBySkillName(name))
        return skill;
    return assets->GetTitleSpriteByTitleName(name);
}

} // namespace game
