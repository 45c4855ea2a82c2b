/*
 * Connects the player's keep net with the server's table of fish. `DataHandler` fills the net from
 * the server's rows, and `CRUDHandler` applies the answers to single changes. The static methods
 * send those changes; they don't touch the net, which `FishCage` has already changed when it calls
 * them.
 */
#include "game/fishing/Fishes.h"

#include "engine/base/Log.h"
#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToInt;
using engine::json::ToInt64;
using engine::json::ToText;

namespace {

// Null until there is a game with a player; both handlers then ignore what arrives.
FishCage* KeepNet() {
    auto* game = Game::Instance();
    return game && game->Player() ? &game->Player()->FishCage() : nullptr;
}

SFData ReadFish(const Json& row) {
    SFData fish;
    fish.Id = ToInt64(At(row, "id"));
    fish.Name = ToText(At(row, "name"));
    fish.Base = ToInt(At(row, "base"));
    fish.Location = ToInt(At(row, "location"));
    fish.Bait = ToText(At(row, "bait"));
    fish.Weight = engine::json::ToFloat(At(row, "weight"));
    fish.Estimated = engine::json::ToFloat(At(row, "estimated"));
    fish.CatchTime = ToText(At(row, "catch_time"));
    // Clamped before the cast, so that a number outside the known rod types can't get in: -1
    // becomes 0, and one above `Spinning` becomes `Spinning`.
    fish.RodType =
        static_cast<RodType>(std::clamp(ToInt(At(row, "rod_type")), 0, static_cast<int>(RodType::Spinning)));
    fish.IsBlocked = engine::json::ToBool(At(row, "is_blocked"));
    return fish;
}

void ApplyResult(FishCage& net, const Json& result) {
    switch (static_cast<CRUDType>(ToInt(At(result, "CRUDType")))) {
    case CRUDType::Update:
        // The one answer that brings something new: the server's number for a fish sent under a
        // provisional id. `ReplaceId` may in turn send a removal or a block that had been waiting.
        return net.ReplaceId(ToInt64(At(result, "OldId")), ToInt64(At(result, "NewId")));
    case CRUDType::Create:
    case CRUDType::Read:
    case CRUDType::Delete:
        // Nothing to do, as the net was changed before the message went out.
        return;
    }
    engine::Log::Warning("The server answered an unknown change of the keep net.");
}

} // namespace

void Fishes::DataHandler(const Json& rows) {
    auto* net = KeepNet();
    if (!net || !rows.is_array())
        return;
    net->Fishes.clear();
    for (const auto& row : rows)
        net->Fishes.push_back(ReadFish(row));
}

void Fishes::CRUDHandler(const Json& reply) {
    auto* net = KeepNet();
    if (!net)
        return;
    const Json& data = At(reply, "data");
    // The server may answer with one result or with a list of them.
    if (!data.is_array())
        return ApplyResult(*net, data);
    for (const auto& result : data)
        ApplyResult(*net, result);
}

void Fishes::AddFish(const SFData& fish) {
    // The values go by position, so their order is part of the message's format. The id is the
    // provisional one.
    SendCloudMessage(Cloud::Packet::playerFishes, CRUDType::Create, fish.Id, fish.Name, fish.Base,
                     fish.Location, fish.Bait, fish.Weight, fish.Estimated, fish.CatchTime, fish.RodType);
}

void Fishes::RemoveFish(const SFData& fish) {
    SendCloudMessage(Cloud::Packet::playerFishes, CRUDType::Delete, fish.Id);
}

void Fishes::RemoveFishes(const std::vector<SFData>& fishes) {
    auto ids = Json::array();
    for (const auto& fish : fishes)
        ids.push_back(fish.Id);
    // The same operation as for a single fish, but with an array in place of the id.
    SendCloudMessage(Cloud::Packet::playerFishes, CRUDType::Delete, ids);
}

void Fishes::SetFishBlockedStatus(const SFData& fish, bool isBlocked) {
    // An update carries just the id and the flag.
    SendCloudMessage(Cloud::Packet::playerFishes, CRUDType::Update, fish.Id, isBlocked);
}

} // namespace game::GameLogic::Clouds::Tables
