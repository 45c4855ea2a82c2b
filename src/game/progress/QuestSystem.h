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

    /// The lists of the save record.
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

    /// Of the type that its list lacks.
    [[nodiscard]] QuestData CreateQuest(bool isDailyQuest) const;
    /// Puts a new quest in the place of one; the caller sends it to the server.
    void RefreshQuest(Side side, std::size_t questId);

    /// One refresh a day, for all six quests together. Local time.
    [[nodiscard]] engine::DateTime LastTimeQuestRefreshed() const;
    [[nodiscard]] bool CanRefresh() const;
    /// What the two buttons of a quest do. False when it wasn't allowed.
    bool Refresh(Side side, std::size_t questId);
    bool TakeReward(Side side, std::size_t questId);

    /// Progress was counted.
    engine::Event<> OnCheckQuest;
    /// Quests were replaced: windows have to write them anew.
    engine::Event<> OnQuestsChanged;

    void Created() override;
    void Started() override;

private:
    void CountDaily(QuestData& quest, const CaughtFish& fish) const;
    void CountWeekly(QuestData& quest, const CaughtFish& fish) const;
    void SetDailyTarget(QuestData& quest) const;
    void SetWeeklyTarget(QuestData& quest) const;

    engine::Connections connections_;
};

} // namespace game
