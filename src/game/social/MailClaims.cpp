#include "game/social/MailClaims.h"

#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/social/MailReward.h"
#include "game/social/Mails.h"

namespace game {

void MailClaims::Started() {
    auto& mails = Cloud::Instance()->Table<Mails>();
    rewardClaimed_ = mails.OnRewardClaimed.Connect([this](const MailEntry& mail, const engine::Json& reward) {
        if (!credited_.insert(mail.id).second)
            return; // a late answer to an earlier claim
        PlaySound("sell");
        MailReward::ApplyRewardsToPlayer(reward);
    });
}

void MailClaims::Claim(const std::string& mailId) {
    if (Mails::ClaimReward(mailId))
        Mark(mailId, true);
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
