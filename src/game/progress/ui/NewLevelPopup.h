#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"
#include "game/ui/framework/IWindow.h"

namespace game::Windows {

/// A level was gained: the player chooses which skill grows, and gets the silver that is shown. Stays until
/// he has chosen, and comes back when he left before that.
class NewLevelPopup : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/new-level.xml";

    using IWindow::IWindow;

    void Created(const WindowSet& others) override;
    void FindElements() override;
    void RegisterCallbacks() override {}
    void Show() override;
    void Hide() override;

    /// A skill was chosen.
    engine::Event<> OnTitleSelected;

private:
    engine::Connection gained_;
    double shownAt_ = 0; // with the cards of now
    engine::Connection picturesLoaded_;
    void AddCard(const SkillData& skill);
    void ShowPictures();
    void Choose(SkillType skill);

    engine::Ref<engine::Label> title{this, "new-level-popup-container/achievement-title"};
    engine::Ref<engine::Label> rewardName{this, "new-level-popup-container/achievement-reward-name-label"};
    engine::Ref<engine::Label> rewardValue{this, "new-level-popup-container/achievement-reward-value-label"};
    engine::Ref<engine::Label> chooseLabel{this, "new-level-popup-container/skill-s-choose-label"};
    engine::Ref<engine::ScrollView> skills{this, "new-level-popup-container/skills-choose-scrollview"};
};

} // namespace game::Windows
