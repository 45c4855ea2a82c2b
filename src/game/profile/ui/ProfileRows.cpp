/*
 * Fills the rows of the profile's lists: skills, statistics and titles. Skill and title rows load
 * their layout once when constructed and take their data afterwards, while a statistics row builds
 * its two labels whenever it gets data.
 */
#include "game/profile/ui/ProfileRows.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/progress/SkillsSystem.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {

ProfileSkillElement::ProfileSkillElement() {
    LoadTemplate("layouts/profile/profile-skill.xml");
    // Comes after the template, whose elements the `Ref` members are looked up in by name.
    Bind(*this);
    AddClass("profile-list-row");
}

void ProfileSkillElement::SetSkillData(const SkillData& skill) {
    icon->SetBackgroundImage(SkillsSystem::GetImage(skill));
    label->SetText(SkillsSystem::GetName(skill));
    description->SetText(SkillsSystem::GetDescription(skill));
    level->SetText(std::to_string(skill.Level));
    SetClass("unreached", skill.Level == 0);
}

void ProfileStatElement::SetStatData(const std::string& key, int value) {
    // Without this, a second call would add another pair of labels.
    Clear();
    AddClass("profile-stat");
    Add<engine::Label>(LocalText(key), "grow muted");
    Add<engine::Label>(std::to_string(value), "profile-stat-value");
}

TitleElementNew::TitleElementNew() {
    LoadTemplate("layouts/profile/profile-title.xml");
    Bind(*this);
    AddClass("profile-list-row");
}

void TitleElementNew::SetData(const ProfileFacts::Title& title) {
    image->SetBackgroundImage(AssetsSystem::Instance()->GetTitleSpriteByTitleType(title.Which));
    label->SetText(Player::GetTitleName(title.Which));
    description->SetText(title.Description);
    // A goal of 0 would divide by zero, so it counts as no progress.
    const float share =
        title.Goal > 0 ? static_cast<float>(title.Current) / static_cast<float>(title.Goal) : 0;
    // 30 of 120 fills 25 percent. An earned title fills the bar whatever its numbers say, which
    // matters for VIP and Newbie, as they aren't earned by reaching a goal.
    loadBarValue->SetWidth(engine::Percent(title.IsEarned ? 100 : std::clamp(share, 0.0f, 1.0f) * 100));
    SetClass("unreached", !title.IsEarned);
}

} // namespace game
