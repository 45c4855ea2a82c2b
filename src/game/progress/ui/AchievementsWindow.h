/*
 * Declares the older achievements window, whose rows are part of its layout. Refreshes by the base
 * class and by sprite events go through the same private method.
 */
#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/progress/ui/AchievementElement.h"
#include "game/ui/framework/OlderWindow.h"

namespace game::Windows {

/// The achievements at the older base screen.
class AchievementsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/older-achievements.xml";

    explicit AchievementsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "achievements-container", "achievements-close-btn") {}

    void FindElements() override;
    void Show() override;

protected:
    void Refresh() override { UpdateAchievementViews(); }

private:
    void UpdateAchievementViews();

    // The layout sets the number of rows, which is also the most achievements that can be shown.
    engine::RefList<AchievementElement> rows{this, "achievement-element#"};
    engine::Connections connections_;
};

} // namespace game::Windows
