#pragma once

#include "engine/base/Json.h"

#include <optional>
#include <string>
#include <vector>

namespace game {

/// What a mail brings along, as the server describes it.
struct MailReward {
    struct Item {
        std::string Icon;
        int Count = 1;
        std::string Description;
        int CategoryId = 0; // list of the equipment tables
        int ItemId = 0;     // position there
    };

    int Silver = 0;
    int Gold = 0;
    int VipDays = 0;
    std::vector<Item> Items;

    /// Nothing when the text holds no reward.
    [[nodiscard]] static std::optional<MailReward> ParseRewardJson(const std::string& rewardJson);
    /// Gives the player what the server's answer grants.
    static void ApplyRewardsToPlayer(const engine::Json& reward);

    [[nodiscard]] static std::string GetItemName(int category, int item);
    [[nodiscard]] static std::string GetItemIconName(int category, int item);
    /// "12 kg"; empty for an unknown item.
    [[nodiscard]] static std::string GetRewardItemInfo(int category, int item);
};

} // namespace game
