#pragma once

#include "game/tutorial/ui/TutorialArrow.h"
#include "game/tutorial/ui/TutorialDialog.h"
#include "game/tutorial/ui/TutorialHighlightController.h"

#include <optional>
#include <string>

namespace game {

/// What a step of the newer tutorials shows:
///
///     TutorialUIDataV3().AddBlackScreen().AddCharacter().AddMessage("TutorialStartSimple").Show();
///
/// What it doesn't mention is switched off. Texts are given by their keys.
class TutorialUIDataV3 {
public:
    using Self = TutorialUIDataV3;

    Self& AddBlackScreen(std::string nextStepOnClick = {});
    Self& AddCharacter(CharacterNames name = CharacterNames::Fedor);
    /// The tutor's words, to be read in peace.
    Self& AddMessage(const std::string& key, bool animatePanel = true, bool animateCharacter = true);
    Self& AddText(std::string text);
    /// What to do now, in a few words beside the game.
    Self& AddMiniMessage(const std::string& key, bool canSkip = false);
    Self& AddArrow(TutorialTarget target, TutorialArrowPlacement placement = TutorialArrowPlacement::Top,
                   engine::Vec2 offset = {}, bool isAnimated = true);
    Self& AddHighlight(TutorialTarget target, TutorialHighlightController::Look look = {});
    Self& PauseGame();
    Self& ResumeGame();

    void Show() const;

private:
    bool hasBlackScreen_ = false;
    std::string nextStepOnClick_;
    std::optional<CharacterNames> character_;
    std::string message_;
    bool animatePanel_ = true;
    bool animateCharacter_ = true;
    std::string miniMessage_;
    bool canSkip_ = false;
    TutorialTarget highlight_;
    TutorialHighlightController::Look look_;
    TutorialTarget arrow_;
    TutorialArrowPlacement placement_ = TutorialArrowPlacement::None;
    engine::Vec2 arrowOffset_;
    bool isArrowAnimated_ = false;
    std::optional<bool> pause_;
};

} // namespace game
