#pragma once

#include "engine/ui/ListView.h"
#include "game/ui/framework/WindowUIView.h"

#include <memory>
#include <string>

namespace game {

class MailCounterUI;
struct MailEntry;

/// The player's mail: the list, and one mail with its reward.
class MailView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/social/mail.xml";
    static constexpr const char* kRoot = "MailScreen";

    explicit MailView(engine::Element& root);
    ~MailView() override;

    void RegisterCallbacks() override;
    void Created() override;

protected:
    void Refresh() override;

private:
    [[nodiscard]] bool IsMailPageShown() const { return mailPage->IsDisplayed(); }
    /// Null when it is gone.
    [[nodiscard]] static const MailEntry* FindMail(const std::string& id);
    void Open();
    void OnMailClicked(const std::string& id);
    void ShowMailPage(const MailEntry& mail);
    void ShowRewardState(const MailEntry& mail);
    void OnGetRewardClicked();
    /// No answer came.
    void GiveBack();
    void EndClaim();
    void OnDeleteMailClicked();
    /// After any change of the mailbox.
    void UpdateMails();

    std::unique_ptr<MailCounterUI> counters_;
    std::string currentMail_; // its id; stays when the player goes back to the list
    std::string claiming_;    // the id of the mail whose reward was asked for, until the answer
    engine::RoutineHandle answer_;
    engine::Connections connections_;

    engine::Ref<engine::Element> mailList{this, "mail-list"};
    engine::Ref<engine::ListView> mailListView{this, "mail-listview"};
    engine::Ref<engine::Label> emptyNotice{this, "mail-empty"};
    engine::Ref<engine::Element> mailPage{this, "mail-page"};
    engine::Ref<engine::ScrollView> mailPageScrollView{this, "mail-page-scrollview"};
    engine::Ref<engine::Element> rewardsRoot{this, "rewards-container-root"};
    engine::Ref<engine::Button> getRewardButton{this, "get-reward-btn"};
    engine::Ref<engine::Button> deleteButton{this, "delete-mail-btn"};
    engine::Ref<engine::Label> rewardReceivedLabel{this, "reward-received-label"};
};

} // namespace game
