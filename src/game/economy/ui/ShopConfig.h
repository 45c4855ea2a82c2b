#pragma once

#include "engine/base/Color.h"
#include "game/economy/BankRecords.h"

#include <string>
#include <vector>

/// A tabbed shop as plain data: the window, its panels, their cells. `BaseShopView` shows it.
namespace game {

enum class BadgeType { None = 0, Power = 1, Popular = 2, Best = 3 };

/// The usual sizes, on the reference canvas.
struct ShopLayoutConfig {
    static constexpr int MainHeight = 750; // of a panel
    static constexpr int CellWidth = 330;
    static constexpr int CellHeight = 285;
    static constexpr int DoubleCellHeight = 586;
};

/// Something on sale.
struct CellConfig {
    CellConfig(int width, int height, std::string spriteName, game::PurchaseItem purchaseItem,
               float flexGrow = 0);

    CellConfig& SetEffects(bool glowEffect = true, bool lineEffect = true, bool sparklesEffect = false,
                           engine::Color sparklesColor = engine::kWhite);
    CellConfig& WithAdditionalText(std::string text);
    CellConfig& WithInfoText(std::string text);
    CellConfig& WithBadge(BadgeType badge);

    [[nodiscard]] bool IsTall() const { return Height > Width; }

    int Width;
    int Height;
    std::string SpriteName; // of the main menu's pictures
    game::PurchaseItem PurchaseItem;
    float FlexGrow;
    BadgeType Badge = BadgeType::None;
    bool IsGlowEffect = true;
    bool IsLineEffect = true; // rays that turn behind the picture
    bool IsSparklesEffect = false;
    engine::Color SparklesColor = engine::kWhite;
    std::string AdditionalText; // key of the ribbon's text; empty: no ribbon
    std::string InfoText;       // key of a hint; empty: no button for it
};

/// A group of cells with a tab of its own.
struct ShopPanelConfig {
    ShopPanelConfig(int width, int height, std::string title, engine::Color cellsColor,
                    std::vector<CellConfig> cellConfigs, std::string helpViewText);

    ShopPanelConfig& AddCellConfig(CellConfig cell);

    int Width;
    int Height;
    std::string Title;        // a text's key
    engine::Color CellsColor; // all colours of the cells come from it
    std::vector<CellConfig> CellConfigs;
    std::string HelpViewText; // a text's key; see `TranslateHelper` for those in brackets
};

struct ShopConfig {
    std::string Name; // key of the window's title
    std::vector<ShopPanelConfig> PanelConfigs;
};

} // namespace game
