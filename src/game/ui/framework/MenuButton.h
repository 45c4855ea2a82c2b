#pragma once

#include "game/core/NotificationSystem.h"

#include <functional>
#include <optional>

namespace game {

/// What a button of the main menu shows and does. Its place is the element of this name in the menu's
/// document.
struct MenuButton {
    const char* name;
    const char* caption; // a text's key
    const char* icon;
    std::function<void()> open;
    std::optional<NotificationType> badge;
};

} // namespace game
