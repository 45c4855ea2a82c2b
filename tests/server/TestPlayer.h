#pragma once

#include "engine/base/Json.h"
#include "engine/net/SocketIoClient.h"
#include "server/GameServer.h"

#include <chrono>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <stdexcept>
#include <string>

/// Somebody who plays on a server under test: sends what the game would send and reads the answers.
class TestPlayer {
public:
    /// Enters and waits for the player's record.
    explicit TestPlayer(server::GameServer& server, const std::string& name = "Ann")
        : TestPlayer(server.Url()) {
        Send({23, 1, 8, "id of " + name, name, false, "", "1.3.6"});
        Record = WaitFor(R"({"type":23,"cloudType":2)").at("data");
    }
    /// Connects only.
    explicit TestPlayer(const std::string& url) : client_(OptionsFor(url), Callbacks()) { client_.Start(); }
    ~TestPlayer() { client_.Stop(); }

    TestPlayer(const TestPlayer&) = delete;
    TestPlayer& operator=(const TestPlayer&) = delete;

    /// In the game's own form: a text that holds the message, with line breaks.
    void Send(const engine::Json& message) {
        SendRaw("[" + engine::Json(engine::json::Print(message, 2)).dump() + "]");
    }
    void SendRaw(const std::string& arguments) { client_.Emit("data", arguments); }

    /// The next unread message that begins so; earlier ones stay unread. Throws when none comes. Waits longer
    /// than a client whose attempt to connect got stuck: that tries again after 20 s.
    engine::Json WaitFor(const std::string& beginning) {
        std::unique_lock lock(mutex_);
        std::deque<std::string>::iterator found;
        const bool hasCome = changed_.wait_for(lock, std::chrono::seconds(30), [&] {
            found = std::find_if(unread_.begin(), unread_.end(),
                                 [&](const std::string& message) { return message.starts_with(beginning); });
            return found != unread_.end();
        });
        if (!hasCome)
            throw std::runtime_error("nothing came that begins with " + beginning);
        engine::Json message = engine::Json::parse(*found);
        unread_.erase(found);
        return message;
    }
    engine::Json Ask(const engine::Json& message, const std::string& beginning) {
        Send(message);
        return WaitFor(beginning);
    }
    /// The "data" of a cloud table's answer.
    engine::Json AskCloud(const engine::Json& message, int table) {
        return Ask(message, R"({"type":23,"cloudType":)" + std::to_string(table) + ",").at("data");
    }
    /// Returns when the server has handled everything sent so far.
    void Sync() { Ask({15}, "[15,"); }
    /// Whether such a message has come and is unread.
    bool Has(const std::string& beginning) {
        Sync();
        const std::scoped_lock lock(mutex_);
        return std::any_of(unread_.begin(), unread_.end(),
                           [&](const std::string& message) { return message.starts_with(beginning); });
    }
    void Forget() {
        Sync();
        const std::scoped_lock lock(mutex_);
        unread_.clear();
    }

    [[nodiscard]] int Id() const { return Record.at("pInfo").at("player_data").at(0).at("id").get<int>(); }

    engine::Json Record;

private:
    static engine::SocketIoOptions OptionsFor(const std::string& url) {
        engine::SocketIoOptions options;
        options.url = url;
        options.reconnectDelay = std::chrono::milliseconds(10);
        return options;
    }
    engine::SocketIoCallbacks Callbacks() {
        engine::SocketIoCallbacks callbacks;
        callbacks.event = [this](const std::string&, const std::string& arguments) {
            const std::scoped_lock lock(mutex_);
            unread_.push_back(arguments.substr(1, arguments.size() - 2));
            changed_.notify_all();
        };
        return callbacks;
    }

    std::mutex mutex_;
    std::condition_variable changed_;
    std::deque<std::string> unread_;
    engine::SocketIoClient client_;
};
