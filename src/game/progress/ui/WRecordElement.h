/*
 * Declares the row type that WorldRecordsView creates for its list. Each ref finds a picture or
 * label of the row's template, and Set fills them from one record.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"

namespace game {

// Declared only, as a reference to it is enough here; the .cpp includes the full type.
struct WorldRecordData;

namespace UI::UIWindows::Scripts::Components {

/// A world record as a row: the fish, who caught it, on what and where.
class WRecordElement : public engine::Element {
public:
    WRecordElement();
    // The record itself isn't kept, so a later change to it shows only after another call.
    void Set(const WorldRecordData& record);

private:
    // The strings must match the element names in the template.
    engine::Ref<engine::Element> fishImg{this, "fish-img"};
    engine::Ref<engine::Label> fishName{this, "fish-name"};
    engine::Ref<engine::Label> fishWorldRecord{this, "fish-world-record"};
    engine::Ref<engine::Label> fishMyRecord{this, "fish-my-record"};
    engine::Ref<engine::Label> fishMyCount{this, "fish-my-count"};
    engine::Ref<engine::Label> playerName{this, "player-name"};
    engine::Ref<engine::Label> playerLevel{this, "player-level"};
    engine::Ref<engine::Label> playerTitle{this, "player-title"};
    engine::Ref<engine::Label> playerGuild{this, "player-guild"};
    engine::Ref<engine::Element> baitImg{this, "bait-img"};
    engine::Ref<engine::Label> baitName{this, "bait-name"};
    engine::Ref<engine::Label> baseName{this, "base-name"};
    engine::Ref<engine::Label> locationName{this, "location-name"};
    engine::Ref<engine::Label> date{this, "date"};
};

} // namespace UI::UIWindows::Scripts::Components
} // namespace game
