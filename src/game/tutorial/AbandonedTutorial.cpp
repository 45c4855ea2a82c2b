/*
 * Counts a tutorial left unfinished as completed once Cloud reports its tables loaded; without a
 * Cloud nothing is connected.
 */
#include "game/tutorial/AbandonedTutorial.h"

#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/world/Players.h"

namespace game {

void AbandonedTutorial::Started() {
    if (auto* cloud = Cloud::Instance())
        tablesLoaded_ = cloud->OnTablesLoaded.Connect([] { End(); });
}

void AbandonedTutorial::End() {
    auto& saved = Saved();
    if (!saved.Check || saved.TutorialCompleted)
        return;
    // Set before the reports, so that a later load of the tables returns at the check above and
    // the abandoned tutorial isn't reported twice.
    saved.TutorialCompleted = true;
    Players::SetValue("tutorial_completed", true);
    OrvexSDK::Analytics()->ReachGoal("Tutorial8TutorialAborted");
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewDesignEvent("Tutorialv1:TutorialAborted8");
    Logger::Log("Туториал не завершен");
}

} // namespace game
