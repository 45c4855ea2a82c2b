/*
 * Runs the mail window, which switches between the list and the page of one mail. Changes of the
 * mailbox arrive as events and end in UpdateMails, which redraws list, counters and the reward
 * state of the open page. A mail is remembered by its id and looked up again with FindMail on each
 * use, because the mailbox may change in between. Claiming a reward is tracked in `claiming_`
 * until EndClaim, on an answer, or GiveBack, on the timeout, clears it.
 */
#include "game/social/ui/MailView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/social/MailClaims.h"
#include "game/social/MailText.h"
#include "game/social/Mails.h"
#include "game/social/ui/MailCounterUI.h"
#include "game/social/ui/MailPreviewElement.h"
#include "game/social/ui/MailRewardBoxes.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

constexpr float kRowHeight = 130;
constexpr double kAnswerTakes = 15; // seconds, at most

Mails& Mailbox() {
    return Cloud::Instance()->Table<Mails>();
}

} // namespace

MailView::MailView(engine::Element& root) : WindowUIView(root, "Mail") {}
// Defined here, where MailCounterUI is a complete type, as the unique_ptr member needs that to
// delete it.
MailView::~MailView() = default;

void MailView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    backButton->OnClick(this, [this] {
        // From an open mail the button leads to the list, and from the list out of the window.
        if (!IsMailPageShown())
            return UIManager::Instance()->Back();
        Open();
        PlaySound("uiclick");
    });
    getRewardButton->OnClick(this, [this] { OnGetRewardClicked(); });
    deleteButton->OnClick(this, [this] { OnDeleteMailClicked(); });
    mailListView->SetRowHeight(kRowHeight);
    mailListView->SetRows<MailPreviewElement>(
        [] { return static_cast<int>(Mailbox().PlayerMails.size()); },
        [this](MailPreviewElement& row, int index) {
            const MailEntry& mail = Mailbox().PlayerMails.at(static_cast<std::size_t>(index));
            row.Show(mail);
            // The handler keeps a copy of the id rather than the reference, which could dangle
            // once the mailbox is filled anew.
            row.OnClick(this, [this, id = mail.id] { OnMailClicked(id); });
        });
}

void MailView::Created() {
    counters_ = MakeView<MailCounterUI>(ViewStart::ByItself, *Root().Find("mail-counters"));
    counters_->SetVisualElements();
    auto& mails = Mailbox();
    connections_ += mails.OnMailsUpdated.Connect([this] {
        const auto* mail = FindMail(claiming_);
        // An updated list may already carry the reward as received, which ends the claim without
        // waiting for OnRewardClaimed.
        if (mail && mail->rewardReceived)
            EndClaim(); // the server knows of it
        UpdateMails();
    });
    connections_ += mails.OnMailOpened.Connect([this](const auto&) { UpdateMails(); });
    connections_ += mails.OnRewardClaimed.Connect([this](const MailEntry& mail, const auto&) {
        // An answer for some other mail leaves the running claim and its timer alone.
        if (mail.id == claiming_)
            EndClaim();
        UpdateMails();
    });
    auto& assets = *AssetsSystem::Instance();
    for (auto* arrived : {&assets.OnEquipmentSpritesLoaded, &assets.OnMainMenuIconsLoaded})
        connections_ += arrived->Connect([this] {
            const auto* mail = FindMail(currentMail_);
            // The page is built again because its reward boxes took their pictures when they were
            // made. UpdateMails would refresh just the button and label.
            if (!IsHidden() && IsMailPageShown() && mail)
                ShowMailPage(*mail);
            UpdateMails();
        });
}

void MailView::Refresh() {
    Mails::GetPlayerMails();
    for (const auto load : {&AssetsSystem::LoadEquipmentSprites, &AssetsSystem::LoadEquipmentSpritesBaits,
                            &AssetsSystem::LoadEquipmentSpritesOther})
        (AssetsSystem::Instance()->*load)();
    // Back to the list first, so that UpdateMails finds no page to bring up to date.
    Open();
    UpdateMails();
}

const MailEntry* MailView::FindMail(const std::string& id) {
    const auto& mails = Mailbox().PlayerMails;
    const auto found =
        std::find_if(mails.begin(), mails.end(), [&id](const auto& mail) { return mail.id == id; });
    // Points into the mailbox's own list, so use it at once and do not keep it past a change of
    // the mails.
    return found == mails.end() ? nullptr : &*found;
}

void MailView::Open() {
    mailList->SetDisplay(engine::Display::Flex);
    mailPage->SetDisplay(engine::Display::None);
}

void MailView::UpdateMails() {
    // A hidden window skips the work, and so the counters do not pulse unseen either.
    if (IsHidden())
        return;
    mailListView->Refresh();
    counters_->UpdateCounters();
    emptyNotice->SetDisplay(engine::DisplayIf(Mailbox().PlayerMails.empty()));
    if (!IsMailPageShown())
        return;
    if (const auto* mail = FindMail(currentMail_))
        ShowRewardState(*mail);
    else
        Open(); // deleted meanwhile
}

void MailView::OnMailClicked(const std::string& id) {
    PlaySound("uiclick");
    Mails::OpenMail(id);
    // Looked up after OpenMail, so the page shows the entry as that call left it. If the mail is
    // gone, the list stays.
    if (const auto* mail = FindMail(id))
        ShowMailPage(*mail);
}

void MailView::ShowMailPage(const MailEntry& mail) {
    // Set first, since the button handlers act on this id and not on the mail passed in.
    currentMail_ = mail.id;
    mailList->SetDisplay(engine::Display::None);
    mailPage->SetDisplay(engine::Display::Flex);
    mailPageScrollView->Clear();
    mailPageScrollView->SetOffset({});
    mailPageScrollView->Add<engine::Label>(MailText::GetMailTitle(mail), "mail-detail-title");
    mailPageScrollView->Add<engine::Label>(MailText::GetMailBody(mail), "mail-article-text");
    rewardsRoot->Clear();
    AddRewardBoxes(*rewardsRoot, mail.rewardJson);
    ShowRewardState(mail);
}

// Without a reward neither button nor label shows. While this mail is being claimed the button
// stays, disabled, even if the reward is already marked received. Otherwise a waiting reward shows
// the button and a received one the label.
void MailView::ShowRewardState(const MailEntry& mail) {
    const bool hasReward = !mail.rewardJson.empty();
    const bool isClaiming = mail.id == claiming_;
    getRewardButton->SetDisplay(engine::DisplayIf(hasReward && (isClaiming || !mail.rewardReceived)));
    getRewardButton->SetEnabled(!isClaiming);
    getRewardButton->SetText(LocalText(isClaiming ? "Receiving..." : "Get reward"));
    rewardReceivedLabel->SetDisplay(engine::DisplayIf(hasReward && !isClaiming && mail.rewardReceived));
}

void MailView::OnGetRewardClicked() {
    PlaySound("uiclick");
    const auto* mail = FindMail(currentMail_);
    if (!mail || mail->rewardReceived)
        return;
    // Set before the request, so that the event handlers can match an answer and UpdateMails can
    // disable the button.
    claiming_ = mail->id;
    MailClaims::Instance()->Claim(claiming_);
    UpdateMails();
    answer_ = UtilsUI::CallMethodAfterDelay([this] { GiveBack(); }, kAnswerTakes);
}

void MailView::GiveBack() {
    // Emptied before UpdateMails runs, so the button is drawn as usable again.
    const std::string id = std::exchange(claiming_, {});
    if (id == currentMail_)
        MailClaims::Instance()->GiveBack(id);
    UpdateMails();
}

void MailView::EndClaim() {
    claiming_.clear();
    // Without this the timer would still fire after the answer and call GiveBack.
    answer_.Stop();
}

void MailView::OnDeleteMailClicked() {
    PlaySound("uiclick");
    // Passes a copy of the id, so a change of `currentMail_` during the removal cannot reach it.
    if (FindMail(currentMail_))
        Mailbox().Remove(std::string(currentMail_)); // leads back to the list
}

} // namespace game
