#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <set>
#include <string>

namespace game {

/// Takes the rewards out of mails. The server hands each one out once; what its answer grants goes to the
/// player, whatever screen is open by then, and also only once.
class MailClaims : public engine::Singleton<MailClaims> {
public:
    void Started() override;

    /// Asks for the reward. The mail counts as emptied from now on.
    void Claim(const std::string& mailId);
    /// No answer came: the player may try again. False when it did come.
    bool GiveBack(const std::string& mailId);

private:
    static void Mark(const std::string& mailId, bool isReceived);

    std::set<std::string> credited_; // ids
    engine::Connection rewardClaimed_;
};

} // namespace game
