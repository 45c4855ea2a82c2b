/*
 * Builds the row of a mail once and refills it for whichever mail it is given. The constructor
 * adds the labels and keeps pointers to them, and Show sets texts, classes and pictures anew, so
 * nothing of the mail shown before remains.
 */
#include "game/social/ui/MailPreviewElement.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/records/ServerRecords.h"
#include "game/social/MailText.h"

namespace game::UI::Components {

MailPreviewElement::MailPreviewElement() {
    AddClass("mail-row");
    auto& container = Add<engine::Element>();
    container.AddClass("mail-list-container cursor-b");
    mailImage_ = &container.Add<engine::Element>();
    mailImage_->AddClass("mail-list-element-mail-img");
    titleLabel_ = &container.Add<engine::Label>("", "mail-list-element-title");
    dateLabel_ = &container.Add<engine::Label>("", "mail-list-element-date");
    rewardLabel_ = &container.Add<engine::Label>("", "mail-list-element-reward");
    container.SetPickingRecursive(engine::Picking::Ignore); // clicks land on the row
}

void MailPreviewElement::Show(const MailEntry& mail) {
    titleLabel_->SetText(MailText::GetMailTitle(mail));
    dateLabel_->SetText(mail.date);
    rewardLabel_->SetVisibility(engine::VisibleIf(!mail.rewardJson.empty()));
    // Set even when the label is invisible, because visibility alone depends on whether there is a
    // reward.
    rewardLabel_->SetText(LocalText(mail.rewardReceived ? "Award received" : "The reward is inside"));
    rewardLabel_->SetClass("received", mail.rewardReceived);
    // The flag also takes the class away again when the row passes to a mail that has been read.
    SetClass("unread", !mail.isRead);
    mailImage_->SetBackgroundImage(
        AssetsSystem::Instance()->GetMainMenuIconsByName(mail.isRead ? "IconMail" : "MailClosed2"));
}

} // namespace game::UI::Components
