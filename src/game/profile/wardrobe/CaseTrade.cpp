/*
 * Buys and opens cases of clothes and keeps the badge for new collections. `Buy` takes the gold at
 * once and puts the price at the end of `paid_`; each grant or refusal from the server then
 * settles the price at the front, so answers are matched to purchases by their order alone. The
 * badge compares the highest collection id in the catalogue with the one stored on this device.
 */
#include "game/profile/wardrobe/CaseTrade.h"

#include "engine/base/Json.h"
#include "engine/storage/Preferences.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/BankShopSystem.h"
#include "game/economy/EconomyReports.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PlatformHost.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

constexpr const char* kSeen = "CollectionNotificationState";
constexpr const char* kLastSeen = "LastSeenCollectionId";

Collections& Table() {
    return Cloud::Instance()->Table<Collections>();
}

std::int64_t PlayerId() {
    return engine::json::ToInt64(Saved().UserUniqueId);
}

/// 0 before the catalogue has come.
std::int64_t LatestCollectionId() {
    std::int64_t latest = 0;
    for (const auto& collection : Table().AllCollections)
        latest = std::max(latest, collection.collectionId);
    return latest;
}

std::int64_t LastSeenId() {
    const auto state = engine::json::Parse(DevicePreferences().GetString(kSeen));
    // Also 0 when nothing readable is stored, so a player who has never looked gets the badge.
    return state ? engine::json::ToInt64(engine::json::At(*state, kLastSeen)) : 0;
}

} // namespace

void CaseTrade::Started() {
    if (!Cloud::Instance())
        return;
    auto& table = Table();
    connections_ += table.OnAllCollectionsUpdated.Connect([this] { UpdateCollectionNotification(); });
    connections_ += table.OnGrantCase.Connect([this] {
        if (!paid_.empty())
            paid_.pop_front();
    });
    connections_ += table.OnGrantCaseRefused.Connect([this] {
        if (paid_.empty())
            return;
        // With prices 50 and 80 waiting, a refusal gives back 50 and leaves 80 in front for the
        // next answer.
        LocalPlayer().SetGold(LocalPlayer().Gold() + paid_.front());
        paid_.pop_front();
    });
}

std::optional<PurchaseItem> CaseTrade::OfferOf(std::int64_t collectionId) {
    for (const auto& offer : BankShopSystem::Collections())
        if (offer.Id == collectionId)
            return offer;
    return std::nullopt;
}

int CaseTrade::Held(std::int64_t collectionId) {
    for (const auto& held : Table().PlayerCases)
        if (held.collectionId == collectionId)
            return held.quantity;
    return 0;
}

CaseTrade::Purchase CaseTrade::Buy(std::int64_t collectionId) {
    // Checked before anything is taken, so without a connection the gold stays untouched.
    if (NetworkManager::Instance()->CurrentNotice().isShown)
        return Purchase::NoConnection;
    const auto offer = OfferOf(collectionId);
    auto& player = LocalPlayer();
    // A collection that isn't sold gets the same answer as a lack of gold. Gold equal to the price
    // is enough.
    if (!offer || player.Gold() < offer->Price)
        return Purchase::TooExpensive;
    // Queued before the request goes out, so that its answer finds the price.
    paid_.push_back(offer->Price);
    player.SetGold(player.Gold() - offer->Price);
    Collections::GrantCase(PlayerId(), collectionId, 1);
    const std::string id = std::to_string(collectionId);
    OrvexSDK::Analytics()->ReachGoal("case_bought_" + id);
    EconomyReports::Resource(ResourceFlow::Sink, "gold", offer->Price, "CollectionCase", id);
    return Purchase::Done;
}

bool CaseTrade::Open(std::int64_t collectionId) {
    if (Held(collectionId) <= 0)
        return false;
    // Only asks: the number of cases held isn't lowered here.
    Collections::OpenCase(PlayerId(), collectionId);
    OrvexSDK::Analytics()->ReachGoal("case_opened_" + std::to_string(collectionId));
    return true;
}

void CaseTrade::UpdateCollectionNotification() {
    const auto latest = LatestCollectionId();
    // With no catalogue yet the badge is left as it is. Any id other than the stored one, not just
    // a higher one, counts as new.
    if (auto* badges = NotificationSystem::Instance(); badges && latest > 0)
        badges->SetNotification(NotificationType::Collection, latest == LastSeenId() ? 0 : 1);
}

void CaseTrade::MarkCollectionsAsSeen() {
    const auto latest = LatestCollectionId();
    if (latest <= 0)
        return;
    // Nothing is written when the id is already stored; the badge is brought up to date either
    // way.
    if (latest != LastSeenId())
        DevicePreferences().SetString(kSeen, engine::json::Print({{kLastSeen, latest}}));
    UpdateCollectionNotification();
}

} // namespace game
