/*
 * Stands between the shop windows and the store: a purchase is refused with a reason or handed on,
 * and a payment confirmed later comes back as OnPackObtained with the pack's id as text.
 */
#include "game/economy/StoreSystem.h"

#include "game/core/Shortcuts.h"
#include "game/economy/BankRecords.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

namespace game::Systems {
namespace {

constexpr int kLastBeginnerKit = 105; // the kits after it may be bought again

} // namespace

StoreSystem::StoreSystem(std::unique_ptr<IStore> store) : store_(std::move(store)) {
    bought_ = store_->OnBought.Connect([this](int packId) { OnPackObtained(std::to_string(packId)); });
}

void StoreSystem::Buy(const PurchaseItem& pack) {
    if (IsAlreadyOwned(pack))
        return OnUnavailable(LocalText("Already purchased"));
    // A pack without a price isn't for sale here, so the store isn't asked to open its dialogue.
    if (!store_->GetPrice(pack.Id))
        return OnUnavailable(LocalText("Purchases are not available on this device."));
    store_->Buy(pack.Id);
}

bool StoreSystem::IsAlreadyOwned(const PurchaseItem& pack) {
    const auto& saved = OrvexSDK::Saves()->StoredData;
    switch (pack.Type) {
    case PurchaseType::RemoveAd:
        return saved.IsAdsDisabled;
    case PurchaseType::StarterKit:
        return saved.SPackBuyed;
    case PurchaseType::BeginnerKit:
        // One flag covers all beginner kits: once it is set, id 105 is refused, while 106 can
        // still be bought.
        return saved.BeginnerKit && pack.Id <= kLastBeginnerKit;
    default:
        return false;
    }
}

} // namespace game::Systems
