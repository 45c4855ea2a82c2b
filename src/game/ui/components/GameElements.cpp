#include "game/ui/components/GameElements.h"

#include "engine/ui/ElementTypes.h"
#include "game/ui/components/AchievementElement.h"
#include "game/ui/components/DailyRewardElement.h"
#include "game/ui/components/EquipmentCategoryElement.h"
#include "game/ui/components/InventoryElement.h"
#include "game/ui/components/LeaderboardElement.h"
#include "game/ui/components/RadialProgress.h"
#include "game/ui/components/RadialProgressBar.h"
#include "game/ui/components/SelectedLabelElement.h"
#include "game/ui/components/ShopContentElements.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/components/TitleElement.h"
#include "game/ui/components/WorldRecordElement.h"

namespace game {

void AddGameElements() {
    using engine::ElementTypes;
    ElementTypes::Add<AchievementElement>("UI.Components.AchievementElement");
    ElementTypes::Add<DailyRewardElement>("UI.Components.DailyRewardElement");
    ElementTypes::Add<EquipmentCategoryElement>("UI.Components.EquipmentCategoryElement");
    ElementTypes::Add<InventoryElement>("UI.Components.InventoryElement");
    ElementTypes::Add<LeaderboardElement>("UI.Components.LeaderboardElement");
    ElementTypes::Add<RadialProgress>("UI.Components.RadialProgress");
    ElementTypes::Add<RadialProgressBar>("UI.Components.RadialProgressBar");
    ElementTypes::Add<SelectedLabelElement>("UI.Components.SelectedLabelElement");
    ElementTypes::Add<ShopContentTypeElement>("UI.Components.ShopContentTypeElement");
    ElementTypes::Add<ShopContentValueElement>("UI.Components.ShopContentValueElement");
    ElementTypes::Add<SkillElement>("UI.Components.SkillElement");
    ElementTypes::Add<TackleChooseItemElement>("UI.Components.TackleChooseItemElement");
    ElementTypes::Add<TitleElement>("UI.Components.TitleElement");
    ElementTypes::Add<WorldRecordElement>("UI.Components.WorldRecordElement");
}

} // namespace game
