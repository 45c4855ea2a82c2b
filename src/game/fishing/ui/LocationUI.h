#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/Ref.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/fishing/ui/HudLabels.h"
#include "game/fishing/ui/ReelPanel.h"
#include "game/fishing/ui/TackleSelection.h"
#include "game/ui/framework/WindowSet.h"

#include <memory>
#include <string>

namespace game {

/// The screen over the water: buttons, bars, notices, keys, and the older windows that share its document.
/// Its object is active while the player stands at a fishing place. `UISystem` switches and hands it out; the
/// catch speaks to it by `IFishingScreen`.
class LocationUI : public engine::Component, public engine::UiOwner, public IFishingScreen {
public:
    LocationUI();
    ~LocationUI() override;

    [[nodiscard]] engine::LayoutDocument& Document() const;
    [[nodiscard]] game::TackleSelection& TackleSelection() const { return *selection_; }
    [[nodiscard]] ReelPanel& Reel() { return reel_; }
    /// The older window of this class; throws when there is none.
    template <typename T>
    [[nodiscard]] T& Window() const {
        return windows_.Get<T>();
    }

    /// The side buttons belong to the player only after the tutorial.
    void TutorialBtnsShow();
    /// Shows the side buttons; dark and deaf when they can't be used.
    void BtnsSetInteract(bool isInteractable);
    void UpdateFishCageUI() { labels_.UpdateFishCageUI(); }
    void ReturnToBase();
    /// For the tutorial.
    engine::Event<> OnReturnToBase;

    [[nodiscard]] engine::Element& ReturnToBaseButton() const { return *baseButton; }
    [[nodiscard]] engine::Element& FishCageButton() const { return *cageButton; }
    [[nodiscard]] engine::Element& InventoryButton() const { return *inventoryButton; }
    /// The lower panel, hidden until a tackle is chosen.
    [[nodiscard]] engine::Element& HUD() const { return *hud; }

    [[nodiscard]] bool IsClickedOnUI() const override;
    [[nodiscard]] bool IsTyping() const override;
    void ShowReelControls(const ReelControls& controls) override { reel_.ShowControls(controls); }
    void ShowLoads(Tension rod, Tension line) override { reel_.ShowLoads(rod, line); }
    void SpinReelBtnImage() override { reel_.SpinReelBtnImage(); }
    void SetSpinReelDefault() override { reel_.SetSpinReelDefault(); }
    void UpdateTackleItems() override;
    void UpdateTacklePosition() override { selection_->UpdateTacklePosition(); }
    void PlaceTackleSettingsBtn(int tackleId, engine::Vec2 rod, float offset) override;
    void ShowTackleSettingsBtn(int tackleId) override;
    void StartBragsLabel(const std::string& text, float seconds) override {
        labels_.StartBragsLabel(text, seconds);
    }
    void ShowTackleIsIncomplete(const std::string& text) override { labels_.ShowWarning(text); }
    void SetDebugInfo(const std::string& text) override { labels_.SetDebugInfo(text); }

    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void Frame() override;
    void Destroyed() override;

private:
    void AddWindows();
    void FindElements();
    void BindButtons();
    void WatchPresses();
    void WatchSpace();
    /// One may have been fitted, lost or broken.
    void UpdateRods();
    void OpenInventory();
    void ReadKeys();
    void CloseByEscape();

    WindowSet windows_;
    std::unique_ptr<game::TackleSelection> selection_;
    ReelPanel reel_;
    HudLabels labels_{*this};
    engine::Connections connections_;
    engine::Connection repairRefused_;
    engine::Connection itemsChanged_;
    bool isPressOnWater_ = true; // the last one

    engine::Ref<engine::Element> baseButton{this, "location-btn-base"};
    engine::Ref<engine::Element> cageButton{this, "location-btn-fish-cage"};
    engine::Ref<engine::Element> inventoryButton{this, "location-btn-backpack"};
    engine::Ref<engine::Element> eventButton{this, "game-event-btn"};
    engine::Ref<engine::Element> helpButton{this, "help-btn"};
    engine::Ref<engine::Element> hud{this, "bottom-panel"};
    engine::Ref<engine::Label> baseLabel{this, "location-btn-base/loc-btn-name"};
    engine::Ref<engine::Label> inventoryLabel{this, "location-btn-backpack/loc-btn-name"};
};

} // namespace game
