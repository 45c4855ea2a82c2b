/*
 * Connects the rows of the settings layout with SettingsSystem, finding each row by its position
 * in the Row enumeration. SetVisualElements fills elements_, which every use of Control depends
 * on. Refresh puts the stored values into the controls without raising their change events. Most
 * controls store a change at once, but the volume sliders have no handler here: their values wait
 * in the sliders until HideElements saves them. isOpen_ tells the first filling after opening from
 * later ones.
 */
#include "game/profile/ui/SettingsView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/BlackPopupView.h"
#include "game/platform/IUser.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/WebPages.h"
#include "game/ui/framework/UIManager.h"

#include <algorithm>

namespace game {
namespace {

// One icon for each Row, in the same order: Row::Language is 4 and gets "language". A new row
// needs its enumerator, its icon and its layout element at the same position.
constexpr const char* kIcons[] = {"volumeSet", "volumeSet", "volumeSet", "ChatBubbles", "language",  "faceId",
                                  "diskette",  "terms",     "terms",     "float",       "invitation"};

} // namespace

template <typename T>
T& SettingsView::Control(Row row) const {
    // Nothing is checked: elements_ must be filled and the row must contain a T. Row::Language,
    // for example, gives the drop-down inside elements_[4].
    return *elements_[static_cast<std::size_t>(row)]->Find<T>();
}

void SettingsView::SetVisualElements() {
    WindowUIView::SetVisualElements();
    // The order in which the layout yields these elements must be the order of Row, or controls
    // would be bound to the wrong settings.
    elements_ = Root().FindAll<engine::Element>("settings-element");
}

void SettingsView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    Control<engine::IntegerSlider>(Row::ChatSize).OnChange(this, [](auto& event) {
        SettingsSystem::Set(SettingsSystem::kChatSize, event.value);
    });
    auto& language = Control<engine::DropDown>(Row::Language);
    language.SetChoices({SettingsSystem::Languages.begin(), SettingsSystem::Languages.end()});
    // The index is cast straight to LanguageId, so SettingsSystem::Languages must be in the order
    // of that enumeration. The captured reference means the drop-down itself, not a local
    // variable.
    language.OnChange(
        this, [&language] { OrvexSDK::Language()->SetLanguage(static_cast<LanguageId>(language.Index())); });
    Control<engine::Button>(Row::StartOver).OnClick(this, [] {
        PlaySound("uiclick");
        UIManager::Instance()->View<BlackPopupView>()->ShowStartNewGameView();
    });
    Control<engine::Button>(Row::Terms).OnClick(this, [] { WebPages::Open(WebPages::kTerms); });
    Control<engine::Button>(Row::Privacy).OnClick(this, [] { WebPages::Open(WebPages::kPrivacyPolicy); });
    BindChoice(Row::BiteAnimation, SettingsSystem::kBiteAnimation);
    BindChoice(Row::GuildInvites, SettingsSystem::kShowGuildInvites);
}

// The choice is copied into the handler, which outlives this call. A negative index means that
// nothing is selected and is not stored.
void SettingsView::BindChoice(Row row, const SettingsSystem::Choice& choice) {
    auto& list = Control<engine::DropDown>(row);
    list.OnChange(this, [&list, choice] {
        if (list.Index() >= 0)
            SettingsSystem::Set(choice, list.Index());
    });
}

void SettingsView::Refresh() {
    // The flag turns true at the first filling. If a slider loaded at 40 is moved to 70, a later
    // Refresh leaves 70 alone; only after HideElements has cleared the flag are the volumes loaded
    // again.
    if (!std::exchange(isOpen_, true)) { // another language keeps what was moved since
        const auto volumes = SettingsSystem::CurrentVolumes();
        Control<engine::IntegerSlider>(Row::Nature).SetValueWithoutNotify(volumes.natures);
        Control<engine::IntegerSlider>(Row::Effects).SetValueWithoutNotify(volumes.effects);
        Control<engine::IntegerSlider>(Row::Interface).SetValueWithoutNotify(volumes.ui);
    }
    Control<engine::IntegerSlider>(Row::ChatSize)
        .SetValueWithoutNotify(SettingsSystem::Get(SettingsSystem::kChatSize));
    // With a notification this would run the handler above and set the language again during a
    // mere refresh.
    Control<engine::DropDown>(Row::Language)
        .SetIndexWithoutNotify(static_cast<int>(OrvexSDK::Language()->Current));
    elements_[static_cast<std::size_t>(Row::Identifier)]
        ->Find<engine::Label>("settings-text")
        ->SetText(OrvexSDK::User()->Id);
    // Both lists are limited to entries 0 and 1, so a stored -1 selects 0 and a stored 3 selects
    // 1.
    for (const auto& [row, choice] : {std::pair(Row::BiteAnimation, SettingsSystem::kBiteAnimation),
                                      std::pair(Row::GuildInvites, SettingsSystem::kShowGuildInvites)})
        Control<engine::DropDown>(row).SetIndexWithoutNotify(std::clamp(SettingsSystem::Get(choice), 0, 1));
    for (std::size_t i = 0; i < elements_.size(); ++i)
        elements_[i]
            ->Find("settings-img")
            ->SetBackgroundImage(AssetsSystem::Instance()->GetMainMenuSpriteByName(kIcons[i]));
    for (const Row row : {Row::Terms, Row::Privacy})
        elements_[static_cast<std::size_t>(row)]->SetDisplay(
            engine::DisplayIf(SettingsSystem::HasPolicyPages()));
}

void SettingsView::ShowElements() {
    WindowUIView::ShowElements();
    Refresh(); // also when it was only covered: that has stored everything
}

void SettingsView::HideElements() {
    WindowUIView::HideElements();
    // Saves once for each opening. A hide before the first Refresh must not save, as the sliders
    // would not yet hold the stored volumes.
    if (std::exchange(isOpen_, false))
        SaveSettings();
}

void SettingsView::SaveSettings() {
    // The volumes are passed by position: nature, effects, interface.
    SettingsSystem::Save({Control<engine::IntegerSlider>(Row::Nature).Value(),
                          Control<engine::IntegerSlider>(Row::Effects).Value(),
                          Control<engine::IntegerSlider>(Row::Interface).Value()});
}

} // namespace game
