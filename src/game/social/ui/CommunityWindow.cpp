/*
 * Runs a window with one button that leads to the game's community. On the VK platform it opens
 * the platform's own join dialogue; elsewhere it opens a web page.
 */
#include "game/social/ui/CommunityWindow.h"

#include "game/core/Shortcuts.h"
#include "game/platform/IPlatform.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/WebPages.h"
#include "game/ui/framework/UtilsUI.h"

namespace game {
namespace {

constexpr int kGroupId = 1; // on the portal that has groups of its own

// Asked by both Refresh and Join, so the button's text and what it does follow the same test. The
// platform object must exist by then.
bool IsGroupOnPortal() {
    return OrvexSDK::Instance()->CurrentPlaftormId == PlatformId::VK;
}

} // namespace

void CommunityWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    joinButton->OnClick(this, [this] { Join(); });
    UtilsUI::PlayOnHover(*joinButton, *this);
}

void CommunityWindow::Refresh() {
    joinButton->SetText(LocalText(IsGroupOnPortal() ? "Join the group" : "Go to the community"));
}

void CommunityWindow::Join() {
    PlaySound("uiclick");
    if (IsGroupOnPortal())
        OrvexSDK::Platform()->ShowJoinGroup(kGroupId);
    else
        WebPages::Open(WebPages::kCommunity);
}

} // namespace game
