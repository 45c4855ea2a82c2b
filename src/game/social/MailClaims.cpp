/*
 * Carries a mail's reward from the claim to the player so that it is paid once. Claim sends the
 * request, notes the reward on the device and marks the mail emptied; the server's answer removes
 * the note and pays. Both paths that pay, the answer and the look back at an earlier run's notes,
 * first enter the mail's id in credited_, and an id already there is not paid again.
 */
#include "game/social/MailClaims.h"

#include "engine/base/Json.h"
#include "engine/storage/Preferences.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/StoredData.h"
#include "game/social/MailReward.h"
#include "game/social/Mails.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// The player's id is part of the key, so accounts that share a device keep separate lists.
std::string StoredKey() {
    return "AwaitedMailRewards " + Saved().UserUniqueId;
}

/// Rewards by the ids of their mails.
engine::Json ReadAwaited() {
    const auto awaited = engine::json::Parse(DevicePreferences().GetString(StoredKey()));
    return awaited && awaited->is_object() ? *awaited : engine::Json::object();
}

void WriteAwaited(const engine::Json& awaited) {
    if (awaited.empty())
        DevicePreferences().DeleteKey(StoredKey());
    else
        DevicePreferences().SetString(StoredKey(), engine::json::Print(awaited));
}

// The pointer goes into PlayerMails and holds only until the mailbox is replaced or changed.
const MailEntry* FindMail(const std::string& id) {
    const auto& mails = Cloud::Instance()->Table<Mails>().PlayerMails;
    const auto found =
        std::find_if(mails.begin(), mails.end(), [&id](const auto& mail) { return mail.id == id; });
    return found == mails.end() ? nullptr : &*found;
}

void Pay(const engine::Json& reward) {
    PlaySound("sell");
    MailReward::ApplyRewardsToPlayer(reward);
}

} // namespace

void MailClaims::Started() {
    auto& mails = Cloud::Instance()->Table<Mails>();
    connections_ += mails.OnRewardClaimed.Connect([this](const MailEntry& mail, const engine::Json& reward) {
        if (!credited_.insert(mail.id).second)
            return; // a late answer to an earlier claim
        StopAwaiting(mail.id);
        Pay(reward);
    });
    connections_ += mails.OnMailsUpdated.Connect([this] {
        // The flag is set only once DataLoaded is true, since && stops before the exchange
        // otherwise; an update that comes too early doesn't use up the one look back.
        if (Cloud::Instance()->DataLoaded && !std::exchange(hasLookedBack_, true))
            PayWhatAnEarlierRunMissed();
    });
}

void MailClaims::Claim(const std::string& mailId) {
    const auto* mail = FindMail(mailId);
    if (!mail || !Mails::ClaimReward(mailId))
        return;
    auto awaited = ReadAwaited();
    awaited[mailId] = mail->rewardJson;
    WriteAwaited(awaited);
    Mark(mailId, true);
}

void MailClaims::StopAwaiting(const std::string& mailId) {
    auto awaited = ReadAwaited();
    if (awaited.erase(mailId) > 0)
        WriteAwaited(awaited);
}

/// The mailbox has just come for the first time. Where the server didn't hear of a claim, the reward is still
/// in the mail. A mail that isn't there any more was deleted after the claim.
void MailClaims::PayWhatAnEarlierRunMissed() {
    const auto awaited = ReadAwaited();
    // Emptied before paying, so a run that ends in the middle of the loop can't pay the same notes
    // again at the next start.
    WriteAwaited(engine::Json::object());
    for (const auto& [id, reward] : awaited.items()) {
        const auto* mail = FindMail(id);
        if ((!mail || mail->rewardReceived) && credited_.insert(id).second)
            Pay(engine::json::Parse(engine::json::ToText(reward)).value_or(engine::Json()));
    }
}

// Unmarks the mail but leaves the note on the device: the server may have heard the claim, and the
// next start can then still pay it.
bool MailClaims::GiveBack(const std::string& mailId) {
    if (credited_.contains(mailId))
        return false;
    Mark(mailId, false);
    return true;
}

void MailClaims::Mark(const std::string& mailId, bool isReceived) {
    for (auto& mail : Cloud::Instance()->Table<Mails>().PlayerMails)
        if (mail.id == mailId)
            mail.rewardReceived = isReceived;
}

} // namespace game
