/*
 * Carries out a mute that arrives from the server as a packet. The number of days is stored at
 * once, while the day it began is written, and the record saved, when the server's time is known.
 * If it isn't, a handler waits for the next time the server sends.
 */
#include "game/social/MuteSystem.h"

#include "engine/base/Log.h"
#include "game/core/DateText.h"
#include "game/net/NetworkManager.h"
#include "game/net/SaveSystem.h"
#include "game/net/ServerMessages.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/ChatSystem.h"
#include "game/world/Players.h"

namespace game {

using engine::json::At;

void MuteSystem::Created() {
    NetworkManager::Instance()->Messages().Read(
        PacketTypes::adminMute, NeverPays,
        [this](const engine::Json& message) { Mute(engine::json::ToInt(At(At(message, "data"), "days"))); });
}

/// Counts from the server's time. Where that isn't known yet, the mute starts with the next one.
void MuteSystem::Mute(int days) {
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.MutedDays = days;
    engine::Log::Info("Muted for days: " + std::to_string(days));
    Players::SetValue("muted_days", days);

    // Captures nothing and looks the record up anew, so the waiting handler can keep a copy after
    // Mute has returned.
    const auto start = [] {
        auto& record = OrvexSDK::Saves()->StoredData;
        record.LastMuted = DateText::Write(ChatSystem::Instance()->ServerNow());
        Players::SetValue("last_muted", record.LastMuted);
        SaveSystem::Save();
    };
    auto& link = *NetworkManager::Instance();
    if (link.ServerTime() != engine::DateTime())
        return start();
    // Works once: a later time from the server would otherwise move the beginning of the mute.
    muteStart_ = link.OnServerTimeReceived.Connect([this, start] {
        muteStart_.Disconnect();
        start();
    });
    // Asked for after connecting, so that the answer can't come before there is a listener.
    link.GetServerTime();
}

} // namespace game
