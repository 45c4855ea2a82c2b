#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "game/guild/GuildMap.h"
#include "game/ui/framework/UIView.h"

#include <memory>

namespace game {

class Base;

/// Beside the guild map: who owns the chosen water, and the guilds' tournament for it. The server is asked at
/// each choice; until it answers, the panel says that it loads.
class TravelTournamentView : public engine::UiOwner {
public:
    explicit TravelTournamentView(engine::Element& root);

    /// `sector`: the water, from 0.
    void Show(const game::Base& base, int sector);
    void Hide();
    /// The owner and the ranking anew: other guilds are known now.
    void ShowGuilds();

private:
    /// An answer has come; it may be about a water that was chosen before.
    void TakeAnswer();
    void ShowTournament();
    void ChooseWeek(bool isWeekly);
    void ShowHelp();

    engine::Ref<engine::Element> panel{this, "menu-map-guilds"};
    engine::Ref<engine::Label> place{this, "menu-map-guilds/menu-map-base-info-name"};
    engine::Ref<engine::Label> owner{this, "menu-map-guilds/menu-map-base-info-stat"};
    engine::Ref<engine::Element> tournament{this, "menu-map-tournament"};
    engine::Ref<engine::Element> helpButton{this, "menu-map-title-help-button"};
    engine::Ref<engine::Label> help{this, "travel-help-label"};
    engine::Ref<engine::Button> daily{this, "menu-map-tournament-type-daily"};
    engine::Ref<engine::Button> weekly{this, "menu-map-tournament-type-weekly"};
    engine::Ref<engine::Label> duration{this, "menu-map-tournament-duration-label"};
    engine::Ref<engine::Label> countdown{this, "menu-map-tournament-fish-update-label"};
    engine::Ref<engine::Element> fishBox{this, "menu-map-current-fish-container"};
    engine::Ref<engine::Element> fishPicture{this, "menu-map-current-fish-img"};
    engine::Ref<engine::Label> fishName{this, "menu-map-tournament-current-fish-name"};
    engine::Ref<engine::Element> loading{this, "menu-map-loading"};
    engine::Ref<engine::Element> loadingPicture{this, "menu-map-loading-img"};
    engine::Ref<engine::Element> statistics{this, "menu-map-statistics"};
    engine::Ref<engine::Label> statisticsTitle{this, "menu-map-statistics/menu-map-title-label"};
    engine::Ref<engine::ListView> ranking{this, "menu-map-stat-listview"};

    const game::Base* base_ = nullptr;
    int sector_ = 0;
    std::shared_ptr<const GuildMap::GMapLocationData> data_; // of the chosen water; null while it loads
    bool isWeekly_ = false;
    engine::TweenHandle turning_;
    engine::Connections connections_;
};

} // namespace game
