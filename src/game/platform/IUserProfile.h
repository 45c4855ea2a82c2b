#pragma once

#include "game/Namespaces.h"

#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game::Orvex {

/// A user of the store's game service. The picture may arrive later than the rest.
class IUserProfile {
public:
    virtual ~IUserProfile() = default;
    [[nodiscard]] virtual std::string Id() const = 0;
    [[nodiscard]] virtual std::string UserName() const = 0;
    /// Null until it is there.
    [[nodiscard]] virtual std::shared_ptr<engine::Sprite> Image() const = 0;
};

} // namespace game::Orvex
