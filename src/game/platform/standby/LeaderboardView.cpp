/*
 * Shows the received leaderboard as a column of rows, with the player's own row appended. Both
 * leaderboard events and enabling the component lead to UpdateLeaderBoard, which rebuilds the
 * content from the current data each time. Rows are reused between updates, so each remembers
 * which avatar it last asked for.
 */
#include "game/platform/standby/LeaderboardView.h"

#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutDocument.h"
#include "game/platform/ILeaderboard.h"
#include "game/platform/IPlatform.h"
#include "game/platform/IPlayGames.h"
#include "game/platform/ISDK.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"

namespace game {

LeaderboardPlayer::LeaderboardPlayer() {
    LoadTemplate("layouts/platform/leaderboard-row.xml");
    Bind(*this);
}

void LeaderboardPlayer::Show(const LeaderboardData::Player& player) {
    RankText->SetText(player.Rank);
    ScoreText->SetText("$" + player.Score);
    NameText->SetText(engine::text::EscapeMarkup(player.PublicName));
    // Remembering the address before the download ends keeps repeated updates from starting the
    // same download again.
    if (player.AvatarUrl.empty() || player.AvatarUrl == shownAvatar_)
        return;
    shownAvatar_ = player.AvatarUrl;
    // The download can end after the row was removed; the weak pointer turns that case into a
    // no-op.
    const auto show = [row = weak_from_this()](std::shared_ptr<engine::Sprite> picture) {
        if (const auto alive = row.lock())
            static_cast<LeaderboardPlayer&>(*alive).AvatarImage->SetSprite(std::move(picture));
    };
    OrvexSDK::Instance()->StartRoutine(
        OrvexSDK::User()->DownloadImage(player.AvatarUrl, show, player.Profile));
}

void LeaderboardView::Created() {
    Bind(Object().Get<engine::LayoutDocument>()->Root());
}

void LeaderboardView::Started() {
    auto* board = OrvexSDK::Leaderboard();
    connections_ += board->PlayerEntryHandler.Connect([this] { UpdateLeaderBoard(); });
    connections_ += board->EntriesHandler.Connect([this] { UpdateLeaderBoard(); });
}

void LeaderboardView::UpdateLeaderBoard() {
    // Enabling can come before the SDK is ready; the list is then left as it is.
    if (!OrvexSDK::Platform()->IsLeaderboardSupported || !OrvexSDK::SDK()->IsInitialized)
        return;
    // A copy, so that appending the player below does not add him to the stored leaderboard on
    // every update.
    auto players = OrvexSDK::Leaderboard()->Current.Players;
    const auto& user = *OrvexSDK::User();
    const auto& playGames = OrvexSDK::Instance()->Host().playGames;
    players.push_back(
        {user.Score, user.Rank, user.Photo_200, user.Name, user.Id, nullptr, playGames->LocalUser()});

    // Only the difference is removed or added: going from 11 rows to 6 drops the last 5, and the
    // others keep their loaded pictures.
    while (rows->ChildCount() > static_cast<int>(players.size()))
        rows->Remove(rows->Child(rows->ChildCount() - 1));
    while (rows->ChildCount() < static_cast<int>(players.size()))
        rows->Add<LeaderboardPlayer>();
    for (std::size_t i = 0; i < players.size(); ++i)
        static_cast<LeaderboardPlayer&>(rows->Child(static_cast<int>(i))).Show(players[i]);
}

} // namespace game
