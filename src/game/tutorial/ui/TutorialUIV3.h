#pragma once

#include "engine/scene/Component.h"
#include "game/tutorial/ui/TutorialArrow.h"
#include "game/tutorial/ui/TutorialDialog.h"
#include "game/tutorial/ui/TutorialHighlightController.h"
#include "game/tutorial/ui/UserNamePanel.h"

#include <memory>
#include <string>

namespace game {

class Tutorial;

/// The overlay of the newer tutorials, above all other screens: the tutor and his words, a small message with
/// his face, darkness with a light in it, an arrow, the question for a name. `TutorialUIDataV3` shows a step
/// on it; clicks on it move the tutorial on.
class TutorialUIV3 : public engine::Component, public engine::UiOwner {
public:
    static constexpr const char* kDocument = "layouts/tutorial/tutorial-v3.xml";

    /// Null where there are no screens.
    [[nodiscard]] static TutorialUIV3* Instance();

    void Show() { Object().SetActive(true); }
    void Hide();
    void StartTutorial(std::shared_ptr<Tutorial> tutorial);

    /// A click into the dark enters this step, if any.
    void SetBackdropVisible(bool isVisible, const std::string& nextStepOnClick = {});
    /// Near what is lit, but never over it. It may be passed by a click into the dark.
    void ShowSmallWindow(const std::string& message, bool canSkip);
    void HideSmallWindow();
    void SetPauseIndicatorVisible(bool isVisible);

    [[nodiscard]] TutorialDialog& Dialog() const { return *dialog_; }
    [[nodiscard]] TutorialHighlightController& Highlight() const { return *highlight_; }
    [[nodiscard]] TutorialArrow& Arrow() const { return *arrow_; }
    [[nodiscard]] UserNamePanel& NamePanel() const { return *namePanel_; }

    void Created() override;
    void Frame() override;

private:
    void OnDialogClicked();
    void OnBackdropClicked();
    void PlaceSmallWindow();

    std::shared_ptr<Tutorial> current_;
    std::string nextStepOnClick_;
    bool canSkip_ = false;
    std::unique_ptr<TutorialHighlightController> highlight_;
    std::unique_ptr<TutorialDialog> dialog_;
    std::unique_ptr<TutorialArrow> arrow_;
    std::unique_ptr<UserNamePanel> namePanel_;
    engine::Connections connections_;

    engine::Ref<engine::Element> dialogPanel{this, "dialog-panel"};
    engine::Ref<engine::Element> smallWindow{this, "small-window"};
    engine::Ref<engine::Label> smallWindowText{this, "small-window/small-window-text"};
    engine::Ref<engine::Element> pauseIndicator{this, "pause-indicator"};
};

} // namespace game
