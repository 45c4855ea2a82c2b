#pragma once

#include "engine/ui/Element.h"

namespace game {

struct CollectionItem;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {
inline namespace Components {

/// What a case may hold: the thing, its slot, and how often it comes.
class SCPItemElement : public engine::Element {
public:
    explicit SCPItemElement(const CollectionItem& item);
};

} // namespace Components
} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
