/*
 * Lists the achievements in a scroll view and rebuilds the list when the records change or a group
 * of sprites arrives. Showing the view requests the title and skill sprites, because some medals
 * come from those groups. Rows drawn earlier may lack a medal until the refresh that follows
 * loading.
 */
#include "game/progress/ui/AchievementsView.h"

#include "game/core/AssetsSystem.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/ui/AchievementElement.h"
#include "game/progress/ui/AchievementMedal.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::UIWindows::Scripts {

void AchievementsView::Created() {
    auto& assets = *AssetsSystem::Instance();
    RefreshAt(assets.OnTitlesSpritesLoaded);
    RefreshAt(assets.OnSkillSpritesLoaded);
    RefreshAt(AchievementsSystem::Instance()->OnAchievementsChanged);
}

void AchievementsView::Show() {
    auto& assets = *AssetsSystem::Instance();
    assets.LoadTitleSprites();
    assets.LoadSkillSprites();
    WindowUIView::Show();
}

void AchievementsView::UpdateAchievementViews() {
    const auto* achievements = AchievementsSystem::Instance()->AchievementsV2;
    // Without a list the present rows stay as they are.
    if (!achievements)
        return;
    // The old grid goes with its rows, so a refresh doesn't add the achievements twice.
    scrollView->Clear();
    auto& grid = scrollView->Add<engine::Element>();
    grid.AddClass("achievement-grid-container");
    for (const auto& achievement : *achievements) {
        auto& row = grid.Add<AchievementElement>();
        row.SetData(achievement, AchievementMedal(achievement.Type));
        UtilsUI::PlayOnHover(row, *this);
    }
}

} // namespace game::UI::UIWindows::Scripts
