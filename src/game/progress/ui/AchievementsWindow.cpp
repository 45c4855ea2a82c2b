/*
 * Fills the achievement rows that the window's layout already contains, instead of creating them.
 * FindElements connects the sprite events, Show requests the sprites, and each arrival fills the
 * rows again with the medals now available.
 */
#include "game/progress/ui/AchievementsWindow.h"

#include "game/core/AssetsSystem.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/ui/AchievementMedal.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {

void AchievementsWindow::FindElements() {
    OlderWindow::FindElements();
    for (const auto& row : rows)
        UtilsUI::PlayOnHover(*row, *this);
    // Drops the connections of an earlier call, so finding the elements again doesn't leave each
    // event connected twice.
    connections_.Clear();
    auto& assets = *AssetsSystem::Instance();
    connections_ += assets.OnTitlesSpritesLoaded.Connect([this] { UpdateAchievementViews(); });
    connections_ += assets.OnSkillSpritesLoaded.Connect([this] { UpdateAchievementViews(); });
}

void AchievementsWindow::Show() {
    auto& assets = *AssetsSystem::Instance();
    assets.LoadTitleSprites();
    assets.LoadSkillSprites();
    OlderWindow::Show();
}

void AchievementsWindow::UpdateAchievementViews() {
    const auto* achievements = AchievementsSystem::Instance()->AchievementsV2;
    for (std::size_t i = 0; i < rows.size(); ++i) {
        // Rows are matched to achievements by position. With 10 achievements and 12 rows, the last
        // two are hidden; with no list at all, every row is.
        const bool isKnown = achievements && i < achievements->size();
        rows[i].SetDisplay(engine::DisplayIf(isKnown));
        if (isKnown)
            rows[i].SetData((*achievements)[i], AchievementMedal((*achievements)[i].Type));
    }
}

} // namespace game::Windows
