#pragma once

#include "engine/base/Color.h"
#include "engine/ui/Button.h"
#include "game/economy/ui/ShopConfig.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

/// Turns the description of a shop into elements, and writes their texts. Names and classes are those that
/// `economy.css` and `BaseShopView` look for; pictures come later.
class ShopUIFactory {
public:
    using ButtonPtr = std::shared_ptr<engine::Button>;

    /// Adds a tab for each panel and gives all that the container holds.
    static std::vector<engine::Button*> CreateShopTabs(const ShopConfig& shop, engine::Element& tabs);
    static ButtonPtr CreateTab(const std::string& name);
    /// Without its cells.
    static engine::ElementPtr CreateShopPanel(const ShopPanelConfig& panelConfig);
    static void CreateCells(engine::Element& panel, const ShopPanelConfig& panelConfig);
    /// A click on it asks the bank for its item.
    static ButtonPtr CreateCell(const CellConfig& cellConfig, engine::Color cellColor);
    /// A place for each thing that a kit holds.
    static void CreateBeginnerKitCell(engine::Element& picture, engine::Element& glow,
                                      const CellConfig& cellConfig);

    // In the player's language. Texts that a cell has no place for are left out.
    static void UpdateTab(engine::Button& tab, const std::string& name);
    static void UpdateCellText(engine::Element& cell, const std::string& text);
    static void UpdateAdditionalInfoText(engine::Element& cell, const std::string& text);
    static void UpdateCellPrice(engine::Element& cell, const std::string& text);
    static void UpdateCellVisible(engine::Element& cell, bool visible);
    /// Texts and pictures of what the kit holds.
    static void UpdateBeginnerKitCell(engine::Element& cell, const CellConfig& cellConfig);
};

} // namespace game
