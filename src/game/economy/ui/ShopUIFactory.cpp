/*
 * Builds the elements of a tabbed shop from its configuration and later updates their texts. Tabs
 * and panels are made first, CreateCells then fills a panel's bottom part, and CreateCell
 * assembles a cell from its name, picture, ribbon, price, badge and info button. The parts carry
 * fixed names by which the Update methods, ShopHints and ShopEffects find them again, so a name
 * changed here must change there too. A cell's shades are mostly mixed from the one colour of its
 * panel.
 */
#include "game/economy/ui/ShopUIFactory.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/economy/BankShopSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

using engine::Element;
using engine::Label;
using engine::Picking;

constexpr int kLowCell = 350; // up to this height a ribbon is slim
constexpr float kRays = 350;
constexpr float kTallRays = 450;
constexpr float kSparkles = 300;
const char* const kRibbonColor = "#8D23DE";

/// Towards `end`, and less transparent.
engine::Color Blend(engine::Color color, engine::Color end, float share) {
    // A share of 0 keeps the colour and 1 gives the end; 0.5 towards white lies halfway.
    return Lerp(color, end, share);
}

/// The pointer passes through it.
template <typename T>
T& AddPart(Element& parent, const char* name, const char* classes) {
    T& part = parent.Add<T>();
    part.name = name;
    part.AddClass(classes);
    part.SetPicking(Picking::Ignore);
    return part;
}

// The letters lean towards white and their outline towards black, which keeps the text readable on
// a cell of the same base colour.
void AddText(Element& cell, const char* name, const char* classes, engine::Color cellColor,
             const std::string& text) {
    auto& label = AddPart<Label>(cell, name, classes);
    label.SetColor(Blend(cellColor, engine::kWhite, 0.7f));
    label.Set(engine::style::TextOutlineColor, Blend(cellColor, engine::kBlack, 0.75f));
    label.SetText(text);
}

void AddRays(Element& glow, const CellConfig& config, engine::Color cellColor) {
    auto& rays = AddPart<Element>(glow, "shop-cell-line-effect", "shop-cell-line-effect");
    // A cell of 330 by 586 is higher than wide and gets rays of 450; one of 330 by 285 gets 350.
    const float size = config.IsTall() ? kTallRays : kRays;
    rays.SetSize(size, size);
    rays.SetTint(Blend(cellColor, engine::kWhite, 0.55f));
}

void AddSparkles(Element& picture, const CellConfig& config) {
    auto& sparkles = AddPart<Element>(picture, "shop-cell-sparkles", "shop-cell-sparkles");
    sparkles.SetSize(kSparkles, kSparkles);
    sparkles.SetTint(config.SparklesColor);
}

/// With all that shines behind and before it.
void AddPicture(Element& cell, const CellConfig& config, engine::Color cellColor) {
    auto& glow = AddPart<Element>(cell, "shop-cell-glow-effect", "sell-item-cell-img");
    glow.SetClass("glowing", config.IsGlowEffect);
    glow.SetTint(Blend(cellColor, engine::kWhite, 0.5f));
    // The rays are added before the picture so that they lie behind it; the sparkles go inside the
    // picture and lie in front.
    if (config.IsLineEffect)
        AddRays(glow, config, cellColor);
    auto& picture = AddPart<Element>(glow, "shop-cell-button-img", "sell-item-cell-img");
    if (config.IsSparklesEffect)
        AddSparkles(picture, config);
    // Needs the picture to be in the glow already, because the crate is inserted at the picture's
    // index.
    if (config.PurchaseItem.Type == PurchaseType::BeginnerKit)
        ShopUIFactory::CreateBeginnerKitCell(picture, glow, config);
}

void AddRibbon(Element& cell, const CellConfig& config) {
    auto& ribbon =
        AddPart<Element>(cell, "shop-cell-additional-info-panel", "sell-item-cell-additional-info-panel");
    // Slightly narrower than the cell: a width of 330 gives a ribbon of 305.
    ribbon.SetWidth(static_cast<float>(config.Width - 25));
    const auto type = config.PurchaseItem.Type;
    if (type == PurchaseType::Gold || type == PurchaseType::BeginnerKit) {
        ribbon.SetTint(Utils::HexToStyleColor(kRibbonColor));
        ribbon.AddClass("violet");
    }
    // Hidden rather than removed from the layout, so a kit without ribbon text still keeps the
    // room for it.
    ribbon.SetVisibility(config.AdditionalText.empty() ? engine::Visibility::Hidden
                                                       : engine::Visibility::Visible);
    // The usual cell height of 285 gives a slim ribbon, the double one of 586 a full one.
    ribbon.SetClass("slim", config.Height <= kLowCell);
    AddPart<Label>(ribbon, "shop-cell-additional-info-label", "sell-item-cell-additional-info-label")
        .SetText(config.AdditionalText);
}

} // namespace

// The result takes in all buttons under the given element. Its indexes match PanelConfigs only if
// there were no buttons in it before the call.
std::vector<engine::Button*> ShopUIFactory::CreateShopTabs(const ShopConfig& shop, Element& tabs) {
    for (const auto& panel : shop.PanelConfigs)
        tabs.Add(CreateTab(panel.Title));
    return tabs.FindAll<engine::Button>();
}

// Shows the key in capitals for now; UpdateTab puts the translated title in its place.
ShopUIFactory::ButtonPtr ShopUIFactory::CreateTab(const std::string& name) {
    auto tab = std::make_shared<engine::Button>(engine::text::ToUpper(name), "tab tab-button");
    tab->name = "tab-label";
    return tab;
}

// Makes only the frame: the title label is still empty, and the bottom part waits for CreateCells,
// which finds it by name.
engine::ElementPtr ShopUIFactory::CreateShopPanel(const ShopPanelConfig& panelConfig) {
    auto panel = std::make_shared<Element>();
    panel->name = "shop-panel";
    panel->AddClass("sell-items-bg");
    panel->SetWidth(static_cast<float>(panelConfig.Width)); // as high as the window has room

    auto& top = AddPart<Element>(*panel, "shop-panel-top", "shop-panel-top");
    AddPart<Label>(top, "shop-panel-title-label", "sell-items-bg-title-label");
    auto& help = top.Add<engine::Button>("", "shop-panel-help");
    help.name = "shop-panel-help";
    AddPart<Label>(help, "", "shop-panel-help-label").SetText("?");

    AddPart<Element>(*panel, "shop-panel-bottom", "shop-panel-bottom");
    return panel;
}

// Adds the cells in the order of CellConfigs, on which ShopHints relies when it pairs child j with
// configuration j.
void ShopUIFactory::CreateCells(Element& panel, const ShopPanelConfig& panelConfig) {
    auto& shelf = *panel.Find("shop-panel-bottom");
    for (const auto& cell : panelConfig.CellConfigs)
        shelf.Add(CreateCell(cell, panelConfig.CellsColor));
}

ShopUIFactory::ButtonPtr ShopUIFactory::CreateCell(const CellConfig& config, engine::Color cellColor) {
    const auto& item = config.PurchaseItem;
    auto cell = std::make_shared<engine::Button>("", "sell-item-cell-bg");
    cell->name = "shop-cell";
    cell->SetWidth(static_cast<float>(config.Width));
    // Height only selects a class here: 285 gives "half", and 586 or more gives "whole".
    cell->AddClass(config.Height < ShopLayoutConfig::DoubleCellHeight ? "half" : "whole");
    cell->SetTint(cellColor);
    cell->Set(engine::style::FlexGrow, config.FlexGrow);

    // The order of these calls is the order of the cell's children: name, picture, ribbon, price.
    AddText(*cell, "shop-cell-item-count-label", "sell-items-cell-count-label", cellColor, item.Name);
    AddPicture(*cell, config, cellColor);
    const bool isKit = item.Type == PurchaseType::BeginnerKit;
    if (!config.AdditionalText.empty() || isKit) // kits keep its place free: their crates are of one size
        AddRibbon(*cell, config);
    AddText(*cell, "shop-cell-item-price-label", "sell-items-cell-count-label shop-cell-price", cellColor,
            item.GetPrice());
    // Badge and info button are not made with AddPart, since they must receive the pointer:
    // ShopHints shows its texts when they are hovered.
    if (config.Badge != BadgeType::None) {
        auto& badge = cell->Add<Element>();
        badge.name = "badge-img";
        badge.AddClass("sell-items-cell-badge cursor-b");
    }
    if (!config.InfoText.empty()) {
        auto& info = cell->Add<engine::Button>("", "shop-cell-info-button");
        info.name = "cell-info-button";
        info.SetTint(Blend(cellColor, engine::kBlack, 0.85f));
    }
    // The handler holds its own copy of the item, because it runs long after the configuration
    // passed in may be gone.
    UtilsUI::OnPayingClick(*cell, *cell, [item] {
        PlaySound("uiclick");
        BankShopSystem::Instance()->TryBuyItem(item);
    });
    UtilsUI::PlayOnHover(*cell, *cell);
    return cell;
}

void ShopUIFactory::UpdateTab(engine::Button& tab, const std::string& name) {
    tab.SetText(LocalText(name));
}

void ShopUIFactory::UpdateCellText(Element& cell, const std::string& text) {
    auto* label = cell.Find<Label>("shop-cell-item-count-label");
    if (!label)
        return;
    label->SetText(text);
    // Up to 6 characters get no class, 7 to 10 get "middling" and 11 or more "long". Both classes
    // are set on each call, so a shorter text also sheds the class of a longer one.
    const auto length = engine::text::Length16(text);
    label->SetClass("long", length > 10);
    label->SetClass("middling", length > 6 && length <= 10);
}

// A cell without ribbon text that is not a kit has no such label, so finding none is normal and
// nothing happens.
void ShopUIFactory::UpdateAdditionalInfoText(Element& cell, const std::string& text) {
    if (auto* label = cell.Find<Label>("shop-cell-additional-info-label"))
        label->SetText(text);
}

void ShopUIFactory::UpdateCellPrice(Element& cell, const std::string& text) {
    if (auto* label = cell.Find<Label>("shop-cell-item-price-label"))
        label->SetText(text);
}

// Switches the display, not the visibility, so the other cells close up over a hidden one.
void ShopUIFactory::UpdateCellVisible(Element& cell, bool visible) {
    cell.SetDisplay(engine::DisplayIf(visible));
}

} // namespace game
