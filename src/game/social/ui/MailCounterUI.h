#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/ui/framework/UIView.h"

namespace game {

/// How many letters are unread and how many rewards wait, over the list of the mail window.
class MailCounterUI : public UIView {
public:
    explicit MailCounterUI(engine::Element& root) : UIView(root) {}

    /// After any change of the mailbox. What grew makes the letter pulse.
    void UpdateCounters();

private:
    int unread_ = 0;
    int unclaimed_ = 0;

    engine::Ref<engine::Element> mailIcon{this, "mail-icon"};
    engine::Ref<engine::Element> rewardIcon{this, "reward-icon"};
    engine::Ref<engine::Label> mailCounter{this, "mail-counter"};
    engine::Ref<engine::Label> rewardCounter{this, "reward-counter"};
};

} // namespace game
