#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

#include <string>

namespace game::UI::Components {

/// A line of the guild's news with its date.
class GuildMessageElement : public engine::Element {
public:
    GuildMessageElement();
    /// As the server writes it: in English, the date after "|".
    void Bind(const std::string& message);

private:
    engine::Label& text_;
    engine::Label& data_;
};

} // namespace game::UI::Components
