/*
 * Builds the card of one guild task from a picture, a row of stars and a text, using the helpers
 * of GuildTaskSlot so that cards and slots show a task alike.
 */
#include "game/guild/ui/GuildTaskElement.h"

#include "game/core/Shortcuts.h"
#include "game/guild/ui/GuildTaskSlot.h"

namespace game::UI::Components {

GuildTaskElement::GuildTaskElement(const GuildTask& task) : task_(task), picture_(Add<Element>()) {
    AddClass("card clickable guild-task-element");
    picture_.AddClass("guild-task-picture");
    ShowPicture();
    auto& stars = Add<Element>();
    stars.AddClass("guild-stars");
    GuildTaskSlot::ShowStars(stars, task.Difficulty);
    Add<engine::Label>(task.ToString(), "guild-task-text");
    // Runs after the children are added, and makes hover and clicks land on the card instead of on
    // its parts.
    for (const auto& child : Children())
        child->SetPickingRecursive(engine::Picking::Ignore);
    On<engine::PointerEnterEvent>(this, [] { PlaySound("uihover"); });
}

void GuildTaskElement::ShowPicture() {
    picture_.SetBackgroundImage(GuildTaskSlot::PictureOf(task_));
}

} // namespace game::UI::Components
