/*
 * Cuts a server's address into the parts a connection needs. Parse finds the scheme in a fixed
 * table, which settles encryption and the default port, then divides the rest at the first slash
 * and at a colon before it. ParsePort checks a written port. A failed check gives nothing, not a
 * half-filled endpoint.
 */
#include "engine/net/NetworkEndpoint.h"

#include <algorithm>
#include <charconv>
#include <iterator>

namespace engine {
namespace {

struct Scheme {
    std::string_view prefix;
    bool secure;
    int port;
};

constexpr Scheme kSchemes[] = {
    {"ws://", false, 80},
    {"http://", false, 80},
    {"wss://", true, 443},
    {"https://", true, 443},
};

std::optional<int> ParsePort(std::string_view text) {
    int port = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, port);
    // The number must reach the end of the text, so "80x" fails, and so does the empty port in
    // "host:".
    if (error != std::errc() || stop != end || port < 1 || port > 65535)
        return std::nullopt;
    return port;
}

} // namespace

std::optional<NetworkEndpoint> NetworkEndpoint::Parse(std::string_view url) {
    const auto* scheme =
        std::find_if(std::begin(kSchemes), std::end(kSchemes),
                     [url](const Scheme& candidate) { return url.starts_with(candidate.prefix); });
    if (scheme == std::end(kSchemes) || url.find_first_of(" \t\r\n?#") != url.npos)
        return std::nullopt;
    url.remove_prefix(scheme->prefix.size());

    // A missing slash or colon gives npos, which the minimum turns into the end of the text or
    // host. In "example.org:8443/path/" the path starts at 16 and the host ends at 11.
    const std::size_t pathStart = std::min(url.find('/'), url.size());
    const std::size_t hostEnd = std::min(url.find(':'), pathStart);
    const auto port =
        hostEnd == pathStart ? scheme->port : ParsePort(url.substr(hostEnd + 1, pathStart - hostEnd - 1));
    if (hostEnd == 0 || !port)
        return std::nullopt;
    const std::string_view path = url.substr(pathStart);
    return NetworkEndpoint{scheme->secure, std::string(url.substr(0, hostEnd)), *port,
                           std::string(path.size() > 1 ? path : "/socket.io/")};
}

bool NetworkEndpoint::IsLoopback() const {
    return host == "localhost" || host.starts_with("127.");
}

} // namespace engine
