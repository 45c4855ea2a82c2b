#pragma once

#include "game/tutorial/ui/TutorialTarget.h"

#include <string>

namespace game {

/// What a step of the older tutorials shows; what it doesn't mention is hidden. Texts are given by their
/// keys.
class TutorialUIData {
public:
    using Self = TutorialUIData;

    Self& AddBlackScreen();
    Self& AddCharacter();
    Self& AddMessage(const std::string& key);
    Self& AddText(std::string text);
    Self& AddHand(TutorialTarget target);
    Self& AddArrow(TutorialTarget target);
    Self& AddAreaSelection(TutorialTarget target);

    void Show() const;

private:
    bool hasBlackScreen_ = false;
    bool hasCharacter_ = false;
    std::string message_;
    TutorialTarget hand_;
    TutorialTarget arrow_;
    TutorialTarget area_;
};

} // namespace game
