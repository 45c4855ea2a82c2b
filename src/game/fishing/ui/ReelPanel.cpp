/*
 * Draws the reel button, the cut button and the two load bars, and passes presses on to the tackle
 * in hand. FindElements must run first, as it creates the bars that ShowLoads fills. The handlers
 * ask for the active tackle at each press, so a change of rod needs no new binding.
 */
#include "game/fishing/ui/ReelPanel.h"

#include "engine/render/Box.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/Tackle.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"

#include <cmath>

namespace game {
namespace {

// This makes 630 degrees a second; a fixed step of 0.02 seconds, for example, would turn the
// picture by 12.6 degrees.
constexpr float kRotationSpeed = 360 * 1.75f; // degrees a second

/// Calm, careful, about to break.
engine::Color LoadColor(float share) {
    // Built once, on the first call. A share between two stops gets a blend of both: 0.55 lies
    // midway between those at 0.45 and 0.65.
    static const engine::Gradient gradient{90,
                                           {{0, engine::Color::FromBytes(94, 205, 84)},
                                            {0.45f, engine::Color::FromBytes(190, 216, 62)},
                                            {0.65f, engine::Color::FromBytes(255, 184, 28)},
                                            {0.85f, engine::Color::FromBytes(244, 74, 56)},
                                            {1, engine::Color::FromBytes(214, 22, 40)}}};
    return gradient.At(share);
}

} // namespace

void ReelPanel::FindElements(engine::Element& screen) {
    Bind(screen);
    rodBar_ = std::make_unique<LoadBar>(*rodFill, LoadBarData::kMaxValue, LoadColor);
    lineBar_ = std::make_unique<LoadBar>(*lineFill, LoadBarData::kMaxValue, LoadColor);
    rodText->SetText(LocalText("Rod"));
    lineText->SetText(LocalText("Line"));
    // Defaults replace what an earlier showing left behind. ShowLoads dereferences both bars, so
    // they are made above.
    ShowControls({});
    ShowLoads({}, {});
    BindReelButton();
    dumpingButton->OnClick(this, [] {
        if (Tackle* tackle = Game::Instance()->GetActiveTackle())
            tackle->Dump();
    });
    UtilsUI::PlayOnHover(*dumpingButton, *this);
}

void ReelPanel::BindReelButton() {
    pullingButton->On<engine::PointerDownEvent>(this, [] {
        if (Tackle* tackle = Game::Instance()->GetActiveTackle())
            tackle->PressReel();
    });
    pullingButton->On<engine::PointerUpEvent>(this, [] {
        if (Tackle* tackle = Game::Instance()->GetActiveTackle())
            tackle->ReleaseReel();
    });
    pullingButton->On<engine::PointerEnterEvent>(this, [this] {
        PlaySound("uihover");
        // The reel is hidden by opacity alone and still hears the pointer, so an invisible button
        // must not get the cursor class.
        if (pullingButton->Resolved(engine::style::Opacity) != 0)
            pullingButton->AddClass("cursor-b");
    });
    pullingButton->On<engine::PointerLeaveEvent>(this, [this] {
        if (pullingButton->Resolved(engine::style::Opacity) != 1)
            pullingButton->RemoveClass("cursor-b");
    });
}

void ReelPanel::ShowControls(const ReelControls& controls) {
    pullingButton->SetOpacity(controls.IsReelShown ? 1.0f : 0.0f);
    reelPicture->SetClass("coil", controls.ReelPicture == ReelControls::Picture::Coil);
    pullingButton->SetClass("strike", controls.IsStrikeDue);
    // Without this the fish would appear at whatever angle the turning coil had reached.
    if (controls.ReelPicture == ReelControls::Picture::Fish)
        SetSpinReelDefault();
    dumpingButton->SetDisplay(engine::DisplayIf(controls.IsCutShown));
}

void ReelPanel::ShowLoads(Tension rod, Tension line) {
    ShowLoad(*rodBar_, *rodFrame, rod);
    ShowLoad(*lineBar_, *lineFrame, line);
}

// Danger is judged apart from the value: a dangerous tension takes the colour of a full load even
// at a share of 0.3. The frame's first child receives it, so that child must exist.
void ReelPanel::ShowLoad(LoadBar& bar, engine::Element& frame, Tension tension) {
    bar.SetValue(tension.Value);
    frame.SetClass("danger", tension.IsDangerous);
    // A heavy fish is about to break it while the bar is still short.
    if (tension.IsDangerous)
        frame.Child(0).SetBackgroundColor(LoadColor(1));
}

void ReelPanel::SpinReelBtnImage() {
    // The remainder keeps the angle below 360 however long the reeling lasts: 355 plus 12.6
    // becomes 7.6. It must be called once per fixed step, or the speed changes.
    rotation_ = std::fmod(rotation_ + kRotationSpeed * static_cast<float>(engine::Scene::kFixedStep), 360.0f);
    reelPicture->SetRotation(rotation_);
}

} // namespace game
