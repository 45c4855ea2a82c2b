/*
 * Ends the tutorial: asks for the player's name, thanks him by it, says goodbye and marks the
 * tutorial as completed. The name goes from the input panel to the saved data and is read back
 * from there by the next step. MarkCompleted() stands apart from the steps because the older
 * tutorial ends with it too.
 */
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Settings.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialSystem.h"
#include "game/tutorial/ui/TutorialUIDataV3.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/Players.h"
#include "game/world/ui/LoadingWindow.h"
#include "game/world/ui/OptionsBarView.h"
#include "game/world/ui/UISystem.h"

namespace game::tutorial {
namespace {

using Data = TutorialUIDataV3;

std::function<void(TutorialScript&)> Say(const char* key, bool animateCharacter) {
    return
        [=](auto&) { Data().AddBlackScreen().AddCharacter().AddMessage(key, true, animateCharacter).Show(); };
}

void AskForName(TutorialScript& script) {
    Data().AddBlackScreen().Show();
    auto* overlay = TutorialUIV3::Instance();
    if (!overlay)
        return;
    // Next() is called only from this callback, after the name has been taken, because Thank()
    // reads it from the saved data. The script is held by reference and must still be alive when
    // the player confirms.
    overlay->NamePanel().ShowUserNamePanel(OrvexSDK::User()->Name, [&script](const std::string& name) {
        TutorialSystem::TakeName(name);
        script.Next();
    });
}

void Thank(TutorialScript& /*script*/) {
    // The panel is still open from the step before and is closed here, once the name has been
    // given.
    if (auto* overlay = TutorialUIV3::Instance())
        overlay->NamePanel().HideUserNamePanel();
    // Escaped before it goes into the text, so that signs in a name are not read as markup. The
    // finished sentence is then added as text and not as a key, since it has already been looked
    // up.
    const std::string name = engine::text::EscapeMarkup(Saved().UserName);
    Data()
        .AddBlackScreen()
        .AddCharacter()
        .AddText(engine::text::Replace(LocalText("NiceToMeetYou_UserName"), "{UserName}", name))
        .Show();
}

void Finish(TutorialScript& script) {
    // Handlers from earlier lessons must not enter a step again after the end.
    script.EndLasting();
    Data().Show();
    if (auto* overlay = TutorialUIV3::Instance())
        overlay->Hide();
    TutorialSystem::Instance()->Progression().Complete("s56_finish_mark_completed");
    MarkCompleted();
}

} // namespace

// Sets the flags first, since the calls below bring back the ordinary game: the settings, the
// buttons at the water, the main menu and the options bar. The check for the daily gift comes
// last, when the tutorial already counts as completed.
void MarkCompleted() {
    auto& saved = Saved();
    saved.TutorialCompleted = true;
    saved.Check = true; // from now on the stored settings are the player's own
    Settings::SetValues();
    auto& screens = *UISystem::Instance();
    screens.LocationUI()->TutorialBtnsShow();
    screens.LoadingWindow()->ShowMainMenuAfterTutorial();
    UIManager::Instance()->View<OptionsBarView>()->Show();
    Players::SetValue("tutorial_completed", saved.TutorialCompleted);
    DailyGiftSystem::Instance()->CheckDailyRewardNotification();
}

TutorialScript::Steps Farewell() {
    return {
        {"s51_playername_ask", Say("ForgotAskYourName", true)},
        {"s52_playername_input", AskForName},
        {"s53_playername_thanks", Thank},
        {"s54_outro_freeplay", Say("ContinueFishingOrVisitLocations", false)},
        {"s55_outro_farewell", Say("GoodLuckOnTheWatersSeeYou", false)},
        {"s56_finish_mark_completed", Finish},
    };
}

} // namespace game::tutorial
