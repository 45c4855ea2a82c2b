/*
 * Applies the player's row from the server to the save, the live player and the clock, and sends
 * single changes and requests the other way. `DataHandler` fills the save even when there is no
 * live player yet, and raises `OnPlayerDataReceived` after all of it, so listeners find the new
 * values in place. Applying the row goes through the player's setters, so the same events are
 * raised as for a change in play.
 */
#include "game/world/Players.h"

#include "game/core/DateText.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/net/DBConverter.h"
#include "game/net/ServerMessages.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Base.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToBool;
using engine::json::ToInt;
using engine::json::ToText;

namespace {

constexpr float kTutorialHour = 9;

void ApplyToPlayer(Player& player, const Json& row) {
    // A new level announces the player with name and title.
    player.SetName(ToText(At(row, "user_name")));
    // The server counts titles from 1: its 1 is title 0 here. The clamp catches a 0, which would
    // become -1, and numbers beyond the last title.
    player.Title =
        static_cast<PlayerTitle>(std::clamp(ToInt(At(row, "title_id")) - 1, 0, kPlayerTitleCount - 1));
    // Each of the four is written back to the server at once.
    player.SetMoney(ToInt(At(row, "silver")));
    player.SetGold(engine::json::ToFloat(At(row, "gold")));
    // The level has to be set before the experience, which is checked against the current level's
    // threshold. With level 5 and 150 stored, the other order would compare 150 with the 100 of
    // level 1 and wrongly grant a level.
    player.SetLevel(ToInt(At(row, "level")));
    player.SetExperience(ToInt(At(row, "experience")));
    player.FirstPlay = DateText::Read(ToText(At(row, "first_play")));
}

/// An unknown base leaves the player at the first one.
void GoToStoredBase(Game& game, StoredData& saved, const Json& row) {
    // The server's base 1 is base 0 here.
    auto* base = game.GetBaseById(FromServerBaseId(ToInt(At(row, "base_id"))));
    if (!base)
        base = game.GetBaseById(0);
    if (!base)
        return;
    // The save and the live player are moved together, so that they name the same base.
    saved.CurrentBaseId = base->Id;
    game.Player()->CurrentBase = base;
    // The base must have at least one place, as `front` on an empty list is undefined.
    game.Player()->CurrentLocation = base->Locations.front().get();
}

void SetClock(bool isTutorialCompleted) {
    auto* clock = DayNightSystem::Instance();
    if (!clock)
        return;
    // During the tutorial the hour is fixed before `SetTime` runs; afterwards the clock keeps the
    // time it has.
    if (!isTutorialCompleted)
        clock->Time = kTutorialHour;
    clock->SetTime();
}

} // namespace

void Players::DataHandler(const Json& rows) {
    const Json& row = At(rows, 0);
    // An answer without a usable first row changes nothing and raises no event.
    if (!row.is_object())
        return;
    auto& saved = OrvexSDK::Saves()->StoredData;
    auto* game = Game::Instance();
    saved.UserUniqueId = ToText(At(row, "id"));
    saved.UserName = ToText(At(row, "user_name"));
    saved.FirstPlay = ToText(At(row, "first_play"));
    saved.LastTimeQuestRefreshed = ToText(At(row, "quests_last_time_refreshed"));
    if (game && game->Player()) {
        ApplyToPlayer(*game->Player(), row);
        GoToStoredBase(*game, saved, row);
    }

    saved.TutorialCompleted = ToBool(At(row, "tutorial_completed"));
    Logger::Log(std::string("Players.DataHandler: TutorialCompleted from cloud: ") +
                (saved.TutorialCompleted ? "True" : "False"));
    SetClock(saved.TutorialCompleted);
    saved.BeginnerKit = ToBool(At(row, "beginer_kit"));
    // The fallback is -1, the number that `Player::IsInGuild` takes for no guild; 0 would count as
    // membership.
    saved.GuildId = ToInt(At(row, "guild_id"), -1);
    saved.LastMuted = ToText(At(row, "last_muted"));
    saved.MutedDays = ToInt(At(row, "muted_days"));
    saved.IsBanned = ToBool(At(row, "is_banned"));
    saved.LastEntrance = ToText(At(row, "last_entrance"));
    // A date that can't be read leaves the saved one as it was.
    if (const auto date =
            DBConverter::DateTimeToDateTimeWithoutTimeZone(ToText(At(row, "last_daily_task_updated"))))
        saved.LastDailyTaskUpdatedTime = DateText::Write(*date);

    NetworkManager::Instance()->Cloud().OnPlayerDataReceived();
    if (saved.IsBanned)
        NetworkManager::Instance()->Messages().ShowBan();
}

void Players::Send(const std::string& key, Json value) {
    SendCloudMessage(Cloud::Packet::playerData, key, value);
}

void Players::GetPlayerViewData(std::int64_t id) {
    SendCloudMessage(Cloud::Packet::player, CRUDType::Read, id);
}

void Players::DeletePlayer() {
    // Set before the request goes out, so the flag is already up when the answer comes. The
    // request is sent even if there is no `Cloud` to mark.
    if (auto* cloud = Cloud::Instance())
        cloud->IsDeleting = true;
    SendCloudMessage(Cloud::Packet::playerDelete);
}

} // namespace game::GameLogic::Clouds::Tables
