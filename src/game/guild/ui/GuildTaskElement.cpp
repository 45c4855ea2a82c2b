#include "game/guild/ui/GuildTaskElement.h"

#include "game/core/Shortcuts.h"
#include "game/guild/ui/GuildTaskSlot.h"

namespace game::UI::Components {

GuildTaskElement::GuildTaskElement(const GuildTask& task) {
    AddClass("card clickable guild-task-element");
    auto& picture = Add<Element>();
    picture.AddClass("guild-task-picture");
    picture.SetBackgroundImage(GuildTaskSlot::PictureOf(task));
    auto& stars = Add<Element>();
    stars.AddClass("guild-stars");
    GuildTaskSlot::ShowStars(stars, task.Difficulty);
    Add<engine::Label>(task.ToString(), "guild-task-text");
    for (const auto& child : Children())
        child->SetPickingRecursive(engine::Picking::Ignore);
    On<engine::PointerEnterEvent>(this, [] { PlaySound("uihover"); });
}

} // namespace game::UI::Components
