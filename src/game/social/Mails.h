#pragma once

#include "engine/base/Event.h"
#include "game/net/ICloudHandler.h"
#include "game/records/ServerRecords.h"

#include <set>
#include <string>
#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// The player's mailbox.
class Mails : public ICloudHandler {
public:
    /// Newest first.
    std::vector<MailEntry> PlayerMails;

    engine::Event<> OnMailsUpdated;
    engine::Event<const MailEntry&> OnMailOpened;
    /// With the reward as the server describes it.
    engine::Event<const MailEntry&, const engine::Json&> OnRewardClaimed;
    engine::Event<const MailEntry&> OnMailDeleted;

    void DataHandler(const engine::Json& data) override;
    void CRUDHandler(const engine::Json& data) override;

    static void GetPlayerMails();
    // False when the id is no number; then nothing is sent.
    static bool OpenMail(const std::string& mailId);
    static bool ClaimReward(const std::string& mailId);
    static bool DeleteMail(const std::string& mailId);

    /// Deletes it, here at once: a mailbox that is on its way doesn't bring it back.
    void Remove(const std::string& mailId);

    [[nodiscard]] int GetUnreadMailsCount() const;
    [[nodiscard]] int GetUnclaimedRewardsCount() const;

private:
    std::set<std::string> removed_;
};

} // namespace game::GameLogic::Clouds::Tables
