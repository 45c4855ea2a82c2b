/*
 * Rebuilds the list of advert rewards from the server's rows, then tells the listeners, and sends
 * single changes back by position.
 */
#include "game/economy/AdRewards.h"

#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"

namespace game::GameLogic::Clouds::Tables {

using engine::json::At;
using engine::json::ToInt;

namespace {

constexpr std::size_t kOffers = 6; // that the bank has

} // namespace

void AdRewards::DataHandler(const engine::Json& rows) {
    // Any other reply leaves the earlier list as it was and raises no event.
    if (!rows.is_array())
        return;
    RewardStats.clear();
    // Rows past the sixth are ignored; fewer rows give a shorter list.
    for (std::size_t i = 0; i < std::min(rows.size(), kOffers); ++i)
        RewardStats.push_back({ToInt(At(rows[i], "current_value")), ToInt(At(rows[i], "target_value")),
                               ToInt(At(rows[i], "reward"))});
    OnRewardStatsReceived();
}

void AdRewards::UpdateAdReward(int position, int value) {
    SendCloudMessage(Cloud::Packet::playerAdRewards, CRUDType::Update, position, value);
}

} // namespace game::GameLogic::Clouds::Tables
