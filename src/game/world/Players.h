#pragma once

#include "game/net/CloudValue.h"
#include "game/net/ICloudHandler.h"

#include <cstdint>
#include <string>

namespace game::GameLogic::Clouds::Tables {

/// The player's own row: name, money, progress, place, guild, bans.
class Players : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;

    /// Changes one field of the row on the server; the caller has changed its own copy already.
    template <typename T>
    static void SetValue(const std::string& key, const T& value) {
        Send(key, ToCloudValue(value));
    }
    /// Asks for another player's profile: `Cloud::OnProfileReceived`.
    static void GetPlayerViewData(std::int64_t id);
    /// The server answers with a fresh record, once `Cloud::DataLoaded` has been cleared.
    static void DeletePlayer();

private:
    static void Send(const std::string& key, engine::Json value);
};

} // namespace game::GameLogic::Clouds::Tables
