#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/economy/BankRecords.h"

#include <cstdint>
#include <deque>
#include <optional>

namespace game {

/// Cases of clothes: what they cost, buying and opening them, and the badge that tells of new ones.
class CaseTrade : public engine::Singleton<CaseTrade> {
public:
    enum class Purchase { Done, TooExpensive, NoConnection };

    /// Nothing for a collection that isn't sold.
    [[nodiscard]] static std::optional<PurchaseItem> OfferOf(std::int64_t collectionId);
    /// How many cases of it the player has.
    [[nodiscard]] static int Held(std::int64_t collectionId);

    /// Takes the gold and asks for the case. Both are said again when the connection breaks; the gold comes
    /// back only if the server refuses.
    Purchase Buy(std::int64_t collectionId);
    /// False when there is none. The answer raises the collections' `OnCaseOpened` or `OnCaseRefused`.
    static bool Open(std::int64_t collectionId);
    /// The player has looked: no badge until there is another collection.
    void MarkCollectionsAsSeen();

    void Started() override;

private:
    void UpdateCollectionNotification();

    std::deque<float> paid_; // for cases that the server hasn't given yet
    engine::Connections connections_;
};

} // namespace game
