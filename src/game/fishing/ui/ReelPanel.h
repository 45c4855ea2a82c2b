#pragma once

#include "engine/ui/Element.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/ui/framework/LoadBar.h"

#include <memory>

namespace game {

/// What the player holds in the fight: the button that reels, the one that cuts the line, and the two bars
/// that show how tense rod and line are. Part of the fishing screen; the tackle in hand drives it.
class ReelPanel : public engine::UiOwner {
public:
    void FindElements(engine::Element& screen);

    void ShowControls(const ReelControls& controls);
    void ShowLoads(Tension rod, Tension line);
    /// One fixed step of reeling.
    void SpinReelBtnImage();
    /// The picture stands upright again; the next turn goes on from where the last one ended.
    void SetSpinReelDefault() { reelPicture->SetRotation(0); }

    [[nodiscard]] engine::Element& PullingButton() const { return *pullingButton; }
    [[nodiscard]] engine::Element& DumpingButton() const { return *dumpingButton; }
    [[nodiscard]] engine::Element& Bars() const { return *bars; }
    [[nodiscard]] const LoadBar& RodLoadBar() const { return *rodBar_; }
    [[nodiscard]] const LoadBar& LineLoadBar() const { return *lineBar_; }

private:
    void BindReelButton();
    static void ShowLoad(LoadBar& bar, engine::Element& frame, Tension tension);

    engine::Ref<engine::Element> pullingButton{this, "pulling-button"};
    engine::Ref<engine::Element> reelPicture{this, "p-btn-image"};
    engine::Ref<engine::Element> dumpingButton{this, "dumping-button"};
    engine::Ref<engine::Element> bars{this, "rod-load-bars"};
    engine::Ref<engine::Element> rodFill{this, "rod-load-bar"};
    engine::Ref<engine::Element> lineFill{this, "line-load-bar"};
    engine::Ref<engine::Element> rodFrame{this, "rod-load-bar-bg"};
    engine::Ref<engine::Element> lineFrame{this, "line-load-bar-bg"};
    engine::Ref<engine::Label> rodText{this, "rod-load-bar-text"};
    engine::Ref<engine::Label> lineText{this, "line-load-bar-text"};
    std::unique_ptr<LoadBar> rodBar_;
    std::unique_ptr<LoadBar> lineBar_;
    float rotation_ = 0; // degrees
};

} // namespace game
