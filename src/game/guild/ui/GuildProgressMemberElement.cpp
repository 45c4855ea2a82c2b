/*
 * Adds to a guild member's row a bar that shows the member's share of the guild's task progress.
 */
#include "game/guild/ui/GuildProgressMemberElement.h"

#include "engine/base/Culture.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game::UI::Components {

GuildProgressMemberElement::GuildProgressMemberElement() : playerProgressBar_(Add<engine::ProgressBar>()) {
    playerProgressBar_.AddClass("guild-member-progress blue");
    playerProgressBar_.SetPickingRecursive(engine::Picking::Ignore);
}

void GuildProgressMemberElement::Bind(const GuildMembership& member, float total) {
    Show(member, member.PlayerLevel);
    const auto& culture = OrvexSDK::Culture();
    // Progress above the total counts as the total, so the share stops at 100%: 30 of 120 gives
    // 25%, and 130 of 120 gives 100%.
    const float part = std::min(member.WeeklyTaskProgression, total);
    const double percent = total > 0 ? part / total * 100.0 : 0;
    // With a total of 0 the bar still spans 0 to 1 and stands at 0.
    playerProgressBar_.SetRange(0, std::max(total, 1.0F));
    playerProgressBar_.SetValue(part);
    playerProgressBar_.SetTitle(culture.Format(part) + " (" + culture.Format(percent, 2) + "%)");
}

} // namespace game::UI::Components
