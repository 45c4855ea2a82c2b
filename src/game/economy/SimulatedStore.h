#pragma once

#include "game/economy/IStore.h"

namespace game {

/// For development: asks the developer instead of taking money, and says in every text that nothing is paid.
/// Used only when the start asks for it.
class SimulatedStore : public IStore {
public:
    struct Question {
        int packId = 0;
        std::string title;
        std::string text;
    };

    [[nodiscard]] std::optional<std::string> GetPrice(int packId) const override;
    void Buy(int packId) override;

    /// To be shown with a button for each of the two answers.
    engine::Event<const Question&> OnQuestion;
    /// Answers the open question, if there is one.
    void Answer(bool isBought);

private:
    std::optional<int> openPack_;
};

} // namespace game
