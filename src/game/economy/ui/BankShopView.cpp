/*
 * Describes the bank as a shop of five panels, built from the lists and single offers of
 * BankShopSystem. One function per panel turns purchase items into cells, and MakeConfig joins the
 * panels into the description that BaseShopView draws. That description is made in the
 * constructor, so BankShopSystem must exist by then, and again at each Refresh, where the elements
 * stay and take new texts and prices.
 */
#include "game/economy/ui/BankShopView.h"

#include "game/core/Utils.h"
#include "game/economy/BankShopSystem.h"
#include "game/profile/TranslateHelper.h"
#include "game/world/Stats.h"

namespace game::UI::UIWindows::Scripts {
namespace {

using Layout = ShopLayoutConfig;

constexpr const char* kVipColor = "#a22aff";
constexpr int kPackWithoutCell = 6; // of the gold packs

CellConfig Cell(const PurchaseItem& item, std::string sprite, int height = Layout::CellHeight) {
    return {Layout::CellWidth, height, std::move(sprite), item, 1};
}

ShopPanelConfig Panel(int columns, const char* title, const char* color, const char* help) {
    return {columns * 350, Layout::MainHeight, title, Utils::HexToStyleColor(color), {}, help};
}

ShopPanelConfig FreePanel(const BankShopSystem& bank) {
    auto panel = Panel(3, "Free", "#ffd795", "Watching ads to get silver coins");
    for (const auto& offer : bank.ViewAds)
        panel.AddCellConfig(Cell(offer, "VideoAd"));
    return panel;
}

ShopPanelConfig GoldPanel(const BankShopSystem& bank) {
    auto panel = Panel(4, "Gold", "#fdbe13", "Buying gold coins");
    for (const auto& pack : bank.Golds) {
        if (pack.Id == kPackWithoutCell)
            continue;
        // The last pack is known by its address, so the loop has to run over references; a copy
        // would never match, and no cell would get the double height.
        const bool isLargest = &pack == &bank.Golds.back();
        // The picture's number is the count of cells already added, not the pack's Id, so a
        // skipped pack leaves no gap: the first cell takes ShopGold0, the next ShopGold1.
        auto cell = Cell(pack, "ShopGold" + std::to_string(panel.CellConfigs.size()),
                         isLargest ? Layout::DoubleCellHeight : Layout::CellHeight);
        cell.SetEffects(true, true, true);
        if (isLargest)
            cell.WithAdditionalText("Profitably");
        else if (pack.Id == 4)
            cell.WithAdditionalText("Players' Choice");
        panel.AddCellConfig(std::move(cell));
    }
    return panel;
}

ShopPanelConfig VipPanel(const BankShopSystem& bank) {
    auto panel = Panel(3, "Vip status", kVipColor, TranslateHelper::HelpTextVipStatus);
    const auto sparkles = Lerp(Utils::HexToStyleColor(kVipColor), engine::kWhite, 0.5f);
    for (const auto& offer : bank.Vips) {
        const bool isLongest = &offer == &bank.Vips.back();
        auto cell = Cell(offer, "Vip", isLongest ? Layout::DoubleCellHeight : Layout::CellHeight);
        cell.SetEffects(true, true, true, sparkles);
        if (isLongest)
            cell.WithAdditionalText("Profitably");
        else if (offer.Id == 53)
            cell.WithAdditionalText("Most Popular");
        panel.AddCellConfig(std::move(cell));
    }
    return panel;
}

ShopPanelConfig SilverPanel(const BankShopSystem& bank) {
    auto panel = Panel(3, "Silver", "#8ac6ff", "Exchanging gold for silver");
    for (const auto* exchange : {&bank.Silver400, &bank.Silver820, &bank.Silver1680, &bank.Silver3440,
                                 &bank.Silver7040, &bank.Silver14400})
        panel.AddCellConfig(Cell(*exchange, "ShopSilver" + std::to_string(panel.CellConfigs.size()))
                                .SetEffects(true, true, true));
    return panel;
}

ShopPanelConfig OtherPanel(const BankShopSystem& bank) {
    auto panel = Panel(1, "Other", "#53d802", "Permanently disable ads during transitions between locations");
    panel.AddCellConfig(Cell(bank.RemoveAd, "AdRemove", Layout::DoubleCellHeight));
    return panel;
}

ShopConfig MakeConfig() {
    const auto& bank = *BankShopSystem::Instance();
    // The order here is the order of the tabs, and kVipTab counts on the Vip panel being at index
    // 2.
    return {"Shop", {FreePanel(bank), GoldPanel(bank), VipPanel(bank), SilverPanel(bank), OtherPanel(bank)}};
}

} // namespace

BankShopView::BankShopView(engine::Element& root) : BaseShopView(root, MakeConfig()) {}

void BankShopView::Created() {
    BaseShopView::Created();
    RefreshAt(BankShopSystem::Instance()->OnOffersChanged);
}

void BankShopView::Show() {
    Stats::GetStat(); // a new hour may have begun, with new adverts
    BaseShopView::Show();
}

// Cells are matched to elements by position, so MakeConfig has to give the same panels with the
// same number of cells as when the elements were built. The description is replaced first because
// the base reads its texts and prices from it.
void BankShopView::Refresh() {
    AddShopConfig(MakeConfig()); // the same cells; the adverts' progress may be new
    BaseShopView::Refresh();
}

} // namespace game::UI::UIWindows::Scripts
