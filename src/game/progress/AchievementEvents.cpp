/*
 * Passes a reached achievement level on to analytics, the platform's activity list and, on
 * Android, the store's achievements. The table of goals decides what is reported and whether the
 * player is also asked for feedback or a shortcut. The store part runs for every achievement, also
 * for one without a goal, and finds its ids in a JSON file.
 */
#include "game/progress/AchievementEvents.h"

#include "engine/base/Json.h"
#include "engine/scene/Scene.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PlatformAndroid.h"

#include <algorithm>

namespace game {
namespace {

/// The ids of Google Play Games: for each achievement a list by level. Empty lists: not registered there.
constexpr const char* kStoreIds = "tables/store-achievements.json";

enum class Extra { None, Feedback, FeedbackAndShortcut };

struct Goal {
    const char* achievement;
    const char* goal;
    bool hasLevel;
    // The level is added to it: "Breadwinner" at level 3 reports 9 + 3 = 12. The bases lie seven
    // apart, so levels 1 to 7 of one achievement don't run into the next one's ids.
    int activityId; // of the level before the first
    Extra extra;    // at the second to fourth level
};
constexpr Goal kGoals[] = {{"Catcher", "Catcher", false, 2, Extra::FeedbackAndShortcut},
                           {"Breadwinner", "Breadwinner", true, 9, Extra::None},
                           {"Performer", "CompletedQuests", true, 16, Extra::None},
                           {"Rich man", "RichMan", true, 23, Extra::Feedback},
                           {"World leader", "WorldLeader", true, 30, Extra::None}};

} // namespace

void AchievementEvents::Report(const AchievementDataV2& achievement) {
    // Compares only the beginning of the name, so a name may have more text after it. The first
    // match wins, which matters if one entry ever becomes the beginning of another.
    const auto goal = std::find_if(std::begin(kGoals), std::end(kGoals), [&](const Goal& known) {
        return achievement.Name.starts_with(known.achievement);
    });
    if (goal != std::end(kGoals)) {
        const int level = achievement.Level;
        auto& analytics = *OrvexSDK::Analytics();
        // With a level the goal is "Breadwinner3"; "Catcher" stays the same at each level.
        analytics.ReachGoal(goal->goal + (goal->hasLevel ? std::to_string(level) : std::string()));
        OrvexSDK::Platform()->SecureAddAppEvent(OrvexSDK::User()->Id, goal->activityId + level, 0);
        const bool isOccasion = level >= 2 && level <= 4;
        if (isOccasion && goal->extra != Extra::None)
            OrvexSDK::Platform()->ShowFeedbackWindow();
        if (isOccasion && goal->extra == Extra::FeedbackAndShortcut) {
            analytics.ReachGoal("ShowFeedbackWindow");
            ShowAddToFavoritesOrHomeScreen();
        }
    }
    UnlockInStore(achievement);
}

void AchievementEvents::ShowAddToFavoritesOrHomeScreen() {
    const auto& sdk = *OrvexSDK::Instance();
    // Only VK gets this offer: favourites on a desktop, the home screen on other devices.
    if (sdk.CurrentPlaftormId != PlatformId::VK)
        return;
    if (sdk.CurrentDevice == DeviceType::Desktop)
        OrvexSDK::Platform()->ShowAppAddToFavorites();
    else
        OrvexSDK::Platform()->ShowAppAddToHomeScreen();
}

void AchievementEvents::UnlockInStore(const AchievementDataV2& achievement) {
    Logger::Log("GP Achievement: " + achievement.Name);
    // The cast gives null on other platforms, and nothing more is done there.
    auto* platform = dynamic_cast<PlatformAndroid*>(OrvexSDK::Platform());
    if (!platform)
        return;
    const auto text = engine::Scene::Current()->GetFiles().Read(kStoreIds);
    const auto ids = text ? engine::json::Parse(*text) : std::nullopt;
    if (!ids || !ids->is_object())
        return;
    for (const auto& [name, levels] : ids->items()) {
        if (!achievement.Name.starts_with(name))
            continue;
        // Lists count from zero and levels from one: level 3 reads entry 2. The `max` keeps level
        // 0 from becoming a huge index.
        const std::string id = engine::json::ToText(
            engine::json::At(levels, static_cast<std::size_t>(std::max(achievement.Level - 1, 0))));
        // An empty id has nothing to unlock.
        if (!id.empty())
            platform->UnlockAchievement(id);
        // Stops at the first name that fits, even when it had no id.
        return;
    }
}

} // namespace game
