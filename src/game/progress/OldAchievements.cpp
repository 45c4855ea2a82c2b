/*
 * Carries progress from old achievements, one record for each level with the number in the name,
 * over to records that hold a level themselves. Both conversions read the level with LevelOf and
 * hand it to Raise, which alone decides whether a record changes. They differ in their source: one
 * takes the current old record of each kind, the other every completed one. The new records must
 * already be in AchievementsV2, since none are added here. The same name table serves the
 * translation of old names for display.
 */
#include "game/progress/OldAchievements.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace game {
namespace {

constexpr int kLevels = 7;

// The Russian name and the key of the present one. Tested in this order.
constexpr std::pair<const char*, const char*> kNames[] = {{"Ловец", "Catcher"},
                                                          {"Кормилец", "Breadwinner"},
                                                          {"Исполнитель", "Performer"},
                                                          {"Богач", "Rich man"},
                                                          {"Лидер мира", "World leader"},
                                                          {"Мудрец", "Sage"},
                                                          {"Гроза пескарей", "Storm of gudgeons"},
                                                          {"Гринпис", "Greenpeace"},
                                                          {"Большегруз", "Heavy truck"},
                                                          {"Мастер поплавка", "Float Master"},
                                                          {"Мастер спиннинга", "Spinning Master"},
                                                          {"Мастер донки", "Donkey Master"},
                                                          {"Раколов", "Crawfish catcher"},
                                                          {"Щукарь", "Shchukar"},
                                                          {"Сомовник", "Catfish"}};

// In these tables the target of a level stands at index level - 1, so level 3 of a fish kind needs
// 250.
constexpr int kFishTargets[kLevels]{10, 50, 250, 1250, 5000, 15000, 50000};
constexpr int kSpeciesTargets[kLevels]{5, 50, 200, 500, 1250, 3000, 7500};
constexpr int kLevelTargets[kLevels]{2, 4, 8, 16, 32, 64, 128};
constexpr int kReleaseTargets[kLevels]{5, 50, 250, 1000, 3000, 8000, 15000};

struct OldKind {
    AchievementType type;
    const char* name;
    const char* description;
    // A reference to an array of exactly this size, so a table with another number of levels
    // doesn't compile.
    const int (&targets)[kLevels];
};
constexpr OldKind kKindsOfV1280[] = {
    {AchievementType::LevelUp, "Мудрец", "Уровней достигнуто", kLevelTargets},
    {AchievementType::FishLessThan100G, "Гроза пескарей", "Поймано рыб весом меньше 100 грамм", kFishTargets},
    {AchievementType::FishMoreThan25Kg, "Большегруз", "Поймано рыб весом больше 25 кг", kFishTargets},
    {AchievementType::Greenpeace, "Гринпис", "Отпущено рыб", kReleaseTargets},
    {AchievementType::Floater, "Мастер поплавка", "Поймано рыб на поплавочную снасть", kFishTargets},
    {AchievementType::Spinning, "Мастер спиннинга", "Поймано рыб на спиннинг", kFishTargets},
    {AchievementType::Bottom, "Мастер донки", "Поймано рыб на донную снасть", kFishTargets},
    {AchievementType::Cancer, "Раколов", "Поймано раков", kSpeciesTargets},
    {AchievementType::Pike, "Щукарь", "Поймано шук", kSpeciesTargets},
    {AchievementType::Catfish, "Сомовник", "Поймано сомов", kSpeciesTargets}};

/// The number after the last blank of an old name.
std::optional<int> LevelOf(const AchievementData& old) {
    // "Мастер поплавка 3" gives 3, as only the last blank matters.
    const auto blank = old.Name.rfind(' ');
    if (blank == std::string::npos)
        return std::nullopt;
    int level = 0;
    const char* begin = old.Name.data() + blank + 1;
    const char* end = old.Name.data() + old.Name.size();
    const auto result = std::from_chars(begin, end, level);
    // The digits must reach the end of the name. "Мастер поплавка" without a number, or a name
    // that ends in a blank, gives no level, and the callers then skip the record.
    return result.ec == std::errc() && result.ptr == end ? std::optional(level) : std::nullopt;
}

/// What an old record says about its kind.
struct Progress {
    int level = 0;
    int value = 0;
    bool isCompleted = false;
};

// Changes the record only when the old one is further on: at a higher level, or at the same level
// with at least the same value or completed. A completed record stays as it is. Thanks to this,
// old records may come in any order, and a repeated conversion takes nothing back.
void Raise(AchievementDataV2& achievement, const AchievementData& old, Progress progress) {
    // A completed level 7 arrives from ConvertOldAchievementsToNewSaveData as 8 and is brought
    // back to 7 here.
    progress.level = std::clamp(progress.level, 1, kLevels);
    if (achievement.IsCompleted || progress.level < achievement.Level ||
        (progress.level == achievement.Level && progress.value < achievement.CurrentValue &&
         !progress.isCompleted))
        return;
    achievement.Level = progress.level;
    AchievementData withoutLevel = old;
    // Needs a blank in the name, or resize would throw. Both callers make sure of it by going on
    // only when LevelOf found a number.
    withoutLevel.Name.resize(old.Name.rfind(' '));
    // The new record keeps the English name without a number, whatever language is in use.
    achievement.Name = OldAchievements::GetTranslatedName(withoutLevel, LanguageId::EN);
    achievement.CurrentValue = progress.value;
    const auto targets = engine::text::Split(achievement.TargetValues, '|');
    // TargetValues lists the targets of the levels, parted by '|'; level 3 takes the third. With
    // fewer entries the former TargetValue stays.
    if (targets.size() >= static_cast<std::size_t>(achievement.Level))
        achievement.TargetValue = engine::json::ToInt(engine::Json(targets[achievement.Level - 1]));
    achievement.IsCompleted = progress.isCompleted;
    // Has to follow the new TargetValue, so that a completed record shows the full count of its
    // last level.
    if (achievement.IsCompleted)
        achievement.CurrentValue = achievement.TargetValue;
}

// Points into the vector, so it holds only until that grows or shrinks. Raise changes the record
// in place.
AchievementDataV2* FindKind(std::vector<AchievementDataV2>& achievements, AchievementType type) {
    const auto found = std::find_if(achievements.begin(), achievements.end(),
                                    [type](const auto& achievement) { return achievement.Type == type; });
    return found == achievements.end() ? nullptr : &*found;
}

/// The first one not completed, else the last one; null when the kind has none.
const AchievementData* GetCurrentAchievement(const std::vector<AchievementData>& achievements,
                                             AchievementType type) {
    const AchievementData* current = nullptr;
    for (const auto& achievement : achievements) {
        if (achievement.Type != type)
            continue;
        // Kept even if completed, so that the last record is returned when no open one follows.
        // With levels 1 and 2 completed and 3 open, the result is level 3, provided the list has
        // them in rising order.
        current = &achievement;
        if (!achievement.IsCompleted)
            break;
    }
    return current;
}

} // namespace

void OldAchievements::ConvertOldAchievementsToNew(StoredData& saved) {
    for (auto& achievement : saved.AchievementsV2) {
        const auto* old = GetCurrentAchievement(saved.Achievements, achievement.Type);
        const auto level = old ? LevelOf(*old) : std::nullopt;
        // Completed only at the last level: if the old list ends with a completed level 5, the new
        // record stands at 5 and stays open.
        if (level)
            Raise(achievement, *old, {*level, old->CurrentValue, old->IsCompleted && *level >= kLevels});
    }
}

void OldAchievements::ConvertOldAchievementsToNewSaveData(StoredData& saved) {
    for (const auto& old : saved.Achievements) {
        auto* achievement = FindKind(saved.AchievementsV2, old.Type);
        const auto level = LevelOf(old);
        // A completed level means work on the next: level 3 done gives level 4 with the value
        // reached so far. Completing level 7 completes the whole record.
        if (old.IsCompleted && achievement && level)
            Raise(*achievement, old, {*level + 1, old.CurrentValue, *level >= kLevels});
    }
}

// Builds 70 records, seven for each of the ten kinds, with names such as "Раколов 3" that LevelOf
// and GetTranslatedName can take apart again.
std::vector<AchievementData> OldAchievements::AchievementsV1280() {
    std::vector<AchievementData> achievements;
    for (const auto& kind : kKindsOfV1280) {
        // Doubles with each level, from 10 for the first to 640 for the seventh.
        int reward = 10;
        for (int level = 1; level <= kLevels; ++level, reward *= 2)
            achievements.push_back({kind.description, std::string(kind.name) + " " + std::to_string(level),
                                    kind.type, reward, 0, kind.targets[level - 1], false});
    }
    return achievements;
}

std::string OldAchievements::GetTranslatedName(const AchievementData& achievement, LanguageId language) {
    // Replaces only the Russian part, so a number after it stays: "Раколов 3" becomes the
    // translated word followed by 3. A name that holds none of the known ones ends in the error
    // text below.
    for (const auto& [russian, key] : kNames)
        if (achievement.Name.find(russian) != std::string::npos)
            return engine::text::Replace(achievement.Name, russian,
                                         OrvexSDK::Language()->GetLocalizedValueByLanguage(key, language));
    return "ErrorTranslate";
}

std::string OldAchievements::GetTranslatedName(const AchievementData& achievement) {
    return GetTranslatedName(achievement, OrvexSDK::Language()->Current);
}

} // namespace game
