#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"
#include "game/economy/IStore.h"

#include <memory>
#include <string>

namespace game {

struct PurchaseItem;

inline namespace Systems {

/// The only way to a pack for real money: passes the wish to the store, and the store's confirmation to those
/// who give the goods. All shop screens use it.
class StoreSystem : public engine::Singleton<StoreSystem> {
public:
    explicit StoreSystem(std::unique_ptr<IStore> store = std::make_unique<NoStore>());

    /// Asks the store to sell a pack of the bank's catalogue; `OnUnavailable` when it can't be bought.
    void Buy(const PurchaseItem& pack);
    /// Some packs are sold only once.
    [[nodiscard]] static bool IsAlreadyOwned(const PurchaseItem& pack);
    [[nodiscard]] IStore& Store() const { return *store_; }

    /// The id of a pack that has been paid, as text. Its goods are due.
    engine::Event<const std::string&> OnPackObtained;
    /// Why nothing was bought, in the player's language.
    engine::Event<const std::string&> OnUnavailable;

private:
    std::unique_ptr<IStore> store_;
    engine::Connection bought_;
};

} // namespace Systems
} // namespace game
