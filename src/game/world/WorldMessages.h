#pragma once

namespace game {

class ServerMessages;

/// Reads what the server says about the world: its time, its staff, and who else is at the base and the
/// water.
void ReadWorldMessages(ServerMessages& messages);

} // namespace game
