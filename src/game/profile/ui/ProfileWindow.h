#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "game/Namespaces.h"
#include "game/profile/ui/ProfileFacts.h"
#include "game/profile/ui/wardrobe/PersonElement.h"
#include "game/records/Enums.h"
#include "game/ui/framework/IWindow.h"

#include <cstdint>
#include <string>

namespace game {
inline namespace Windows {

/// The older profile over the water: a player's facts, statistics, skills and titles as the server sent them.
/// In their own profile players choose the title they carry and buy a new name. The server's answer opens it
/// while the older windows are in use.
class ProfileWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/profile/old-profile.xml";

    explicit ProfileWindow(engine::LayoutDocument& document);

    void FindElements() override;
    void RegisterCallbacks() override;
    /// Asks for the local player's profile; the answer opens the window.
    void Show() override;
    void Show(const engine::Json& reply);
    void Hide() override;

    /// Asks for any player's profile. The answer opens the older window; the newer one opens at once.
    static void ShowPlayer(std::int64_t id);
    [[nodiscard]] engine::Element& ProfileButton() const { return *profileButton; }

    /// The card of this guild is wanted.
    engine::Event<int> OnGuildClicked;

private:
    void ClickProfileButton();
    void LoadAvatar(const std::string& address);
    void ShowFacts();
    void ShowStatistics();
    void ShowSkills();
    void ShowTitles();
    void AddTitle(const ProfileFacts::Title& title);
    void ShowTitleChoice();
    void ChooseTitle(PlayerTitle title);
    void OpenNameChange();
    void CloseNameChange();
    void ChangeName();

    ShownProfile profile_;
    int guildId_ = 0; // of the shown player; 0 without a guild
    engine::RoutineHandle avatarLoad_;
    engine::Connection profileReceived_;

    engine::Ref<engine::Element> profileButton{this, "profile-button"};
    engine::Ref<engine::Label> profileButtonLabel{this, "profile-button/loc-btn-name"};
    engine::Ref<engine::Label> heading{this, "profile-title-label"};
    engine::Ref<engine::Button> closeButton{this, "profile-close-btn"};
    engine::Ref<engine::Element> avatar{this, "profile-image"};
    engine::Ref<PersonElement> person{this, "profile-person"};
    engine::Ref<engine::Label> name{this, "profile-name/profile-name-label"};
    engine::Ref<engine::Element> nameEdit{this, "profile-name/profile-name-edit"};
    engine::Ref<engine::Label> title{this, "profile-title-name/profile-name-label"};
    engine::Ref<engine::Element> titleEdit{this, "profile-title-name/profile-name-edit"};
    engine::Ref<engine::Label> level{this, "profile-level/profile-name-label"};
    engine::Ref<engine::Label> experience{this, "profile-exp/profile-name-label"};
    engine::Ref<engine::Label> firstPlay{this, "profile-firstplay/profile-name-label"};
    engine::Ref<engine::Label> vip{this, "profile-vip/profile-name-label"};
    engine::Ref<engine::Element> guildRow{this, "profile-guild"};
    engine::Ref<engine::Label> guild{this, "profile-guild/profile-name-label"};
    engine::Ref<engine::ScrollView> statistics{this, "profile-stat-scrollview"};
    engine::Ref<engine::ScrollView> skills{this, "profile-skills-scrollview"};
    engine::Ref<engine::ScrollView> titles{this, "profile-titles-scrollview"};
    engine::Ref<engine::Element> titleChoice{this, "title-select-container"};
    engine::Ref<engine::Label> titleChoiceHeading{this, "title-s-choose-label"};
    engine::Ref<engine::ScrollView> titleChoiceList{this, "title-choose-scrollview"};
    engine::Ref<engine::Element> nameChange{this, "name-change-container"};
    engine::Ref<engine::TextField> nameField{this, "name-change-text-field"};
    engine::Ref<engine::Label> nameChangeHeading{this, "name-change-label"};
    engine::Ref<engine::Element> cancelButton{this, "ns-cancel-btn"};
    engine::Ref<engine::Element> confirmButton{this, "ns-confirm-btn"};
    engine::Ref<engine::Label> confirmLabel{this, "ns-confirm-btn-label"};
    engine::Ref<engine::Label> lowGold{this, "name-change-low-gold-label"};
};

} // namespace Windows
} // namespace game
