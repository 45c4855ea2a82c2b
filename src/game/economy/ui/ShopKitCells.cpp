// What a kit holds, as its cell in the shop lists it. All other cells are in ShopUIFactory.cpp.

#include "engine/base/Text.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/ShopUIFactory.h"
#include "game/net/Cloud.h"
#include "game/profile/Collections.h"
#include "game/records/ShopValuesData.h"

namespace game {
namespace {

using engine::Element;
using engine::Label;
using engine::Picking;

constexpr std::size_t kLongText = 20;

/// A line of the list.
struct Content {
    std::string text; // empty: nobody knows it
    SpriteRef picture;
};

SpriteRef TacklePicture(const char* name) {
    const auto* assets = AssetsSystem::Instance();
    return assets ? assets->GetSpriteByNameCompare(name) : nullptr;
}

SpriteRef MenuPicture(const char* name) {
    const auto* assets = AssetsSystem::Instance();
    return assets ? assets->GetMainMenuSpriteByName(name) : nullptr;
}

Content Describe(const PackItemData& line) {
    const std::string name = LocalText(line.GetCategoryName());
    const std::string count = std::to_string(line.Count);
    const auto* row = line.GetShopValuesData();
    const std::string value = row ? std::to_string(row->ChangedValue) : "";
    switch (line.ItemCategory) {
    case PackItemCategory::Rod:
        return {name + " " + value + " " + LocalText("kg"), TacklePicture("fishing-rod")};
    case PackItemCategory::Reel:
        return {name + " " + value + "%", TacklePicture("fishing-reel")};
    case PackItemCategory::Line:
        return {name + " " + value + " " + LocalText("kg"), TacklePicture("fishing-reel (1)")};
    case PackItemCategory::Hook:
        return {name + " " + (row ? row->Description : "") + "%", TacklePicture("fishing-hook")};
    case PackItemCategory::Bait:
        return {count + " " + name, TacklePicture("earthw")};
    case PackItemCategory::Money:
        return {count + " " + name, TacklePicture("coin (1)")};
    case PackItemCategory::Bonus: {
        const bool hasPercent = line.BonusText.find("chance") != std::string::npos;
        return {LocalText(line.BonusText) + (hasPercent ? " " + count + "%" : ""),
                MenuPicture("PictoIconSymbolPlus")};
    }
    case PackItemCategory::Accessories:
        break;
    }
    return {};
}

const Collections* FindCollections() {
    auto* cloud = Cloud::Instance();
    return cloud ? &cloud->Table<Collections>() : nullptr;
}

std::string CollectionName(std::int64_t id) {
    const auto* collections = FindCollections();
    const auto* collection = collections ? collections->FindCollectionById(id) : nullptr;
    return collection ? LocalText(collection->name) : "...";
}

Content Describe(const CollectionItemReward& reward) {
    const auto* collections = FindCollections();
    if (!collections)
        return {};
    const auto [item, collectionId] = collections->FindItemById(reward.ItemId);
    if (!item)
        return {};
    return {LocalText(item->slot) + " (" + LocalText(item->rarity) + ")\n(" + CollectionName(collectionId) +
                ")",
            MenuPicture("jacket")};
}

Content Describe(const RandomCollectionReward& reward) {
    return {LocalText("random_item1") + " " + std::to_string(reward.Quantity) + " " + LocalText("pcs") +
                "\n(" + CollectionName(reward.CollectionId) + ")",
            MenuPicture("jacket")};
}

std::vector<Content> ContentsOf(const PurchaseItem& kit) {
    std::vector<Content> contents;
    for (const auto& line : kit.PackItemDatas)
        contents.push_back(Describe(line));
    for (const auto& reward : kit.CollectionItems)
        contents.push_back(Describe(reward));
    for (const auto& reward : kit.RandomCollectionItems)
        contents.push_back(Describe(reward));
    return contents;
}

} // namespace

void ShopUIFactory::CreateBeginnerKitCell(Element& picture, Element& glow, const CellConfig& config) {
    auto box = std::make_shared<Element>();
    box->name = "shop-cell-kit-img";
    box->AddClass("shop-cell-kit-img");
    box->SetPicking(Picking::Ignore);
    glow.Insert(glow.IndexOf(picture), box);
    glow.AddClass("shop-cell-img-beginner-kit");
    picture.AddClass("shop-cell-kit-contents");
    const auto& kit = config.PurchaseItem;
    const auto count =
        kit.PackItemDatas.size() + kit.CollectionItems.size() + kit.RandomCollectionItems.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto& slot = picture.Add<Element>();
        slot.AddClass("shop-cell-img-beginner-kit-pack-element");
        auto& image = slot.Add<Element>();
        image.name = "packElementImg";
        image.AddClass("shop-cell-img-beginner-kit-pack-element-img");
        slot.Add<Label>("", "shop-cell-img-beginner-kit-pack-element-label").name = "packElementLabel";
        slot.SetPickingRecursive(Picking::Ignore);
    }
}

void ShopUIFactory::UpdateBeginnerKitCell(Element& cell, const CellConfig& config) {
    const auto labels = cell.FindAll<Label>("packElementLabel");
    const auto images = cell.FindAll("packElementImg");
    const auto contents = ContentsOf(config.PurchaseItem);
    for (std::size_t i = 0; i < std::min(labels.size(), contents.size()); ++i) {
        labels[i]->SetText(contents[i].text);
        labels[i]->SetClass("long", engine::text::Length16(contents[i].text) > kLongText);
        images[i]->SetBackgroundImage(contents[i].picture);
    }
}

} // namespace game
