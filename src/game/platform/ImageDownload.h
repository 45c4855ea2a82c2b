#pragma once

#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game {

/// Fetches a picture from an address that may come from other players: public web servers only. Calls `show`
/// with it, or not at all when there is none.
engine::Routine DownloadPicture(std::string url, std::function<void(std::shared_ptr<engine::Sprite>)> show);

} // namespace game
