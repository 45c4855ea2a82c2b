// What a kit holds, as its cell in the shop lists it. All other cells are in ShopUIFactory.cpp.

#include "engine/base/Text.h"
#include "game/economy/ui/KitContents.h"
#include "game/economy/ui/ShopUIFactory.h"

namespace game {
namespace {

using engine::Element;
using engine::Label;
using engine::Picking;

// A text of exactly 20 still counts as short; the "long" class starts at 21.
constexpr std::size_t kLongText = 20;

} // namespace

void ShopUIFactory::CreateBeginnerKitCell(Element& picture, Element& glow, const CellConfig& config) {
    auto box = std::make_shared<Element>();
    box->name = "shop-cell-kit-img";
    box->AddClass("shop-cell-kit-img");
    box->SetPicking(Picking::Ignore);
    // The crate goes directly before the picture among the children of the glow, so the picture
    // must already have been added there.
    glow.Insert(glow.IndexOf(picture), box);
    glow.AddClass("shop-cell-img-beginner-kit");
    picture.AddClass("shop-cell-kit-contents");
    const auto& kit = config.PurchaseItem;
    // Must count the same lists that DescribeKit walks. Five pack items, one collection item and
    // one random reward make seven slots, which stay empty until UpdateBeginnerKitCell fills them.
    const auto count =
        kit.PackItemDatas.size() + kit.CollectionItems.size() + kit.RandomCollectionItems.size();
    for (std::size_t i = 0; i < count; ++i) {
        auto& slot = picture.Add<Element>();
        slot.AddClass("shop-cell-img-beginner-kit-pack-element");
        auto& image = slot.Add<Element>();
        image.name = "packElementImg";
        image.AddClass("shop-cell-img-beginner-kit-pack-element-img");
        slot.Add<Label>("", "shop-cell-img-beginner-kit-pack-element-label").name = "packElementLabel";
        // Comes last because it also covers the image and label just added; clicks on them then
        // reach the cell.
        slot.SetPickingRecursive(Picking::Ignore);
    }
}

// Fills the slots by position and can be called again, for instance after a change of language,
// since text, class and picture are all set anew.
void ShopUIFactory::UpdateBeginnerKitCell(Element& cell, const CellConfig& config) {
    const auto labels = cell.FindAll<Label>("packElementLabel");
    const auto images = cell.FindAll("packElementImg");
    const auto contents = DescribeKit(config.PurchaseItem);
    // The smaller count keeps the index within both lists, and a cell without slots is left as it
    // is.
    for (std::size_t i = 0; i < std::min(labels.size(), contents.size()); ++i) {
        labels[i]->SetText(contents[i].text);
        labels[i]->SetClass("long", engine::text::Length16(contents[i].text) > kLongText);
        images[i]->SetBackgroundImage(contents[i].picture);
    }
}

} // namespace game
