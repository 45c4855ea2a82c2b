/*
 * Passes the economy's gains, spendings and rewarded adverts on to the analytics system, and drops
 * them quietly when there is none. Callers therefore needn't check first. Advert events also need
 * a network name, which is taken from the current platform.
 */
#include "game/economy/EconomyReports.h"

#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/OrvexSDK.h"

namespace game {
namespace {

// Null means that the platform's adverts aren't reported from here; `RewardedVideo` then sends
// nothing. Values outside the enumeration end the same way.
const char* AdNetworkOf(PlatformId platform) {
    switch (platform) {
    case PlatformId::VK:
        return "VK";
    case PlatformId::YANDEX:
        return "YANDEX";
    case PlatformId::CRAZY_GAMES:
        return "CRAZY_GAMES";
    case PlatformId::POKI:
        return "POKI";
    case PlatformId::GAME_PIX:
        return "GAME_PIX";
    case PlatformId::ANDROID:
        return "ANDROID";
    case PlatformId::FOTOSTRANA:
        return "FOTOSTRANA";
    case PlatformId::ReelmoorRu:
        return "ReelmoorRu";
    case PlatformId::GOOGLE_PLAY:
    case PlatformId::RUSTORE:
        return nullptr;
    }
    return nullptr;
}

} // namespace

void EconomyReports::Resource(ResourceFlow flow, const char* currency, float amount,
                              const std::string& itemType, const std::string& itemId) {
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewResourceEvent(flow, currency, amount, itemType, itemId);
}

void EconomyReports::RewardedVideo(AdAction action, int rewardId) {
    auto* analytics = GameAnalyticsSystem::Instance();
    const char* network = AdNetworkOf(OrvexSDK::Instance()->CurrentPlaftormId);
    // Reward 3 is sent as "Bank3". The platform is read even without analytics, so the SDK must
    // exist before the call.
    if (analytics && network)
        analytics->NewAdEvent(action, AdType::RewardedVideo, network, "Bank" + std::to_string(rewardId));
}

} // namespace game
