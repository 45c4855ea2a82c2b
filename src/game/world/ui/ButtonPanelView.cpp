/*
 * Fills a panel of menu buttons with icons, captions and badges and connects them to what they
 * open. The list comes from Screens and is cut down to the buttons this layout has. Showing the
 * panel or loading the menu's assets refreshes everything and clears most badges, while
 * notifications set single badges in between.
 */
#include "game/world/ui/ButtonPanelView.h"

#include "engine/ui/Label.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/Screens.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {

void ButtonPanelView::SetVisualElements() {
    UIView::SetVisualElements();
    // The container may be the root itself, so the root's own name is compared before its
    // descendants are searched.
    container_ = Root().name == parts_.container ? &Root() : Root().Find(parts_.container);
    buttons_ = Screens::Instance()->MenuButtons();
    // Drops buttons without an element here. RegisterCallbacks and FillButton use the result of
    // Button unchecked and depend on this.
    std::erase_if(buttons_, [this](const MenuButton& button) { return !Button(button.name); });
}

engine::Element* ButtonPanelView::Button(const std::string& name) const {
    return container_ ? container_->Find(name) : nullptr;
}

void ButtonPanelView::RegisterCallbacks() {
    for (const auto& button : buttons_) {
        auto& element = *Button(button.name);
        element.OnClick(this, button.open);
        UtilsUI::PlayOnHover(element, *this);
    }
}

void ButtonPanelView::Created() {
    Initialize();
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->MainMenuLoaded.Connect([this] { UpdateIcons(); });
    if (auto* notifications = NotificationSystem::Instance())
        connections_ += notifications->OnNotificationChanged.Connect(
            [this](NotificationType type, int count) { OnNotificationChanged(type, count); });
}

// Showing the panel counts as having seen the news, so ordinary badges vanish at this point.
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
        // A gift or a letter that waits is no mere news: its badge stays until it is taken or read.
        const bool isKept = notifications && (button.badge == NotificationType::DailyReward ||
                                              button.badge == NotificationType::Mail);
        // The badge may be empty, but it is read only if isKept, which means that it equals one of
        // the two types.
        SetButtonAlert(button.name, isKept ? notifications->GetNotification(*button.badge) : 0);
    }
}

void ButtonPanelView::FillButton(const MenuButton& button) {
    engine::Element* element = Button(button.name);
    const std::string prefix = parts_.prefix;
    const auto* assets = AssetsSystem::Instance();
    // Without assets or an icon the image is left alone; when MainMenuLoaded is raised,
    // UpdateIcons tries again.
    if (const auto icon = assets ? assets->GetMainMenuIconsByName(button.icon) : nullptr)
        if (auto* image = element->Find(prefix + "-img"))
            image->SetBackgroundImage(icon);
    if (auto* caption = element->Find<engine::Label>(prefix + "-label"))
        caption->SetText(LocalText(button.caption));
}

void ButtonPanelView::SetButtonAlert(const std::string& button, int count) {
    engine::Element* element = Button(button);
    const std::string prefix = parts_.prefix;
    auto* background = element ? element->Find(prefix + "-alert-bg") : nullptr;
    auto* label = element ? element->Find<engine::Label>(prefix + "-alert-label") : nullptr;
    // Not each button has a badge in the layout; one that lacks either part is left unchanged.
    if (!background || !label)
        return;
    background->SetDisplay(engine::DisplayIf(count > 0));
    // At 0 the old text stays in the label and just the background is hidden.
    if (count > 0)
        label->SetText(UtilsUI::BadgeText(count));
}

// Several buttons may share a type, so the search doesn't stop at the first match.
void ButtonPanelView::OnNotificationChanged(NotificationType type, int count) {
    for (const auto& button : buttons_)
        if (button.badge == type)
            SetButtonAlert(button.name, count);
}

} // namespace game
