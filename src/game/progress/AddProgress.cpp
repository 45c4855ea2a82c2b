/*
 * Hooks the player's progress into the running game: saved tables, the systems that count and pay,
 * and the screens that show them. AddProgress is the one entry point and runs the two helpers
 * around the systems, tables first and screens last. After that nothing here keeps state; the
 * objects work on their own, linked by events such as the one that raises the award notice.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTypes.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/progress/Achievements.h"
#include "game/progress/AchievementsSystem.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/GameEventSystem.h"
#include "game/progress/HalloweenSystem.h"
#include "game/progress/LevelRewards.h"
#include "game/progress/PlayerSkillsSystem.h"
#include "game/progress/QuestSystem.h"
#include "game/progress/Quests.h"
#include "game/progress/Skills.h"
#include "game/progress/SkillsSystem.h"
#include "game/progress/Titles.h"
#include "game/progress/ui/AchievementElement.h"
#include "game/progress/ui/AchievementsPopup.h"
#include "game/progress/ui/AchievementsView.h"
#include "game/progress/ui/AchievementsWindow.h"
#include "game/progress/ui/DailyGiftWindow.h"
#include "game/progress/ui/DailyRewardElement.h"
#include "game/progress/ui/DailyRewardView.h"
#include "game/progress/ui/GameEventsWindow.h"
#include "game/progress/ui/HalloweenEventWindow.h"
#include "game/progress/ui/LocQuestWindow.h"
#include "game/progress/ui/NewLevelPopup.h"
#include "game/progress/ui/QuestView.h"
#include "game/progress/ui/QuestWindow.h"
#include "game/progress/ui/WorldRecordElement.h"
#include "game/progress/ui/WorldRecordsView.h"
#include "game/progress/ui/WorldRecordsWindow.h"
#include "game/ui/framework/Screens.h"
#include "game/world/ui/EventNotify.h"
#include "game/world/ui/SelfHider.h"

namespace game {
namespace {

// Each table is registered under its C++ type, and code asks for a table by that type, as
// DailyGiftSystem does with Table<Stats>(). Type, packet and table name on a line therefore belong
// together and must change together.
void AddTables(Cloud& cloud) {
    cloud.AddTable<Titles>(Cloud::Packet::playerTitles, "player_titles");
    cloud.AddTable<Skills>(Cloud::Packet::playerSkills, "player_skills");
    cloud.AddTable<Quests>(Cloud::Packet::playerQuests, "player_quests");
    cloud.AddTable<Achievements>(Cloud::Packet::playerAchievements, "player_achievements");
}

// Windows are named by type, so the compiler notices a renamed class. Menu buttons name their
// screen by text, which has to be kept in step by hand.
void AddScreens(Screens& screens) {
    using engine::ElementTypes;
    ElementTypes::Add<AchievementElement>("UI.Components.AchievementElement");
    ElementTypes::Add<DailyRewardElement>("UI.Components.DailyRewardElement");
    ElementTypes::Add<WorldRecordElement>("UI.Components.WorldRecordElement");

    screens.AddStyles("styles/progress.css");
    // Escape is ignored for this window, for NewLevelPopup and for DailyGiftWindow; the other
    // windows added here close on it.
    screens.AddWindow<LocQuestWindow>(OlderScreen::Water, EscapeKey::Ignored, WindowLayer::Panel);
    screens.AddWindow<GameEventsWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddWindow<AchievementsPopup>(OlderScreen::Water, EscapeKey::Closes, WindowLayer::Popup);
    screens.AddWindow<NewLevelPopup>(OlderScreen::Water, EscapeKey::Ignored, WindowLayer::Popup);

    screens.AddWindow<AchievementsWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<QuestWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<WorldRecordsWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<HalloweenEventWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<DailyGiftWindow>(OlderScreen::Base, EscapeKey::Ignored, WindowLayer::Popup);

    screens.AddOverlay<EventNotify>([](EventNotify& notice) {
        notice.Object().Add<SelfHider>();
        // The handler holds a reference to the notice, so the connection is kept in the notice
        // itself and not in an object that could outlive it. GameEventSystem must exist by the
        // time this runs, because its instance is used without a null check.
        notice.sources += GameEventSystem::Instance()->OnRewardReceived.Connect(
            [&notice] { notice.Notify(LocalText("Award received")); });
    });

    screens.AddView<QuestView>();
    screens.AddView<AchievementsView>();
    screens.AddView<DailyRewardView>();
    screens.AddView<WorldRecordsView>();
    screens.AddMenuButton({"quests-button", "Quests", "IconQuest", Screens::Opening("QuestScreen"), {}});
    screens.AddMenuButton(
        {"records-button", "World records", "Trophy", Screens::Opening("WorldRecordsScreen"), {}});
    // Of these four buttons this one alone has a badge. DailyGiftSystem sets it under the same
    // NotificationType, to 1 while a gift waits and to 0 otherwise.
    screens.AddMenuButton({"rewards-button", "Rewards", "IconGift", Screens::Opening("DailyRewardScreen"),
                           NotificationType::DailyReward});
    screens.AddMenuButton(
        {"achievements-button", "Achievements", "Achievement", Screens::Opening("AchievementsScreen"), {}});
}

} // namespace

// Cloud and Screens must exist before this call, since both instances are dereferenced at once.
void AddProgress(engine::Scene& scene) {
    AddTables(*Cloud::Instance());
    scene.Add<SkillsSystem>("SkillsSystem");
    scene.Add<LevelRewards>("LevelRewards");
    scene.Add<PlayerSkillsSystem>("PlayerSkillsSystem");
    scene.Add<AchievementsSystem>("AchievementsSystem");
    scene.Add<QuestSystem>("QuestSystem");
    scene.Add<DailyGiftSystem>("DailyGiftSystem");
    scene.Add<GameEventSystem>("GameEventSystem");
    scene.Add<HalloweenSystem>("HalloweenSystem");
    // Stays after the systems, because the screens' setup reaches for one of them,
    // GameEventSystem.
    AddScreens(*Screens::Instance());
}

} // namespace game
