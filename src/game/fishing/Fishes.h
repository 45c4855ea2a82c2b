#pragma once

#include "game/net/ICloudHandler.h"
#include "game/records/Records.h"

#include <vector>

namespace game::GameLogic::Clouds::Tables {

/// The fish in the keep net.
class Fishes : public ICloudHandler {
public:
    void DataHandler(const engine::Json& rows) override;
    /// The server gave one or more fish another id.
    void CRUDHandler(const engine::Json& reply) override;

    static void AddFish(const SFData& fish);
    static void RemoveFish(const SFData& fish);
    static void RemoveFishes(const std::vector<SFData>& fishes);
    static void SetFishBlockedStatus(const SFData& fish, bool isBlocked);
};

} // namespace game::GameLogic::Clouds::Tables
