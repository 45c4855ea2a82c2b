/*
 * Keeps the outfit that the figures show and sends changes of clothes to the server. Equipment
 * updates and previews both end in `PreviewSkinView`, which stores the outfit and then raises the
 * event, so a server update also replaces a preview. `Wear` works on differences from the worn
 * items and leaves the shown outfit alone.
 */
#include "game/profile/wardrobe/PersonSystem.h"

#include "engine/base/Json.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/SpriteLibrary.h"
#include "game/net/Cloud.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/profile/Collections.h"
#include "game/profile/wardrobe/CollectionItemManager.h"

#include <array>

namespace game {
namespace {

constexpr std::array kFemaleHeadIds{3};
constexpr float kFemaleSize = 0.94f;

} // namespace

void PersonSystem::Started() {
    UpdateSkinView();
    auto* cloud = Cloud::Instance();
    if (!cloud)
        return;
    // The player's items come with the catalogue. Without it nobody would be dressed.
    connections_ += cloud->OnTablesLoaded.Connect([] { Collections::GetAllCollections(); });
    connections_ += cloud->Table<Collections>().OnEquipmentUpdated.Connect([this] { UpdateSkinView(); });
}

Outfit PersonSystem::EquipmentItems() {
    return CollectionItemManager::GetEquipmentItems();
}

std::vector<CosmeticItem> PersonSystem::CosmeticItems() {
    return CollectionItemManager::GetCosmeticItems();
}

void PersonSystem::UpdateSkinView() {
    PreviewSkinView(EquipmentItems());
}

void PersonSystem::PreviewSkinView(const Outfit& outfit) {
    // Parts are looked up by category as an index, so an outfit with fewer than five items is
    // ignored and the last one stays.
    if (outfit.size() < kItemCategoryCount)
        return;
    // Stored before the event, because listeners read `ShownOutfit` when it comes.
    shown_ = outfit;
    OnOutfitShown();
}

bool PersonSystem::Wear(const Outfit& outfit) {
    std::vector<std::pair<std::int64_t, bool>> changes;
    for (const CosmeticItem& item : outfit) {
        const CosmeticItem worn = CollectionItemManager::GetEquippedItem(item.Type);
        if (worn.Index == item.Index)
            continue;
        // Index 0 is an empty slot. Changing item 7 for item 9 gives (7, false) and (9, true), the
        // old one first; emptying the slot gives only the first pair.
        if (worn.Index != 0)
            changes.emplace_back(worn.Index, false);
        if (item.Index != 0)
            changes.emplace_back(item.Index, true);
    }
    // Leaves before the analytics goal and the request, so confirming an unchanged outfit costs
    // nothing.
    if (changes.empty())
        return false;
    OrvexSDK::Analytics()->ReachGoal("customization_applied");
    // Who changes his mind before the answer comes is compared with this.
    for (const auto& [itemId, isWorn] : changes)
        CollectionItemManager::Mark(itemId, isWorn);
    Collections::BatchEquipItems(engine::json::ToInt64(Saved().UserUniqueId), changes);
    return true;
}

SpriteRef PersonSystem::GetItemSprite(int collectionId, ItemCategory category) {
    const auto* assets = AssetsSystem::Instance();
    const auto library = assets ? assets->GetSpriteLibraryAssetByName("GlobalSkinLibrary") : nullptr;
    const std::string name = NameOf(category);
    // Sprites are named by category and collection, such as "Hat_12" within "Hat".
    return library ? library->GetSprite(name, name + "_" + std::to_string(collectionId)) : nullptr;
}

ItemCategory PersonSystem::CategoryOfPart(const std::string& part) {
    return part.starts_with("Left") || part.starts_with("Right") ? ItemCategory::Jacket
                                                                 : MapSlotToCategory(part);
}

float PersonSystem::SizeOf(const Outfit& outfit) {
    // Goes by the collection of the head slot: head 3 gives 0.94, others 1. The outfit must reach
    // at least to the head slot, or `at` throws.
    for (const int head : kFemaleHeadIds)
        if (outfit.at(static_cast<std::size_t>(ItemCategory::Head)).CaseId == head)
            return kFemaleSize;
    return 1;
}

} // namespace game
