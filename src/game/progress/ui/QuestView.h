#pragma once

#include "game/progress/ui/QuestCard.h"
#include "game/ui/framework/WindowUIView.h"

namespace game::UI::UIWindows {

/// The player's quests: the easy ones of the day above, the hard ones of the week below.
class QuestView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/progress/quests.xml";
    static constexpr const char* kRoot = "QuestScreen";

    explicit QuestView(engine::Element& root) : WindowUIView(root, "Quests") {}

    void RegisterCallbacks() override;
    void Created() override;

protected:
    void Refresh() override { SetQuests(); }

private:
    void SetQuests();

    engine::Ref<engine::Element> easyQuests{this, "top/container"};
    engine::Ref<engine::Element> hardQuests{this, "bottom/container"};
    Components::QuestCards cards_;
};

} // namespace game::UI::UIWindows
