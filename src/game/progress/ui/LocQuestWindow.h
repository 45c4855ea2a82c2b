#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/ui/framework/IWindow.h"

#include <array>

namespace game {
inline namespace Windows {

/// The collapsible list of quests over the water: three daily and three weekly ones and, for members of a
/// guild, the fish of the tournament at this place.
class LocQuestWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/quest-tracker.xml";

    using IWindow::IWindow;

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

    /// The guild changed.
    void CheckIsPlayerInGuild();
    void UpdateQuestsView();
    /// The guild's challenge and the player's two tasks for it.
    void UpdateGuildTasks();
    void UpdateGuildLocationFishTargetLabel();
    [[nodiscard]] engine::Element& QuestShowHideBtn() const { return *toggle; }

private:
    void Follow();

    std::array<engine::Label*, 6> questLabels_{}; // daily, then weekly
    bool isShowed_ = false;
    engine::Connections connections_;

    engine::Ref<engine::Element> quests{this, "loc-quest-labels"};
    engine::Ref<engine::Element> guildTasks{this, "loc-guild-task-labels"};
    engine::Ref<engine::Label> questTitle{this, "loc-quest-title"};
    engine::Ref<engine::Label> guildTitle{this, "loc-guild-title"};
    engine::Ref<engine::Label> guildChallenge{this, "loc-guild-label0"};
    std::array<engine::Ref<engine::Label>, 2> activeTasks{
        {{this, "loc-guild-label1"}, {this, "loc-guild-label2"}}};
    engine::Ref<engine::Label> tournamentFish{this, "loc-guild-label3"};
    engine::Ref<engine::Element> toggle{this, "quest-show-hide-btn"};
};

} // namespace Windows
} // namespace game
