#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/ui/framework/IWindow.h"

namespace game {

struct AchievementDataV2;

inline namespace Windows {

/// Announces a level of an achievement that was reached at the water.
class AchievementsPopup : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/achievement-popup.xml";

    using IWindow::IWindow;

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override {}
    void Show(const AchievementDataV2& achievement);
    void Hide() override;

    /// For the tutorial: each time it is closed.
    engine::Event<> OnAchievementWindowClosed;

private:
    engine::Connection reached_;
    engine::Ref<engine::Label> title{this, "achievement-popup-container/achievement-title"};
    engine::Ref<engine::Label> nameLabel{this, "achievement-name"};
    engine::Ref<engine::Label> description{this, "achievement-description"};
    engine::Ref<engine::Label> rewardLabel{this, "achievement-reward-label"};
    engine::Ref<engine::Label> rewardValue{this,
                                           "achievement-popup-container/achievement-reward-value-label"};
    engine::Ref<engine::Element> closeButton{this, "achievement-close-btn"};
    engine::Ref<engine::Label> closeLabel{this, "achievement-close-btn-label"};
};

} // namespace Windows
} // namespace game
