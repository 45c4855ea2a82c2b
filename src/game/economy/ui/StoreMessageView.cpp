/*
 * Shows one window in two forms: a message with an OK button, or a question with yes and no.
 * Events of the store system and of a simulated store lead to `Open`, which fills the window and
 * shows it. The buttons and Escape lead to `Answer`, which hides it and passes the choice to a
 * simulated store, if there is one.
 */
#include "game/economy/ui/StoreMessageView.h"

#include "game/core/Shortcuts.h"
#include "game/economy/SimulatedStore.h"
#include "game/economy/StoreSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

constexpr double kFade = 0.1;

} // namespace

StoreMessageView::StoreMessageView(engine::Element& root) : PopupView(root, "store-shade", kFade) {}

void StoreMessageView::RegisterCallbacks() {
    PopupView::RegisterCallbacks();
    // Every way out but the yes button counts as a refusal, so a question can't be left without an
    // answer.
    closeButton->OnClick(this, [this] { Answer(false); });
    noButton->OnClick(this, [this] { Answer(false); });
    okButton->OnClick(this, [this] { Answer(false); });
    yesButton->OnClick(this, [this] { Answer(true); });
    UtilsUI::OnEscape(Root(), *this, [this] { Answer(false); });
    for (engine::Button* button : {noButton.Get(), okButton.Get(), yesButton.Get()})
        UtilsUI::PlayOnHover(*button, *this);
}

void StoreMessageView::Created() {
    MoveOverAllWindows();
    connections_ += StoreSystem::Instance()->OnUnavailable.Connect(
        [this](const std::string& reason) { Open(Kind::Message, LocalText("Shop"), reason); });
    // A real store has no questions to ask, so just the messages are connected then.
    if (auto* store = Simulated())
        connections_ += store->OnQuestion.Connect([this](const SimulatedStore::Question& question) {
            Open(Kind::Question, question.title, question.text);
        });
}

SimulatedStore* StoreMessageView::Simulated() {
    return dynamic_cast<SimulatedStore*>(&StoreSystem::Instance()->Store());
}

void StoreMessageView::Open(Kind kind, const std::string& heading, const std::string& message) {
    title->SetText(heading);
    text->SetText(message);
    // All three buttons are set each time, as the window may still have those of the other kind.
    okButton->SetDisplay(engine::DisplayIf(kind == Kind::Message));
    for (engine::Button* button : {noButton.Get(), yesButton.Get()})
        button->SetDisplay(engine::DisplayIf(kind == Kind::Question));
    Show();
    Root().Focus();
}

void StoreMessageView::Answer(bool isBought) {
    // Hidden first, so that a window opened in response to the answer would stay visible.
    HideElements();
    if (auto* store = Simulated())
        store->Answer(isBought); // counts once
}

} // namespace game
