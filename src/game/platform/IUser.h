#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Routine.h"
#include "game/Namespaces.h"

#include <functional>
#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game::Orvex {

class IUserProfile;

/// Who is playing, as the store platform knows it.
class IUser {
public:
    virtual ~IUser() = default;

    std::string Id;
    std::string Name;
    std::string Photo_100; // an address, nothing, or "google": the picture of the platform's profile
    std::string Photo_200;
    bool IsAuthorized = false;
    std::string Language;
    std::string Rank;
    std::string Score;
    bool IsUserDataReceived = false;
    engine::Event<> OnDataHandler;

    virtual void GetInfo() = 0;

    /// Receives the picture; null means: show none.
    using ShowImage = std::function<void(std::shared_ptr<engine::Sprite>)>;
    virtual engine::Routine DownloadImage(std::string imageUrl, ShowImage imageComponent,
                                          std::shared_ptr<IUserProfile> profile) = 0;
};

} // namespace game::Orvex
