#pragma once

#include <stdexcept>
#include <string>

#include <arpa/inet.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

/// A loopback port whose connections are made by the system but never answered by anyone.
class SilentPort {
public:
    SilentPort() : socket_(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        auto* generic = reinterpret_cast<sockaddr*>(&address);
        if (bind(socket_, generic, size) != 0 || listen(socket_, 100) != 0 ||
            getsockname(socket_, generic, &size) != 0)
            throw std::runtime_error("no loopback port");
        address_ = "127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    }
    ~SilentPort() { close(socket_); }

    SilentPort(const SilentPort&) = delete;
    SilentPort& operator=(const SilentPort&) = delete;

    [[nodiscard]] std::string Url(const std::string& scheme = "ws") const {
        return scheme + "://" + address_;
    }

    /// Listens, for who wants to answer after all.
    [[nodiscard]] int Socket() const { return socket_; }

private:
    int socket_;
    std::string address_;
};
