/*
 * Connects the player to the game server and brings what the client reports onto the main thread.
 * Starting announces the hub, makes the client and waits for user and save data; then the player
 * gets a name, the greetings are built and the client connects. Received texts are parsed where
 * they arrive, queued, and passed on by their type. The client's thread reads the greetings too,
 * so a mutex guards them. While a notice is shown the game's clock stands still, until a new
 * connection hides it.
 */
#include "game/net/NetworkManager.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "engine/net/NetworkEndpoint.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/net/Cloud.h"
#include "game/net/DefaultClient.h"
#include "game/net/Message.h"
#include "game/net/ServerMessages.h"
#include "game/net/ServerRemoteConfig.h"
#include "game/platform/GaIlrdClient.h"
#include "game/platform/IAd.h"
#include "game/platform/ISDK.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"

#include <optional>

namespace game {

using engine::Json;

namespace {

constexpr const char* kLocalServer = "http://127.0.0.1:3000";
constexpr int kReconnectFontSize = 55;
constexpr int kLostFontSize = 32;
constexpr int kGuestNumbers = 100'000;

Json TimeRequest() {
    return MakeMessage(PacketTypes::getCurrentTime);
}

std::optional<Json> ReadMessage(const std::string& arguments) {
    auto list = engine::json::Parse(arguments);
    // Only the first argument of the event counts: [[7,"a"],1] gives [7,"a"].
    if (list && list->is_array() && !list->empty())
        return std::move(list->front());
    engine::Log::Warning("The server sent a message that is none.");
    return std::nullopt;
}

void WarnOfOpenConnection(const std::string& address) {
    const auto endpoint = engine::NetworkEndpoint::Parse(address);
    // Only warns, the connection is made all the same. The loopback address stays silent, since
    // its traffic doesn't leave the machine.
    if (endpoint && !endpoint->secure && !endpoint->IsLoopback())
        engine::Log::Warning("The connection to the game server is not encrypted.");
}

} // namespace

NetworkManager::NetworkManager(Settings settings, ClientFactory makeClient)
    : settings_(std::move(settings)), makeClient_(std::move(makeClient)),
      cloud_(std::make_unique<game::Cloud>()), remoteConfig_(std::make_unique<ServerRemoteConfig>()),
      messages_(std::make_unique<ServerMessages>()) {}

NetworkManager::~NetworkManager() = default;

NetworkManager* NetworkManager::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<NetworkManager>() : nullptr;
}

void NetworkManager::Created() {
    // A second link in the same scene removes itself, so that `Instance` stays unambiguous.
    if (Instance() != this) {
        Object().Destroy();
        return;
    }
    // Not possible in the constructor: no shared pointer owns the object there, and
    // `weak_from_this` would give an empty one.
    self_ = weak_from_this();
}

void NetworkManager::Started() {
    // Comes before the client exists, so listeners can set up their tables and readers before the
    // first answer.
    OnCloudInitialized();
    client_ =
        makeClient_ ? makeClient_(*this) : std::make_unique<DefaultClient>(*this, settings_.unconfirmedFile);
    if (auto* user = OrvexSDK::User())
        connections_ += user->OnDataHandler.Connect([this] {
            isUserGetted_ = true;
            ConnectIfReady();
        });
    if (auto* saves = OrvexSDK::Saves())
        connections_ += saves->DataLoadedHandler.Connect([this] {
            isSaveGetted_ = true;
            ConnectIfReady();
        });

    // From now on the greetings are empty: a reconnection restores the link but doesn't enter the
    // player again.
    connections_ += messages_->OnSessionTerminated.Connect([this](const std::string&) {
        isSessionOver_ = true;
        PrepareGreetings();
    });

    if (auto* revenue = GaIlrdClient::Instance())
        revenue->BindRemoteConfig(remoteConfig_.get(), "ga_ilrd_endpoint", "ga_ilrd_token");

    // On RuStore the player chooses a login first; its data then come to the handlers above.
    const auto* platform = OrvexSDK::Instance();
    if (platform && platform->SDK()->IsInitialized && platform->CurrentPlaftormId != PlatformId::RUSTORE)
        ConnectToServer();
}

void NetworkManager::ConnectIfReady() {
    // The two may come in either order. Once both flags are set, each further event connects
    // again; the client ignores that, but the name and the greetings are brought up to date.
    if (isUserGetted_ && isSaveGetted_)
        ConnectToServer();
}

void NetworkManager::ConnectToServer() {
    // The order matters: listeners of `OnPlayerKnown` find the name in the save record, the
    // greetings are built after they ran, and the client asks for the greetings as soon as it
    // connects.
    ChoosePlayerName();
    OnPlayerKnown();
    PrepareGreetings();
    const std::string& address = settings_.isLocalServer ? kLocalServer : settings_.address;
    WarnOfOpenConnection(address);
    client_->Connect(address);
}

void NetworkManager::ChoosePlayerName() {
    auto& saved = OrvexSDK::Saves()->StoredData;
    // A player past the tutorial gets his platform name. Before that, or when the platform has
    // none, he becomes "NewPlayer" with a random number.
    if (saved.UserName.empty() && saved.TutorialCompleted)
        saved.UserName = OrvexSDK::User()->Name;
    if (saved.UserName.empty())
        saved.UserName = "NewPlayer" + std::to_string(GetScene().GetRandom().Range(0, kGuestNumbers));
}

void NetworkManager::PrepareGreetings() {
    std::vector<Json> greetings;
    // Entering again would throw the player out where he plays now.
    if (!isSessionOver_)
        greetings = {cloud_->MakeEnterMessage(), ServerRemoteConfig::MakeRequest(), TimeRequest()};
    // The messages are built before locking, so the client's thread waits only for a move.
    const std::lock_guard guard(greetingsMutex_);
    greetings_ = std::move(greetings);
}

std::vector<Json> NetworkManager::Greetings() const {
    // Gives a copy, so the caller can go through the list while the main thread replaces it.
    const std::lock_guard guard(greetingsMutex_);
    return greetings_;
}

void NetworkManager::Connected() {
    Enqueue([this] {
        Logger::Log("Connected to server.");
        // The notice goes and the flag is set before the event, because `GetServerTime` sends
        // nothing for a listener otherwise.
        HideNotice();
        isConnected_ = true;
        OnConnected();
    });
}

void NetworkManager::Disconnected() {
    // The player may have another name by now, and the next connection is at least a second away.
    Enqueue([this] { PrepareGreetings(); });
}

void NetworkManager::Reconnecting(int attempt) {
    Enqueue([this, attempt] {
        const std::string number = std::to_string(attempt);
        Logger::Log("Обновление сервера. Сервер недоступен. Попытка подключения #" + number + "...");
        // `isConnected_` isn't cleared when a connection breaks, so it tells a lost server from
        // one that was never reached.
        const char* what =
            isConnected_ ? "The connection to the server is lost" : "The server can't be reached";
        ShowNotice({true, LocalText(what) + ".\n" + LocalText("Reconnect") + ": ... (" + number + ")",
                    kReconnectFontSize});
    });
}

void NetworkManager::ConnectionLost() {
    Enqueue([this] {
        ShowNotice({true,
                    LocalText("The connection to the server is lost.") + "\n" +
                        LocalText("Possible causes:") + "\n" + LocalText("1. You were inactive.") + "\n" +
                        LocalText("2. Now the game server is being updated.") + "\n" +
                        LocalText("Try refreshing the page. Sincerely, OrvexGames."),
                    kLostFontSize});
    });
}

void NetworkManager::ShowNotice(Notice notice) {
    // Only the first notice pauses the game. Later attempts just change the text, so a single
    // `Resume` answers a single `Pause`.
    const bool wasShown = std::exchange(notice_, std::move(notice)).isShown;
    if (auto* platform = OrvexSDK::Instance(); platform && !wasShown)
        platform->Pause(true);
    OnNoticeChanged(notice_);
}

void NetworkManager::HideNotice() {
    // A connection that comes without trouble must not end a pause that someone else began.
    if (!notice_.isShown)
        return;
    // Cleared first, so that whoever reacts to the resumed game already sees no notice.
    notice_ = {};
    if (auto* platform = OrvexSDK::Instance())
        platform->Resume();
    OnNoticeChanged(notice_);
}

void NetworkManager::Frame() {
    // Whoever ends a pause of his own must not let the game run on without a server.
    if (notice_.isShown)
        GetScene().GetClock().SetScale(0);
}

void NetworkManager::SendData(const Json& message) {
    if (client_)
        client_->SendData(message);
}

bool NetworkManager::IsReliable() const {
    return client_ && client_->IsReliable();
}

void NetworkManager::GetServerTime() {
    // Each new connection begins with this question: many would only pile up until then.
    if (isConnected_ && !notice_.isShown)
        SendData(TimeRequest());
}

void NetworkManager::HandleData(const std::string& text) {
    if (auto read = ReadMessage(text)) {
        // Shared, because steps are copied and messages may be long.
        const auto message = std::make_shared<Json>(std::move(*read));
        Enqueue([this, message] { HandleMessage(*message); });
    }
}

void NetworkManager::HandleLateAnswer(const std::string& text) {
    // Whether it is a payment is decided in the queued step, because the hub and the message
    // readers belong to the main thread. Other late answers are dropped.
    if (const auto message = ReadMessage(text))
        Enqueue([this, message] {
            const bool isTable = ServerMessages::TypeOf(*message) == PacketTypes::cloudMessage;
            if (isTable ? cloud_->IsPayment(*message) : messages_->IsPayment(*message))
                latePayments_.push_back(*message);
        });
}

void NetworkManager::TakeLatePayments() {
    // The list is emptied before the loop. A payment that is a table message leads through
    // `HandleMessage` back here, finds nothing left, and so none is applied twice.
    for (const Json& payment : std::exchange(latePayments_, {}))
        engine::RunGuarded("a late payment", [&] { HandleMessage(payment); });
}

void NetworkManager::HandleMessage(const Json& message) {
    switch (ServerMessages::TypeOf(message)) {
    case PacketTypes::getCurrentTime:
        return ReadServerTime(message);
    case PacketTypes::cloudMessage:
        cloud_->Handlers(message);
        // Checked after each table message, so late payments wait in `latePayments_` until the
        // full load is in.
        if (cloud_->DataLoaded) // the player has his purse
            TakeLatePayments();
        return;
    case PacketTypes::remoteConfig:
        return remoteConfig_->Handlers(message);
    default:
        return messages_->Handle(message);
    }
}

void NetworkManager::ReadServerTime(const Json& message) {
    const auto time =
        Utils::ConvertJavaScriptDateTime(engine::json::ToText(ServerMessages::Element(message, 1)));
    // A text that can't be read keeps the last known time and raises no event.
    if (!time)
        return;
    serverTime_ = *time;
    OnServerTimeReceived();
}

void NetworkManager::Enqueue(std::function<void()> step) {
    // The step holds a bare `this`, so it runs only if the weak pointer still locks; `alive` then
    // keeps the link in existence until the step ends.
    GetScene().Queue().Append([self = self_, step = std::move(step)] {
        if (const auto alive = self.lock(); alive && !alive->IsDestroyed())
            step();
    });
}

void NetworkManager::Destroyed() {
    // The login handlers go first, since they would use `client_`. Disconnecting then stops the
    // client's callbacks before it is freed, and a later `SendData` finds null and does nothing.
    connections_.Clear();
    if (client_)
        client_->Disconnect();
    client_.reset();
}

} // namespace game
