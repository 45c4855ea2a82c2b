/*
 * Shows a seasonal contest: its facts and the player's result in one label, the best players in a
 * list, and a button for the prize. Show asks HalloweenSystem for its status and the standings;
 * the two leaderboard events then run UpdateListView, which rewrites the label and refreshes the
 * rows. The rows read the leaderboard's Current when they are filled, so no copy is kept here.
 */
#include "game/progress/ui/HalloweenEventWindow.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/progress/HalloweenSystem.h"
#include "game/ui/components/LeaderboardElement.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {
namespace {

constexpr float kRowHeight = 44;

} // namespace

void HalloweenEventWindow::FindElements() {
    OlderWindow::FindElements();
    // Without this, a repeated call would leave the old handlers connected and update the list
    // twice.
    connections_.Clear();
    auto& board = *OrvexSDK::Leaderboard();
    connections_ += board.EntriesHandler.Connect([this] { UpdateListView(); });
    connections_ += board.PlayerEntryHandler.Connect([this] { UpdateListView(); });
}

void HalloweenEventWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    eventGetReward->OnClick(this, [this] { GetPrize(); });
    UtilsUI::PlayOnHover(*eventGetReward, *this);
    listView->SetRowHeight(kRowHeight);
    // Rank and score are shown as the entry holds them; the rank doesn't come from the row's
    // index.
    listView->SetRows<LeaderboardElement>(
        [] { return static_cast<int>(OrvexSDK::Leaderboard()->Current.Players.size()); },
        [](LeaderboardElement& row, int index) {
            const auto& player = OrvexSDK::Leaderboard()->Current.Players[static_cast<std::size_t>(index)];
            row.PlayerRank.SetText(player.Rank);
            row.PlayerName.SetText(engine::text::EscapeMarkup(player.PublicName));
            row.PlayerScore.SetText(player.Score);
        });
}

void HalloweenEventWindow::Show() {
    FishingSystem::ReachGoal("HalloweenOpenEvent");
    OlderWindow::Show();
    // The header is the same element as the rows, filled with column names instead of a player.
    header->PlayerRank.SetText(LocalText("Rank"));
    header->PlayerName.SetText(LocalText("LName"));
    header->PlayerScore.SetText(LocalText("Score"));
    HalloweenSystem::Instance()->Status();
    HalloweenSystem::Instance()->RequestStandings();
}

void HalloweenEventWindow::UpdateListView() {
    EventYourScoreText();
    listView->Refresh();
}

void HalloweenEventWindow::EventYourScoreText() {
    const auto& event = *HalloweenSystem::Instance();
    // The helper adds only the colon, so line breaks and units are joined on by hand. End time and
    // prize pool are fixed text, while the catch count, rank and possible reward are read anew at
    // each call.
    const auto line = [](const char* key, const std::string& value) { return LocalText(key) + ": " + value; };
    eventGetReward->SetDisplay(engine::DisplayIf(event.CanTakePrize()));
    eventYourScoreLabel->SetText(
        line("Event End Time", "09.01.24 03:00 \n") + line("Prize Pool", "1000 ") + LocalText("pgold") +
        "\n" + line("Catching fish at the base", LocalText("Winter's Tale")) + "\n" +
        line("You've catch", std::to_string(Saved().NYCnt24)) + "\n" +
        line("Your rank", OrvexSDK::User()->Rank) + "\n" +
        line("Possible reward", std::to_string(event.GetPrizeValue())) + " " + LocalText("pgold"));
}

void HalloweenEventWindow::GetPrize() {
    // The window closes only when the prize was taken; otherwise it stays open as it was.
    if (HalloweenSystem::Instance()->TakePrize())
        Hide();
}

} // namespace game::Windows
