/*
 * Makes the functions that tell where a tutorial points. Each call works the place out afresh in
 * panel coordinates, so light and arrow can follow what moves. An element counts as unseen while
 * it is gone, hidden, without area or covered by a window as wide as the screen; the float does so
 * without a tackle or a main camera.
 */
#include "game/tutorial/ui/TutorialTarget.h"

#include "engine/ui/LayoutDocument.h"
#include "engine/ui/Panel.h"
#include "engine/world/Camera.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/tutorial/ui/TutorialUIV3.h"
#include "game/world/Game.h"

#include <algorithm>

namespace game::tutorial {
namespace {

using engine::Rect;

constexpr float kFloatSize = 60;

/// Whether a click there would hit the element or something in it.
bool TakesClicks(const engine::Element& element, engine::Vec2 point) {
    // Takes everything inside it out of the search as well.
    if (!element.IsDisplayed())
        return false;
    const bool isInside = element.WorldBound().Contains(point);
    // What clips its content can't be hit outside its own bounds. Without clipping, children may
    // stick out, so the search goes on.
    if (!isInside && element.Resolved(engine::style::Overflow) == engine::Overflow::Hidden)
        return false;
    // One that lets the pointer through, or isn't shown, doesn't count itself, but its children
    // still may.
    if (isInside && element.GetPicking() == engine::Picking::Position && element.IsShown())
        return true;
    return std::any_of(element.Children().begin(), element.Children().end(),
                       [&](const auto& child) { return TakesClicks(*child, point); });
}

/// By a window that came in between: he has to close that one first, and can't in the tutor's darkness.
bool IsCovered(const engine::Element& target) {
    const auto* overlay = TutorialUIV3::Instance();
    const auto* tutor = overlay ? overlay->Object().Get<engine::LayoutDocument>() : nullptr;
    // One unit of slack for rounding: on a panel 1920 wide, 1919 is enough.
    const float screen = engine::Panel::Current()->Size().x - 1;
    const engine::Vec2 centre = target.WorldBound().Centre();
    // Climbs to the root, since a covering window may be a later sibling of any ancestor, not just
    // of the target.
    for (const auto* element = &target; element->Parent(); element = element->Parent()) {
        const auto& all = element->Parent()->Children();
        const auto own =
            std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.get() == element; });
        // Later ones lie over it. Whatever darkens the screen is as large.
        if (own != all.end() && std::any_of(own + 1, all.end(), [&](const auto& other) {
                // The branch that holds the tutor's own overlay is left out: its darkness would
                // otherwise count as a cover and hide the very target it lights.
                return other->WorldBound().width >= screen && !(tutor && other->Contains(&tutor->Root())) &&
                       TakesClicks(*other, centre);
            }))
            return true;
    }
    return false;
}

} // namespace

TutorialTarget Of(engine::Element* element) {
    if (!element)
        return [] { return std::nullopt; };
    // Held weakly, so a target may outlive its element and then simply yields nothing.
    return [held = element->weak_from_this()]() -> std::optional<Rect> {
        const auto shown = held.lock();
        if (!shown || !shown->IsShown())
            return std::nullopt;
        const Rect bound = shown->WorldBound();
        return bound.width > 0 && bound.height > 0 && !IsCovered(*shown) ? std::optional(bound)
                                                                         : std::nullopt;
    };
}

TutorialTarget PartOfScreen(Rect share) {
    return [share]() -> std::optional<Rect> {
        const auto size = engine::Panel::Current()->Size();
        // On a panel 1000 high, Lake's shares of 0.42 and 0.27 give a strip from 420 to 690.
        return Rect{share.x * size.x, share.y * size.y, share.width * size.x, share.height * size.y};
    };
}

TutorialTarget Float() {
    return []() -> std::optional<Rect> {
        // Looked up at each call, so a change of tackle or camera is followed.
        const auto* tackle = Game::Instance()->GetActiveTackle();
        const auto* camera = engine::Camera::Main();
        if (!tackle || !camera)
            return std::nullopt;
        const auto centre =
            engine::Panel::Current()->FromScreen(camera->WorldToScreen(tackle->Floater().Position()));
        // The position becomes a square around it: a centre of 400, 300 gives 370 to 430 across
        // and 270 to 330 down.
        return Rect{centre.x - kFloatSize / 2, centre.y - kFloatSize / 2, kFloatSize, kFloatSize};
    };
}

} // namespace game::tutorial
