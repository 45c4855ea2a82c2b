/*
 * Runs the game server on a thread of its own and lets other threads work on it through steps. The
 * worker's loop does the recurring announcements, serves the network and then runs the posted
 * steps, so handlers and steps share the world without locking it. An incoming event is parsed,
 * logged and handled, and its answers go back with the receipt or as events of their own. Most
 * public methods of GameServer pass a step through Do, which waits until the worker has run it.
 */
#include "server/GameServer.h"

#include "engine/base/Log.h"
#include "engine/base/MainQueue.h"
#include "server/Competitions.h"
#include "server/GuildMap.h"
#include "server/GuildTasks.h"
#include "server/Handlers.h"
#include "server/World.h"
#include "server/web/WebHost.h"

#include <future>
#include <mutex>
#include <thread>
#include <utility>

namespace server {
namespace {

constexpr const char* kEventName = "data";

} // namespace

/// What runs on the server's thread: network, message log, handlers.
class GameServer::Worker : WebHostEvents {
public:
    // The thread starts last, when all other members exist. The world's callback reaches host_,
    // which is built after world_, so nothing may be sent while the world is being constructed.
    explicit Worker(ServerOptions options)
        : log_(options.logCapacity, options.logFile),
          world_(options,
                 [this](ConnectionId connection, const engine::Json& message) { Send(connection, message); }),
          host_(options.address, options.port, options.sockets, *this), thread_([this] { Run(); }) {}

    // Stopping is itself a step, so the flag is written on the thread that reads it and needs no
    // lock. The join keeps the other members alive until the loop has ended.
    ~Worker() override {
        Post([this](World&) { stopping_ = true; });
        thread_.join();
    }

    // May be called from any thread. Wake comes after the step is in the list, so that the loop
    // finds it when Service returns.
    void Post(std::function<void(World&)> step) {
        {
            const std::scoped_lock lock(mutex_);
            steps_.push_back(std::move(step));
        }
        host_.Wake();
    }

    [[nodiscard]] int Port() const { return host_.Port(); }
    MessageLog& Log() { return log_; }
    void DropConnections() { host_.BreakAll(); }

private:
    void Run() {
        while (!stopping_) {
            AnnounceNewCompetition(world_);
            engine::RunGuarded("new guild tasks", [this] { RenewGuildTasksOfAll(world_); });
            AnnounceNewRound(world_);
            host_.Service(); // never waits longer than it takes until the next sign of life of a client
            std::vector<std::function<void(World&)>> steps;
            {
                const std::scoped_lock lock(mutex_);
                // Takes the whole list and releases the lock before running it, so a step may
                // itself call Post; what it adds runs in the next round.
                steps.swap(steps_);
            }
            for (const auto& step : steps)
                step(world_);
        }
    }

    // Opens the session even for an unreadable message, which then skips the log and the handler
    // and goes on with a default Outcome.
    void OnEvent(ConnectionId connection, const SocketEvent& event) override {
        const auto message = event.name == kEventName ? ReadMessage(event.arguments) : std::nullopt;
        if (!message)
            engine::Log::Warning("server: a message that is no JSON array");
        Session& session = world_.Open(connection);
        session.connection = connection;
        session.sender = event.sender;
        // Logged before it is handled, so a received message stands in the log ahead of its
        // answers.
        if (message)
            log_.Add({LogEntry::Direction::Received, connection, engine::json::Print(*message)});
        if (session.isOver)
            return; // not confirmed either: the same client may go on elsewhere
        const Outcome outcome =
            message ? HandleMessage(world_, session, *message, {event.sender, event.number}) : Outcome();
        if (!outcome.isStored)
            return host_.Break(connection); // the client will say it again
        Deliver(connection, event.number, outcome.messages);
    }

    /// A numbered message gets its answers with the receipt.
    void Deliver(ConnectionId sender, std::int64_t number, const std::vector<Outgoing>& messages) {
        engine::Json answers = engine::Json::array();
        for (const Outgoing& outgoing : messages) {
            // Only the sender's own answers to a numbered message travel in the receipt. If
            // message 7 leads to two answers for its sender and one for another player, the two
            // are gathered for Confirm and the third goes through Send.
            if (number == 0 || outgoing.connection != sender) {
                Send(outgoing.connection, outgoing.message);
            } else if (!world_.Switches.isSilent) {
                answers.push_back({kEventName, outgoing.message});
                log_.Add({LogEntry::Direction::Sent, sender, engine::json::Print(outgoing.message)});
            }
        }
        // Sent even when there are no answers, as an empty array, since the receipt itself
        // confirms the number.
        if (number > 0 && !world_.Switches.isSilent)
            host_.Confirm(sender, number, engine::json::Print(answers), world_.Switches.answerDelay);
    }

    /// The game sends its message as a text that holds JSON.
    static std::optional<engine::Json> ReadMessage(const std::string& arguments) {
        // Takes the first argument, parses it again if it is a string, and accepts it directly if
        // it already is JSON. Broken JSON at either level, an empty list or a result that is no
        // array all give nullopt.
        auto list = engine::json::Parse(arguments);
        const engine::Json& first = list ? engine::json::At(*list, std::size_t{0}) : engine::Json();
        auto message = first.is_string() ? engine::json::Parse(first.get_ref<const std::string&>()) : first;
        return message && message->is_array() ? message : std::nullopt;
    }

    void OnClosed(ConnectionId connection) override { HandleClosed(world_, connection); }

    std::optional<std::string> OnPost(const std::string& path, const std::string& body) override {
        return HandlePost(world_, path, body);
    }

    std::optional<std::string> OnGet(const std::string& path, const std::string& host) override {
        return HandleGet(world_, path, host);
    }

    // The brackets make the message the only element of the event's argument list. While the
    // server is silent nothing is sent and nothing logged, so the log shows only what was handed
    // to the host.
    void Send(ConnectionId connection, const engine::Json& message) {
        if (world_.Switches.isSilent)
            return;
        const std::string text = engine::json::Print(message);
        host_.Emit(connection, kEventName, "[" + text + "]", world_.Switches.answerDelay);
        log_.Add({LogEntry::Direction::Sent, connection, text});
    }

    MessageLog log_;
    World world_;
    WebHost host_;
    // Touched only by the server's thread once that runs.
    bool stopping_ = false;
    std::mutex mutex_; // guards the steps
    std::vector<std::function<void(World&)>> steps_;
    // Stays the last member: members are constructed in the order of declaration, and Run uses all
    // those above.
    std::thread thread_;
};

GameServer::GameServer(ServerOptions options) : worker_(std::make_unique<Worker>(std::move(options))) {}

// Defined here because the worker's type is complete only in this file, and deleting it needs
// that.
GameServer::~GameServer() = default;

int GameServer::Port() const {
    return worker_->Port();
}

std::string GameServer::Url() const {
    return "http://127.0.0.1:" + std::to_string(Port());
}

MessageLog& GameServer::Log() {
    return worker_->Log();
}

// Waits on the caller's thread and not in a step, which would hold up the very thread that adds
// the entries.
bool GameServer::WaitFor(const std::string& beginning, int count, std::chrono::milliseconds timeout) {
    return Log().WaitFor(beginning, count, timeout);
}

// The references captured here stay valid because Do returns only after the step has run. A
// failure of the SQL is thrown to the caller.
engine::Json GameServer::Query(std::string_view sql, const std::vector<engine::Json>& arguments) {
    engine::Json rows;
    Do([&](World& world) { rows = world.Data().Query(sql, arguments); });
    return rows;
}

void GameServer::Change(const std::function<void(ServerSwitches&)>& change) {
    Do([&](World& world) { change(world.Switches); });
}

void GameServer::SetTime(engine::DateTime utc) {
    Do([utc](World& world) { world.SetTime(utc); });
}

// Reads and sets the time in one step, so no other step or message comes between.
void GameServer::AdvanceTime(engine::TimeSpan span) {
    Do([span](World& world) { world.SetTime(world.UtcNow() + span); });
}

void GameServer::Push(const engine::Json& message) {
    Do([&](World& world) { world.SendToAll(message); });
}

// Goes through Do so that the host is used on the server's thread.
void GameServer::DropConnections() {
    Do([this](World&) { worker_->DropConnections(); });
}

// Blocks until the step is done and rethrows what it threw. Not to be called from within a step or
// handler: the server's thread would wait for itself forever.
void GameServer::Do(const std::function<void(World&)>& step) {
    std::promise<void> done;
    worker_->Post([&](World& world) {
        // The loop runs steps without a guard, so an exception that escaped from one would end the
        // process; the promise carries it to the caller instead.
        try {
            step(world);
            done.set_value();
        } catch (...) {
            done.set_exception(std::current_exception());
        }
    });
    done.get_future().get();
}

} // namespace server
