/*
 * Declares a window with two link buttons and a feedback form made of a type, a subject and a
 * message. Refresh fills the list of types, and as ValidateForm wants a type with some text, it
 * has to run before anything can be sent.
 */
#pragma once

#include "engine/ui/DropDown.h"
#include "engine/ui/TextField.h"
#include "game/ui/framework/WindowUIView.h"

namespace game {

/// The ways to the other players and to the developers.
class CommunityView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/social/community.xml";
    static constexpr const char* kRoot = "CommunityScreen";

    explicit CommunityView(engine::Element& root) : WindowUIView(root, "Community") {}

    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    void OnSubmitButtonClicked();
    [[nodiscard]] bool ValidateForm() const;
    void ClearForm();
    // Returns at once; the popup comes and goes through delayed calls that capture this view.
    void ShowPopupSuccess(const std::string& text);

    // Holds the popup step that is still to come; each step replaces it with the next.
    engine::RoutineHandle popupStep_;

    engine::Ref<engine::Button> vkButton{this, "vk-button"};
    engine::Ref<engine::Button> tgButton{this, "tg-button"};
    engine::Ref<engine::DropDown> messageType{this, "message-type-dropdown"};
    engine::Ref<engine::TextField> subjectField{this, "subject-field"};
    engine::Ref<engine::TextField> messageField{this, "message-field"};
    engine::Ref<engine::Button> submitButton{this, "submit-button"};
    engine::Ref<engine::Element> popupSuccess{this, "popup-success"};
    engine::Ref<engine::Label> popupSuccessText{this, "popup-success-text"};
};

} // namespace game
