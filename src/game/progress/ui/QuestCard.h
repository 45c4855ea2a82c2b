#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/progress/QuestSystem.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game::UI::Components {

/// One quest in a window: what to do, how far the player is, what it pays, and the buttons that take the
/// reward and draw another quest. Both windows of the quests are made of these; their documents differ in
/// names only.
class QuestCard : public engine::UiOwner {
public:
    struct Names {
        const char* description;
        const char* reward;
        const char* count;
        const char* take;
        const char* refresh;
        /// The control that takes the reward is always there and shows the progress until then.
        bool isTakenAtProgress;
    };

    QuestCard(engine::Element& root, const Names& names, QuestSystem::Side side, std::size_t position);

    /// Writes the quest as it is now. Without one the card isn't shown.
    void Show();

private:
    [[nodiscard]] const QuestData* Quest() const;
    void Take();
    void Refresh();

    engine::Element& root_;
    const QuestSystem::Side side_;
    const std::size_t position_;
    const bool isTakenAtProgress_;

    engine::Ref<engine::Element> picture{this, "quest-picture"};
    engine::Ref<engine::ProgressBar> progress{this, "count-progress"};
    engine::Ref<engine::Label> description;
    engine::Ref<engine::Label> reward;
    engine::Ref<engine::Label> count;
    engine::Ref<engine::Element> take;
    engine::Ref<engine::Element> refresh;
};

using QuestCards = std::vector<std::unique_ptr<QuestCard>>;

} // namespace game::UI::Components
