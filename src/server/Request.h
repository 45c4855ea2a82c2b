#pragma once

#include "server/World.h"

#include <cstddef>
#include <string>

namespace server {

/// Without control characters and surrounding blanks, at most so many 16-bit units.
std::string CleanText(const engine::Json& value, std::size_t longest);

/// Never infinite.
double ToReal(const engine::Json& value);

/// One message of a client, on its way through a handler. Nothing in it can be trusted: all readers are
/// lenient and limited.
class Request {
public:
    Request(World& world, Session& session, const engine::Json& message)
        : Game(world), Sender(session), Message(message) {}

    World& Game;
    Session& Sender;
    const engine::Json& Message;

    Database& Data() const { return Game.Data(); }
    std::int64_t Player() const { return Sender.playerId; }

    const engine::Json& At(std::size_t position) const { return engine::json::At(Message, position); }
    std::int64_t Number(std::size_t position) const { return engine::json::ToInt64(At(position)); }
    double Real(std::size_t position) const { return ToReal(At(position)); }
    bool Flag(std::size_t position) const { return engine::json::ToBool(At(position)); }
    /// One line of at most so many 16-bit units.
    std::string Text(std::size_t position, std::size_t longest) const;

    void Answer(const engine::Json& message) const { Game.Send(Sender, message); }
    /// The answer of a cloud table.
    void AnswerCloud(Table table, engine::Json data) const;
};

engine::Json CloudMessage(Table table, engine::Json data);

} // namespace server
