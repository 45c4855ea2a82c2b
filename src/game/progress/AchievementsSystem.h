#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"
#include "game/records/Enums.h"
#include "game/records/Records.h"

#include <string>
#include <vector>

namespace game {

/// Counts what the player achieves, in fifteen kinds with seven levels each, and pays each level reached.
/// Whoever has progress to report raises `Game::OnAchievementProgress` or calls `UpdateAchievementsV2`.
class AchievementsSystem : public engine::Component {
public:
    [[nodiscard]] static AchievementsSystem* Instance();

    /// The save record's list; null until the player's data have arrived.
    std::vector<AchievementDataV2>* AchievementsV2 = nullptr;

    void UpdateAchievementsV2(AchievementType type, int value);

    /// Takes over the list that arrived; turns an old save's achievements into it once.
    void LoadAchievements();
    /// Before an old save is uploaded.
    void ConvertOldAchievementsToNewSaveData();

    [[nodiscard]] static std::string GetTranslatedDescription(const AchievementDataV2& achievement);
    [[nodiscard]] static bool AchievementIsCompleted(const AchievementDataV2& achievement) {
        return achievement.CurrentValue >= achievement.TargetValue;
    }

    /// A level was reached; the record still shows it.
    engine::Event<const AchievementDataV2&> OnAchievementReached;
    /// Progress or list changed.
    engine::Event<> OnAchievementsChanged;

    void Created() override;

private:
    static void CountStatistics(AchievementType type, int value);
    void PayLevel(AchievementDataV2& achievement);

    engine::Connections connections_;
};

} // namespace game
