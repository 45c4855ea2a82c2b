/*
 * Writes the current weekly challenge of the player's guild into the labels and the progress bar
 * of a card. The constructor binds the card's elements to the given root, and Show can then be
 * called again whenever the guild's data has changed. It takes everything from the local player's
 * guild and keeps no copy.
 */
#include "game/guild/ui/GuildChallengeCard.h"

#include "engine/base/Culture.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/guild/Guild.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {

GuildChallengeCard::GuildChallengeCard(engine::Element& root) {
    Bind(root);
}

void GuildChallengeCard::Show(const char* mark) {
    const auto& guild = LocalPlayer().Guild();
    // Without a challenge the card is left as it was, not emptied.
    if (!guild.WeeklyTask)
        return;
    const auto& task = *guild.WeeklyTask;
    const auto& culture = OrvexSDK::Culture();
    constexpr int kTasks = GuildWeeklyTask::kTasksInWeek;
    title->SetText(UpperText("Guild Challenge") + " " +
                   std::to_string(std::clamp(guild.WeeklyTaskNum, 1, kTasks)) + "/" + std::to_string(kTasks) +
                   mark);
    taskInfo->SetText(task.GetInfo());
    const float target = task.GetValue();
    // The upper end is at least 1, so that a target of 0, as an unknown type has, still gives the
    // bar a range. Value and title are both capped at the target: 12 of 10 reads 10/10.
    progressBar->SetRange(0, std::max(target, 1.0F));
    progressBar->SetValue(std::min(task.CurrentValue, target));
    progressBar->SetTitle(culture.Format(std::min(task.CurrentValue, target)) + "/" + culture.Format(target));
    taskReward->SetText(LocalText("Reward") + ": " + LocalText("Guild Points") + "<color=white> +" +
                        std::to_string(task.Reward) + " </color>");
    weeklyInfo->SetText(
        LocalText("Each week, your guild is given a limited number of challenges for which guild "
                  "points are awarded."));
    updateTime->SetText(LocalText("Before the update") + ": " + Utils::DayString(guild.DaysToUpdate));
}

} // namespace game
