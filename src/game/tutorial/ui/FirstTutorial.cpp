/*
 * Tells the older tutorial as one long list of steps: equip the tackle, catch a fish, catch
 * another, choose a skill. Catch() builds the fishing part twice, with other step names and
 * another cast to return to. Within a round the catch events choose the step, and handlers set
 * while waiting last until the round ends or the cast is tried again. The first fish leaves the
 * player just short of a level, so that the second can bring it and open the last part. Chosen
 * steps also send events to the analytics service.
 */
#include "game/tutorial/ui/FirstTutorial.h"

#include "engine/base/Text.h"
#include "engine/ui/LayoutDocument.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/Tackle.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/fishing/ui/TackleChooseItemWindow.h"
#include "game/platform/GameAnalyticsSystem.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUI.h"
#include "game/tutorial/ui/TutorialUIData.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"

namespace game {

using namespace tutorial;
using Data = TutorialUIData;
using Steps = TutorialScript::Steps;
using Enter = std::function<void(TutorialScript&)>;

namespace {

/// Where the hand taps while one reads.
std::optional<engine::Rect> BesideWords() {
    constexpr float kInside = 40;
    // Calling a target gives its rectangle at that moment, or nothing if it has none; then there
    // is no place for the hand either.
    const auto words = Of(&TutorialUI::Instance()->TextPanel())();
    if (!words)
        return std::nullopt;
    // A point 40 inside the lower right corner of the words. A panel at 100, 50 that is 300 wide
    // and 120 high gives 360, 130.
    return engine::Rect{words->x + words->width - kInside, words->y + words->height - kInside, 1, 1};
}

} // namespace

// The hand gets the function BesideWords itself and not its result, so the place is measured when
// it is asked for and can follow the size of the new words. The key is kept as a pointer and must
// be a literal.
std::function<void(TutorialScript&)> tutorial::Talk(const char* key) {
    return
        [key](auto&) { Data().AddBlackScreen().AddCharacter().AddMessage(key).AddHand(BesideWords).Show(); };
}

namespace {

constexpr const char* kCast = "FirstThrowing";
constexpr const char* kSecondCast = "10.1";
constexpr int kMissingExperience = 5; // for the next level, after the first fish

CatchEvents& Moments() {
    return FishingSystem::Instance()->Events;
}

Tackle& Rod() {
    return *Game::Instance()->GetActiveTackle();
}

LocationUI& Hud() {
    return *UISystem::Instance()->LocationUI();
}

TackleChooseItemWindow& Choice() {
    return Hud().Window<TackleChooseItemWindow>();
}

TutorialTarget ReelSlot() {
    return Of(&Choice().ReelBtn());
}

TutorialTarget ReelButton() {
    return Of(&Hud().Reel().PullingButton());
}

TutorialTarget Water() {
    return PartOfScreen({0.43f, 0.6f, 0.02f, 0.02f});
}

void Report(const char* event) {
    // Without an analytics system the event is dropped and the tutorial goes on. Names get a
    // common prefix: "FirstThrow-6" is sent as "TutorialV2:FirstThrow-6".
    if (auto* analytics = GameAnalyticsSystem::Instance())
        analytics->NewDesignEvent(std::string("TutorialV2:") + event);
}

/// A step that the analytics service hears of.
Enter Reported(const char* event, Enter enter) {
    // Runs the step first and sends the event afterwards, at each entry. A step that is entered
    // again after a failed try is therefore counted again.
    return [event, enter = std::move(enter)](TutorialScript& script) {
        enter(script);
        Report(event);
    };
}

/// Talk about the missing reel.
Enter TalkOfReel(const char* key) {
    return [key](auto&) {
        Data()
            .AddBlackScreen()
            .AddCharacter()
            .AddMessage(key)
            .AddArrow(ReelSlot())
            .AddAreaSelection(ReelSlot())
            .Show();
    };
}

/// What went wrong; a click leads to the next cast.
Enter TryAgain(const char* why, const char* cast) {
    // The cast is the one of the current round. With the first cast for both, a mistake at the
    // second fish would send the player back to catch the first one again.
    return [=](TutorialScript& script) {
        // Resets the rod before the words appear, so that the next cast does not start from the
        // failed one.
        Rod().SetDefault();
        Talk(why)(script);
        script.GoOnWith(cast);
    };
}

Steps Equip() {
    return {
        {"1", Reported("Greetings-1",
                       [](auto& script) {
                           // The tackle is emptied before the first words and filled in step "4",
                           // once the player has selected it.
                           EmptyTackle();
                           Talk("Greetings")(script);
                           const std::string name = engine::text::EscapeMarkup(LocalPlayer().Name());
                           // Comes after Talk(), so that the greeting with the name takes the
                           // place of the plain one. For a player called Ann, the translated
                           // greeting is followed by ", Ann!". The name was escaped first, as it
                           // becomes part of a marked-up text.
                           TutorialUI::Instance()->ShowMessage(LocalText("Greetings") + ", " + name + "!");
                       })},
        {"2", Talk("I'm Fyodor, and I'll help you get used to it here. Let's start with the basics.")},
        {"2.1", Talk("First, take your tackle out of your backpack.")},
        {"3", Reported("PressTheTackleSelectionButton-2",
                       [](auto& script) {
                           auto& selection = Hud().TackleSelection();
                           // Only the selection of the first tackle leads on; the hand merely
                           // points at its button.
                           script.NextAt(selection.Tackle1Selected);
                           Data()
                               .AddCharacter()
                               .AddHand(Of(&selection.SelectBtn1()))
                               .AddMessage("To do this, click on the button to select the first tackle.")
                               .Show();
                       })},
        {"4", Reported("FirstTackleSelected-3",
                       [](auto&) {
                           // Has to come before the words, which speak of the parts shown at the
                           // bottom of the screen.
                           FillTackle();
                           Data()
                               .AddBlackScreen()
                               .AddCharacter()
                               .AddMessage(
                                   "The components of your tackle are displayed at the bottom of the screen.")
                               .AddArrow(ReelSlot())
                               .AddAreaSelection(Of(Choice().ReelBtn().Parent()))
                               .Show();
                       })},
        {"4.1", TalkOfReel("Now we are missing a reel.")},
        {"4.11", TalkOfReel("Let's install it.")},
        {"4.2", Reported("PressTheReelChangeButton-4",
                         [](auto& script) {
                             script.NextAt(Choice().RodClickedBtn);
                             Data()
                                 .AddCharacter()
                                 .AddHand(ReelSlot())
                                 .AddAreaSelection(ReelSlot())
                                 .AddMessage("To do this, click on the reel selection button.")
                                 .Show();
                         })},
        {"4.3",
         [](auto& script) {
             script.NextAt(Choice().TackleCompleted);
             // Closing the window without a choice leads back to the step that asks to open it.
             // Previous() relies on that step standing right before this one.
             script.When(Choice().CloseWindow, [&script] { script.Previous(); });
             script.Later(0.1, [] {
                 // Looked up inside the delayed call, a moment after the step began, and not at
                 // once. The hand and the arrow share the one target.
                 const auto reel = ReelToChoose();
                 Data()
                     .AddCharacter()
                     .AddHand(reel)
                     .AddArrow(reel)
                     .AddMessage("Now select an available reel from your inventory.")
                     .Show();
             });
         }},
        {"5", Reported("FirstReelIsSetted-5", Talk("It's cool! Now your tackle is ready to fishing."))},
        {"6", Talk("It's time to make the first cast.")},
        {kCast,
         [](auto& script) {
             // The throw leads to the next step in the joined list, which is the first one of
             // Catch().
             script.NextAt(Rod().OnThrowing);
             Data()
                 .AddCharacter()
                 .AddHand(Water())
                 .AddMessage("Click on any point of the lake and wait for a bite.")
                 .Show();
         }},
    };
}

/// From the float in the water to the fish on land. The second time the steps have a 2 behind their names.
Steps Catch(const char* waiting, const char* cast, bool isSecond) {
    // Both rounds end up in one list and events enter steps by name, so the names must differ:
    // "CutLine" in the first round, "CutLine2" in the second. The names of the waiting step and
    // the cast are passed in whole and get no suffix.
    const std::string suffix = isSecond ? "2" : "";
    // Events sent through this go out in the first round only, so that the second does not count
    // as another first throw or first fish hooked.
    const auto report = [isSecond](const char* event) {
        if (!isSecond)
            Report(event);
    };
    return {
        {waiting,
         [=](auto& script) {
             // Each failed try comes back through this step, so the handlers of the try before
             // must go before new ones are set.
             script.EndLasting();
             // From here on these events can lead away from whichever step of the round is
             // showing. The steps below need no handlers for them and mostly just change the
             // words.
             script.EnterAt(Moments().OnNibbleTooEarly, "FirstNibbleTooEarly" + suffix);
             script.EnterAt(Moments().OnBaitSwallowed, "BaitSwallowed" + suffix);
             script.EnterAt(Moments().OnNotCatched, "FirstNibbleTooSlowly" + suffix);
             script.EnterAt(Moments().OnDumped, "CutLine" + suffix);
             script.EnterAt(Moments().OnFight, "FirstCatching" + suffix);
             if (isSecond) // whatever the step, when the fish is on land
                 script.EnterAt(LocalPlayer().OnLevelChanged, "Levelup");
             // The suffix is copied into the handler because Catch() has long returned when the
             // fish bites. The script is held by reference and has to outlive the handler.
             script.When(Moments().OnNibble, [=, &script] { script.Enter("FirstNibble" + suffix); });
             script.EnterAt(Choice().OnTackleItemChanged, "TackleItemChangedInTutorial" + suffix);
             Data()
                 .AddMessage("When the float completely disappears under water, press the hook button.")
                 .Show();
             report("FirstThrow-6");
         }},
        {"TackleItemChangedInTutorial" + suffix, TryAgain("Do not change items while fishing.", cast)},
        {"FirstNibble" + suffix,
         [](auto&) {
             // Only a warning: the handlers from the waiting step decide whether he strikes too
             // early, in time or too late.
             Data()
                 .AddArrow(ReelButton())
                 .AddMessage("Be careful: wait until the float goes under water, and only then set the hook.")
                 .Show();
         }},
        {"FirstNibbleTooEarly" + suffix, TryAgain("It's too early! Wait until the float is completely under "
                                                  "water, only then press the hook button.",
                                                  cast)},
        {"BaitSwallowed" + suffix,
         Reported("FirstHookUpTime-7",
                  [](auto&) { Data().AddHand(ReelButton()).AddMessage("Hook up!").Show(); })},
        {"FirstNibbleTooSlowly" + suffix,
         TryAgain(
             "Oh, you didn't have time to set the hook. Don't be upset, next time everything will work out!",
             cast)},
        {"CutLine" + suffix,
         TryAgain("You cut off the line. This should only be done if you cannot pull the fish "
                  "out and there is a risk of breaking the rod.",
                  cast)},
        {"FirstCatching" + suffix,
         [=](auto& script) {
             // The first round ends with the catch. In the second the change of level, watched
             // since the waiting step, ends it instead.
             if (!isSecond)
                 script.When(Moments().OnCatched, [&script] { script.Enter("FishCatched"); });
             Data()
                 .AddHand(ReelButton())
                 .AddAreaSelection(Of(Hud().Document().Root().Find("rod-load-bars")))
                 .AddMessage(
                     "Be sure to follow the indicators of the load on the tackle. Now hold down the button "
                     "with the image of the reel and pull the fish to the shore.")
                 .Show();
             report("FirstFishHooked-8");
         }},
    };
}

// The shared function does the waiting, and goes on at once if no popup is shown. Only the look, a
// hand at the button, belongs to this tutorial.
void CloseNews(TutorialScript& script) {
    WaitForAchievements(script, [](const auto& button) { Data().AddHand(button).Show(); });
}

void CloseNet(TutorialScript& script) {
    WaitForKeepNet(script, [](const auto& button) { Data().AddHand(button).Show(); });
}

Steps BetweenTheFish() {
    return {
        {"FishCatched", Reported("FirstFishCaught-9",
                                 [](auto& script) {
                                     // Ends the first round: its handlers for failures would
                                     // otherwise lead back to the first cast.
                                     script.EndLasting();
                                     CloseWindowsAtWater();
                                     Talk("Congratulations! You've caught your first fish!")(script);
                                     auto& player = LocalPlayer();
                                     // If the next level takes 100, he gets 95, and the second
                                     // fish has to bring the other 5. Past level 1 nothing is
                                     // changed, so that a player who repeats the tutorial does not
                                     // lose experience.
                                     if (player.Level() == 1)
                                         player.SetExperience(player.ExperienceForNextLevel() -
                                                              kMissingExperience);
                                 })},
        {"8", Talk("To get a new level, you just need to catch one more fish.")},
        {"9",
         [](auto& script) {
             Talk("Let's catch her!")(script);
             LocalPlayer().CurrentBase->LoadSpriteForBaseNotVisualization();
         }},
        {"10", CloseNews},
        {"10.05", CloseNet},
        {kSecondCast, Reported("CatchAnotherFish-10",
                               [](auto& script) {
                                   // Failed tries of the second round return here as well, so the
                                   // level may have come in the meantime. The level's step is then
                                   // entered directly, and no throw is waited for.
                                   if (LocalPlayer().Level() > 1) // since an earlier try
                                       return script.Enter("Levelup");
                                   script.NextAt(Rod().OnThrowing);
                                   Data().AddHand(Water()).AddMessage("Catch another fish.").Show();
                               })},
    };
}

Steps Level() {
    return {
        {"Levelup", Reported("LevelUp-11",
                             [](auto& script) {
                                 // Ends the watch on the level too. Otherwise another level gained
                                 // during the choice of a skill would start this part from the
                                 // beginning.
                                 script.EndLasting();
                                 Talk("Congratulations on the new level!")(script);
                             })},
        {"11", Talk("Now you have the opportunity to upgrade one of the three proposed skills.")},
        {"12", Talk("Choose wisely, because skills can only be improved when you get a new level!")},
        {"12.2",
         [](auto& script) {
             // Goes on by itself when there is no skill left to choose, so the step does not hold
             // up a player who has already chosen.
             WaitForSkill(script, [](const auto& skills) { Data().AddHand(skills).Show(); });
         }},
        {"12.2", Reported("SkillSelected-12", CloseNews)},
        {"12.15", CloseNet},
        {"12.2", Talk("Well, that's it, the basics are almost over.")},
        {"BeforeEndTutorial",
         Talk("Now you can continue fishing, go to new locations or go to the base to sell fish.")},
        {"13", Talk("I wish you good fishing, maybe see you again, bye!")},
        {"Finish", Reported("TutorialCompleted-13",
                            [](auto&) {
                                // Takes the last words away before MarkCompleted() brings up the
                                // menus.
                                Data().Show();
                                MarkCompleted();
                            })},
    };
}

} // namespace

std::shared_ptr<Tutorial> MakeFirstTutorial() {
    // The order carries the story: each cast waits for the throw and then goes to its neighbour,
    // so each Catch() must directly follow the part that ends with its cast. The cast passed in
    // must be that same step, as failures return to it.
    Steps steps = Join(
        {Equip(), Catch("7", kCast, false), BetweenTheFish(), Catch("10.1.1", kSecondCast, true), Level()});
    for (auto& step : steps)
        step.isReported = false; // as steps: this one has events of its own
    return TutorialScript::Make("First Tutorial", std::move(steps));
}

} // namespace game
