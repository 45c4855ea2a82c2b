#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <set>
#include <string>

namespace game {

/// Takes the rewards out of mails. The server hands each one out once; what its answer grants goes to the
/// player, whatever screen is open by then, and also only once. An answer that comes when the game has ended
/// is made good at the next start: what is awaited is kept on the device.
class MailClaims : public engine::Singleton<MailClaims> {
public:
    void Started() override;

    /// Asks for the reward. The mail counts as emptied from now on.
    void Claim(const std::string& mailId);
    /// No answer came: the player may try again. False when it did come.
    bool GiveBack(const std::string& mailId);

private:
    void PayWhatAnEarlierRunMissed();
    static void StopAwaiting(const std::string& mailId);
    static void Mark(const std::string& mailId, bool isReceived);

    std::set<std::string> credited_; // ids
    bool hasLookedBack_ = false;
    engine::Connections connections_;
};

} // namespace game
