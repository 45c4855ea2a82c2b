/*
 * Keeps the answers to handled messages by sender and number, so that a repeated message gets its
 * old answers without running its handler again.
 */
#include "server/HandledMessages.h"

#include "server/World.h"

namespace server {
namespace {

/// A client never has so many messages on the wire.
constexpr std::int64_t kRemembered = 5000;
constexpr int kDays = 7;

} // namespace

engine::Json RecallAnswers(World& world, const MessageName& name) {
    const engine::Json answers = world.Data().Value(
        "SELECT answers FROM handled_messages WHERE sender = ? AND number = ?", name.sender, name.number);
    // Null means never handled; a message handled without answers gives an empty list instead.
    return answers.is_null() ? answers : engine::Json::parse(answers.get<std::string>());
}

void RememberAnswers(World& world, const MessageName& name, const engine::Json& answers) {
    world.Data().Run("INSERT INTO handled_messages(sender, number, answers, handled_at) VALUES(?, ?, ?, ?)",
                     name.sender, name.number, engine::json::Print(answers), ToTimestamp(world.UtcNow()));
    // Relies on numbers that grow with each sender: message 6000 removes those below 1000.
    world.Data().Run("DELETE FROM handled_messages WHERE sender = ? AND number < ?", name.sender,
                     name.number - kRemembered);
}

void ForgetOldMessages(World& world) {
    // Senders named in last_runs keep their answers at any age.
    world.Data().Run(
        "DELETE FROM handled_messages WHERE handled_at < ? AND sender NOT IN (SELECT sender FROM "
        "last_runs)",
        ToTimestamp(world.UtcNow().AddDays(-kDays)));
}

} // namespace server
