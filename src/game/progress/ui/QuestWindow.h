#pragma once

#include "engine/base/Event.h"
#include "game/Namespaces.h"
#include "game/progress/ui/QuestCard.h"
#include "game/ui/framework/OlderWindow.h"

namespace game::Windows {

/// The quests at the older base screen: three of the day, three of the week.
class QuestWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/progress/older-quests.xml";

    explicit QuestWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "quest-container", "quest-close-btn") {}

    void FindElements() override;

protected:
    void Refresh() override;

private:
    QuestCards cards_;
    engine::RefList<engine::Element> dailyQuests{this, "qcc-daillyquest-element#"};
    engine::RefList<engine::Element> weeklyQuests{this, "qcc-weeklyquest-element#"};
    engine::Connections changed_;
};

} // namespace game::Windows
