#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

namespace game {

struct AchievementDataV2;

inline namespace UI {
inline namespace Components {

/// One achievement as a row: its medal, what to do for it, how far the player is and the levels reached as
/// stars.
class AchievementElement : public engine::Element {
public:
    AchievementElement();
    void SetData(const AchievementDataV2& achievement, engine::SpritePtr icon);

private:
    engine::Ref<engine::Label> label{this, "achive-label"};
    engine::Ref<engine::Label> description{this, "achive-description"};
    engine::Ref<engine::Label> progressText{this, "achive-progress-label"};
    engine::Ref<engine::Element> progress{this, "achive-progress-value"};
    engine::Ref<engine::Element> medal{this, "achive-medal-img"};
    engine::Ref<engine::Element> stars{this, "achive-stars"};
};

} // namespace Components
} // namespace UI
} // namespace game
