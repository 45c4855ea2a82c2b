#pragma once

#include "engine/base/Geometry.h"

#include <string>

namespace game {

/// What the buttons for reeling and for cutting the line show.
struct ReelControls {
    enum class Picture { Fish, Coil };

    bool IsReelShown = false;
    Picture ReelPicture = Picture::Fish;
    bool IsCutShown = false;
    bool IsStrikeDue = false; // earlier it costs the fish

    friend bool operator==(const ReelControls&, const ReelControls&) = default;
};

/// How tense the rod or the line is.
struct Tension {
    float Value = 0; // to `LoadBarData::kMaxValue`
    /// Who reels on will break it: time to let go.
    bool IsDangerous = false;
};

/// What the catch needs of the fishing screen. The screen derives from it and puts itself into
/// `FishingSystem::SetScreen`; without one the game is played headless, and nothing here does anything. Only
/// the tackle in the player's hand shows itself.
class IFishingScreen {
public:
    virtual ~IFishingScreen() = default;

    // What the player's hands are busy with.
    /// The pointer is over an element, not over the water.
    [[nodiscard]] virtual bool IsClickedOnUI() const { return false; }
    /// The keyboard belongs to the chat, to another field or to a window that hides the water.
    [[nodiscard]] virtual bool IsTyping() const { return false; }
    /// A panel, such as the tutorial's for the player's name, has to be answered before any fishing.
    [[nodiscard]] virtual bool IsFishingBlocked() const { return false; }

    // The tackle in the player's hand.
    virtual void ShowReelControls(const ReelControls& /*controls*/) {}
    virtual void ShowLoads(Tension /*rod*/, Tension /*line*/) {}
    /// The reel turns on by one fixed step.
    virtual void SpinReelBtnImage() {}
    virtual void SetSpinReelDefault() {}
    /// Lists of what can be fitted have to be made anew.
    virtual void UpdateTackleItems() {}
    /// The two rods may have changed sides.
    virtual void UpdateTacklePosition() {}
    /// The button for the depth or speed of tackle 1 or 2 belongs beside the rod: at this pixel of the
    /// window and then so many units of the panel to the right.
    virtual void PlaceTackleSettingsBtn(int /*tackleId*/, engine::Vec2 /*rod*/, float /*offset*/) {}
    virtual void ShowTackleSettingsBtn(int /*tackleId*/) {}

    // Texts, all in the player's language.
    /// In the notice line, for some seconds.
    virtual void StartBragsLabel(const std::string& /*text*/, float /*seconds*/) {}
    /// A cast was refused: what is missing.
    virtual void ShowTackleIsIncomplete(const std::string& /*text*/) {}
    /// Only in debug mode.
    virtual void SetDebugInfo(const std::string& /*text*/) {}
};

} // namespace game
