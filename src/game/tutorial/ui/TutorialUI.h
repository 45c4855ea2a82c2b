#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/tutorial/ui/TutorialArrow.h"
#include "game/tutorial/ui/UserNamePanel.h"

#include <functional>
#include <memory>
#include <string>

namespace game {

class Tutorial;

/// The overlay of the older tutorials, versions "1" and "2", and of the tips after a break. A click into the
/// dark moves on. `TutorialUIData` shows a step on it.
class TutorialUI : public engine::Component, public engine::UiOwner {
public:
    static constexpr const char* kDocument = "layouts/tutorial/tutorial.xml";

    /// Null where there are no screens.
    [[nodiscard]] static TutorialUI* Instance();

    void AskForName(std::function<void(const std::string&)> confirm);
    void StartTutorial(std::shared_ptr<Tutorial> tutorial);

    void ShowBlackScreen(bool isShown);
    void ShowCharacter(bool isShown);
    /// An empty one hides the words.
    void ShowMessage(const std::string& text);
    /// It taps on the middle of its target.
    void ShowHand(TutorialTarget target) { handTarget_ = std::move(target); }
    void ShowArrow(TutorialTarget target);
    void ShowAreaSelection(TutorialTarget target) { areaTarget_ = std::move(target); }

    [[nodiscard]] engine::Element& TextPanel() const { return *textPanel; }
    [[nodiscard]] const TutorialTarget& HandTarget() const { return handTarget_; }

    void Created() override;
    void Frame() override;

private:
    void Open();
    void PlaceHand(double time);
    void PlaceArea();

    std::shared_ptr<Tutorial> current_;
    TutorialTarget handTarget_;
    TutorialTarget areaTarget_;
    std::unique_ptr<TutorialArrow> arrow_;
    std::unique_ptr<UserNamePanel> namePanel_;

    engine::Ref<engine::Element> tutorialPanel{this, "tutorial-panel"};
    engine::Ref<engine::Element> blackScreenFull{this, "black-screen-full"};
    engine::Ref<engine::Element> characterImg{this, "character-img"};
    engine::Ref<engine::Element> textPanel{this, "text-panel"};
    engine::Ref<engine::Label> textLabel{this, "text-panel/text-label"};
    engine::Ref<engine::Element> areaSelection{this, "area-selection"};
    engine::Ref<engine::Element> handAnimation{this, "hand-animation"};
    engine::Ref<engine::Element> hand{this, "hand-animation/hand"};
    engine::Ref<engine::Element> circle{this, "hand-animation/circle"};
};

} // namespace game
