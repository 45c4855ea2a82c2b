#pragma once

#include "engine/ui/ScrollView.h"
#include "game/economy/ui/ShopConfig.h"
#include "game/economy/ui/ShopEffects.h"
#include "game/economy/ui/ShopHints.h"
#include "game/ui/framework/WindowUIView.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace game {

using SpriteRef = std::shared_ptr<engine::Sprite>;

/// A shop window with tabs: its panels stand side by side and scroll, and the tab follows the panel in the
/// middle. A shop derives from it, describes itself in a `ShopConfig` and imports `shop-window.xml` into its
/// document; cells, prices, hints and clicks need no more.
class BaseShopView : public WindowUIView {
public:
    using SpriteGetter = std::function<SpriteRef(const std::string& name)>;

    explicit BaseShopView(engine::Element& root, ShopConfig config = {});

    /// Builds all elements anew from the description.
    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void Created() override;
    void Show() override;
    void ShowElements() override;
    void HideElements() override;
    void Dispose() override;

    /// Only notes it: see `UpdateConfiguration`.
    virtual void AddShopConfig(ShopConfig config);
    /// From now on this is what the shop sells.
    virtual void UpdateConfiguration(ShopConfig config);
    /// The same tab stays open if it is still there.
    virtual void RefreshShopUI();

    /// Opens a tab and brings its panel to the middle.
    void ClickTab(int tabIndex);
    void UpdateShopTabs();
    /// Texts, prices and pictures of all cells.
    void UpdateShopPanels();

protected:
    /// From the main menu's pictures.
    virtual void UpdateCellImages();
    virtual void SetImagesForCells(const SpriteGetter& getSprite);
    void Refresh() override;

    [[nodiscard]] const ShopConfig& Config() const { return config_; }
    [[nodiscard]] int CurrentTab() const { return currentTab_; }
    std::vector<engine::Button*> Tabs;

    engine::Ref<engine::Element> tabPanel{this, "shop-tabs"};
    engine::Ref<engine::ScrollView> scrollView{this, "shop-scroll-view"};
    engine::Ref<engine::Label> helpLabel{this, "shop-help-view-label"};

private:
    void BuildPanels();
    void UpdateCell(engine::Element& cell, const CellConfig& config);
    /// False, and a line in the log, when there is no such tab.
    bool ScrollToTab(int tabIndex);
    void SelectTab(int tabIndex);
    void FollowScroll(float previous, float value);
    /// Where the middle of a panel lies in all that scrolls.
    [[nodiscard]] float MiddleOf(std::size_t panel) const;
    [[nodiscard]] int PanelCount() const { return static_cast<int>(config_.PanelConfigs.size()); }

    ShopConfig config_;
    std::vector<engine::Element*> panels_;
    int currentTab_ = 0;
    bool isScrollingItself_ = false;
    ShopHints hints_;
    ShopEffects effects_;
};

} // namespace game
