/*
 * Declares a window view that shows one player's profile from a JSON reply and reaches its layout
 * through Ref members. ProfileWindow::ShowPlayer asks for the profile and then opens this view, so
 * it is normally on screen before there is a reply to pass to ShowProfile. Both popups, for the
 * name and for the title, belong to the same layout and so share this view's root and its
 * profile_.
 */
#pragma once

#include "engine/base/Json.h"
#include "engine/scene/Routine.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextField.h"
#include "game/profile/ui/ShownProfile.h"
#include "game/profile/ui/wardrobe/PersonElement.h"
#include "game/records/Enums.h"
#include "game/ui/framework/WindowUIView.h"

#include <string>

namespace game {

/// A player's profile: who he is, what he has done, his skills, titles and clothes. On his own, a player buys
/// a new name and chooses his title.
class ProfileView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/profile/profile.xml";
    static constexpr const char* kRoot = "ProfileScreen";

    explicit ProfileView(engine::Element& root) : WindowUIView(root, "Profile") {}

    void RegisterCallbacks() override;
    void Created() override;
    /// Empty until the server's answer comes.
    void Show() override;
    /// Comes back from the bank or the guild, where the profile may have changed.
    void ShowElements() override;
    // Takes the whole reply, the same kind of JSON that ProfileWindow passes to
    // ShownProfile::Read, so callers need not parse it first.
    void ShowProfile(const engine::Json& reply);

protected:
    void Refresh() override;

private:
    [[nodiscard]] std::string AvatarAddress() const;
    void LoadAvatar();
    void Dress();
    void ShowStatistics();
    void ShowLists();
    void WriteName();
    void OpenNameChange();
    void ChangeName();
    void OpenTitleChoice();
    void ChooseTitle(PlayerTitle title);

    ShownProfile profile_;
    engine::RoutineHandle avatarLoad_;
    // Held as a member because a subscription can only be dropped through its Connection, as
    // SettingsWindow does with its own.
    engine::Connection received_;

    // The strings are names in the layout, and the compiler cannot check them: renaming an element
    // there means changing its string here. They don't always resemble the member, as with
    // statistics and "p-info-stats-elements".
    engine::Ref<engine::Element> content{this, "content"};
    engine::Ref<engine::Element> avatar{this, "profile-avatar-img"};
    engine::Ref<engine::Label> name{this, "profile-text-name"};
    engine::Ref<engine::Label> title{this, "profile-text-titles"};
    engine::Ref<engine::Label> level{this, "profile-text-level"};
    engine::Ref<engine::Label> experience{this, "profile-text-exp"};
    engine::Ref<engine::Label> firstPlay{this, "profile-text-days"};
    engine::Ref<engine::Label> vip{this, "profile-text-vip"};
    engine::Ref<engine::Label> guild{this, "profile-text-guild-name"};
    engine::Ref<engine::Label> place{this, "profile-text-base"};
    engine::Ref<PersonElement> figure{this, "profile-figure"};
    engine::Ref<engine::Element> statistics{this, "p-info-stats-elements"};
    engine::Ref<engine::ScrollView> skills{this, "skills-list-view"};
    engine::Ref<engine::ScrollView> titles{this, "titles-list-view"};
    engine::Ref<engine::Element> namePopup{this, "name-edit-popup"};
    engine::Ref<engine::TextField> nameField{this, "name-edit-field"};
    engine::Ref<engine::Element> nameWarning{this, "name-edit-warning"};
    engine::Ref<engine::Button> nameConfirm{this, "name-edit-confirm"};
    engine::Ref<engine::Button> nameCancel{this, "name-edit-cancel"};
    engine::Ref<engine::Element> titlePopup{this, "title-select-popup"};
    engine::Ref<engine::ScrollView> titleScroll{this, "title-select-scroll"};
};

} // namespace game
