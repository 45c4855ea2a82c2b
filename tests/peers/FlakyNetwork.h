/*
 * Relays TCP bytes between clients and a server on the loopback address, in one thread of its own.
 * Run polls all sockets, hands on what has arrived, and closes a pair when one side fails. The
 * owner steers it through atomic flags alone, so the links need no lock. What a state loses is
 * merely left unread; Cut drops it by closing the sockets.
 */
#pragma once

#include "peers/SilentPort.h"

#include <atomic>
#include <string>
#include <thread>
#include <vector>

#include <poll.h>

/// Stands between a client and a server on this machine, and loses what it is told to lose.
class FlakyNetwork {
public:
    enum class State {
        Works,
        LosesAnswers, // the server hears everything, the client nothing
        LosesAll      // nobody notices yet
    };

    explicit FlakyNetwork(int serverPort) : serverPort_(serverPort), thread_([this] { Run(); }) {}
    ~FlakyNetwork() {
        // The flag must come before join, or the thread would never end.
        isOver_ = true;
        thread_.join();
    }

    FlakyNetwork(const FlakyNetwork&) = delete;
    FlakyNetwork& operator=(const FlakyNetwork&) = delete;

    [[nodiscard]] std::string Url() const { return port_.Url("http"); }
    void Set(State state) { state_ = state; }
    /// All connections end, with what was on its way. New ones work.
    void Cut() {
        isCut_ = true;
        // Waits until the thread has closed the links. It sets Works before clearing the flag, so
        // new connections pass when this returns.
        while (isCut_)
            std::this_thread::yield();
    }

private:
    struct Link {
        int client;
        int server;
    };

    void Run() {
        while (!isOver_) {
            // Entry 0 is the listener; link i has its client at 1 + 2 * i and its server at 2 + 2
            // * i.
            std::vector<pollfd> sockets{{port_.Socket(), POLLIN, 0}};
            const State state = state_;
            for (const Link& link : links_) {
                sockets.push_back(
                    {link.client, static_cast<short>(state == State::LosesAll ? 0 : POLLIN), 0});
                sockets.push_back({link.server, static_cast<short>(state == State::Works ? POLLIN : 0), 0});
            }
            // Waits at most a millisecond, so the flags are noticed even when no socket stirs.
            poll(sockets.data(), sockets.size(), 1);
            // Goes backwards: closing link i shifts just those already handled, so the rest still
            // match their entries.
            for (std::size_t i = links_.size(); i-- > 0;)
                if (!Pass(sockets[1 + 2 * i], links_[i].server) ||
                    !Pass(sockets[2 + 2 * i], links_[i].client))
                    Close(i);
            if (isCut_) {
                while (!links_.empty())
                    Close(links_.size() - 1);
                state_ = State::Works;
                isCut_ = false;
            }
            // Comes last, since a new link has no entry in sockets yet.
            if (sockets[0].revents & POLLIN)
                Accept();
        }
        while (!links_.empty())
            Close(links_.size() - 1);
    }
    void Accept() {
        const int client = accept(port_.Socket(), nullptr, nullptr);
        const int server = socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        address.sin_port = htons(static_cast<std::uint16_t>(serverPort_));
        links_.push_back({client, server});
        if (connect(server, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0)
            Close(links_.size() - 1);
    }
    /// False: the other side is gone.
    static bool Pass(const pollfd& from, int to) {
        if (!(from.revents & POLLIN))
            return !(from.revents & (POLLERR | POLLNVAL));
        char data[65536];
        const ssize_t size = recv(from.fd, data, sizeof data, 0);
        for (ssize_t sent = 0; sent < size;) {
            // A send may take just part of the data, hence the loop. Without MSG_NOSIGNAL a closed
            // receiver would raise SIGPIPE and end the process.
            const ssize_t part = send(to, data + sent, static_cast<std::size_t>(size - sent), MSG_NOSIGNAL);
            if (part <= 0)
                return false;
            sent += part;
        }
        return size > 0;
    }
    void Close(std::size_t index) {
        close(links_[index].client);
        close(links_[index].server);
        links_.erase(links_.begin() + static_cast<std::ptrdiff_t>(index));
    }

    const int serverPort_;
    const SilentPort port_;
    std::vector<Link> links_; // the thread's
    std::atomic<State> state_{State::Works};
    std::atomic<bool> isCut_{false};
    std::atomic<bool> isOver_{false};
    std::thread thread_; // last: it uses all of the above
};
