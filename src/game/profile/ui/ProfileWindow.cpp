/*
 * Runs the older profile window in two separate steps, asking and showing. Show() and ShowPlayer
 * only send a request; the answer comes back through the Cloud event to Show(reply), which stores
 * it in profile_ and rebuilds the sections. Each section makes its own ProfileFacts from profile_,
 * so profile_ has to be set before any of them runs. Renaming and choosing a title go through
 * Identity and then correct just the one label, without a new request.
 */
#include "game/profile/ui/ProfileWindow.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/Cloud.h"
#include "game/net/NetworkManager.h"
#include "game/net/PacketTypes.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/ISaves.h"
#include "game/platform/ImageDownload.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Identity.h"
#include "game/profile/ui/ProfileFacts.h"
#include "game/profile/ui/ProfileView.h"
#include "game/progress/SkillsSystem.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/components/TitleElement.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/FloaterSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"
#include "game/world/ui/UISystem.h"

#include <algorithm>

namespace game::Windows {
namespace {

using engine::Json;
using engine::Visibility;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToText;

constexpr float kChoiceHeight = 54; // of a title in the list
// Room for ten titles: 540 / 54 = 10. Change both heights together to keep whole rows.
constexpr float kLongestChoice = 540;
constexpr auto kDefault = engine::Color::FromBytes(16, 20, 26);
constexpr auto kBorder = engine::Color::FromBytes(36, 40, 46);
constexpr auto kText = engine::Color::FromBytes(250, 203, 33);

} // namespace

// The subscription is made once, here. If there is no Cloud yet, the window is never connected and
// no answer will open it.
ProfileWindow::ProfileWindow(engine::LayoutDocument& document) : IWindow(document) {
    if (auto* cloud = Cloud::Instance())
        profileReceived_ = cloud->OnProfileReceived.Connect([this](const Json& reply) {
            // Every profile answer arrives here, including those meant for the newer view. One
            // that comes while the older windows are off or the document is inactive is dropped,
            // not kept for later.
            if (FloaterSystem::Settings().HasOlderWindows() && Document().Object().IsActive())
                Show(reply);
        });
}

// The order matters: Bind connects the Ref members and SetWindow supplies Window(), and both Hide
// and RegisterCallbacks use them.
void ProfileWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("profile-container"));
    Hide();
    RegisterCallbacks();
}

void ProfileWindow::RegisterCallbacks() {
    // The member pointer is captured by value because the click handler outlives this function and
    // its parameters.
    const auto onClick = [this](engine::Element& element, void (ProfileWindow::*action)()) {
        element.OnClick(this, [this, action] {
            PlaySound("uiclick");
            (this->*action)();
        });
    };
    onClick(*closeButton, &ProfileWindow::Hide);
    onClick(*profileButton, &ProfileWindow::ClickProfileButton);
    onClick(*nameEdit, &ProfileWindow::OpenNameChange);
    onClick(*cancelButton, &ProfileWindow::CloseNameChange);
    onClick(*confirmButton, &ProfileWindow::ChangeName);
    // A click beside the titles keeps the present one.
    titleChoice->OnClick(this, [this] { titleChoice->SetVisibility(Visibility::Hidden); });
    UtilsUI::OnEscape(*titleChoice, *this, [this] { titleChoice->SetVisibility(Visibility::Hidden); });
    UtilsUI::OnEscape(*nameChange, *this, [this] { CloseNameChange(); });
    titleEdit->OnClick(this, [this] {
        PlaySound("uiclick");
        titleChoice->SetVisibility(Visibility::Visible);
        // Focus sends key presses to the list, where the escape handler above is registered.
        titleChoice->Focus();
    });
    guildRow->OnClick(this, [this] {
        // The row is there for players without a guild too, but then a click does nothing.
        if (guildId_ == 0)
            return;
        // Hide leaves guildId_ alone, so it is still the right guild when the event is raised.
        Hide();
        OnGuildClicked(guildId_);
    });
    UtilsUI::PlayOnHover(*profileButton, *this);
    profileButtonLabel->SetText(LocalText("Profile"));
}

// The Show called here only asks, so the window appears when the answer arrives. Until then
// IsShown stays false, and another click asks again instead of hiding.
void ProfileWindow::ClickProfileButton() {
    Window()->IsShown() ? Hide() : Show();
}

void ProfileWindow::Show() {
    // An identifier that converts to 0 counts as none, and no request is sent.
    if (const auto id = engine::json::ToInt64(Json(Saved().UserUniqueId)))
        ShowPlayer(id);
}

void ProfileWindow::ShowPlayer(std::int64_t id) {
    Players::GetPlayerViewData(id);
    if (FloaterSystem::Settings().HasOlderWindows())
        return;
    UIManager::Instance()->Open<ProfileView>();
}

// profile_ comes first because everything below reads it. Hide comes before the window is made
// visible; the other way round it would close the window just opened.
void ProfileWindow::Show(const Json& reply) {
    profile_ = ShownProfile::Read(reply);
    Hide(); // with the questions of the profile before
    Window()->SetVisibility(Visibility::Visible);
    LoadAvatar(ToText(At(profile_.Player, "avatar_url")));
    ShowFacts();
    ShowStatistics();
    ShowSkills();
    ShowTitles();
    // For another player the list keeps its old entries. They can't be reached, because the edit
    // button that opens the list is hidden below.
    if (profile_.IsLocalPlayer)
        ShowTitleChoice();
    nameEdit->SetVisibility(engine::VisibleIf(profile_.IsLocalPlayer));
    titleEdit->SetVisibility(engine::VisibleIf(profile_.IsLocalPlayer));
}

// These elements are shown one by one elsewhere, so each is hidden by itself. profile_, guildId_
// and a running picture download are left as they are.
void ProfileWindow::Hide() {
    for (auto* element : {Window(), titleEdit.Get(), nameEdit.Get(), titleChoice.Get()})
        element->SetVisibility(Visibility::Hidden);
    CloseNameChange();
}

void ProfileWindow::LoadAvatar(const std::string& address) {
    // Stops the download for the profile before; otherwise a slow picture could arrive late and
    // cover this player's.
    avatarLoad_.Stop();
    avatar->SetBackgroundImage(nullptr);
    person->Wear(profile_.Clothes);
    person->SetDisplay(engine::Display::Flex); // until his own picture has come
    if (!IsPictureAddress(address))
        return;
    // The routine is started on UISystem, not on this window, so it may finish after the window is
    // gone. The alive token is therefore tested before any member is touched. A null image leaves
    // the dressed figure in place.
    const auto show = [alive = Alive(), this](const std::shared_ptr<engine::Sprite>& image) {
        if (alive.expired() || !image)
            return;
        avatar->SetBackgroundImage(image);
        person->SetDisplay(engine::Display::None);
    };
    avatarLoad_ = UISystem::Instance()->StartRoutine(DownloadPicture(address, show));
}

void ProfileWindow::ShowFacts() {
    const ProfileFacts facts(profile_);
    heading->SetText(LocalText("Profile"));
    name->SetText(facts.Name());
    title->SetText(ProfileFacts::TitleLine(facts.CurrentTitle()));
    level->SetText(facts.Level());
    experience->SetText(facts.Experience());
    firstPlay->SetText(facts.DaysInGame());
    vip->SetText(facts.Vip());
    // The click on the guild row reads this value, so it must be refreshed together with the
    // guild's label.
    guildId_ = facts.GuildId();
    guild->SetText(facts.Guild());
}

void ProfileWindow::ShowStatistics() {
    // Add appends, so without Clear the rows of the profile before would stay above the new ones.
    // The skills, titles and choices are cleared for the same reason.
    statistics->Clear();
    const auto add = [this](const char* key, int number) {
        auto& row = statistics->Add<TackleChooseItemElement>();
        row.SetHeight(50);
        row.SetBorderColor(kBorder);
        row.SetBackgroundColor(kDefault);
        row.ValueName.SetText(LocalText(key) + ": ");
        row.ValueName.SetInlineStyle("flex: 1; margin-left: 45px; text-align: left; font-size: 20px");
        row.ValueChanged.SetText(std::to_string(number));
        row.ValueChanged.SetInlineStyle("width: 20%; margin-left: -5px; font-size: 20px");
        row.ValueName.SetColor(kText);
        row.ValueChanged.SetColor(kText);
    };
    for (const auto& [key, number] : ProfileFacts(profile_).Statistics())
        add(key, number);
}

void ProfileWindow::ShowSkills() {
    skills->Clear();
    for (const SkillData& skill : ProfileFacts(profile_).Skills()) {
        auto& card = skills->Add<SkillElement>();
        card.SetData(skill);
        // Set after SetData, so that the plain number is what stays on the card.
        card.SkillLevel.SetText(std::to_string(skill.Level));
    }
}

void ProfileWindow::ShowTitles() {
    titles->Clear();
    for (const ProfileFacts::Title& each : ProfileFacts(profile_).Titles())
        AddTitle(each);
}

void ProfileWindow::AddTitle(const ProfileFacts::Title& each) {
    auto& card = titles->Add<TitleElement>();
    card.AddClass("profile-title-card");
    const std::string shownName = Player::GetTitleName(each.Which);
    card.TitleImage().SetBackgroundImage(AssetsSystem::Instance()->GetTitleSpriteByTitleType(each.Which));
    card.TitleName().SetText(shownName);
    card.TitleReward().SetText(LocalText("Reward") + "\n" + LocalText("Title") + " - " + shownName);
    card.TitleDescription().SetText(each.Description);
    // A title not yet earned leaves here with a partial bar and misses the active colour and full
    // bar below. Negative progress is raised to zero: Current -1 with Goal 10 shows 0 of 10.
    if (!each.IsEarned)
        return card.SetLoadBar(std::max(0, each.Current), each.Goal);
    card.TitleDescription().SetColor(TitleElement::ActiveColor);
    card.FullLoadBar();
}

void ProfileWindow::ShowTitleChoice() {
    titleChoiceHeading->SetText(LocalText("Select the title you want to install"));
    titleChoiceList->Clear();
    const auto choices = ProfileFacts(profile_).Choices();
    for (const PlayerTitle each : choices) {
        auto& label =
            titleChoiceList->Add<engine::Label>(Player::GetTitleName(each), "profile-choice cursor-b");
        label.name = std::to_string(static_cast<int>(each));
        // The title is captured by value, since the loop variable is gone by the time of the
        // click.
        label.OnClick(this, [this, each] { ChooseTitle(each); });
    }
    // The list grows with its titles up to the limit and scrolls beyond it: 3 titles give 162,
    // while 12 would need 648 and get 540.
    titleChoiceList->SetHeight(std::min(kLongestChoice, kChoiceHeight * static_cast<float>(choices.size())));
}

void ProfileWindow::ChooseTitle(PlayerTitle wanted) {
    PlaySound("uiclick");
    titleChoice->SetVisibility(Visibility::Hidden);
    Identity::Instance()->ChooseTitle(wanted);
    // Reads the title back from the local player instead of using wanted, so the label shows what
    // he carries after Identity has dealt with the choice. profile_ is not changed here.
    title->SetText(ProfileFacts::TitleLine(LocalPlayer().Title));
}

void ProfileWindow::OpenNameChange() {
    nameChangeHeading->SetText(LocalText("Select the name you want to set"));
    cancelButton->Find<engine::Label>()->SetText(LocalText("Cancel"));
    confirmLabel->SetText(ProfileFacts::NameChange());
    lowGold->SetText(LocalText("Not enough gold"));
    nameChange->SetVisibility(Visibility::Visible);
    // The field gets the name as it is, without the escaping used for the label, because the
    // player edits this very text.
    nameField->SetValue(LocalPlayer().Name());
    nameField->Focus();
    OrvexSDK::Analytics()->ReachGoal("ChangeNameClick");
}

// The gold warning has a visibility of its own, so it is hidden too. OpenNameChange doesn't reset
// it and relies on this to start without it.
void ProfileWindow::CloseNameChange() {
    nameChange->SetVisibility(Visibility::Hidden);
    lowGold->SetVisibility(Visibility::Hidden);
}

void ProfileWindow::ChangeName() {
    // A missing name or too little gold keeps the popup open for another try, the latter with the
    // warning. An unneeded rename closes it just as a finished one does.
    switch (Identity::Instance()->Rename(nameField->Value())) {
    case Identity::Renaming::NoName:
        return;
    case Identity::Renaming::NotEnoughGold:
        return lowGold->SetVisibility(Visibility::Visible);
    case Identity::Renaming::NotNeeded:
    case Identity::Renaming::Done:
        break;
    }
    CloseNameChange();
    // The name was typed by a player, so markup characters in it are escaped to appear as plain
    // text.
    name->SetText(engine::text::EscapeMarkup(LocalPlayer().Name()));
}

} // namespace game::Windows
