/*
 * Keeps the name and title of the local player the same in every place that shows them: the player
 * object, the server's table and the players around. Changes of level are passed on too, once the
 * player exists. A choice of title or a new name changes the player first and tells the others
 * afterwards, since the messages are built from it.
 */
#include "game/profile/Identity.h"

#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/Message.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/social/ModerationSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <algorithm>

namespace game {
namespace {

using engine::Json;

constexpr int kRecordsOfARecordBreaker = 3;

// Only two titles can be lost: VIP with its flag in the save, and that of the record breaker with
// fewer than three current records, so 2 loses it and 3 keeps it.
bool IsLost(PlayerTitle title) {
    if (title == PlayerTitle::VIP)
        return !Saved().IsVIP;
    const auto id = engine::json::ToInt64(Json(Saved().UserUniqueId));
    return title == PlayerTitle::Record_breaker && FishingSystem::Instance()->GetCurrentNumberOfRecords(
                                                       static_cast<int>(id)) < kRecordsOfARecordBreaker;
}

} // namespace

void Identity::Created() {
    // The level can't be followed yet: its event belongs to the player, who is created later.
    playerCreated_ = Game::Instance()->OnPlayerCreated.Connect([this] { FollowPlayer(); });
}

void Identity::FollowPlayer() {
    levelChanged_ = LocalPlayer().OnLevelChanged.Connect([] { UpdateProfileInfo(); });
}

void Identity::UpdateProfileInfo() {
    const Player& player = LocalPlayer();
    SendMessage(PacketTypes::updatePlayerProfile, player.Name(), player.Title, player.Level());
}

// A set, so a title that is both in the save and due to a staff list appears once.
std::set<PlayerTitle> Identity::GivenTitles() {
    std::set<PlayerTitle> titles;
    for (const int title : Saved().OpenedTitles)
        titles.insert(static_cast<PlayerTitle>(title));
    const auto& game = *Game::Instance();
    const auto addStaff = [&](const std::vector<std::string>& ids, PlayerTitle title) {
        if (std::find(ids.begin(), ids.end(), OrvexSDK::User()->Id) != ids.end())
            titles.insert(title);
    };
    addStaff(game.DeveloperIds, PlayerTitle::Developer);
    addStaff(game.ModeratorIds, PlayerTitle::Moderator);
    addStaff(game.HelperIds, PlayerTitle::Helper);
    return titles;
}

void Identity::ChooseTitle(PlayerTitle title) {
    auto& player = LocalPlayer();
    player.Title = IsLost(title) ? PlayerTitle::Newbie : title;
    // Numbers on the server start at 1, those of the enum at 0: a title of value 4 is sent as 5.
    Players::SetValue("title_id", static_cast<int>(player.Title) + 1);
    UpdateProfileInfo();
    OnMemberChanged();
}

Identity::Renaming Identity::Rename(const std::string& newName) {
    auto& player = LocalPlayer();
    // Cleaned before the checks, so a name that differs from the present one only in what the
    // cleaning changes costs nothing.
    const std::string name = ModerationSystem::ReplaceMessage(engine::text::TrimTyped(newName));
    if (name.empty())
        return Renaming::NoName;
    if (name == player.Name())
        return Renaming::NotNeeded;
    if (player.Gold() < kNamePrice)
        return Renaming::NotEnoughGold;
    // All refusals are behind us, so none of them takes gold. Exactly 4 gold is enough and leaves
    // 0.
    player.SetGold(player.Gold() - kNamePrice);
    PlaySound("buy");
    OrvexSDK::Analytics()->ReachGoal("ChangeNameBuyed");
    player.SetName(name);
    // Must precede `Save`, or the old name would be written.
    Saved().UserName = name;
    SaveSystem::Save();
    Players::SetValue("user_name", name);
    SendMessage(PacketTypes::updatePlayerName, name);
    OnMemberChanged();
    return Renaming::Done;
}

} // namespace game
