/*
 * Ties the names used in layout documents to the C++ classes that implement them.
 */
#include "game/ui/components/GameElements.h"

#include "engine/ui/ElementTypes.h"
#include "game/ui/components/LeaderboardElement.h"
#include "game/ui/components/RadialProgress.h"
#include "game/ui/components/RadialProgressBar.h"
#include "game/ui/components/SelectedLabelElement.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/components/TitleElement.h"

namespace game {

// The names are plain strings, independent of the C++ ones: renaming a class leaves layouts
// working, but changing a string here breaks those that use it. A new element needs its own line
// here to be usable in a layout.
void AddGameElements() {
    using engine::ElementTypes;
    ElementTypes::Add<LeaderboardElement>("UI.Components.LeaderboardElement");
    ElementTypes::Add<RadialProgress>("UI.Components.RadialProgress");
    ElementTypes::Add<RadialProgressBar>("UI.Components.RadialProgressBar");
    ElementTypes::Add<SelectedLabelElement>("UI.Components.SelectedLabelElement");
    ElementTypes::Add<SkillElement>("UI.Components.SkillElement");
    ElementTypes::Add<TackleChooseItemElement>("UI.Components.TackleChooseItemElement");
    ElementTypes::Add<TitleElement>("UI.Components.TitleElement");
}

} // namespace game
