#pragma once

namespace game {

class ServerMessages;

/// Keeps `FishingSystem::FishesWorldRecord` as the server tells it.
void ReadWorldRecords(ServerMessages& messages);

} // namespace game
