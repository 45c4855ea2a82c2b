/*
 * Runs a shop screen in three steps: picking a kind fills the list of items, picking an item fills
 * the card, and the card's buttons buy that item. Kinds and items are known by their position
 * alone, so tiles, rows, tables and purchases share the two numbers currentType_ and
 * currentValue_. Refresh starts again from kind 0 and item 0. Sprites may arrive after the tiles
 * are built, so ShowPictures runs both at the end of AddTypes and when the sprites report
 * themselves loaded.
 */
#include "game/economy/ui/BuyingEquipmentWindow.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"
#include "game/economy/BuyingEquipmentSystem.h"
#include "game/economy/EquipmentKinds.h"
#include "game/economy/ui/ShownEquipment.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {
namespace {

// Stands in Price when an item has no silver price; it is a marker, not an amount.
constexpr int kGoldOnly = -1;
constexpr int kLongInList = 10'000'000; // silver, from where on its short name is written
constexpr int kLongInCard = 999'999;
constexpr float kRise = -100;
constexpr double kRiseSeconds = 1;

std::string GoldText(const ShopValuesData& row) {
    return OrvexSDK::Culture().Format(row.PriceGold);
}

std::string PriceText(const ShopValuesData& row, int longFrom) {
    // The marker is tested first, so -1 is not written as a price. The limit itself still counts
    // as short: in the list 10,000,000 gets "psilver" and 10,000,001 gets "slv", while on the card
    // the change comes at 1,000,000.
    if (row.Price == kGoldOnly)
        return GoldText(row) + " " + LocalText("pgold");
    return Utils::FormatPrice(row.Price) + " " + LocalText(row.Price > longFrom ? "slv" : "psilver");
}

std::string ValueText(int type, const ShopValuesData& row) {
    return std::to_string(row.ChangedValue) + ShopValuesData::GetPostFix(type);
}

std::string Description(int type, const ShopValuesData& row) {
    // Works only while the position of a kind in the list equals its value in EquipmentTable.
    switch (static_cast<EquipmentTable>(type)) {
    case EquipmentTable::Hooks:
    case EquipmentTable::Leashes:
    case EquipmentTable::Feeders:
        return LocalText("Chance of disruption") + ": " + row.EscapeChance();
    case EquipmentTable::Baits:
    case EquipmentTable::SpinningBaits:
        return row.CraftDescription();
    default:
        return row.GetDescription(type);
    }
}

template <typename Row>
void MarkSelected(const std::vector<Row*>& rows, int selected) {
    for (auto* row : rows)
        row->SetClass("selected", row->Id == selected);
}

} // namespace

BuyingEquipmentWindow::BuyingEquipmentWindow(engine::LayoutDocument& document)
    : OlderShopWindow(document, "buying-equipment-container", "b-q-close-btn"),
      spritesLoaded_(AssetsSystem::Instance()->OnEquipmentSpritesLoaded.Connect([this] { ShowPictures(); })) {
}

void BuyingEquipmentWindow::RegisterCallbacks() {
    OlderShopWindow::RegisterCallbacks();
    // The note is hidden by opacity alone: ShowBoughtPush raises it to 1 and its timer puts it
    // back to 0.
    boughtLabel->SetOpacity(0);
    UtilsUI::OnPayingClick(*silverButton, *this, [this] { BuyItemSilver(); });
    UtilsUI::OnPayingClick(*goldButton, *this, [this] { BuyItemGold(); });
    for (engine::Button* button : {silverButton.Get(), goldButton.Get()})
        UtilsUI::PlayOnHover(*button, *this);
}

void BuyingEquipmentWindow::Refresh() {
    AssetsSystem::Instance()->LoadEquipmentSprites();
    AddTypes();
    SelectContentType(0);
}

void BuyingEquipmentWindow::AddTypes() {
    typeScroll->Clear();
    types_.clear();
    for (const auto& category : ShownEquipment::Categories()) {
        auto& tile = typeScroll->Add<UI::Components::ShopContentTypeElement>();
        // Taken before the push, so the id equals the tile's index in types_ and the category's
        // index in ShownEquipment::Categories(), which ShowPictures relies on.
        tile.Id = static_cast<int>(types_.size());
        tile.TypeName.SetText(LocalText(category.name));
        tile.OnClick(this, [this, id = tile.Id] {
            PlaySound("uiclick");
            SelectContentType(id);
        });
        types_.push_back(&tile);
    }
    ShowPictures();
}

void BuyingEquipmentWindow::ShowPictures() {
    for (auto* tile : types_)
        tile->TypeImage.SetBackgroundImage(AssetsSystem::Instance()->GetSpriteByNameCompare(
            ShownEquipment::Categories()[static_cast<std::size_t>(tile->Id)].icon));
    // Draws the open card again, as its picture may have been set before the sprite was there.
    // Without a window, while it is closed, or with no rows yet, there is no card to renew.
    if (Window() && Window()->IsShown() && !values_.empty())
        SelectContentValue(currentValue_);
}

void BuyingEquipmentWindow::SelectContentType(int type) {
    currentType_ = type;
    MarkSelected(types_, type);
    valuesTitle->ValueName.SetText(LocalText("Name"));
    valuesTitle->ValueChanged.SetText(ShopValuesData::GetPreFix(type));
    valuesTitle->ValuePrice.SetText(LocalText("Price"));
    AddValues();
    // The former kind may have left the list scrolled down; the new one has its row 0 selected,
    // which is at the top.
    valueScroll->SetOffset({});
    SelectContentValue(0);
}

void BuyingEquipmentWindow::AddValues() {
    valueScroll->Clear();
    values_.clear();
    for (const auto& item :
         AssetsSystem::Instance()->EquipmentTablesV2.at(static_cast<std::size_t>(currentType_))) {
        auto& row = valueScroll->Add<UI::Components::ShopContentValueElement>();
        // Rows are numbered from 0 in the order of the table, because this id later serves as the
        // item's index in FindEquipment and in the purchase.
        row.Id = static_cast<int>(values_.size());
        row.ValueName.SetText(ShownEquipment::Name(currentType_, item));
        row.ValueChanged.SetText(ValueText(currentType_, item));
        row.ValuePrice.SetText(PriceText(item, kLongInList));
        row.OnClick(this, [this, id = row.Id] {
            PlaySound("uiclick");
            SelectContentValue(id);
        });
        values_.push_back(&row);
    }
}

void BuyingEquipmentWindow::SelectContentValue(int value) {
    currentValue_ = value;
    MarkSelected(values_, value);
    // When nothing is found at this index, the card keeps its former content.
    if (const auto* row = FindEquipment(currentType_, value))
        ShowValue(*row);
}

void BuyingEquipmentWindow::ShowValue(const ShopValuesData& row) {
    infoImage->SetBackgroundImage(ShownEquipment::Picture(currentType_, row));
    infoName->SetText(ShownEquipment::Name(currentType_, row));
    infoValue->SetText(ShopValuesData::GetPreFix(currentType_) + ": " + ValueText(currentType_, row));
    infoPrice->SetText(LocalText("Price") + ": " + PriceText(row, kLongInCard));
    infoDescription->SetText(Description(currentType_, row));
    silverLabel->SetText(Utils::FormatPrice(row.Price));
    goldLabel->SetText(GoldText(row));
    const bool isOwned = ShownEquipment::IsOwned(currentType_, row);
    // An owned item offers neither button, and one priced only in gold offers just the gold
    // button.
    silverButton->SetDisplay(engine::DisplayIf(!isOwned && row.Price != kGoldOnly));
    goldButton->SetDisplay(engine::DisplayIf(!isOwned));
}

void BuyingEquipmentWindow::BuyItemSilver() {
    if (BuyingEquipmentSystem::Instance()->BuyItemSilver(currentType_, currentValue_))
        ShowBoughtPush(infoName->Text());
}

void BuyingEquipmentWindow::BuyItemGold() {
    if (BuyingEquipmentSystem::Instance()->BuyItemGold(currentType_, currentValue_))
        ShowBoughtPush(infoName->Text());
}

void BuyingEquipmentWindow::ShowBoughtPush(const std::string& name) {
    SelectContentValue(currentValue_); // some items are sold only once
    // The timer of an earlier purchase would hide the new note too soon: with purchases at 0 s and
    // 0.6 s, the second note would vanish after 0.4 s.
    push_.Stop();
    boughtLabel->SetText("+ " + name);
    boughtLabel->SetOpacity(1);
    UtilsUI::MoveElementWithStartPos(boughtLabel.Get(), 0, 0, 0, kRise, kRiseSeconds);
    push_ = UtilsUI::CallMethodAfterDelay([this] { boughtLabel->SetOpacity(0); }, kRiseSeconds);
}

} // namespace game::Windows
