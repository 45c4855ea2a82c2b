/*
 * Declares the scrolling achievements screen, which plugs into WindowUIView by overriding its
 * creation, showing and refreshing steps. Its content is rebuilt through one private method.
 */
#pragma once

#include "engine/ui/ScrollView.h"
#include "game/ui/framework/WindowUIView.h"

namespace game::UI::UIWindows::Scripts {

/// All achievements with the player's level and progress.
class AchievementsView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/progress/achievements.xml";
    static constexpr const char* kRoot = "AchievementsScreen";

    explicit AchievementsView(engine::Element& root) : WindowUIView(root, "Achievements") {}

    void Created() override;
    void Show() override;

protected:
    // The sprite and achievement events connected in Created also lead here, so it must be
    // repeatable.
    void Refresh() override { UpdateAchievementViews(); }

private:
    void UpdateAchievementViews();

    engine::Ref<engine::ScrollView> scrollView{this, "achievements-scroll-view"};
};

} // namespace game::UI::UIWindows::Scripts
