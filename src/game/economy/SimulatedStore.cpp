/*
 * Plays the store with a question: Buy remembers the pack and asks, and Answer raises OnBought if
 * the developer agrees.
 */
#include "game/economy/SimulatedStore.h"

#include "game/core/Shortcuts.h"
#include "game/economy/BankShopSystem.h"

#include <utility>

namespace game {

std::optional<std::string> SimulatedStore::GetPrice(int) const {
    return LocalText("Test purchase");
}

void SimulatedStore::Buy(int packId) {
    const auto* bank = BankShopSystem::Instance();
    const auto pack = bank ? bank->FindPack(packId) : std::nullopt;
    if (!pack)
        return;
    // Set before the event, since a listener may answer at once.
    openPack_ = packId;
    OnQuestion({packId, LocalText("Test purchase"),
                LocalText("This purchase is simulated: no money is taken.") + "\n" + pack->GetName()});
}

void SimulatedStore::Answer(bool isBought) {
    // Emptied first, so a second answer buys nothing.
    const auto packId = std::exchange(openPack_, std::nullopt);
    if (packId && isBought)
        OnBought(*packId);
}

} // namespace game
