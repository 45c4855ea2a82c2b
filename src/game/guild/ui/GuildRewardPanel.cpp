/*
 * Fills one card per guild tier with its emblem, name, percentile range and bonuses. The bonus
 * values are not stored here: a temporary Guild is given the tier's lowest percentile and asked
 * for its reward in each skill, so the cards follow Guild's own calculation. kPercentiles has to
 * stay in the order of GuildTier::All(), since both are read with the same index.
 */
#include "game/guild/ui/GuildRewardPanel.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/Guild.h"
#include "game/guild/ui/GuildTier.h"

namespace game::UI::UIWindows::Scripts {
namespace {

struct Bonus {
    SkillType skill;
    const char* text;
};
constexpr Bonus kBonuses[] = {{SkillType::Tasty_bait, "Increases the rate of fish nibbling by"},
                              {SkillType::Merchant, "Increases the value of fish sales by"},
                              {SkillType::Traveler, "Reduces the cost of traveling between bases by"},
                              {SkillType::Professional, "Increases the chance of catching trophy fish by"}};

/// The least percentile of each tier.
constexpr int kPercentiles[] = {0, 70, 85, 95};

// Numbers only the bonuses above 0, so the list has no gaps. Rewards of 0, 5, 0 and 10 give "1."
// for the second skill and "2." for the fourth, with a blank line between them.
std::string BonusesOf(int percentile) {
    Guild guild;
    guild.Percentile = percentile;
    std::string text;
    int number = 0;
    for (const Bonus& bonus : kBonuses)
        if (const int percent = guild.GetRewardValue(bonus.skill); percent > 0) {
            ++number;
            text += (number == 1 ? "" : "\n\n") + std::to_string(number) + ". " + LocalText(bonus.text) +
                    " " + std::to_string(percent) + "%";
        }
    return text;
}

} // namespace

GuildRewardPanel::GuildRewardPanel(engine::Element& root) : GuildPanel(root) {
    Bind(root);
}

void GuildRewardPanel::Refresh() {
    const auto& tiers = GuildTier::All();
    // Stops at the shorter of cards and tiers; kPercentiles is not part of the check and needs an
    // entry for each tier.
    for (std::size_t i = 0; i < rewards.size() && i < tiers.size(); ++i) {
        auto& card = rewards[i];
        card.Find("guild-reward-element-emblem")
            ->SetBackgroundImage(AssetsSystem::Instance()->GetGuildRankEmblemSpriteByName(tiers[i].emblem));
        card.Find<engine::Label>("guild-reward-element-emblem-label")->SetText(LocalText(tiers[i].name));
        card.Find<engine::Label>("guild-reward-element-range-label")
            ->SetText(LocalText("Percentile") + ": " + tiers[i].range);
        card.Find<engine::Label>("guild-reward-element-description-label")
            ->SetText(BonusesOf(kPercentiles[i]));
    }
}

} // namespace game::UI::UIWindows::Scripts
