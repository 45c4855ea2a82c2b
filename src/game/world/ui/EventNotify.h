#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

#include <string>

namespace game {

/// A line that appears over all screens and goes away by itself. An overlay: see `Screens::AddOverlay`.
class EventNotify : public engine::Component {
public:
    static constexpr const char* kDocument = "layouts/world/event-notify.xml";

    void Notify(const std::string& message);

    /// To the events that it tells of.
    engine::Connections sources;

private:
    engine::TweenHandle animation_;
};

} // namespace game
