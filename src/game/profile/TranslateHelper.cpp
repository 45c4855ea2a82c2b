/*
 * Puts the VIP help text together from separately translated sentences, a heading and four
 * numbered benefits; any other key comes back inside a "not found" message, so the caller gets a
 * text either way.
 */
#include "game/profile/TranslateHelper.h"

#include "game/core/Shortcuts.h"

namespace game {

std::string TranslateHelper::GetTranslatedLines(const std::string& key) {
    if (key != HelpTextVipStatus)
        return "Not found translated key: " + key;
    return LocalText("VIP status provides the following benefits") + "\n1. " +
           LocalText("Stood out in the chat with a new VIP title and a purple frame") + "!\n2. " +
           LocalText("Get 2 times more experience for catching fish") + "!\n3. " +
           LocalText("Sell fish in bulk for 25% more") + "!\n4. " +
           LocalText("Increase the capacity of the cage by 1.5 times") + "!";
}

} // namespace game
