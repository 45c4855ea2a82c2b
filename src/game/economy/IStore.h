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

    /// As the player reads it. Nothing when the pack isn't for sale here.
    [[nodiscard]] virtual std::optional<std::string> GetPrice(int packId) const = 0;
    /// Starts the store's own dialogue. The answer may take long, or never come.
    virtual void Buy(int packId) = 0;

    engine::Event<int> OnBought;
};

/// There is no store on the desktop: nothing can be bought.
class NoStore : public IStore {
public:
    [[nodiscard]] std::optional<std::string> GetPrice(int) const override { return {}; }
    void Buy(int) override {}
};

} // namespace game
