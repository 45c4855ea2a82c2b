/*
 * Builds the two tips a player gets after a torn line or a broken rod. Both run through the same
 * script of spoken steps and differ in their words, the saved flag and the statistic. The last
 * step clears the words, marks the tip as told and saves.
 */
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/tutorial/ui/FirstTutorial.h"
#include "game/tutorial/ui/TutorialSteps.h"
#include "game/tutorial/ui/TutorialUIData.h"
#include "game/world/Stats.h"

namespace game {
namespace {

using tutorial::Talk;

// The member pointer wasTold picks which flag of the saved data the last step sets, so both tips
// can share the code. The texts are kept as bare pointers until their step comes, so they must be
// literals.
std::shared_ptr<Tutorial> MakeTip(const char* name, const char* what, const char* study, const char* buy,
                                  bool StoredData::*wasTold, const char* statistic) {
    return TutorialScript::Make(
        name,
        {{"1", Talk(what), false},
         {"3", Talk("Here are some tips to help you avoid such problems:"), false},
         {"4", Talk(study), false},
         {"5",
          Talk("Be careful when hauling the fish. Do not pull too hard, otherwise you risk breaking your "
               "tackle."),
          false},
         {"6", Talk(buy), false},
         {"7", Talk("Good fishing!"), false},
         {"Finish",
          [=](auto&) {
              // Data with nothing added, so that the last words do not stay on the screen.
              TutorialUIData().Show();
              // Set in the last step and not at the start: a tip broken off halfway does not count
              // as told. It has to come before Save(), or the flag would not be in what is saved.
              Saved().*wasTold = true;
              Stats::SetValue(statistic, true);
              OrvexSDK::Saves()->Save();
          },
          false}});
}

} // namespace

std::shared_ptr<Tutorial> MakeLineCrashTutorial() {
    return MakeTip(
        "LineCrashTutorial", "You encounter a large fish that has torn your line.",
        "Study the species of fish that live in the reservoir and their sizes. Do not try to catch "
        "too large fish with a weak line.",
        "You can buy a new line at the base in the Buying Equipment section.", &StoredData::TutLineCrash,
        "tutorial_line_crash");
}

std::shared_ptr<Tutorial> MakeRodCrashTutorial() {
    return MakeTip(
        "RodCrashTutorialName", "You have encountered a large fish that has broken your rod.",
        "Study the species of fish that live in the reservoir and their sizes. Do not try to catch "
        "too large fish with a weak rod.",
        "You can buy a new rod at the base in the Equipment Purchases section.", &StoredData::TutRodCrash,
        "tutorial_rod_crash");
}

} // namespace game
