/*
 * Joins six lessons into one script; a lesson's last step leads to the first of the next, so their
 * order is the order of play.
 */
#include "game/tutorial/ui/FourthTutorial.h"

#include "game/tutorial/ui/TutorialSteps.h"

namespace game {

std::shared_ptr<Tutorial> MakeFourthTutorial() {
    using namespace tutorial;
    return TutorialScript::Make("FourthTutorial", Join({TackleLesson(), CatchLesson(), SaleLesson(),
                                                        ShopLesson(), LevelLesson(), Farewell()}));
}

} // namespace game
