/*
 * Fetches a player's portrait over the web as a coroutine. The request goes out through the
 * platform host, the routine waits until the answer arrives, and a body that decodes becomes a
 * sprite for the caller. A failed request and an undecodable body end alike, with a log line and
 * no call. The address check stands apart: the download doesn't run it.
 */
#include "game/platform/ImageDownload.h"

#include "engine/base/Log.h"
#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "game/platform/OrvexSDK.h"

#include <optional>

namespace game {
namespace {

constexpr std::size_t kLargestPicture = 4 << 20;     // bytes
constexpr const char* kNoPicture = "/images/camera"; // the path of a portal's empty portrait

} // namespace

bool IsPictureAddress(const std::string& url) {
    return (url.starts_with("https://") || url.starts_with("http://")) &&
           url.find(kNoPicture) == std::string::npos;
}

engine::Routine DownloadPicture(std::string url, std::function<void(std::shared_ptr<engine::Sprite>)> show,
                                engine::HttpRequest::Hosts hosts) {
    engine::HttpRequest request;
    request.hosts = hosts;
    request.url = url;
    request.largestBody = kLargestPicture;
    // Shared between the routine and the callback, so an answer that comes after the routine is
    // gone still has somewhere to write.
    const auto answer = std::make_shared<std::optional<engine::HttpResponse>>();
    OrvexSDK::Instance()->Host().web(std::move(request),
                                     [answer](const engine::HttpResponse& response) { *answer = response; });
    const std::function<bool()> hasAnswer = [answer] { return answer->has_value(); };
    co_await engine::Until(hasAnswer);
    auto image = (*answer)->IsSuccess() ? engine::Image::Decode((*answer)->body) : std::nullopt;
    if (!image) {
        engine::Log::Info("A picture could not be fetched: " + (*answer)->error);
        co_return;
    }
    show(engine::Sprite::FromImage("avatar", std::make_shared<engine::Image>(std::move(*image))));
}

} // namespace game
