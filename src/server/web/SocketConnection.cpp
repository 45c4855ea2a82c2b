/*
 * Speaks Engine.IO and Socket.IO over one libwebsockets connection. Receive gathers a whole
 * message, HandleMessage and HandlePacket take off one protocol layer each, and HandleEvent gives
 * the event to the callback from the constructor. Outgoing text goes through Send into a queue,
 * from which SendNext writes one entry each time the socket is writeable. The timers for pings and
 * delayed sends point back to this object, so it must keep its address while they run. Where
 * receiving or sending returns false, the connection isn't to go on.
 */
#include "server/web/SocketConnection.h"

#include "engine/base/Json.h"
#include "engine/net/SocketIoPacket.h"

#include <algorithm>
#include <charconv>
#include <utility>

namespace server {
SocketConnection::SocketConnection(lws* socket, const SocketSettings& settings, EventHandler onEvent)
    : socket_(socket), settings_(settings), onEvent_(std::move(onEvent)) {
    // The client learns the ping times from here, so they have to be the ones the timer below
    // works with.
    const engine::Json handshake{{"sid", engine::socketio::MakeName()},
                                 {"upgrades", engine::Json::array()},
                                 {"pingInterval", settings.pingInterval.count()},
                                 {"pingTimeout", settings.pingTimeout.count()},
                                 {"maxPayload", settings.largestMessage}};
    // "0" opens an Engine.IO session, so this has to be the first message in the queue.
    Send("0" + engine::json::Print(handshake));
    Schedule(pingTimer_, settings.pingInterval, OnPingTimer);
}

// The library's list holds the timers' own entries; left in it, they would be called after this
// object is gone.
SocketConnection::~SocketConnection() {
    lws_sul_cancel(&pingTimer_.entry);
    lws_sul_cancel(&sendTimer_.entry);
}

bool SocketConnection::Receive(const char* data, std::size_t size) {
    if (isBroken_ || lws_frame_is_binary(socket_))
        return false; // attachments are not part of the game's protocol
    // Each append passes this test, so the gathered part never exceeds the limit and the
    // subtraction can't wrap around. With a limit of 1000 and 900 gathered, 100 more bytes fit and
    // 101 don't.
    if (size > settings_.largestMessage - partialMessage_.size())
        return false;
    partialMessage_.append(data, size);
    // A message may come in several fragments and a fragment in several reads; both have to be
    // finished.
    if (!lws_is_final_fragment(socket_) || lws_remaining_packet_payload(socket_) != 0)
        return true;
    // Empties the buffer for the next message. The text taken out lives until HandleMessage
    // returns, which the views passed down from here rely on.
    return HandleMessage(std::exchange(partialMessage_, {}));
}

/// The first character is the type of the Engine.IO packet.
bool SocketConnection::HandleMessage(std::string_view message) {
    // An empty message gets a type that matches no case and so ends the connection.
    const char type = message.empty() ? '\0' : message.front();
    switch (type) {
    case '2':
        Send("3");
        return true;
    case '3':
        // Scheduling the same timer again replaces the running wait for the pong by the wait for
        // the next ping.
        awaitsPong_ = false;
        Schedule(pingTimer_, settings_.pingInterval, OnPingTimer);
        return true;
    case '4':
        return HandlePacket(message.substr(1));
    case '6':
        return true; // does nothing, by definition
    default:
        return false; // '1' is the client's farewell
    }
}

/// The first character is the type of the Socket.IO packet.
bool SocketConnection::HandlePacket(std::string_view packet) {
    const char type = packet.empty() ? '\0' : packet.front();
    const std::string_view payload = packet.substr(packet.empty() ? 0 : 1);
    if (payload.starts_with('/')) { // a namespace of its own: there is none
        // For "/chat,{}" the name is "/chat", and the refusal begins with "44/chat,". Longer names
        // aren't echoed, and other packets for a namespace are ignored without ending the
        // connection.
        const std::string_view name = payload.substr(0, payload.find(','));
        if (type == '0' && name.size() < 100)
            Send("44" + std::string(name) + R"(,{"message":"Invalid namespace"})");
        return true;
    }
    switch (type) {
    case '0':
        // A client may connect once; a second attempt ends the connection.
        if (std::exchange(isAccepted_, true))
            return false;
        // Whether a sender was given decides how numbered events are confirmed, and "receipts"
        // tells the client so.
        sender_ = engine::socketio::ParseSender(payload);
        Send("40" +
             engine::json::Print({{"sid", engine::socketio::MakeName()}, {"receipts", !sender_.empty()}}));
        return true;
    case '2':
        return isAccepted_ && HandleEvent(payload);
    default:
        return false; // '1': the client leaves
    }
}

bool SocketConnection::HandleEvent(std::string_view payload) {
    SocketEvent message;
    const char* end = payload.data() + payload.size();
    // An event may begin with the number its confirmation should carry: in 12["name"] that is 12,
    // and parsing goes on at the bracket. Without digits the pointer stays at the start. A minus
    // sign is accepted here too, hence the test for negative numbers below.
    const auto digits = std::from_chars(payload.data(), end, message.number);
    const bool isNumbered = digits.ptr != payload.data();
    auto event =
        engine::socketio::ParseEvent(payload.substr(static_cast<std::size_t>(digits.ptr - payload.data())));
    if (!event || message.number < 0 || digits.ec == std::errc::result_out_of_range)
        return false;
    // A client without a sender is confirmed at once with an empty list, and the number is set to
    // 0 before the callback sees it. For others the number stays in the event, and the
    // confirmation is left to whoever handles it.
    if (isNumbered && sender_.empty())
        Confirm(std::exchange(message.number, 0), "[]", {});
    message.sender = sender_;
    message.name = std::move(event->name);
    message.arguments = std::move(event->arguments);
    onEvent_(message);
    return true;
}

// The answers must be the text of a JSON array: number 12 with "[]" is sent as 4312[].
void SocketConnection::Confirm(std::int64_t number, std::string_view answers,
                               std::chrono::milliseconds delay) {
    Send("43" + std::to_string(number) + std::string(answers), delay);
}

// Dropped if the packet can't be made or the client hasn't connected at the Socket.IO level yet.
void SocketConnection::Emit(std::string_view name, std::string_view arguments,
                            std::chrono::milliseconds delay) {
    if (auto packet = engine::socketio::MakeEventPacket(name, arguments); packet && isAccepted_)
        Send(*packet, delay);
}

// Keeps the order of the calls whatever their delays: a text due in 50 ms behind one due in 200 ms
// waits for the 200 too.
void SocketConnection::Send(std::string_view message, std::chrono::milliseconds delay) {
    if (isBroken_)
        return;
    queuedBytes_ += message.size();
    // A client that reads too slowly loses the connection rather than single messages.
    if (queuedBytes_ > settings_.largestQueue)
        return Break();
    // The library writes the frame's header into the LWS_PRE bytes before the text, so they have
    // to be part of the buffer.
    Outgoing next{std::string(LWS_PRE, '\0'), Clock::now() + delay};
    next.buffer += message;
    // What was promised earlier stays first, even when delays have become shorter meanwhile.
    if (!outgoing_.empty())
        next.due = std::max(next.due, outgoing_.back().due);
    outgoing_.push_back(std::move(next));
    // Asked for even if the text isn't due yet; SendNext then sets the timer.
    lws_callback_on_writable(socket_);
}

/// The library allows one write for each time the connection gets writeable.
bool SocketConnection::SendNext() {
    if (isBroken_)
        return false;
    if (outgoing_.empty())
        return true;
    Outgoing& next = outgoing_.front();
    const auto wait = std::chrono::duration_cast<std::chrono::microseconds>(next.due - Clock::now());
    if (wait.count() > 0) {
        // Not due yet: the timer asks for the next writeable moment, instead of asking over and
        // over until then. The cast needs the entry to be the first member of Timer.
        Schedule(sendTimer_, wait, [](lws_sorted_usec_list_t* entry) {
            lws_callback_on_writable(reinterpret_cast<Timer*>(entry)->connection->socket_);
        });
        return true;
    }
    // Without the header's room this is the size Send counted, so queuedBytes_ is back at 0 when
    // the queue is empty.
    const std::size_t size = next.buffer.size() - LWS_PRE;
    auto* payload = reinterpret_cast<unsigned char*>(next.buffer.data()) + LWS_PRE;
    if (lws_write(socket_, payload, size, LWS_WRITE_TEXT) < 0)
        return false;
    queuedBytes_ -= size;
    outgoing_.pop_front();
    // The next entry needs a callback of its own, even if it has been due for long.
    if (!outgoing_.empty())
        lws_callback_on_writable(socket_);
    return true;
}

/// Either it is time to ask whether the client is still there, or it hasn't answered that question.
void SocketConnection::OnPingTimer(lws_sorted_usec_list_t* entry) {
    SocketConnection& connection = *reinterpret_cast<Timer*>(entry)->connection;
    // The flag tells the timer's two uses apart. First it sends a ping and waits for pingTimeout;
    // if the flag is still set when that ends, no pong has come. With 25 s and 20 s, a silent
    // client is dropped 45 s after its last pong.
    if (std::exchange(connection.awaitsPong_, true))
        return connection.Break();
    connection.Send("2");
    connection.Schedule(connection.pingTimer_, connection.settings_.pingTimeout, OnPingTimer);
}

// Sets the way back to this object each time, as the callback gets nothing but the entry. The
// library counts in microseconds.
void SocketConnection::Schedule(Timer& timer, std::chrono::microseconds delay, sul_cb_t callback) {
    timer.connection = this;
    lws_sul_schedule(lws_get_context(socket_), 0, &timer.entry, callback, delay.count());
}

// The library closes the socket later from its own loop, not during this call, so callers further
// up can still return through this object. Until then the flag stops traffic both ways.
void SocketConnection::Break() {
    isBroken_ = true;
    lws_set_timeout(socket_, PENDING_TIMEOUT_CLOSE_SEND, LWS_TO_KILL_ASYNC);
}

} // namespace server
