/*
 * Makes the readable texts of a clothing item from its bonus record and its collection.
 */
#include "game/profile/wardrobe/ItemTexts.h"

#include "engine/base/Culture.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/progress/SkillsSystem.h"
#include "game/records/EnumNames.h"
#include "game/records/Records.h"

namespace game {

std::optional<std::string> ItemTexts::Bonus(const CollectionItem& item) {
    using engine::json::At;
    // The text "null" is valid JSON, so it is sorted out here as no bonus, without the warning
    // that a malformed record gets.
    if (!item.bonusJson || item.bonusJson->empty() || *item.bonusJson == "null")
        return std::nullopt;
    const auto bonus = engine::json::Parse(*item.bonusJson);
    if (!bonus || !bonus->is_object() || !bonus->contains("bonusType") || !bonus->contains("value")) {
        engine::Log::Warning("bonusJson не содержит нужных ключей: " + *item.bonusJson);
        return std::nullopt;
    }
    const std::string kind = engine::json::ToText(At(*bonus, "bonusType"));
    const float value = engine::json::ToFloat(At(*bonus, "value"));
    // A bonus named after a skill takes that skill's description. Any other keeps its raw name:
    // kind "Luck", if it were no skill, with value 2 would read "Luck: +" and then the 2 as the
    // player's culture formats it.
    if (const auto skill = ParseSkillType(kind))
        return SkillsSystem::GetDescription(SkillData{*skill, 1, value});
    return kind + ": +" + OrvexSDK::Culture().Format(value);
}

std::string ItemTexts::CollectionName(std::int64_t collectionId) {
    const auto* collection = Cloud::Instance()->Table<Collections>().FindCollectionById(collectionId);
    return collection ? LocalText(collection->name) : "";
}

} // namespace game
