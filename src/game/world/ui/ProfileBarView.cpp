/*
 * Fills the profile bar from two sources: the local player gives level, name, base and experience,
 * and the cloud's cached data gives the avatar's address. Player events refresh single parts,
 * while showing the view or receiving cloud data refreshes all of it. The updates return early
 * while there is no player, so they may be called before the login. The avatar loads in a routine
 * of its own, and at most one such load is kept.
 */
#include "game/world/ui/ProfileBarView.h"

#include "engine/base/Culture.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/net/Cloud.h"
#include "game/platform/ImageDownload.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::UI::UIWindows::Scripts::MainMenu {
void ProfileBarView::SetVisualElements() {
    UIView::SetVisualElements();
    experience->SetPickingRecursive(engine::Picking::Ignore);
    UpdateUI();
}

void ProfileBarView::Created() {
    Initialize();
    SubscribeToPlayer();
    if (auto* world = Game::Instance()) {
        connections_ += world->OnPlayerCreated.Connect([this] { SubscribeToPlayer(); });
        connections_ += world->OnBaseLoaded.Connect([this] { UpdateText(); });
    }
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->OnPlayerDataReceived.Connect([this] { UpdateUI(); });
}

void ProfileBarView::SubscribeToPlayer() {
    // Called again for each new player; clearing first ends the connections to the one before.
    playerConnections_.Clear();
    Player* player = FindLocalPlayer();
    if (!player)
        return;
    playerConnections_ += player->OnLevelChanged.Connect([this] { UpdateLevel(); });
    playerConnections_ += player->OnExperienceChanged.Connect([this] { UpdateExperience(); });
    playerConnections_ += player->OnNameChanged.Connect([this](const std::string&) { UpdateText(); });
}

void ProfileBarView::Show() {
    UIView::Show();
    UpdateUI();
}

void ProfileBarView::UpdateUI() {
    if (!FindLocalPlayer())
        return;
    UpdateLevel();
    UpdateText();
    if (const auto* cloud = Cloud::Instance()) {
        using engine::json::At;
        // The address is read from the first entry of the player_data list.
        LoadAvatar(
            engine::json::ToText(At(At(At(cloud->PlayerAllDataCache, "player_data"), 0), "avatar_url")));
    }
}

void ProfileBarView::UpdateLevel() {
    if (!FindLocalPlayer())
        return;
    level->SetText(std::to_string(FindLocalPlayer()->Level()));
    // A new level also changes how much experience the next one needs, so the bar is redrawn with
    // it.
    UpdateExperience();
}

void ProfileBarView::UpdateExperience() {
    const Player* player = FindLocalPlayer();
    if (!player)
        return;
    const int needed = player->ExperienceForNextLevel();
    // 150 of 600 gives 25 percent. When nothing is needed for the next level the bar stays at 0,
    // which also avoids a division by zero.
    const float percent =
        needed > 0 ? static_cast<float>(player->Experience()) / static_cast<float>(needed) * 100 : 0;
    experience->SetValue(percent);
    experience->SetTitle(std::to_string(player->Experience()) + "/" + std::to_string(needed));
    experience->SetTooltip(LocalText("Experience") + ": " + OrvexSDK::Culture().Format(percent, 1) + "%");
}

void ProfileBarView::UpdateText() {
    const Player* player = FindLocalPlayer();
    if (!player)
        return;
    // Names are free text, so markup in them is escaped and shows as typed.
    name->SetText(engine::text::EscapeMarkup(player->Name()));
    // Before a base is loaded the label keeps its earlier text; the base loaded event calls this
    // again.
    if (player->CurrentBase)
        base->SetText(LocalText("Base") + ": " + LocalText(player->CurrentBase->Name));
}

void ProfileBarView::LoadAvatar(const std::string& address) {
    auto* host = OrvexSDK::Instance();
    // UpdateUI comes here often, so an address already shown or loading is not fetched again.
    // Without a host the address is not stored, and a later call can still load it.
    if (address == avatarAddress_ || !host)
        return;
    avatarAddress_ = address;
    // An earlier download is stopped first, or it could finish late and put the old picture over
    // the new one.
    avatarLoad_.Stop();
    picture->Clear(engine::style::BackgroundImage); // the document's own picture shows again
    if (!IsPictureAddress(address))
        return;
    // The download can outlast the view, so the token is tested before any member is touched. A
    // failed one brings no image and leaves the document's picture.
    const auto show = [alive = Alive(), this](const std::shared_ptr<engine::Sprite>& image) {
        if (!alive.expired() && image)
            picture->SetBackgroundImage(image);
    };
    avatarLoad_ = host->StartRoutine(DownloadPicture(address, show));
}

} // namespace game::UI::UIWindows::Scripts::MainMenu
