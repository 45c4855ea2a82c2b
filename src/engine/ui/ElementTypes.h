#pragma once

#include "engine/ui/Element.h"

#include <functional>
#include <string>

namespace engine {

/// The elements that a layout document can name as tags. The engine's own are known from the start; the game
/// adds its own by their full names, since two of them may share the last part:
///
///     ElementTypes::Add<game::UI::Chat::ChatUserElement>("UI.Chat.ChatUserElement");
class ElementTypes {
public:
    template <typename T>
    static void Add(const std::string& name) {
        AddMaker(name, [] { return std::make_shared<T>(); });
    }
    /// Null when the name is unknown.
    static ElementPtr Make(const std::string& name);

private:
    static void AddMaker(const std::string& name, std::function<ElementPtr()> make);
};

} // namespace engine
