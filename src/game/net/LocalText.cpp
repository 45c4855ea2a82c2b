#include "game/net/LocalText.h"

#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

namespace game {

std::string LocalText(const std::string& key) {
    auto* language = OrvexSDK::Language();
    return language ? language->GetLocalizedValue(key) : key;
}

} // namespace game
