#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "game/Namespaces.h"
#include "game/records/Records.h"

#include <optional>

namespace game::UI::Components {

/// The card of a fish in the keep net, with a badge for each thing that is special about it.
class FishCageFishElement : public engine::Element {
public:
    FishCageFishElement();

    [[nodiscard]] const std::optional<SFData>& FishData() const { return fish_; }
    void SetFishData(const SFData& fish);
    /// Leaves the card as it is while the pictures of the fish aren't there.
    void UpdateUI();

private:
    void ShowBadges();

    engine::Ref<engine::Element> picture{this, "img"};
    engine::Ref<engine::Label> nameLabel{this, "name"};
    engine::Ref<engine::Label> weight{this, "weight"};
    engine::Ref<engine::Element> greenBadge{this, "green-badge"};
    engine::Ref<engine::Element> orangeBadge{this, "orange-badge"};
    engine::Ref<engine::Element> blueBadge{this, "blue-badge"};
    engine::Ref<engine::Element> purpleBadge{this, "purple-badge"};
    engine::Ref<engine::Element> redBadge{this, "red-badge"};
    engine::Ref<engine::Element> badgeLine{this, "badge-color-line"};
    std::optional<SFData> fish_;
};

} // namespace game::UI::Components
