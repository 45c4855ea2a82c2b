#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "game/ui/framework/UIView.h"

#include <string>

namespace game::UI::UIWindows::Scripts::MainMenu {

/// The player at the top of the main menu: picture, level, name, base and experience.
class ProfileBarView : public UIView {
public:
    using UIView::UIView;

    void SetVisualElements() override;
    void Created() override;
    void Show() override;
    void UpdateUI();

private:
    void SubscribeToPlayer();
    void UpdateLevel();
    void UpdateExperience();
    void UpdateText();
    void LoadAvatar(const std::string& address);

    engine::Ref<engine::Label> level{this, "profile-bar__level-label"};
    engine::Ref<engine::Label> name{this, "profile-bar__bg-info-name/profile-bar__bg-info-label"};
    engine::Ref<engine::Label> base{this, "profile-bar__bg-info-base/profile-bar__bg-info-label"};
    engine::Ref<engine::ProgressBar> experience{this, "profile-bar__exp-bar"};
    engine::Ref<engine::Element> picture{this, "profile-bar__img"};
    std::string avatarAddress_; // of the picture that is shown or on its way
    engine::RoutineHandle avatarLoad_;
    engine::Connections connections_;
    engine::Connections playerConnections_;
};

} // namespace game::UI::UIWindows::Scripts::MainMenu
