#pragma once

#include "game/Namespaces.h"

#include <functional>
#include <string>

namespace game::Orvex {

/// The VK ID sign-in of an Android build. Answers come on the main thread.
class IVKIDPlugin {
public:
    virtual ~IVKIDPlugin() = default;

    /// Set before `Init`: the JSON text of a `VKIDAccessTokenData`, or what went wrong.
    std::function<void(const std::string&)> onMessage;
    std::function<void(const std::string&)> onError;

    virtual void Init() = 0;
    virtual void Authorize() = 0;
};

} // namespace game::Orvex
