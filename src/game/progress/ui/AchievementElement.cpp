/*
 * Builds an achievement row from its layout and fills it from a record. The constructor must load
 * the template before Bind, as the element references are looked up in it. SetData can be called
 * again for another achievement, since it sets every part anew.
 */
#include "game/progress/ui/AchievementElement.h"

#include "game/core/Shortcuts.h"
#include "game/progress/AchievementsSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::Components {

AchievementElement::AchievementElement() {
    LoadTemplate("layouts/progress/achievement-element.xml");
    Bind(*this);
    AddClass("achivement-element cursor-b");
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(*this);
}

void AchievementElement::SetData(const AchievementDataV2& achievement, engine::SpritePtr icon) {
    const auto current = std::to_string(achievement.CurrentValue);
    label->SetText(LocalText(achievement.Name) + " " + std::to_string(achievement.Level));
    description->SetText(AchievementsSystem::GetTranslatedDescription(achievement));
    progressText->SetText(current + "/" + std::to_string(achievement.TargetValue));
    // A target of zero would divide by zero, so it counts as done and fills the bar. A value of 5
    // out of 20 gives 0.25, a width of 25 percent.
    const float share = achievement.TargetValue > 0
                            ? static_cast<float>(achievement.CurrentValue) / achievement.TargetValue
                            : 1;
    progress->SetWidth(engine::Percent(share * 100));
    medal->SetBackgroundImage(std::move(icon));
    // The layout decides how many stars there are; at level 2 the first two are shown and the rest
    // hidden.
    for (int i = 0; i < stars->ChildCount(); ++i)
        stars->Child(i).SetDisplay(engine::DisplayIf(i < achievement.Level));
}

} // namespace game::UI::Components
