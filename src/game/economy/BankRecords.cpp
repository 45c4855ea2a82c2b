/*
 * Turns the bank's records into what a shop shows: the table row behind a kit line, and the name
 * and price of an offer. Both texts are chosen by the kind of offer. Prices in adverts or gold
 * come from the record itself, the others from the store by the pack's id.
 */
#include "game/economy/BankRecords.h"

#include "engine/base/Culture.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/StoreSystem.h"
#include "game/platform/OrvexSDK.h"

namespace game {

const ShopValuesData* PackItemData::GetShopValuesData() const {
    return FindEquipment(CategoryIndex, ItemIndex);
}

// The result is a key still to be translated, not a text to show. A value outside the enumeration
// gives an empty string.
std::string PackItemData::GetCategoryName() const {
    switch (ItemCategory) {
    case PackItemCategory::Rod:
        return "Rod";
    case PackItemCategory::Reel:
        return "Reel";
    case PackItemCategory::Line:
        return "Line";
    case PackItemCategory::Hook:
        return "Hooks";
    case PackItemCategory::Bait:
        return "random baits";
    case PackItemCategory::Accessories:
        return "Accessories";
    case PackItemCategory::Bonus:
        return "Bonus";
    case PackItemCategory::Money:
        return "psilver";
    }
    return {};
}

std::string PurchaseItem::GetName() const {
    const std::string count = OrvexSDK::Culture().Format(Count);
    switch (Type) {
    case PurchaseType::AdView:
        return count + " " + LocalText("psilver");
    case PurchaseType::Gold:
    case PurchaseType::Silver:
        return count;
    case PurchaseType::Vip:
        return Utils::DayString(static_cast<int>(Count));
    case PurchaseType::RemoveAd:
        return LocalText(Name);
    case PurchaseType::BeginnerKit:
        return LocalText("Kit") + ": " + LocalText(Name);
    case PurchaseType::CollectionCase:
    case PurchaseType::StarterKit:
        break;
    }
    return Name;
}

std::string PurchaseItem::GetPrice() const {
    const std::string price = OrvexSDK::Culture().Format(Price);
    switch (Type) {
    case PurchaseType::AdView:
        // With `CurrentValue` 3 and `Price` 10 the player reads "3/10".
        return std::to_string(CurrentValue) + "/" + price;
    case PurchaseType::Silver:
    case PurchaseType::CollectionCase:
        return price + " " + LocalText("pgold");
    default:
        break;
    }
    const auto* store = StoreSystem::Instance();
    // A store that isn't there and a store that knows no price for this id end alike: as "Not
    // available".
    const auto storePrice = store ? store->Store().GetPrice(Id) : std::nullopt;
    return storePrice.value_or(LocalText("Not available"));
}

} // namespace game
