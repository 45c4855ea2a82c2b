#pragma once

#include "engine/base/Json.h"
#include "game/net/IClient.h"
#include "game/net/NetworkManager.h"

#include <map>
#include <string>
#include <vector>

namespace game::test {

/// Stands in for the connection and the server behind it: notes what the game sends, answers by script.
class ScriptedServer {
public:
    /// Compact JSON text of all that was sent, in order.
    std::vector<std::string> sent;
    std::string connectedTo;
    bool isReachable = true;

    /// Each message that begins so is answered with this, also several times.
    void Answer(const std::string& beginning, engine::Json answer) {
        answers_[beginning] = std::move(answer);
    }

    /// How many messages began so.
    [[nodiscard]] int Count(const std::string& beginning) const {
        int count = 0;
        for (const auto& message : sent)
            count += message.starts_with(beginning) ? 1 : 0;
        return count;
    }

    void Take(const engine::Json& message) {
        sent.push_back(engine::json::Print(message));
        for (const auto& [beginning, answer] : answers_)
            if (sent.back().starts_with(beginning))
                Say(answer);
    }
    /// What the server says on its own. It arrives with the next frame.
    void Say(const engine::Json& message) {
        link->HandleData(engine::json::Print(engine::Json::array({message})));
    }

    NetworkManager* link = nullptr;

private:
    std::map<std::string, engine::Json> answers_;
};

class ScriptedClient : public IClient {
public:
    ScriptedClient(NetworkManager& link, ScriptedServer& server) : link_(link), server_(server) {
        server.link = &link;
    }

    void Connect(const std::string& url) override {
        if (isOpen_ || !server_.isReachable)
            return;
        isOpen_ = true;
        server_.connectedTo = url;
        Reconnect();
    }
    /// What happens at each new connection.
    void Reconnect() {
        for (const auto& greeting : link_.Greetings())
            server_.Take(greeting);
        link_.Connected();
    }
    void Disconnect() override { isOpen_ = false; }
    void SendData(const engine::Json& message) override {
        if (isOpen_)
            server_.Take(message);
    }

private:
    NetworkManager& link_;
    ScriptedServer& server_;
    bool isOpen_ = false;
};

} // namespace game::test
