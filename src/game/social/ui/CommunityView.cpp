/*
 * Offers links to community pages and a form that sends feedback to the developers. Submitting
 * checks the fields, passes them to Feedback and, only on success, empties the form and starts a
 * timed popup. The popup runs as a chain of delayed steps, each storing the next one in
 * popupStep_, so a single handle is enough to stop it.
 */
#include "game/social/ui/CommunityView.h"

#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/WebPages.h"
#include "game/social/Feedback.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

constexpr const char* kVkGroup = "https://example.org/reelmoor/vk";
constexpr const char* kVkGroupForYandex = "https://example.org/reelmoor/vk-yandex";
constexpr const char* kTelegram = "https://example.org/reelmoor/telegram";
constexpr const char* kMessageTypes[] = {"Error", "Idea", "Question", "Other"};
constexpr double kPopupComes = 0.01; // seconds
constexpr double kPopupStays = 2.5;
constexpr double kPopupGoes = 0.3;

std::string VkPage() {
    // Without a platform object the general page is used.
    const auto* platform = OrvexSDK::Instance();
    return platform && platform->CurrentPlaftormId == PlatformId::YANDEX ? kVkGroupForYandex : kVkGroup;
}

} // namespace

void CommunityView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    vkButton->OnClick(this, [] {
        WebPages::Open(VkPage());
        PlaySound("uiclick");
    });
    tgButton->OnClick(this, [] {
        WebPages::Open(kTelegram);
        PlaySound("uiclick");
    });
    submitButton->OnClick(this, [this] { OnSubmitButtonClicked(); });
    // The limits come from Feedback, which also does the sending, so form and sender go by the
    // same numbers.
    subjectField->SetMaxLength(Feedback::kLongestTopic);
    messageField->SetMaxLength(Feedback::kLongestMessage);
}

void CommunityView::Refresh() {
    std::vector<std::string> types;
    for (const char* type : kMessageTypes)
        types.push_back(LocalText(type));
    // The choices go in before the index, which picks among them. Each refresh puts the type back
    // to the first entry, while the subject and message stay.
    messageType->SetChoices(types);
    messageType->SetIndex(0);
}

bool CommunityView::ValidateForm() const {
    return !messageType->Value().empty() && !subjectField->Value().empty() && !messageField->Value().empty();
}

void CommunityView::OnSubmitButtonClicked() {
    PlaySound("uiclick");
    // An incomplete form is only logged; the fields stay as they are. Text made of spaces alone
    // counts as filled in.
    if (!ValidateForm())
        return engine::Log::Warning("Пожалуйста, заполните все поля.");
    if (!Feedback::Send(messageType->Value(), subjectField->Value(), messageField->Value()))
        return; // the text stays for a better moment
    ClearForm();
    ShowPopupSuccess(LocalText("Thank you") + "! " + LocalText("Message sent") + ".");
}

void CommunityView::ClearForm() {
    subjectField->SetValue("");
    messageField->SetValue("");
    messageType->SetIndex(0);
}

void CommunityView::ShowPopupSuccess(const std::string& text) {
    const auto show = [this](bool isShown) {
        popupSuccess->SetClass("show", isShown);
        popupSuccessText->SetClass("show", isShown);
    };
    popupSuccessText->SetText(text);
    popupSuccess->SetDisplay(engine::Display::Flex);
    // The popup is displayed without its class first, so that adding the class a moment later is a
    // change of style on an element already there.
    show(false);
    const auto hide = [this] { popupSuccess->SetDisplay(engine::Display::None); };
    // Steps are captured by value, since these local lambdas are gone by the time the delays end.
    const auto go = [this, show, hide] {
        show(false);
        popupStep_ = UtilsUI::CallMethodAfterDelay(hide, kPopupGoes);
    };
    // Stops a step left over from an earlier popup, which would otherwise hide the new one too
    // soon. Undisturbed, the class is added at 0.01 s, removed at 2.51 s, and the popup leaves the
    // layout at 2.81 s.
    popupStep_.Stop();
    popupStep_ = UtilsUI::CallMethodAfterDelay(
        [this, show, go] {
            show(true);
            popupStep_ = UtilsUI::CallMethodAfterDelay(go, kPopupStays);
        },
        kPopupComes);
}

} // namespace game
