#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

namespace game::UI::Components {

/// A card on the guild's board of tasks.
class GuildTaskElement : public engine::Element {
public:
    explicit GuildTaskElement(const GuildTask& task);
    [[nodiscard]] const GuildTask& Task() const { return task_; }
    /// Which may have arrived late.
    void ShowPicture();

private:
    GuildTask task_;
    engine::Element& picture_;
};

} // namespace game::UI::Components
