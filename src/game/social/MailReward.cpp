/*
 * Reads the JSON of a mail's reward and grants it. ParseRewardJson turns the text into a
 * MailReward and changes nothing in the game; ApplyRewardsToPlayer works straight from the
 * server's JSON and raises silver, gold, VIP time and equipment. Both take VIP days and item
 * counts through the same small readers, and the item lookups share FindEquipment, each with a
 * fallback for an unknown row.
 */
#include "game/social/MailReward.h"

#include "engine/base/Log.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/PackGrants.h"
#include "game/records/ShopValuesData.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr int kMostOfOneItem = 1000; // a wrong number must not stop the game

// Days come either as {"days": 7} or as a plain 7; a value of another kind, or none, is 0 days.
int ReadVipDays(const Json& vip) {
    if (vip.is_object())
        return ToInt(At(vip, "days"));
    return vip.is_number() ? ToInt(vip) : 0;
}

/// Either member may carry the count; 1 when none does.
int ReadCount(const Json& item, const char* first, const char* second) {
    // Only a missing or null first member hands over to the second: when "quantity" is asked for
    // first, 0 there and 5 in "count" give 0.
    const Json& preferred = At(item, first);
    return ToInt(preferred.is_null() ? At(item, second) : preferred, 1);
}

MailReward::Item ReadItem(const Json& row) {
    MailReward::Item item;
    item.CategoryId = ToInt(At(row, "categoryId"));
    item.ItemId = ToInt(At(row, "itemId"));
    item.Icon = ToText(At(row, "icon"));
    if (item.Icon.empty())
        item.Icon = MailReward::GetItemIconName(item.CategoryId, item.ItemId);
    item.Count = ReadCount(row, "quantity", "count");
    item.Description = ToText(At(row, "description"));
    return item;
}

// The space belongs to the unit, so a category without one leaves the bare number.
std::string UnitOf(int category) {
    switch (category) {
    case 0:
    case 1:
    case 2:
    case 4:
        return " " + LocalText("kg");
    case 3:
    case 5:
        return " " + LocalText("percent");
    case 8:
    case 9:
    case 10:
        return " " + LocalText("pcs");
    default:
        return {};
    }
}

} // namespace

std::optional<MailReward> MailReward::ParseRewardJson(const std::string& rewardJson) {
    const auto reward = engine::json::Parse(rewardJson);
    // An empty object still counts as a reward, with zeros and no items; only text that is no JSON
    // object gives nothing.
    if (!reward || !reward->is_object())
        return {};
    MailReward result;
    result.Silver = ToInt(At(*reward, "silver"));
    result.Gold = ToInt(At(*reward, "gold"));
    result.VipDays = ReadVipDays(At(*reward, "vip"));
    if (const Json& items = At(*reward, "items"); items.is_array())
        for (const auto& item : items)
            result.Items.push_back(ReadItem(item));
    return result;
}

std::string MailReward::GetItemName(int category, int item) {
    const auto* row = FindEquipment(category, item);
    return row ? row->Name : "Item " + std::to_string(item);
}

std::string MailReward::GetItemIconName(int category, int item) {
    const auto* row = FindEquipment(category, item);
    return row ? row->Name : "default_item_icon";
}

std::string MailReward::GetRewardItemInfo(int category, int item) {
    const auto* row = FindEquipment(category, item);
    return row ? std::to_string(row->ChangedValue) + UnitOf(category) : std::string();
}

void MailReward::ApplyRewardsToPlayer(const Json& reward) {
    engine::Log::Info("[REWARDS] ApplyRewardsToPlayer called with reward: " + engine::json::Print(reward));
    auto* player = FindLocalPlayer();
    // Checked before the first grant, so a missing player can't leave a reward half given.
    if (!reward.is_object() || !player)
        return engine::Log::Error("[REWARDS] Invalid reward data or Game.Instance.Player is null. Reward: " +
                                  engine::json::Print(reward));
    // Zero, negative or missing amounts change nothing. The sum is made in 64 bits so that it
    // can't overflow an int.
    if (const int silver = ToInt(At(reward, "silver")); silver > 0)
        player->SetMoney(std::int64_t{player->Money()} + silver);
    if (const int gold = ToInt(At(reward, "gold")); gold > 0)
        player->SetGold(player->Gold() + static_cast<float>(gold));
    if (const int days = ReadVipDays(At(reward, "vip")); days > 0)
        PackGrants::StartVip(days);
    if (const Json& items = At(reward, "items"); items.is_array())
        for (const auto& item : items) {
            // A count of 5000 is cut to 1000 calls of GiveItem; 0 or less gives nothing, and no
            // count at all gives one.
            const int count = std::min(ReadCount(item, "count", "quantity"), kMostOfOneItem);
            for (int i = 0; i < count; ++i)
                BuyingEquipmentSystem::Instance()->GiveItem(ToInt(At(item, "categoryId")),
                                                            ToInt(At(item, "itemId")));
        }
}

} // namespace game
