#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <optional>

namespace game::UI::Components {

/// The card of a skill that can be clicked. The window that shows it writes the level and binds the pointer.
class SkillElement : public engine::Element {
    engine::Element& frame_; // of the picture
    engine::Element& texts_;

public:
    SkillElement();
    /// Picture, name and description.
    void SetData(const SkillData& skill);

    std::optional<SkillData> Data;
    engine::Element& SkillImage;
    engine::Label& SkillName;
    engine::Label& SkillDescription;
    engine::Label& SkillLevel;

    /// Lights up under the pointer.
    void SetBorderColor(bool isActive);
};

} // namespace game::UI::Components
