/*
 * Builds the plain records that describe a shop, its panels and their cells. The constructors take
 * what a record must have and refuse sizes of zero or less by throwing; the other methods fill in
 * optional parts and return the same object, so calls can be chained.
 */
#include "game/economy/ui/ShopConfig.h"

#include <stdexcept>
#include <utility>

namespace game {
namespace {

void CheckSize(int width, int height) {
    if (width <= 0)
        throw std::invalid_argument("Width must be positive");
    if (height <= 0)
        throw std::invalid_argument("Height must be positive");
}

} // namespace

CellConfig::CellConfig(int width, int height, std::string spriteName, game::PurchaseItem purchaseItem,
                       float flexGrow)
    : Width(width), Height(height), SpriteName(std::move(spriteName)), PurchaseItem(std::move(purchaseItem)),
      FlexGrow(flexGrow) {
    // Runs after the members are set, but a throw here still means that no CellConfig comes into
    // being.
    CheckSize(width, height);
}

// Overwrites all four settings on each call. Without arguments it leaves glow and rays on,
// sparkles off and their colour white.
CellConfig& CellConfig::SetEffects(bool glowEffect, bool lineEffect, bool sparklesEffect,
                                   engine::Color sparklesColor) {
    IsGlowEffect = glowEffect;
    IsLineEffect = lineEffect;
    IsSparklesEffect = sparklesEffect;
    SparklesColor = sparklesColor;
    return *this;
}

CellConfig& CellConfig::WithAdditionalText(std::string text) {
    AdditionalText = std::move(text);
    return *this;
}

CellConfig& CellConfig::WithInfoText(std::string text) {
    InfoText = std::move(text);
    return *this;
}

CellConfig& CellConfig::WithBadge(BadgeType badge) {
    Badge = badge;
    return *this;
}

ShopPanelConfig::ShopPanelConfig(int width, int height, std::string title, engine::Color cellsColor,
                                 std::vector<CellConfig> cellConfigs, std::string helpViewText)
    : Width(width), Height(height), Title(std::move(title)), CellsColor(cellsColor),
      CellConfigs(std::move(cellConfigs)), HelpViewText(std::move(helpViewText)) {
    CheckSize(width, height);
}

// Cells are kept in the order of the calls, which is also the order in which ShopUIFactory places
// them on the panel.
ShopPanelConfig& ShopPanelConfig::AddCellConfig(CellConfig cell) {
    CellConfigs.push_back(std::move(cell));
    return *this;
}

} // namespace game
