/*
 * Carries out what the player does in his own guild. Donate and Upgrade check the gold, change the
 * local record at once, send the deed to the server and then announce the change, without waiting
 * for an answer. When the gold falls short, Refuse raises OnNotEnoughGold and the record stays as
 * it was.
 */
#include "game/core/Shortcuts.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/net/Message.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

void Refuse() {
    PlaySound("alert");
    GuildSystem::Instance()->OnNotEnoughGold();
}

} // namespace

void Guild::Donate(int gold) {
    auto& player = LocalPlayer();
    if (gold < 1)
        return;
    if (player.Gold() < static_cast<float>(gold))
        return Refuse();
    player.SetGold(player.Gold() - static_cast<float>(gold));
    Balance += gold;
    for (const auto& member : Memberships)
        if (member->PlayerId == Saved().UserUniqueId)
            member->DonateGold += gold;
    PlaySound("buy");
    OrvexSDK::Analytics()->ReachGoal("GuildDonateGold");
    Guilds::Donate(gold);
    GuildSystem::Instance()->OnGuildChanged();
}

void Guild::Upgrade() {
    // Taken before MaxPlayers grows, since the price depends on it: with 20 places an upgrade
    // costs 100, and the next one, with 25, costs 120.
    const int price = GetGuildUpgradePrice();
    if (Balance < price)
        return Refuse();
    Balance -= price;
    MaxPlayers += kNewPlaces;
    OrvexSDK::Analytics()->ReachGoal("GuildAddSlots");
    PlaySound("achievement");
    Guilds::UpgradeGuild(Id, price);
    GuildSystem::Instance()->OnGuildChanged();
}

void Guild::Leave() {
    const auto& saved = Saved();
    // Counted before EndMembership, which leaves this record empty.
    const bool isLast = Memberships.size() == 1;
    Guilds::LeaveGuild(saved.GuildId, engine::json::ToInt64(saved.UserUniqueId), saved.UserName);
    if (isLast)
        Guilds::DeleteGuild(saved.GuildId);
    GuildSystem::Instance()->EndMembership();
}

void Guild::InviteToGuild(const std::string& playerId) {
    SendMessage(PacketTypes::guild, GuildCommand::InviteToGuild, playerId);
}

void Guild::SendGuildUsedBait() {
    SendMessage(PacketTypes::guild, GuildCommand::WeeklyTaskUsedBait);
}

} // namespace game
