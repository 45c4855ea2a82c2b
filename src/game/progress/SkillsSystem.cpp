/*
 * Keeps the list of the player's skills, raises them and supplies their names, descriptions and
 * pictures. The methods reach the list through Skills(), which picks the save record or a local
 * fallback and fills in absent kinds. Raising a skill changes the record first, then sends it to
 * the server, and then has the player's stats and the fish cage limit worked out again.
 */
#include "game/progress/SkillsSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "engine/render/Sprite.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/Skills.h"
#include "game/records/EnumNames.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>
#include <array>

namespace game {

namespace {

// Multiplied by a skill's own level to give the player level needed for the next raise.
constexpr int kLevelsPerRaise = 5; // player levels until a skill is offered again

// The text that precedes a skill's value, and whether a percent sign follows it.
struct Effect {
    const char* description;
    bool isPercent = true;
};
// Indexed by the numeric value of SkillType, so the entries must stay in the order of that enum. A
// new kind needs its entry at the same position, or its description would be null.
constexpr std::array<Effect, kSkillCount> kEffects = {{
    {"Increases the chance of catching trophy fish by"},
    {"Increases the fatigue of fish when pulling by"},
    {"Increases the rate of fish nibbling by"},
    {"The chance of fish escape is reduced by"},
    {"Reduces rod tension when pulling on by"},
    {"Reduces line tension when pulling on by"},
    {"Reduces wear and tear on things by"},
    {"Increases the fish cage capacity by", false},
    {"Increases the probability of catching fish during the day by"},
    {"Increases the probability of catching fish at night by"},
    {"Increases the experience for catching fish with float tackle by", false},
    {"Increases the value of fish sales by"},
    {"Increases the number of skills offered by", false},
    {"Reduces the cost of traveling between bases by"},
}};

} // namespace

// The source is chosen anew at each call. Absent kinds are appended, which may move the elements,
// but once the list is complete further calls add nothing. Records are therefore found by type and
// not by position, since a save may hold them in another order.
std::vector<SkillData>& SkillsSystem::Skills() {
    auto& skills = OrvexSDK::Saves() ? Saved().Skills : ownSkills_;
    // Every kind has its record, also in a save that lacks some.
    for (int type = 0; type < kSkillCount; ++type)
        if (std::none_of(skills.begin(), skills.end(),
                         [type](const SkillData& skill) { return static_cast<int>(skill.Type) == type; }))
            skills.push_back({static_cast<SkillType>(type), 0, 1});
    return skills;
}

void SkillsSystem::SkillsLoaded() {
    if (auto* finalSkills = PlayerSkillsSystem::Instance())
        finalSkills->RecalculateStats();
}

void SkillsSystem::RaiseSkill(SkillType type) {
    const int index = GetSkillIndexByType(type);
    if (index < 0)
        return;
    // A reference into the list, so the new level is in the record itself and is what gets sent.
    SkillData& skill = Skills()[static_cast<std::size_t>(index)];
    ++skill.Level;
    // Level 1 means the skill was at 0 until now, so the server gets a create message; higher
    // levels update the existing row.
    if (skill.Level == 1)
        game::Skills::AddSkill(skill);
    else
        game::Skills::UpdateSkill(skill);
    SkillsLoaded();
    LocalPlayer().FishCage().SetFishCageMaxFishes();
}

// A skill is offered while five times its level doesn't exceed the player's level. At level 0 it
// is open to everyone, and at level 2 it needs player level 10. The result holds copies, so a
// choice has to go through RaiseSkill to take effect.
std::vector<SkillData> SkillsSystem::GetAvailableSkills() {
    const int level = LocalPlayer().Level();
    std::vector<SkillData> available;
    for (const SkillData& skill : Skills())
        if (skill.Level * kLevelsPerRaise <= level)
            available.push_back(skill);
    return available;
}

int SkillsSystem::GetSkillIndexByType(SkillType type) {
    const auto& skills = Skills();
    const auto found = std::find_if(skills.begin(), skills.end(),
                                    [type](const SkillData& skill) { return skill.Type == type; });
    return found == skills.end() ? -1 : static_cast<int>(found - skills.begin());
}

// Upper and lower case are ignored on both sides, and the first match wins. Null when nothing
// matches or there is no assets system.
std::shared_ptr<engine::Sprite> SkillsSystem::GetSkillSpriteBySkillName(const std::string& name) {
    const auto* assets = AssetsSystem::Instance();
    if (!assets)
        return nullptr;
    const std::string wanted = engine::text::ToLower(name);
    for (const auto& sprite : assets->SkillSprites)
        if (engine::text::ToLower(sprite->name) == wanted)
            return sprite;
    return nullptr;
}

std::shared_ptr<engine::Sprite> SkillsSystem::GetSkillSpriteBySkillType(SkillType type) {
    const auto* assets = AssetsSystem::Instance();
    // The sprite list is taken to be in enum order. A position past its end, as when the list is
    // still empty, gives null.
    const auto position = static_cast<std::size_t>(type);
    return assets && position < assets->SkillSprites.size() ? assets->SkillSprites[position] : nullptr;
}

std::string SkillsSystem::GetName(const SkillData& skill) {
    return LocalText(ToFriendlyString(skill.Type));
}

std::string SkillsSystem::GetDescription(const SkillData& skill) {
    const auto type = static_cast<std::size_t>(skill.Type);
    // A type outside the table gives an empty text instead of reading past its end.
    if (type >= kEffects.size())
        return {};
    return LocalText(kEffects[type].description) + " " + OrvexSDK::Culture().Format(skill.Value) +
           (kEffects[type].isPercent ? "%" : "");
}

std::shared_ptr<engine::Sprite> SkillsSystem::GetImage(const SkillData& skill) {
    // Sprite names have dashes where the enum names have underscores. If no name matches, the
    // sprite at the type's position is used.
    const auto sprite = GetSkillSpriteBySkillName(engine::text::Replace(NameOf(skill.Type), "_", "-"));
    return sprite ? sprite : GetSkillSpriteBySkillType(skill.Type);
}

} // namespace game
