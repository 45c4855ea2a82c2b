#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/ui/ImageElement.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/platform/LeaderboardData.h"

namespace game {

/// One line of the list below.
class LeaderboardPlayer : public engine::Element {
public:
    LeaderboardPlayer();
    void Show(const LeaderboardData::Player& player);

private:
    engine::Ref<engine::ImageElement> AvatarImage{this, "avatar"};
    engine::Ref<engine::Label> RankText{this, "rank"};
    engine::Ref<engine::Label> NameText{this, "name"};
    engine::Ref<engine::Label> ScoreText{this, "score"};
    std::string shownAvatar_;
};

/// Lists whatever leaderboard was received last, and the player at its end. Sits on one object with the
/// document "layouts/platform/leaderboard.xml", after it.
class LeaderboardView : public engine::Component, public engine::UiOwner {
public:
    static constexpr const char* kDocument = "layouts/platform/leaderboard.xml";

    void UpdateLeaderBoard();

    void Created() override;
    void Started() override;
    void Enabled() override { UpdateLeaderBoard(); }

private:
    engine::Ref<engine::Element> rows{this, "rows"};
    engine::Connections connections_;
};

} // namespace game
