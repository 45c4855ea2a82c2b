#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

struct AchievementDataV2;

inline namespace Windows {

/// Announces a level of an achievement that was reached at the water.
class AchievementsPopup : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/achievement-popup.xml";

    explicit AchievementsPopup(engine::LayoutDocument& document)
        : OlderWindow(document, "achievement-popup-container", "achievement-close-btn") {}

    void Created(const WindowSet& others) override;
    using OlderWindow::Show;
    void Show(const AchievementDataV2& achievement);
    void Hide() override;

    /// For the tutorial: each time it is closed.
    engine::Event<> OnAchievementWindowClosed;

private:
    engine::Connection reached_;
    engine::Connection newGame_;
    engine::Ref<engine::Label> nameLabel{this, "achievement-name"};
    engine::Ref<engine::Label> description{this, "achievement-description"};
    engine::Ref<engine::Label> rewardValue{this,
                                           "achievement-popup-container/achievement-reward-value-label"};
};

} // namespace Windows
} // namespace game
