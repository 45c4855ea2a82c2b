/*
 * Gives the owner a handle on a session that runs on its own thread. Calls are passed to the
 * shared session, which does its own locking; only starting and stopping touch the thread object.
 */
#include "engine/net/SocketIoClient.h"

#include "engine/net/SocketIoPacket.h"
#include "engine/net/SocketIoSession.h"

#include <utility>

namespace engine {

SocketIoClient::SocketIoClient(SocketIoOptions options, SocketIoCallbacks callbacks)
    : session_(std::make_shared<SocketIoSession>(std::move(options), std::move(callbacks))) {}

SocketIoClient::~SocketIoClient() {
    Stop();
    if (thread_.joinable())
        thread_.detach(); // destroyed inside a callback: the thread ends by itself
}

void SocketIoClient::Start() {
    if (thread_.joinable())
        return;
    const auto guard = session_->Lock(); // a callback may need thread_, so it must be set first
    thread_ = std::thread([session = session_] { session->Run(); });
}

void SocketIoClient::Stop() {
    session_->RequestStop();
    // A thread can't join itself, so inside a callback this only leaves the request to stop. The
    // thread stays joinable, which is the case the destructor handles.
    if (!thread_.joinable() || thread_.get_id() == std::this_thread::get_id())
        return;
    // A detached thread still holds its own pointer to the session, so the session outlives this
    // client until Run returns.
    if (session_->WaitForEnd())
        thread_.join();
    else
        thread_.detach();
}

bool SocketIoClient::Emit(std::string_view name, std::string_view arguments) {
    auto packet = socketio::MakeEventPacket(name, arguments);
    return packet && session_->Enqueue(std::move(*packet));
}

bool SocketIoClient::IsReliable() const {
    return session_->GivesReceipts();
}

std::string SocketIoClient::Backlog() const {
    return session_->Backlog();
}

} // namespace engine
