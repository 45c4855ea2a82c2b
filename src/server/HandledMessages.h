#pragma once

#include "engine/base/Json.h"

#include <cstdint>
#include <string>

namespace server {

class World;

/// How a client names a message that it repeats until it hears an answer.
struct MessageName {
    std::string sender;
    std::int64_t number = 0;
    explicit operator bool() const { return !sender.empty() && number > 0; }
};

/// The answers, a list, when this very message has been handled before; else null.
engine::Json RecallAnswers(World& world, const MessageName& name);

/// In the transaction of the handler: either both are kept or neither.
void RememberAnswers(World& world, const MessageName& name, const engine::Json& answers);

/// Forgets clients that have been silent for days.
void ForgetOldMessages(World& world);

} // namespace server
