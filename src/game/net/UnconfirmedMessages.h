#pragma once

#include <filesystem>
#include <string>
#include <utility>

namespace game {

/// The file that keeps what the server hasn't confirmed from one run of the game to the next: what was bought
/// without a connection, say. It holds one backlog for each player and server. Used by `DefaultClient`, one
/// thread at a time.
class UnconfirmedMessages {
public:
    /// Without a name nothing is kept.
    explicit UnconfirmedMessages(std::filesystem::path file) : file_(std::move(file)) {}

    /// Whose messages all other calls are about. A server on this machine may have another port each time.
    void SetOwner(const std::string& serverUrl, const std::string& player);
    /// See `engine::SocketIoClient::Backlog`; empty when there is none.
    [[nodiscard]] std::string Read() const;
    void Write(const std::string& backlog) const;
    void Remove() const;

private:
    const std::filesystem::path file_;
    std::string owner_;
};

} // namespace game
