/*
 * Works out the total value of each skill and keeps it in finalSkills_ for quick lookup.
 * RecalculateStats starts from the raised skills, multiplies value by level and adds what BonusOf
 * reads from the player's worn items. It runs at the start, after each inventory update, and from
 * GetFinalSkill while the list is still empty. Code that changes skill levels elsewhere has to
 * call it too, or the old totals stay.
 */
#include "game/progress/PlayerSkillsSystem.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/net/Cloud.h"
#include "game/profile/Collections.h"
#include "game/progress/SkillsSystem.h"
#include "game/records/EnumNames.h"

#include <algorithm>

namespace game {

namespace {

struct Bonus {
    SkillType type;
    float value;
};

/// What a worn item adds; nothing for an item without effect.
std::optional<Bonus> BonusOf(const CollectionItem& item) {
    // Cheap checks come first, so JSON is parsed only for items that are worn, owned and have a
    // bonus text.
    if (!item.isEquipped || item.quantity <= 0 || !item.bonusJson || item.bonusJson->empty())
        return std::nullopt;
    const auto bonus = engine::json::Parse(*item.bonusJson);
    if (!bonus) {
        engine::Log::Error("[PlayerSkillsSystem] Failed to parse bonusJson for item " +
                           std::to_string(item.itemId) + ": " + *item.bonusJson);
        return std::nullopt;
    }
    const auto type = ParseSkillType(engine::json::ToText(engine::json::At(*bonus, "bonusType")));
    // A bonus of an unknown type is skipped without a log entry, unlike broken JSON.
    if (!type)
        return std::nullopt;
    return Bonus{*type, engine::json::ToFloat(engine::json::At(*bonus, "value"))};
}

Collections* AllCollections() {
    return Cloud::Instance() ? &Cloud::Instance()->Table<Collections>() : nullptr;
}

} // namespace

void PlayerSkillsSystem::Started() {
    if (auto* collections = AllCollections())
        connections_ += collections->OnInventoryUpdated.Connect([this] { RecalculateStats(); });
    RecalculateStats();
}

SkillData PlayerSkillsSystem::GetFinalSkill(SkillType type) {
    if (finalSkills_.empty())
        RecalculateStats();
    const auto found = std::find_if(finalSkills_.begin(), finalSkills_.end(),
                                    [type](const SkillData& skill) { return skill.Type == type; });
    // A skill that isn't in the list counts as level 0 with value 0, so callers need no check of
    // their own.
    return found == finalSkills_.end() ? SkillData{type, 0, 0} : *found;
}

float PlayerSkillsSystem::FinalValue(SkillType type) {
    auto* system = Instance();
    return system ? system->GetFinalSkill(type).Value : 0;
}

void PlayerSkillsSystem::RecalculateStats() {
    auto* skills = SkillsSystem::Instance();
    if (!skills)
        return;
    // Works on a copy, because Value changes its meaning here from the worth of one level to the
    // total. Multiplying in place in SkillsSystem would grow it with each run.
    finalSkills_ = skills->Skills();
    for (SkillData& skill : finalSkills_)
        skill.Value *= static_cast<float>(skill.Level);
    if (const auto* collections = AllCollections()) {
        for (const auto& item : collections->PlayerItems) {
            const auto bonus = BonusOf(*item);
            for (SkillData& skill : finalSkills_)
                if (bonus && skill.Type == bonus->type)
                    skill.Value += bonus->value;
        }
    }
    OnFinalStatsUpdated();
}

} // namespace game
