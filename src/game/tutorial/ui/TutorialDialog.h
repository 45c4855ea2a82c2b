#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/tutorial/ui/TypedText.h"

#include <optional>
#include <string>

namespace game {

enum class CharacterNames { None = 0, Fedor = 1 };

/// The tutor and what he says: he slides in, then his words are typed. A click completes them.
class TutorialDialog : public engine::UiOwner {
public:
    explicit TutorialDialog(engine::Element& root);

    /// `None` sends the tutor away. With an animation he waits outside until the next message.
    void SetCharacter(CharacterNames name, bool prepareForAnimation);
    void ShowDialogPanel(const std::string& message, bool animatePanel, bool animateCharacter);
    void HideDialogPanel();
    void SetTypewriterSpeed(float charactersPerSecond);
    /// Whether a click was needed to complete the words.
    bool TryCompleteTyping();
    /// Name and pictures of the tutor chosen now.
    void UpdateTutor();
    /// Once a frame, in seconds that pass during a pause, too.
    void Advance(float seconds, double time);

private:
    void SlideIn();
    void AnimateIn();
    void StartTyping();
    void CompleteTyping();

    std::optional<std::string> pending_; // waits for the tutor
    TypedText text_;
    float typed_ = 0;
    float charactersPerSecond_ = 80;
    float untilTyping_ = 0; // seconds
    bool isTyping_ = false;
    bool isDialogVisible_ = false;
    bool isCharacterVisible_ = false;
    CharacterNames character_ = CharacterNames::None;

    engine::Ref<engine::Element> panel{this, "dialog-panel"};
    engine::Ref<engine::Element> textPanel{this, "dialog-panel/text-panel"};
    engine::Ref<engine::Label> textLabel{this, "dialog-panel/text-label"};
    engine::Ref<engine::Label> nameLabel{this, "dialog-panel/name-label"};
    engine::Ref<engine::Element> continueIndicator{this, "dialog-panel/continue-indicator"};
    engine::Ref<engine::Element> lineTop{this, "line-top"};
    engine::Ref<engine::Element> lineBottom{this, "line-bottom"};
    engine::Ref<engine::Element> characterElement{this, "character-left"};
    engine::Ref<engine::Element> circle{this, "small-window/circle"};
    engine::Ref<engine::Element> nameCharacter{this, "user-name-panel/character"};
};

} // namespace game
