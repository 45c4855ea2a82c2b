/*
 * Collects what a step of the older tutorials shows and hands it to the overlay in one go. The Add
 * methods only fill fields and can be chained; nothing is seen before Show. It passes on unset
 * fields too, whose defaults hide their part, so nothing is left of the step before.
 */
#include "game/tutorial/ui/TutorialUIData.h"

#include "game/core/Shortcuts.h"
#include "game/tutorial/ui/TutorialUI.h"

#include <utility>

namespace game {

using Self = TutorialUIData;

Self& Self::AddBlackScreen() {
    hasBlackScreen_ = true;
    return *this;
}

Self& Self::AddCharacter() {
    hasCharacter_ = true;
    return *this;
}

Self& Self::AddMessage(const std::string& key) {
    // Shares message_ with AddText, so the later of the two calls wins.
    return AddText(LocalText(key));
}

Self& Self::AddText(std::string text) {
    message_ = std::move(text);
    return *this;
}

Self& Self::AddHand(TutorialTarget target) {
    hand_ = std::move(target);
    return *this;
}

Self& Self::AddArrow(TutorialTarget target) {
    arrow_ = std::move(target);
    return *this;
}

Self& Self::AddAreaSelection(TutorialTarget target) {
    area_ = std::move(target);
    return *this;
}

void Self::Show() const {
    auto* overlay = TutorialUI::Instance();
    // Without screens a step shows nothing, but its script can go on.
    if (!overlay)
        return;
    overlay->ShowBlackScreen(hasBlackScreen_);
    overlay->ShowCharacter(hasCharacter_);
    overlay->ShowMessage(message_);
    overlay->ShowHand(hand_);
    overlay->ShowArrow(arrow_);
    overlay->ShowAreaSelection(area_);
}

} // namespace game
