/*
 * Shows a player's profile and lets the local player change name and title. Show empties the
 * window, and a reply from the cloud then fills `profile_`, from which Refresh rewrites the texts
 * and lists. Changes go through `Identity`; their result is copied from the local player into
 * `profile_`, so the window is right without a new reply. Avatar and clothes are handled apart
 * from Refresh, so that a mere redraw doesn't load or change them.
 */
#include "game/profile/ui/ProfileView.h"

#include "engine/base/Text.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/ui/BankShopView.h"
#include "game/guild/ui/GuildView.h"
#include "game/net/Cloud.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ImageDownload.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Identity.h"
#include "game/profile/ui/ProfileFacts.h"
#include "game/profile/ui/ProfileRows.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"
#include "game/world/ui/UISystem.h"

namespace game {
namespace {

void SetOpen(engine::Element& popup, bool isOpen) {
    popup.SetDisplay(engine::DisplayIf(isOpen));
}

/// `keys`: what hears the keys from now on, the popup itself or a field in it.
void OpenPopup(engine::Element& popup, engine::Element& keys) {
    SetOpen(popup, true);
    popup.GetPanel()->SetFocus(&keys);
}

} // namespace

void ProfileView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    // Whether the profile is the local player's is asked at each click and not here, because the
    // same elements later show other players.
    const auto onClick = [this](engine::Element& element, void (ProfileView::*action)()) {
        element.OnClick(this, [this, action] {
            if (!profile_.IsLocalPlayer)
                return;
            PlaySound("uiclick");
            (this->*action)();
        });
    };
    onClick(*name, &ProfileView::OpenNameChange);
    onClick(*title, &ProfileView::OpenTitleChoice);
    onClick(*nameConfirm, &ProfileView::ChangeName);
    for (auto* label : {name.Get(), title.Get()}) {
        label->On<engine::PointerEnterEvent>(this, [this, label] {
            if (!profile_.IsLocalPlayer)
                return;
            label->Set(engine::style::MinWidth, label->LayoutWidth()); // it stays under the pointer
            label->SetText(LocalText("click_to_change"));
        });
        label->On<engine::PointerLeaveEvent>(this, [this, label] {
            // The hint was written over the label, so both the width and the text have to be
            // restored; WriteName takes the text from the profile.
            label->Clear(engine::style::MinWidth);
            WriteName();
        });
    }
    vip->OnClick(this, [] {
        PlaySound("uiclick");
        UIManager::Instance()->Open<BankShopView>();
        // The shop has to be open before its VIP tab can be chosen.
        UIManager::Instance()->View<BankShopView>()->ClickTab(BankShopView::kVipTab);
    });
    guild->OnClick(this, [this] {
        // An id of 0 means no guild, and the click does nothing.
        if (const int id = ProfileFacts(profile_).GuildId())
            GuildView::OpenGuild(id);
    });
    nameCancel->OnClick(this, [this] { SetOpen(*namePopup, false); });
    for (auto* popup : {namePopup.Get(), titlePopup.Get()}) {
        popup->On<engine::ClickEvent>(this, [popup](auto& event) {
            if (event.target == popup) // beside the question
                SetOpen(*popup, false);
        });
        UtilsUI::OnEscape(*popup, *this, [popup] { SetOpen(*popup, false); });
    }
}

void ProfileView::Created() {
    auto& assets = *AssetsSystem::Instance();
    RefreshAt(assets.OnTitlesSpritesLoaded);
    RefreshAt(assets.OnSkillSpritesLoaded);
    received_ = Cloud::Instance()->OnProfileReceived.Connect([this](const engine::Json& reply) {
        // Replies are ignored while this window is hidden or the older windows are in use, so they
        // can't replace its profile or start a download.
        if (!IsHidden() && !FloaterSystem::Settings().HasOlderWindows())
            ShowProfile(reply);
    });
}

void ProfileView::Show() {
    auto& assets = *AssetsSystem::Instance();
    assets.LoadTitleSprites();
    assets.LoadSkillSprites();
    // Forgets the player shown last. Without a player object, Refresh hides the content and
    // ShowElements requests nothing.
    profile_ = {};
    SetOpen(*namePopup, false);
    SetOpen(*titlePopup, false);
    WindowUIView::Show();
}

void ProfileView::ShowElements() {
    WindowUIView::ShowElements();
    // Asks for the same player again; the reply comes back through ShowProfile.
    if (profile_.Player.is_object())
        Players::GetPlayerViewData(profile_.Id());
}

void ProfileView::ShowProfile(const engine::Json& reply) {
    // Has to be read before the profile is replaced, for the comparison below.
    const std::string shownAvatar = AvatarAddress();
    profile_ = ShownProfile::Read(reply);
    Refresh();
    // An unchanged address keeps its picture instead of loading it again. An empty one goes to
    // LoadAvatar even if the last was empty too: after Show the old address is gone, but the
    // former player's picture may still be on the element.
    if (AvatarAddress().empty() || AvatarAddress() != shownAvatar)
        LoadAvatar();
    Dress();
}

void ProfileView::Refresh() {
    // The content is made invisible, not just left alone, so old texts don't show while a reply is
    // awaited.
    content->SetVisibility(engine::VisibleIf(profile_.Player.is_object()));
    if (!profile_.Player.is_object())
        return;
    WriteName();
    const ProfileFacts facts(profile_);
    level->SetText(facts.Level());
    experience->SetText(facts.Experience());
    firstPlay->SetText(facts.DaysInGame());
    vip->SetText(facts.Vip());
    guild->SetText(facts.Guild());
    place->SetText(facts.Place());
    for (auto* label : {name.Get(), title.Get()})
        label->SetClass("profile-info-element-can-edit", profile_.IsLocalPlayer);
    ShowStatistics();
    ShowLists();
}

void ProfileView::WriteName() {
    const ProfileFacts facts(profile_);
    name->SetText(facts.Name());
    title->SetText(ProfileFacts::TitleLine(facts.CurrentTitle()));
}

std::string ProfileView::AvatarAddress() const {
    return engine::json::ToText(engine::json::At(profile_.Player, "avatar_url"));
}

void ProfileView::LoadAvatar() {
    // Otherwise a slow download for the former player could finish later and cover the new
    // picture.
    avatarLoad_.Stop();
    avatar->Clear(engine::style::BackgroundImage); // the sheet's own picture shows again
    const std::string address = AvatarAddress();
    if (!IsPictureAddress(address))
        return;
    // The download may end after this view is gone, so the callback holds a token and checks it
    // before touching `avatar`. A failed download brings no image and leaves the sheet's picture.
    const auto show = [alive = Alive(), this](const std::shared_ptr<engine::Sprite>& image) {
        if (!alive.expired() && image)
            avatar->SetBackgroundImage(image);
    };
    avatarLoad_ = UISystem::Instance()->StartRoutine(DownloadPicture(address, show));
}

void ProfileView::Dress() {
    // The local player's figure wears what the game has now; for others there are only the clothes
    // in the reply.
    profile_.IsLocalPlayer ? figure->WearOwn() : figure->Wear(profile_.Clothes);
}

void ProfileView::ShowStatistics() {
    // Refresh can run many times for one profile, so the old rows go first.
    statistics->Clear();
    for (const auto& [key, number] : ProfileFacts(profile_).Statistics())
        statistics->Add<ProfileStatElement>().SetStatData(key, number);
}

void ProfileView::ShowLists() {
    const ProfileFacts facts(profile_);
    skills->Clear();
    for (const SkillData& skill : facts.Skills())
        skills->Add<ProfileSkillElement>().SetSkillData(skill);
    titles->Clear();
    for (const ProfileFacts::Title& each : facts.Titles())
        titles->Add<TitleElementNew>().SetData(each);
}

void ProfileView::OpenNameChange() {
    nameConfirm->SetText(ProfileFacts::NameChange());
    // Each opening starts from the present name and without the warning of an earlier attempt.
    nameField->SetValue(LocalPlayer().Name());
    SetOpen(*nameWarning, false);
    OpenPopup(*namePopup, *nameField);
    OrvexSDK::Analytics()->ReachGoal("ChangeNameClick");
}

void ProfileView::ChangeName() {
    // Without a name the popup just stays open, and with too little gold it stays open with the
    // warning. Only a done or needless change goes on to close it.
    switch (Identity::Instance()->Rename(nameField->Value())) {
    case Identity::Renaming::NoName:
        return;
    case Identity::Renaming::NotEnoughGold:
        return SetOpen(*nameWarning, true);
    case Identity::Renaming::NotNeeded:
    case Identity::Renaming::Done:
        break;
    }
    SetOpen(*namePopup, false);
    // Taken from the local player and not from the field, so the window shows the name that really
    // counts.
    profile_.Player["user_name"] = LocalPlayer().Name();
    Refresh();
}

void ProfileView::OpenTitleChoice() {
    titleScroll->Clear();
    const auto choices = ProfileFacts(profile_).Choices();
    if (choices.empty())
        titleScroll->Add<engine::Label>(LocalText("No titles available"), "dialog-text");
    // Each choice is named after its enum value, as in "title-3", and its handler keeps its own
    // copy of the title, since the loop's variable is gone by the time of the click.
    for (const PlayerTitle each : choices) {
        auto& choice =
            titleScroll->Add<engine::Label>(Player::GetTitleName(each), "dropdown-choice center-text");
        choice.name = "title-" + std::to_string(static_cast<int>(each));
        choice.OnClick(this, [this, each] { ChooseTitle(each); });
    }
    // There is no field here, so the popup itself takes the keys, which lets Escape close it.
    OpenPopup(*titlePopup, *titlePopup);
}

void ProfileView::ChooseTitle(PlayerTitle wanted) {
    PlaySound("uiclick");
    SetOpen(*titlePopup, false);
    Identity::Instance()->ChooseTitle(wanted);
    // Back to the server's counting: an enum value of 4 is stored as 5, which CurrentTitle lowers
    // again. Reading the local player's title shows what is really set, not just what was wanted.
    profile_.Player["title_id"] = static_cast<int>(LocalPlayer().Title) + 1;
    Refresh();
}

} // namespace game
