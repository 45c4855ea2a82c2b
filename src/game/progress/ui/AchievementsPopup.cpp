#include "game/progress/ui/AchievementsPopup.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/progress/AchievementsSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {

void AchievementsPopup::Created(const WindowSet& /*others*/) {
    if (auto* system = AchievementsSystem::Instance())
        reached_ = system->OnAchievementReached.Connect(
            [this](const AchievementDataV2& achievement) { Show(achievement); });
}

void AchievementsPopup::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("achievement-popup-container"));
    RegisterCallbacks();
}

void AchievementsPopup::RegisterCallbacks() {
    closeButton->OnClick(this, [this] {
        Hide();
        PlaySound("uiclick");
    });
    UtilsUI::PlayOnHover(*closeButton, *this);
}

void AchievementsPopup::Show(const AchievementDataV2& achievement) {
    using engine::text::ToUpper;
    title->SetText(ToUpper(LocalText("A new achievement has been obtained!")));
    nameLabel->SetText(LocalText(achievement.Name) + " " + std::to_string(achievement.Level));
    description->SetText(AchievementsSystem::GetTranslatedDescription(achievement) + ": " +
                         std::to_string(achievement.TargetValue));
    rewardLabel->SetText(ToUpper(LocalText("Reward")));
    rewardValue->SetText(std::to_string(achievement.GetReward()));
    closeLabel->SetText(ToUpper(LocalText("Close")));
    PlaySound("record");
    Window()->SetVisibility(engine::Visibility::Visible);
    Window()->AddClass("achievent-container-full");
}

void AchievementsPopup::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
    Window()->RemoveClass("achievent-container-full");
    OnAchievementWindowClosed();
}

} // namespace game::Windows
