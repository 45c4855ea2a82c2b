#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace game {

class IClient;
class ServerMessages;
inline namespace GameLogic {
class Cloud;
class ServerRemoteConfig;
} // namespace GameLogic

/// The link to the game server: decides when to connect, sends all messages and hands each received one to
/// its reader on the main thread. It has to be created before the platform layer, and started before the
/// login.
class NetworkManager : public engine::Component {
public:
    /// What the player is told while there is no connection.
    struct Notice {
        bool isShown = false;
        std::string text;
        int fontSize = 0;
    };
    struct Settings {
        /// Connects to the server on this machine, whatever `address` says.
        bool isLocalServer = false;
        std::string address;
        std::string clientVersion;
        /// Keeps what the server hasn't confirmed when the game ends; without a name nothing is kept.
        std::filesystem::path unconfirmedFile;
    };
    using ClientFactory = std::function<std::unique_ptr<IClient>(NetworkManager&)>;

    /// Tests may bring their own client.
    explicit NetworkManager(Settings settings, ClientFactory makeClient = {});
    ~NetworkManager() override;

    /// Null when the current scene has none.
    [[nodiscard]] static NetworkManager* Instance();

    /// Raised once, when all components of the scene have been created; the hub and the configuration exist.
    engine::Event<> OnCloudInitialized;
    /// Before the first connection: the save record holds the name under which the player will enter.
    engine::Event<> OnPlayerKnown;
    /// After every connection and reconnection, on the main thread.
    engine::Event<> OnConnected;
    engine::Event<> OnServerTimeReceived;
    /// The notice about the lost connection appeared, changed or went.
    engine::Event<const Notice&> OnNoticeChanged;

    [[nodiscard]] game::Cloud& Cloud() const { return *cloud_; }
    [[nodiscard]] ServerRemoteConfig& SRemoteConfig() const { return *remoteConfig_; }
    /// The events of all messages that aren't about a table.
    [[nodiscard]] ServerMessages& Messages() const { return *messages_; }
    /// True from the first connection on.
    [[nodiscard]] bool IsConnected() const { return isConnected_; }
    /// The last time the server told, without zone; the earliest date before that. It doesn't tick.
    [[nodiscard]] engine::DateTime ServerTime() const { return serverTime_; }
    [[nodiscard]] const std::string& ClientVersion() const { return settings_.clientVersion; }
    [[nodiscard]] const Notice& CurrentNotice() const { return notice_; }

    /// Sends one message: an array that begins with its `PacketTypes` number.
    void SendData(const engine::Json& message);
    /// False: what was on its way when a connection broke may be lost, questions too. See `IClient`.
    [[nodiscard]] bool IsReliable() const;
    /// Whether new things may be called by the ids that the client drew before the server's have come. The
    /// servers that give receipts understand them.
    [[nodiscard]] bool KnowsClientIds() const { return IsReliable(); }
    /// Asks for the server's time; the answer raises `OnServerTimeReceived`.
    void GetServerTime();

    // What the client reports, from any thread:
    /// What the server has to hear first on each new connection.
    [[nodiscard]] std::vector<engine::Json> Greetings() const;
    void Connected();
    void Disconnected();
    /// `attempt` counts from 1.
    void Reconnecting(int attempt);
    /// There is no connection and there won't be one.
    void ConnectionLost();
    /// The argument list of a received event as JSON text.
    void HandleData(const std::string& text);
    /// The same, for an answer to an earlier run of the game. What it pays or costs the player still counts.
    void HandleLateAnswer(const std::string& text);

    void Created() override;
    void Started() override;
    void Frame() override;
    void Destroyed() override;

private:
    void ConnectIfReady();
    void ConnectToServer();
    void ChoosePlayerName();
    void PrepareGreetings();
    void ReadServerTime(const engine::Json& message);
    void HandleMessage(const engine::Json& message);
    void TakeLatePayments();
    void ShowNotice(Notice notice);
    void HideNotice();
    /// Runs a step on the main thread, unless the link is gone by then.
    void Enqueue(std::function<void()> step);

    const Settings settings_;
    const ClientFactory makeClient_;
    std::unique_ptr<game::Cloud> cloud_;
    std::unique_ptr<ServerRemoteConfig> remoteConfig_;
    std::unique_ptr<ServerMessages> messages_;
    std::unique_ptr<IClient> client_;
    std::weak_ptr<engine::Component> self_;
    engine::Connections connections_;
    Notice notice_;
    engine::DateTime serverTime_;
    std::vector<engine::Json> latePayments_;
    bool isConnected_ = false;
    bool isSessionOver_ = false;
    bool isUserGetted_ = false;
    bool isSaveGetted_ = false;
    mutable std::mutex greetingsMutex_; // guards `greetings_`
    std::vector<engine::Json> greetings_;
};

} // namespace game
