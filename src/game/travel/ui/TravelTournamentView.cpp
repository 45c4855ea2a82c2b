/*
 * Shows the tournament for one water: owner, dates, target fish, countdown and ranking. Show
 * clears the old data, puts up the loading picture and asks the guild map; the answer arrives by
 * event, passes TakeAnswer and ends in ShowTournament, which swaps loading for content. ChooseWeek
 * fills whatever differs between the daily and the weekly view, and runs both on a click and when
 * an answer comes. The ranking reads data_ and isWeekly_ when refreshed, so both are set before
 * that.
 */
#include "game/travel/ui/TravelTournamentView.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildMap.h"
#include "game/guild/ui/GMapLeaderboardElement.h"
#include "game/net/Cloud.h"
#include "game/travel/ui/GuildTerritories.h"
#include "game/travel/ui/TournamentTexts.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"

#include <algorithm>

namespace game {
namespace {

using UI::UIWindows::Scripts::Components::GMapLeaderboardElement;

constexpr double kLoadingTurn = 2; // seconds
constexpr float kHelpGap = 12;     // to its button, and at least to the screen's edge

GuildMap& Map() {
    return Cloud::Instance()->Table<GuildMap>();
}

// An empty name stays empty and is not looked up.
std::string FishName(const std::string& russianName) {
    return russianName.empty() ? "" : FishingSystem::Instance()->GetTranslatedNameByRusName(russianName);
}

} // namespace

TravelTournamentView::TravelTournamentView(engine::Element& root) {
    Bind(root);
    // The list asks for its row count first; without data it is 0, so the row binder is not
    // reached while data_ is empty.
    ranking->SetRows<GMapLeaderboardElement>(
        [this] {
            return data_ ? static_cast<int>((isWeekly_ ? data_->WeeklyStats : data_->DailyStats).size()) : 0;
        },
        [this](GMapLeaderboardElement& row, int index) { row.Bind(index, *data_, isWeekly_); });
    const auto onClick = [this](engine::Button& button, bool isWeekly) {
        button.OnClick(this, [this, isWeekly] {
            PlaySound("uiclick");
            ChooseWeek(isWeekly);
        });
    };
    onClick(*daily, false);
    onClick(*weekly, true);
    // Shown under the pointer, and by a tap where there is none.
    helpButton->On<engine::PointerEnterEvent>(this, [this] { ShowHelp(); });
    helpButton->On<engine::PointerLeaveEvent>(this, [this] { help->SetDisplay(engine::Display::None); });
    // An answer may come after the panel was hidden, and is then ignored.
    connections_ += Map().OnCurrentLocationReceived.Connect([this] {
        if (panel->IsDisplayed())
            TakeAnswer();
    });
    // When the guild map changes, the water on show is asked for again; its present data stays
    // visible until the answer comes.
    connections_ += Map().OnGuildMapUpdated.Connect([this] {
        if (panel->IsDisplayed() && base_)
            Map().GetLocationInfo(base_->Id, sector_);
    });
}

void TravelTournamentView::Show(const game::Base& base, int sector) {
    base_ = &base;
    sector_ = sector;
    // Dropped before ShowGuilds refreshes the ranking, so the rows of the water shown before
    // disappear at once.
    data_.reset();
    panel->SetDisplay(engine::Display::Flex);
    UtilsUI::ScrollToTop(*panel);
    place->SetText(LocalText(base.Name) + "\n" +
                   LocalText(base.Locations.at(static_cast<std::size_t>(sector) + 1)->Name));
    ShowGuilds();
    tournament->SetDisplay(engine::Display::None);
    statistics->SetDisplay(engine::Display::None);
    loading->SetDisplay(engine::Display::Flex);
    // The earlier turning is ended before a new one starts, as Show may be called again while
    // still loading.
    turning_.Kill();
    turning_ = UtilsUI::DOStartInfinityRotateElement(loadingPicture.Get(), kLoadingTurn);
    Map().GetLocationInfo(base.Id, sector);
}

void TravelTournamentView::Hide() {
    turning_.Kill();
    panel->SetDisplay(engine::Display::None);
}

void TravelTournamentView::ShowGuilds() {
    if (!base_)
        return;
    // sector_ counts from 0, while FindOwner counts waters from 1.
    const auto* guild = GuildTerritories::FindOwner(*base_, sector_ + 1);
    owner->SetText(
        LocalText("Owner") + ": " +
        (guild ? "\"" + engine::text::EscapeMarkup(guild->Name) + "\"" : LocalText("not assigned")));
    ranking->Refresh();
}

void TravelTournamentView::TakeAnswer() {
    const auto& answer = Map().CurrentLocationData;
    // Answers carry ids that are 1 higher than those asked with: base 2 and sector 0 match BaseId
    // 3 and LocationId 1. An answer for another water, asked for before the player moved on, is
    // dropped here and the loading picture stays.
    if (answer->Owner.BaseId != base_->Id + 1 || answer->Owner.LocationId != sector_ + 1)
        return;
    data_ = answer;
    ShowTournament();
}

void TravelTournamentView::ShowTournament() {
    turning_.Kill();
    loading->SetDisplay(engine::Display::None);
    tournament->SetDisplay(engine::Display::Flex);
    statistics->SetDisplay(engine::Display::Flex);
    duration->SetText(LocalText("Duration") + ": " + data_->StartTime.Format("dd.MM.yyyy") + " - " +
                      data_->EndTime.Format("dd.MM.yyyy"));
    fishPicture->SetBackgroundImage(AssetsSystem::Instance()->GetFishSpriteByName(data_->FishTarget));
    fishName->SetText(FishName(data_->FishTarget));
    // Keeps the view chosen earlier, even from another water, and fills it with the new data.
    ChooseWeek(isWeekly_);
}

void TravelTournamentView::ChooseWeek(bool isWeekly) {
    isWeekly_ = isWeekly;
    daily->SetClass("selected", !isWeekly);
    weekly->SetClass("selected", isWeekly);
    fishBox->SetDisplay(engine::DisplayIf(!isWeekly));
    // Before the answer only the choice is remembered and marked; ShowTournament calls again with
    // the data.
    if (!data_)
        return;
    const auto now = engine::Scene::Current()->GetWallClock().UtcNow();
    // Worked out on each call and not counted down by itself. For the fish it is the last update
    // plus the interval minus now: updated at 10:00 with 4 hours, at 12:30 there is 1 hour 30
    // left.
    countdown->SetText(isWeekly ? TournamentTexts::UntilEnd(data_->EndTime - now)
                                : TournamentTexts::UntilNextFish(
                                      data_->LastUpdated +
                                      std::chrono::hours(TournamentTexts::GuildTournamentFishUpdateHours()) -
                                      now));
    statisticsTitle->SetText(isWeekly ? LocalText("Tournament statistics for the week")
                                      : LocalText("Statistics") + ": " + FishName(data_->FishTarget));
    ranking->Refresh();
}

void TravelTournamentView::ShowHelp() {
    help->SetText(TournamentTexts::Help());
    help->SetDisplay(engine::Display::Flex);
    help->BringToFront();
    // Must follow the new text and the display change, since the width and height read below come
    // from this layout.
    help->GetPanel()->ForceLayout(); // its height follows the text
    const auto& window = *help->Parent();
    const auto button = helpButton->WorldBound();
    const engine::Vec2 corner = window.ToLocal({button.x, button.y});
    help->SetLeft(corner.x - help->LayoutWidth() - kHelpGap);
    // The top follows the button but is held so that the lower edge stays inside. In a window 600
    // high, a help of 400 may start at 188 at most, so a button at 300 gives 188. A help of 650
    // gives -62; the inner max lifts that to 12, which also keeps the clamp's bounds in order.
    const float lowest = window.LayoutHeight() - help->LayoutHeight() - kHelpGap;
    help->SetTop(std::clamp(corner.y, kHelpGap, std::max(kHelpGap, lowest)));
}

} // namespace game
