/*
 * Looks up texts by English key, leaving an item's grade untranslated.
 */
#include "game/net/LocalText.h"

#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game {

std::string LocalText(const std::string& key) {
    auto* language = OrvexSDK::Language();
    return language ? language->GetLocalizedValue(key) : key;
}

std::string LocalItemName(const std::string& name) {
    // Without a hyphen `find` gives npos; capped, the whole name is the key.
    const auto grade = std::min(name.find('-'), name.size());
    return LocalText(name.substr(0, grade)) + name.substr(grade);
}

} // namespace game
