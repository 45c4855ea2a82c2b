/*
 * Shows the tutor's dialog and types his words letter by letter. A message first waits in
 * pending_; it is typed at once, or after a delay when the tutor slides in. Advance, called each
 * frame, counts down that delay and lengthens the visible text. TryCompleteTyping cuts both short
 * and reports whether there was anything to cut, so that its caller can tell such a click from one
 * on finished words.
 */
#include "game/tutorial/ui/TutorialDialog.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "game/core/Shortcuts.h"
#include "game/tutorial/TutorialCharacterVariantManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace game {
namespace {

using engine::ElementTweens;

constexpr double kLineAnimationDuration = 0.4;
constexpr double kTextPanelAnimationDuration = 0.45;
constexpr float kTextPanelInitialScale = 0.6f;
constexpr double kCharacterAnimationDuration = 0.45;
constexpr float kOutside = -660;
/// The words begin when the tutor has come four fifths of his way.
constexpr float kTypingStarts = 0.19f;
constexpr float kContinueIndicatorAmplitude = 4;
constexpr double kContinueIndicatorFrequency = 0.7;

// Unscaled, because many hints pause the game and the dialog has to move on during the pause.
void Play(engine::TweenStep step) {
    engine::Scene::Current()->Tweens().Play(std::move(step), {.isUnscaled = true});
}

} // namespace

TutorialDialog::TutorialDialog(engine::Element& root) {
    Bind(root);
    HideDialogPanel();
    SetCharacter(CharacterNames::None, false);
}

void TutorialDialog::UpdateTutor() {
    auto& tutors = *TutorialCharacterVariantManager::Instance();
    const auto& tutor = tutors.CurrentVariant();
    const std::string name = LocalText(tutor.LocalizationKey);
    // A result equal to the key means that no translation was found, and the variant's own name is
    // shown instead.
    nameLabel->SetText(name == tutor.LocalizationKey ? tutor.FallbackDisplayName : name);
    for (auto* element : {characterElement.Get(), nameCharacter.Get()})
        element->SetBackgroundImage(tutors.GetCharacterSprite());
    circle->SetBackgroundImage(tutors.GetCircleSprite());
}

void TutorialDialog::SetCharacter(CharacterNames name, bool prepareForAnimation) {
    character_ = name;
    const bool isThere = name != CharacterNames::None;
    characterElement->SetDisplay(engine::DisplayIf(isThere));
    // A tutor who is prepared for an animation counts as not visible yet; that is what makes the
    // next ShowDialogPanel slide him in.
    isCharacterVisible_ = isThere && !prepareForAnimation;
    if (!isThere)
        return;
    UpdateTutor();
    characterElement->SetTranslate(prepareForAnimation ? kOutside : 0, 0);
}

void TutorialDialog::ShowDialogPanel(const std::string& message, bool animatePanel, bool animateCharacter) {
    panel->SetDisplay(engine::Display::Flex);
    textLabel->SetText("");
    isTyping_ = false;
    pending_ = message;
    // Zero lets a message that waits start with the next Advance; SlideIn raises it when the tutor
    // comes first.
    untilTyping_ = 0;
    if (animatePanel && !isDialogVisible_)
        AnimateIn();
    isDialogVisible_ = true;
    // Returns without typing: the message stays pending until Advance has counted down the delay.
    // A tutor who is already there, or absent, gets his words typed immediately.
    if (animateCharacter && !isCharacterVisible_ && character_ != CharacterNames::None)
        return SlideIn();
    characterElement->SetTranslate(0, 0);
    StartTyping();
}

void TutorialDialog::HideDialogPanel() {
    panel->SetDisplay(engine::Display::None);
    for (auto* line : {lineTop.Get(), lineBottom.Get()})
        line->SetDisplay(engine::Display::None);
    isDialogVisible_ = isTyping_ = false;
    // A message still waiting is dropped, otherwise it would be typed when the panel is next
    // shown.
    pending_.reset();
    characterElement->SetDisplay(engine::Display::None);
    isCharacterVisible_ = false;
}

void TutorialDialog::AnimateIn() {
    textPanel->SetOpacity(0);
    textPanel->SetScale({kTextPanelInitialScale, kTextPanelInitialScale});
    Play(ElementTweens::Fade(*textPanel, 1, kTextPanelAnimationDuration));
    Play(ElementTweens::Scale(*textPanel, {1, 1}, kTextPanelAnimationDuration, engine::Ease::OutBack));
    // The upper line comes from the left and the lower one from the right, each starting a full
    // width away.
    for (const auto& [line, from] : {std::pair(lineTop.Get(), -1.0f), {lineBottom.Get(), 1.0f}}) {
        line->SetDisplay(engine::Display::Flex);
        line->SetTranslate(engine::Percent(from * 100), 0);
        Play(ElementTweens::Move(*line, {0, 0}, kLineAnimationDuration, engine::Ease::OutCubic));
    }
}

void TutorialDialog::SlideIn() {
    isCharacterVisible_ = true;
    characterElement->SetTranslate(kOutside, 0);
    Play(ElementTweens::Move(*characterElement, {0, 0}, kCharacterAnimationDuration, engine::Ease::OutCubic));
    // OutCubic has covered 1 - (1 - 0.19 / 0.45)^3, about 0.81 of the way, at this moment.
    untilTyping_ = kTypingStarts;
}

void TutorialDialog::SetTypewriterSpeed(float charactersPerSecond) {
    // At least one character a second, since zero or a negative speed would never finish the text.
    charactersPerSecond_ = std::max(1.0f, charactersPerSecond);
}

void TutorialDialog::StartTyping() {
    // Taking the message out of pending_ keeps Advance from starting it again. An empty one has
    // nothing to type and is completed at once.
    text_ = TypedText(std::exchange(pending_, std::nullopt).value_or(""));
    typed_ = 0;
    isTyping_ = text_.VisibleCharacters() > 0;
    if (!isTyping_)
        CompleteTyping();
}

void TutorialDialog::CompleteTyping() {
    isTyping_ = false;
    textLabel->SetText(text_.Full());
}

// True if the words were waiting or being typed, and they are then shown in full. A waiting
// message without visible characters also gives true, and finished words give false.
bool TutorialDialog::TryCompleteTyping() {
    const bool wasWaiting = pending_.has_value();
    if (wasWaiting)
        StartTyping();
    if (!isTyping_)
        return wasWaiting;
    CompleteTyping();
    return true;
}

void TutorialDialog::Advance(float seconds, double time) {
    if (!isDialogVisible_)
        return;
    if (pending_ && (untilTyping_ -= seconds) <= 0)
        StartTyping();
    if (isTyping_) {
        // Fractions add up in typed_ across frames: at 80 characters a second, a frame of 0.02
        // seconds adds 1.6, so one character shows first and three after the second frame.
        typed_ += seconds * charactersPerSecond_;
        if (typed_ >= static_cast<float>(text_.VisibleCharacters()))
            CompleteTyping();
        else
            textLabel->SetText(text_.Prefix(static_cast<int>(typed_)));
    }
    // The indicator rests while words wait or are typed, then swings 4 units up and down, about
    // once in 1.4 seconds.
    const bool isComplete = !isTyping_ && !pending_;
    const double swing = std::sin(2 * std::numbers::pi * kContinueIndicatorFrequency * time);
    continueIndicator->SetTranslate(0,
                                    isComplete ? kContinueIndicatorAmplitude * static_cast<float>(swing) : 0);
}

} // namespace game
