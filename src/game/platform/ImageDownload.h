#pragma once

#include "engine/net/HttpRequest.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <string>

namespace engine {
class Sprite;
}

namespace game {

/// Whether a player's picture can be fetched there. Some platforms write a word in its place, or give the
/// address of their own empty portrait.
bool IsPictureAddress(const std::string& url);

/// Fetches a picture. Calls `show` with it, or not at all when there is none. Addresses that may come from
/// other players stay `PublicOnly`.
engine::Routine DownloadPicture(std::string url, std::function<void(std::shared_ptr<engine::Sprite>)> show,
                                engine::HttpRequest::Hosts hosts = engine::HttpRequest::Hosts::PublicOnly);

} // namespace game
