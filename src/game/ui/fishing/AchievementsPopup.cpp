/*
 * Announces one achievement at a time in a popup. FindElements binds the parts and must run before
 * Show or Hide, since both use the window's root. Show fills in all texts before it makes the root
 * visible, and a second call simply replaces the first one's texts.
 */
#include "game/ui/fishing/AchievementsPopup.h"

#include "engine/base/Text.h"
#include "game/progress/AchievementsSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {

void AchievementsPopup::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("achievement-popup-container"));
    RegisterCallbacks();
}

void AchievementsPopup::RegisterCallbacks() {
    // Needs closeButton bound, so FindElements calls Bind first.
    closeButton->OnClick(this, [this] {
        Hide();
        UtilsUI::PlaySound("uiclick");
    });
    UtilsUI::PlayOnHover(*closeButton, *this);
}

void AchievementsPopup::Show(const AchievementDataV2& achievement) {
    using engine::text::ToUpper;
    title->SetText(ToUpper(UtilsUI::Localized("A new achievement has been obtained!")));
    nameLabel->SetText(UtilsUI::Localized(achievement.Name) + " " + std::to_string(achievement.Level));
    description->SetText(AchievementsSystem::GetTranslatedDescription(achievement) + ": " +
                         std::to_string(achievement.TargetValue));
    rewardLabel->SetText(ToUpper(UtilsUI::Localized("Reward")));
    rewardValue->SetText(std::to_string(achievement.GetReward()));
    closeLabel->SetText(ToUpper(UtilsUI::Localized("Close")));
    UtilsUI::PlaySound("record");
    Window()->SetVisibility(engine::Visibility::Visible);
    Window()->AddClass("achievent-container-full");
}

void AchievementsPopup::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
    Window()->RemoveClass("achievent-container-full");
    // Raised last, so a listener may call Show for the next achievement without the rest of Hide
    // undoing it.
    OnAchievementWindowClosed();
}

} // namespace game::Windows
