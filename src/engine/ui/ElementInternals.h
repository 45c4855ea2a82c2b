#pragma once

#include "engine/base/MainQueue.h"
#include "engine/render/Box.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Element.h"

#include <functional>
#include <memory>
#include <string>

struct YGConfig;

namespace engine {

/// One configuration for all nodes of the layout engine.
YGConfig* LayoutConfig();

struct ScheduledCall::State {
    std::function<void()> call;
    double interval = 0; // seconds
    double remaining = 0;
    bool isRepeated = true;
    bool isPaused = false;
    bool isStopped = false;
};

struct Element::HandlerEntry {
    std::type_index type;
    const UiOwner* owner;
    std::weak_ptr<void> alive; // of the owner; not asked when there is none
    std::string name;
    Phase phase;
    std::shared_ptr<std::function<void(UiEvent&)>> call;
};

/// What an element is drawn with; made anew when a style or its size changes.
struct Element::Painted {
    Box box;
    bool hasBox = false;
    std::function<void(Painter&)> draw; // own drawing
    SpritePtr drawing;                  // and its result
    Vec2 drawingSize;
    bool isDrawingOld = true;
};

} // namespace engine
