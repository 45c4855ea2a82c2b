#include "game/tutorial/ui/TutorialTarget.h"

#include "engine/ui/Panel.h"
#include "engine/world/Camera.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/catch/Tackle.h"
#include "game/world/Game.h"

#include <memory>

namespace game::tutorial {
namespace {

using engine::Rect;

constexpr float kFloatSize = 60;

} // namespace

TutorialTarget Of(engine::Element* element) {
    if (!element)
        return [] { return std::nullopt; };
    return [held = element->weak_from_this()]() -> std::optional<Rect> {
        const auto shown = held.lock();
        if (!shown || !shown->IsShown())
            return std::nullopt;
        const Rect bound = shown->WorldBound();
        return bound.width > 0 && bound.height > 0 ? std::optional(bound) : std::nullopt;
    };
}

TutorialTarget PartOfScreen(Rect share) {
    return [share]() -> std::optional<Rect> {
        const auto size = engine::Panel::Current()->Size();
        return Rect{share.x * size.x, share.y * size.y, share.width * size.x, share.height * size.y};
    };
}

TutorialTarget Float() {
    return []() -> std::optional<Rect> {
        const auto* tackle = Game::Instance()->GetActiveTackle();
        const auto* camera = engine::Camera::Main();
        if (!tackle || !camera)
            return std::nullopt;
        const auto centre =
            engine::Panel::Current()->FromScreen(camera->WorldToScreen(tackle->Floater().Position()));
        return Rect{centre.x - kFloatSize / 2, centre.y - kFloatSize / 2, kFloatSize, kFloatSize};
    };
}

} // namespace game::tutorial
