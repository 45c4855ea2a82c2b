#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/records/Records.h"

#include <cstddef>
#include <memory>

namespace engine {
class Sprite;
}

namespace game {

/// One of the player's two places for tasks, on the home page and on the page of tasks: locked, empty, with a
/// task, or with one that the player looks at before taking it.
class GuildTaskSlot : public engine::UiOwner {
public:
    GuildTaskSlot(engine::Element& root, std::size_t slot);

    /// What the player has in it.
    void Show();
    void ShowPreview(const GuildTask& task);
    void SetSelected(bool isSelected) { root_.SetClass("selected", isSelected); }
    [[nodiscard]] bool IsEmpty() const;

    [[nodiscard]] engine::Element& Root() const { return root_; }
    [[nodiscard]] engine::Button& AcceptButton() const { return *accept; }

    // Shared with the board's cards.
    [[nodiscard]] static std::shared_ptr<engine::Sprite> PictureOf(const GuildTask& task);
    static void ShowStars(engine::Element& row, GuildTaskDifficulty difficulty);

private:
    void ShowTask(const GuildTask& task);
    void ShowNothing(const char* mark, const std::string& prompt);

    engine::Element& root_;
    std::size_t slot_;
    engine::Ref<engine::Element> picture{this, "gccp-at-img"};
    engine::Ref<engine::Element> stars{this, "gccp-at-stars"};
    engine::Ref<engine::Label> taskLabel{this, "gccp-at-task-label"};
    engine::Ref<engine::Label> prompt{this, "gccp-at-select-task"};
    engine::Ref<engine::Button> accept{this, "gccp-at-accept-btn"};
};

} // namespace game
