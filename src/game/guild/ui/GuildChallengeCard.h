#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Ref.h"

namespace game {

/// The guild's challenge of the week, on the home page and on its own one.
class GuildChallengeCard : public engine::UiOwner {
public:
    explicit GuildChallengeCard(engine::Element& root);
    /// `mark` follows the title.
    void Show(const char* mark = "");
    [[nodiscard]] engine::Label& Title() const { return *title; }

private:
    engine::Ref<engine::Label> title{this, "gccp-m-p3-1-title-label"};
    engine::Ref<engine::Label> taskInfo{this, "gccp-m-p3-1-task-info"};
    engine::Ref<engine::ProgressBar> progressBar{this, "gccp-m-p3-1-task-progress-bar"};
    engine::Ref<engine::Label> taskReward{this, "gccp-m-p3-1-task-reward"};
    engine::Ref<engine::Label> weeklyInfo{this, "gccp-m-p3-1-weekly-info"};
    engine::Ref<engine::Label> updateTime{this, "gccp-m-p3-1-update-time"};
};

} // namespace game
