/*
 * Turns a table of buttons into a working menu panel: each entry picks a child of one container by
 * position, and the parts inside it are found by a shared name prefix. SetVisualElements has to
 * find the container first, because until then Button gives null and the other methods skip the
 * entry. Asset and language events, like Show, lead to the virtual UpdateIcons, which refills the
 * buttons and then resets their badges. Notification counts take a separate path, through
 * OnNotificationChanged to SetButtonAlert.
 */
#include "game/ui/menu/ButtonPanelView.h"

#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {

void ButtonPanelView::SetVisualElements() {
    UIView::SetVisualElements();
    // The root may itself be the container, so its own name is compared before Find is asked.
    container_ = Root().name == parts_.container ? &Root() : Root().Find(parts_.container);
    if (!container_ || parts_.usedChildren < 0)
        return;
    // With usedChildren 3, children 0 to 2 stay and those from 3 on are hidden.
    for (int i = parts_.usedChildren; i < container_->ChildCount(); ++i)
        container_->Child(i).SetDisplay(engine::Display::None);
}

engine::Element* ButtonPanelView::Button(int index) const {
    // Only the upper end is checked, so the index must not be negative.
    return container_ && index < container_->ChildCount() ? &container_->Child(index) : nullptr;
}

void ButtonPanelView::RegisterCallbacks() {
    for (const auto& button : buttons_) {
        engine::Element* element = Button(button.index);
        if (!element)
            continue;
        element->OnClick(this, button.open);
        UtilsUI::PlayOnHover(*element, *this);
    }
}

void ButtonPanelView::Created() {
    Initialize();
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->MainMenuLoaded.Connect([this] { UpdateIcons(); });
    if (auto* language = OrvexSDK::Language())
        connections_ += language->DataHandler.Connect([this] { UpdateIcons(); });
    if (auto* notifications = NotificationSystem::Instance())
        connections_ += notifications->OnNotificationChanged.Connect(
            [this](NotificationType type, int count) { OnNotificationChanged(type, count); });
}

void ButtonPanelView::Show() {
    UIView::Show();
    UpdateIcons();
}

void ButtonPanelView::UpdateIcons() {
    FillButtons();
    ClearBadges();
}

void ButtonPanelView::FillButtons() {
    for (const auto& button : buttons_)
        FillButton(button);
}

void ButtonPanelView::ClearBadges() {
    for (const auto& button : buttons_) {
        const auto* notifications = NotificationSystem::Instance();
        // A gift that waits is no mere news: its badge stays until it is taken.
        const bool isKept = notifications && button.badge == NotificationType::DailyReward;
        // Reading the badge is valid here, since an empty optional never equals DailyReward. A
        // news count of 3 drops to 0, a waiting gift keeps its 1.
        SetButtonAlert(button.index, isKept ? notifications->GetNotification(*button.badge) : 0);
    }
}

void ButtonPanelView::FillButton(const MenuButton& button) {
    engine::Element* element = Button(button.index);
    if (!element)
        return;
    const std::string prefix = parts_.prefix;
    const auto* assets = AssetsSystem::Instance();
    // Without an icon the old picture stays; MainMenuLoaded brings another try.
    if (const auto icon = assets ? assets->GetMainMenuIconsByName(button.icon) : nullptr)
        if (auto* image = element->Find(prefix + "-img"))
            image->SetBackgroundImage(icon);
    if (auto* caption = element->Find<engine::Label>(prefix + "-label"))
        caption->SetText(UtilsUI::Localized(button.caption));
}

void ButtonPanelView::SetButtonAlert(int index, int count) {
    engine::Element* element = Button(index);
    const std::string prefix = parts_.prefix;
    auto* background = element ? element->Find(prefix + "-alert-bg") : nullptr;
    auto* label = element ? element->Find<engine::Label>(prefix + "-alert-label") : nullptr;
    if (!background || !label)
        return;
    // At 0 the old number stays in the label, hidden with its background.
    background->SetDisplay(engine::DisplayIf(count > 0));
    if (count > 0)
        label->SetText(std::to_string(count));
}

void ButtonPanelView::OnNotificationChanged(NotificationType type, int count) {
    for (const auto& button : buttons_)
        if (button.badge == type)
            SetButtonAlert(button.index, count);
}

} // namespace game
