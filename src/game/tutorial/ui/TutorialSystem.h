#pragma once

#include "engine/base/Event.h"
#include "game/core/ITutorials.h"
#include "game/tutorial/TutorialProgression.h"
#include "game/tutorial/Tutorials.h"

#include <memory>
#include <string>

namespace game {

class TutorialUI;
class TutorialUIV3;

/// Owns all tutorials and starts the one that a player needs: a new player's own, and tips after a break.
/// Scripts listen to the game's own events.
class TutorialSystem : public ITutorials {
public:
    [[nodiscard]] static TutorialSystem* Instance();

    [[nodiscard]] game::Tutorials& Tutorials() { return tutorials_; }
    [[nodiscard]] TutorialProgression& Progression() { return progression_; }
    /// Null where there are no screens.
    [[nodiscard]] TutorialUIV3* OverlayV3() const { return overlayV3_; }
    void SetOverlayV3(TutorialUIV3& overlay) { overlayV3_ = &overlay; }
    /// That of versions "1" and "2".
    [[nodiscard]] TutorialUI* Overlay() const { return overlay_; }
    void SetOverlay(TutorialUI& overlay) { overlay_ = &overlay; }

    [[nodiscard]] bool TutorialsCreated() const override { return areCreated_; }
    /// Waits until the player's tables are there.
    void StartTutorial(const std::string& name) override;

    /// The local player's new name: words that nobody wants to read are masked.
    static void TakeName(const std::string& name);

    void Started() override;

private:
    void StartWaiting();
    void AddOlderTutorials();
    /// On the overlay that belongs to the version.
    void Show(std::shared_ptr<Tutorial> tutorial);

    game::Tutorials tutorials_;
    TutorialProgression progression_;
    TutorialUIV3* overlayV3_ = nullptr;
    TutorialUI* overlay_ = nullptr;
    std::string waiting_; // name of the one that waits for the tables
    bool areCreated_ = false;
    engine::Connections connections_;
};

} // namespace game
