#pragma once

#include "engine/ui/Button.h"
#include "game/Namespaces.h"

namespace game {

struct BaitData;
struct FishData;

inline namespace UI {
inline namespace Components {

/// The card of a species or of a bait in the encyclopedia.
class EncyclopediaFishElement : public engine::Button {
public:
    EncyclopediaFishElement();
    void Set(const FishData& fish);
    /// Baits are shown on smaller cards.
    void Set(const BaitData& bait);

private:
    engine::Element& image_;
    engine::Label& name_;
};

} // namespace Components
} // namespace UI
} // namespace game
