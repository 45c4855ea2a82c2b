/*
 * Starts a session by raising the number kept in the preferences: with 4 stored, this one becomes
 * 5. It also gets a new identifier, and both are written back.
 */
#include "game/platform/GaSession.h"

#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "game/core/Guid.h"

namespace game {

void GaSession::StartNew(engine::Preferences& preferences) {
    SessionNum = preferences.GetInt("ga_session_num") + 1;
    SessionId = NewGuid();
    preferences.SetInt("ga_session_num", SessionNum);
    preferences.SetString("ga_session_id", SessionId);
    Initialized = true;
    engine::Log::Info("[GA ILRD] New session: sid=" + SessionId + ", num=" + std::to_string(SessionNum));
}

} // namespace game
