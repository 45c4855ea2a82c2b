#include "game/social/MailClaims.h"

#include "engine/base/Json.h"
#include "engine/storage/Preferences.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/social/MailReward.h"
#include "game/social/Mails.h"

#include <utility>

namespace game {
namespace {

engine::Preferences& Stored() {
    return *OrvexSDK::Instance()->Host().preferences;
}

std::string StoredKey() {
    return "AwaitedMailRewards " + Saved().UserUniqueId;
}

std::set<std::string> ReadAwaited() {
    std::set<std::string> ids;
    for (const auto& id : engine::json::Parse(Stored().GetString(StoredKey())).value_or(engine::Json()))
        ids.insert(engine::json::ToText(id));
    return ids;
}

void WriteAwaited(const std::set<std::string>& ids) {
    if (ids.empty())
        Stored().DeleteKey(StoredKey());
    else
        Stored().SetString(StoredKey(), engine::json::Print(engine::Json(ids)));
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
        if (Cloud::Instance()->DataLoaded && !std::exchange(hasLookedBack_, true))
            PayWhatAnEarlierRunMissed();
    });
}

void MailClaims::Claim(const std::string& mailId) {
    if (!Mails::ClaimReward(mailId))
        return;
    auto awaited = ReadAwaited();
    awaited.insert(mailId);
    WriteAwaited(awaited);
    Mark(mailId, true);
}

void MailClaims::StopAwaiting(const std::string& mailId) {
    auto awaited = ReadAwaited();
    if (awaited.erase(mailId) > 0)
        WriteAwaited(awaited);
}

/// The mailbox has just come for the first time. Where the server didn't hear of a claim, the reward is still
/// in the mail.
void MailClaims::PayWhatAnEarlierRunMissed() {
    const auto awaited = ReadAwaited();
    WriteAwaited({});
    const auto mails = Cloud::Instance()->Table<Mails>().PlayerMails;
    for (const auto& mail : mails)
        if (mail.rewardReceived && awaited.contains(mail.id) && credited_.insert(mail.id).second)
            Pay(engine::json::Parse(mail.rewardJson).value_or(engine::Json()));
}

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
