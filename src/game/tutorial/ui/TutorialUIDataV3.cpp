/*
 * Gathers, call by call, what a step of the newer tutorials shows, and applies it to the overlay
 * in Show. Every part is set there, whether mentioned or not, so that a step doesn't depend on the
 * one before. The game's pause is the exception: it changes only when the step asks for it.
 */
#include "game/tutorial/ui/TutorialUIDataV3.h"

#include "game/core/Shortcuts.h"
#include "game/tutorial/TutorialPauseManager.h"
#include "game/tutorial/ui/TutorialUIV3.h"

namespace game {

using Self = TutorialUIDataV3;

Self& Self::AddBlackScreen(std::string nextStepOnClick) {
    hasBlackScreen_ = true;
    nextStepOnClick_ = std::move(nextStepOnClick);
    return *this;
}

Self& Self::AddCharacter(CharacterNames name) {
    character_ = name;
    return *this;
}

Self& Self::AddMessage(const std::string& key, bool animatePanel, bool animateCharacter) {
    // AddText leaves these two alone, so words given directly keep both animations unless a
    // message has changed them before.
    animatePanel_ = animatePanel;
    animateCharacter_ = animateCharacter;
    return AddText(LocalText(key));
}

Self& Self::AddText(std::string text) {
    message_ = std::move(text);
    return *this;
}

Self& Self::AddMiniMessage(const std::string& key, bool canSkip) {
    miniMessage_ = LocalText(key);
    canSkip_ = canSkip;
    return *this;
}

Self& Self::AddArrow(TutorialTarget target, TutorialArrowPlacement placement, engine::Vec2 offset,
                     bool isAnimated) {
    // Only the target decides whether there is an arrow; the rest says how it looks.
    arrow_ = std::move(target);
    placement_ = placement;
    arrowOffset_ = offset;
    isArrowAnimated_ = isAnimated;
    return *this;
}

Self& Self::AddHighlight(TutorialTarget target, TutorialHighlightController::Look look) {
    highlight_ = std::move(target);
    look_ = look;
    return *this;
}

Self& Self::PauseGame() {
    pause_ = true;
    return *this;
}

Self& Self::ResumeGame() {
    pause_ = false;
    return *this;
}

void Self::Show() const {
    auto* overlay = TutorialUIV3::Instance();
    if (!overlay)
        return;
    // Three cases: true pauses, false resumes, and unset leaves the game as it is.
    if (auto* pause = TutorialPauseManager::Instance(); pause && pause_)
        *pause_ ? pause->Pause() : pause->Resume();
    overlay->Show();
    // Unset counts as false here: the indicator is on only for a step that itself asks for the
    // pause.
    overlay->SetPauseIndicatorVisible(pause_.value_or(false));
    overlay->SetBackdropVisible(hasBlackScreen_, nextStepOnClick_);
    // An empty target is passed on as well, so that a step without a highlight doesn't keep the
    // last hole.
    overlay->Highlight().ShowHighlight(highlight_, look_);
    overlay->Arrow().ShowArrow(arrow_, placement_, arrowOffset_, isArrowAnimated_);
    auto& dialog = overlay->Dialog();
    if (message_.empty())
        dialog.HideDialogPanel();
    else {
        // A character comes only with words: without a message it is ignored, and without
        // AddCharacter the dialog isn't told of one.
        if (character_)
            dialog.SetCharacter(*character_, animateCharacter_);
        dialog.ShowDialogPanel(message_, animatePanel_, animateCharacter_);
    }
    // Empty text stands for no window, and canSkip_ then has no effect.
    if (miniMessage_.empty())
        overlay->HideSmallWindow();
    else
        overlay->ShowSmallWindow(miniMessage_, canSkip_);
}

} // namespace game
