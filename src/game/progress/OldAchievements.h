#pragma once

#include "game/platform/StoredData.h"
#include "game/records/Enums.h"
#include "game/records/Records.h"

#include <string>
#include <vector>

namespace game {

/// Achievements were once one record for each level, named in Russian. Turns those of an old save into
/// records with levels; called by `AchievementsSystem`.
struct OldAchievements {
    /// Raises the records with levels to what the old ones reached; never lowers one.
    static void ConvertOldAchievementsToNew(StoredData& saved);
    /// The same from the completed levels only, for a save that is about to be uploaded.
    static void ConvertOldAchievementsToNewSaveData(StoredData& saved);

    /// The kinds that the oldest saves lack, as new players had them.
    [[nodiscard]] static std::vector<AchievementData> AchievementsV1280();
    /// With the Russian name replaced by that of a language.
    [[nodiscard]] static std::string GetTranslatedName(const AchievementData& achievement,
                                                       LanguageId language);
    [[nodiscard]] static std::string GetTranslatedName(const AchievementData& achievement);
};

} // namespace game
