#pragma once

#include "engine/base/Event.h"

#include <optional>
#include <string>

namespace game {

/// The store that takes real money for the bank's packs. Packs are named by their id in the bank's catalogue.
/// Only `OnBought` gives the player anything: it means that the store has confirmed the payment.
class IStore {
public:
    virtual ~IStore() = default;

    struct Price {
        std::string text; // as the store writes it
        float amount = 0;
    };

    /// Nothing when the pack isn't for sale here.
    [[nodiscard]] virtual std::optional<Price> GetPrice(int packId) const = 0;
    /// Starts the store's own dialogue. The answer may take long, or never come.
    virtual void Buy(int packId) = 0;

    engine::Event<int> OnBought;
    /// The player changed his mind, or the store refused.
    engine::Event<int> OnCancelled;
};

/// There is no store on the desktop: nothing can be bought.
class NoStore : public IStore {
public:
    [[nodiscard]] std::optional<Price> GetPrice(int) const override { return {}; }
    void Buy(int packId) override { OnCancelled(packId); }
};

} // namespace game
