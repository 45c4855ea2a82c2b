#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <cstddef>
#include <vector>

namespace game {

struct CaughtFish;

/// The player's three daily and three weekly quests, one of each type. Every landed fish advances them; the
/// windows of the quests take rewards and refresh.
class QuestSystem : public engine::Component {
public:
    static constexpr std::size_t QuestCount = 3;
    using Quests = std::vector<QuestData>;
    enum class Side { Daily, Weekly };

    [[nodiscard]] static QuestSystem* Instance();

    /// The lists of the save record. They may be shorter than `QuestCount`.
    [[nodiscard]] Quests& DailyQuests() const;
    [[nodiscard]] Quests& WeeklyQuests() const;
    [[nodiscard]] Quests& QuestsOf(Side side) const {
        return side == Side::Daily ? DailyQuests() : WeeklyQuests();
    }

    /// The lists are new.
    void LoadQuests();
    /// Once for each landed fish.
    void CheckQuests(const CaughtFish& fish);
    void CheckQuestIsCompleted();

    /// Of the type that the list lacks; of none when it has all.
    [[nodiscard]] QuestData CreateQuest(Side side) const;
    /// Puts a new quest in the place of an old one and tells the server.
    void RefreshQuest(Side side, std::size_t questId);

    /// Local time. One refresh a day, for all six quests together.
    [[nodiscard]] engine::DateTime LastTimeQuestRefreshed() const;
    [[nodiscard]] bool CanRefresh() const;

    // What the two buttons of a quest do, with their sounds. False when it isn't allowed.
    bool Refresh(Side side, std::size_t questId);
    bool TakeReward(Side side, std::size_t questId);

    /// Progress was counted.
    engine::Event<> OnCheckQuest;
    /// Quests were replaced: windows have to write them anew.
    engine::Event<> OnQuestsChanged;

    void Created() override;

private:
    engine::Connections connections_;
};

} // namespace game
