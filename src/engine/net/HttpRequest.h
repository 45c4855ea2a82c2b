#pragma once

#include <chrono>
#include <cstddef>
#include <string>
#include <vector>

namespace engine {

struct HttpRequest {
    enum class Method { Get, Post };
    /// Addresses that other players may have chosen must stay `PublicOnly`: else they could make this program
    /// talk to a device of the player's own network. `Any` is for addresses that belong to the game.
    enum class Hosts { PublicOnly, Any };

    /// http or https; so is everything it redirects to.
    std::string url;
    Method method = Method::Get;
    Hosts hosts = Hosts::PublicOnly;
    /// Sent with `Post`, as JSON unless a header says otherwise.
    std::string body;
    /// Lines such as "Accept: text/plain".
    std::vector<std::string> headers;
    std::string userAgent;
    /// For the whole exchange, waiting for other requests included.
    std::chrono::milliseconds timeout{50'000};
    /// A longer answer is an error.
    std::size_t largestBody = 16 << 20;
};

struct HttpResponse {
    /// 0 when no answer came.
    int status = 0;
    /// Empty when the whole answer arrived with a status of 200 to 299.
    std::string error;
    /// Whatever arrived, of failed requests too.
    std::string body;

    [[nodiscard]] bool IsSuccess() const { return error.empty(); }
};

} // namespace engine
