#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Where a server is reached: the parts of an address such as "wss://example.org:8443/path/".
struct NetworkEndpoint {
    bool secure = false;
    std::string host;
    int port = 0;
    std::string path;

    /// Nothing unless it begins with ws, wss, http or https and has a host. Without a path: "/socket.io/".
    static std::optional<NetworkEndpoint> Parse(std::string_view url);
    /// Whether the name can only mean this very machine.
    [[nodiscard]] bool IsLoopback() const;
};

} // namespace engine
