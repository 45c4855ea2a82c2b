#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Element.h"
#include "game/profile/wardrobe/CosmeticItem.h"

#include <string>
#include <vector>

namespace game {

/// A dressed angler inside a window: `<UI.Components.PersonElement class="…"/>`, 13 wide for 18 high. Shows
/// the player as he is dressed now, unless it was given somebody else's outfit.
class PersonElement : public engine::Element {
public:
    PersonElement();

    /// Another player's clothes, from now on.
    void Wear(const Outfit& outfit);
    /// The player's own again.
    void WearOwn();

private:
    struct Part {
        std::string category;
        engine::Element* picture;
    };

    void Dress();

    std::vector<Part> parts_;
    engine::Element* body_ = nullptr;
    Outfit other_; // empty: the player's own
    engine::Connections connections_;
};

} // namespace game
