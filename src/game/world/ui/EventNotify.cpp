/*
 * Shows one message at a time: a label fades in, stays and fades out, about 3.6 seconds in all,
 * and then the `SelfHider` on the same object deactivates it. A new message takes the place of the
 * old one and starts from zero opacity.
 */
#include "game/world/ui/EventNotify.h"

#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "game/world/ui/SelfHider.h"

namespace game {
namespace {

constexpr double kFade = 0.3; // seconds
constexpr double kStay = 3;

} // namespace

void EventNotify::Notify(const std::string& message) {
    using engine::ElementTweens;
    Object().SetActive(true);
    auto& label = *Object().Get<engine::LayoutDocument>()->Root().Find<engine::Label>("event-notify-text");
    label.SetText(message);
    label.SetOpacity(0);
    // Ends the run of an earlier message, whose fades would work on the same label and whose end
    // would hide this one too soon.
    animation_.Kill();
    animation_ =
        GetScene().Tweens().Play(engine::TweenSequence()
                                     .Append(ElementTweens::Fade(label, 1, kFade))
                                     .Append(engine::TweenStep::Wait(kStay))
                                     .Append(ElementTweens::Fade(label, 0, kFade)),
                                 {.onComplete = [this] { Object().Get<SelfHider>()->DeactivateSelf(); }});
}

} // namespace game
