#pragma once

#include "game/economy/BankRecords.h"
#include "game/records/Records.h"

#include <vector>

/// All that the bank offers, as a new player finds it. Ids are known to the stores and to the server.
namespace game::bankCatalogue {

[[nodiscard]] std::vector<PurchaseItem> MakeViewAds();
[[nodiscard]] std::vector<RewardAdStat> MakeRewardStats();
[[nodiscard]] std::vector<PurchaseItem> MakeGolds();
[[nodiscard]] PurchaseItem MakeExchange(float silver, float gold);
[[nodiscard]] std::vector<PurchaseItem> MakeVips();
[[nodiscard]] PurchaseItem MakeRemoveAd();
[[nodiscard]] PurchaseItem MakeStarterKit();
[[nodiscard]] std::vector<PurchaseItem> MakeKits();
[[nodiscard]] std::vector<PurchaseItem> MakeBeginnerKits();
[[nodiscard]] std::vector<PurchaseItem> MakeCollections();

} // namespace game::bankCatalogue
