/*
 * Shows a popup whenever the achievements system reports a reached level, and hides it when a new
 * game has loaded. Created makes both connections, each only if its system exists by then.
 */
#include "game/progress/ui/AchievementsPopup.h"

#include "game/core/Shortcuts.h"
#include "game/profile/NewGame.h"
#include "game/progress/AchievementsSystem.h"

namespace game::Windows {

void AchievementsPopup::Created(const WindowSet& /*others*/) {
    if (auto* system = AchievementsSystem::Instance())
        reached_ = system->OnAchievementReached.Connect(
            [this](const AchievementDataV2& achievement) { Show(achievement); });
    if (auto* newGame = NewGame::Instance())
        newGame_ = newGame->OnNewGameLoaded.Connect([this] { Hide(); });
}

// The labels are filled before the window appears, so the previous achievement's text isn't seen.
void AchievementsPopup::Show(const AchievementDataV2& achievement) {
    nameLabel->SetText(LocalText(achievement.Name) + " " + std::to_string(achievement.Level));
    description->SetText(AchievementsSystem::GetTranslatedDescription(achievement) + ": " +
                         std::to_string(achievement.TargetValue));
    rewardValue->SetText(std::to_string(achievement.GetReward()));
    PlaySound("record");
    OlderWindow::Show();
    Window()->AddClass("achievent-container-full");
}

// Takes off the class that Show added, so both must name it alike. The event comes last, when the
// window is already hidden, and also fires when a new game closes it.
void AchievementsPopup::Hide() {
    OlderWindow::Hide();
    Window()->RemoveClass("achievent-container-full");
    OnAchievementWindowClosed();
}

} // namespace game::Windows
