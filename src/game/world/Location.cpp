/*
 * Handles entering a place and answers questions about its water. `Enter` goes on to `EnterNow` at
 * once or after a wait for `Data`; that step copies border and depths out of the record, switches
 * `Game` to fishing and reports the place to the server. The questions on depth and water use
 * those copies, so before the first entry they give fallback values. Points are turned into grid
 * cells by one shared method, which fixes the direction of the rows.
 */
#include "game/world/Location.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/DateText.h"
#include "game/core/RecordJson.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/catch/Tackle.h"
#include "game/guild/Guild.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/SkillsSystem.h"
#include "game/progress/TitleStat.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

using engine::Json;
using engine::Vec2;

constexpr int kDepthBeforeEntry = 200; // centimetres
constexpr float kWideScreen = 2.5f;    // width by height
constexpr float kWidePictureScale = 1.1f;

std::string Number(float value) {
    return engine::Culture::Invariant().Format(value);
}

// The arrays have no keys, so only the order tells the values apart: append or move nothing
// without the receiver. A missing guild is sent as null, and missing skills as an empty list.
// Saves and user must exist.
Json MakeProfile(const Player& player) {
    const auto& saved = OrvexSDK::Saves()->StoredData;
    const std::string& guild = player.Guild().Name;
    Json titles = Json::array();
    for (const PlayerTitle title : Player::AvailableTitles())
        titles.push_back(
            ToJson(TitleStat{title, player.GetTitleCurrentValue(title), Player::GetTitleTargetValue(title)}));
    Json skills = Json::array();
    if (auto* system = SkillsSystem::Instance())
        skills = ToJson(system->Skills());
    return MakeMessage(
        PacketTypes::sendProfileInfo, -1,
        Json::array({player.Name(), static_cast<int>(player.Title), player.Level(), player.Experience(),
                     DateText::Write(player.FirstPlay), saved.GuildId, guild.empty() ? Json() : Json(guild)}),
        Json::array({saved.NumberOfFishCaught, saved.BaitUsed, saved.QuestCompleted, saved.WorldRecords,
                     saved.FishReleased, saved.MsgSended}),
        skills, titles, OrvexSDK::User()->Photo_200);
}

} // namespace

// Both pointers must be set, as `GetMinMaxFishData` does; a default `MinMaxFish` holds nulls.
std::string MinMaxFish::ToString() const {
    return "Min: " + Number(MinFish->FishWeight.Min) + " | " + MinFish->Name +
           "\nMax: " + Number(MaxFish->FishWeight.Max) + " | " + MaxFish->Name + "\n";
}

float Location::GetPictureScale(float aspectRatio) {
    return aspectRatio > kWideScreen ? kWidePictureScale : 1;
}

std::string Location::GetLabel(const Base& base) const {
    return LocalText(base.Name) + " : " + LocalText(Name);
}

void Location::Enter() {
    auto* game = Game::Instance();
    if (!game || !game->Player())
        return;
    // Ends an earlier wait first; otherwise that place could still be entered after this one.
    game->StopWaiting();
    if (Data)
        EnterNow(*game);
    else
        game->waitingForLocation_ = game->StartRoutine(game->WaitAndEnter(this));
}

// `Data` must be set, which both callers ensure. The player's `CurrentLocation` has to change
// before the server is told, and `OnLocationEntered` follows when shape, depths and position are
// all up to date.
void Location::EnterNow(Game& game) {
    auto* assets = AssetsSystem::Instance();
    if (assets) {
        assets->LoadEquipmentSprites();
        assets->LoadSkillSprites();
        assets->LoadTitleSprites();
    }
    SetBorder();
    depthMap_ = MakeDepthGrid(*Data);
    if (auto* clock = DayNightSystem::Instance())
        clock->SetTime();
    game.SetFishing(true);
    for (Tackle* tackle : game.Tackles())
        tackle->Object().SetActive(false);
    game.Player()->CurrentLocation = this;
    game.Player()->FishCage().SetFishCageMaxFishes();
    SendCurrentLocationToServer();
    game.OnLocationEntered(*this);
    if (assets)
        assets->LoadLocationStaff();
}

void Location::SetBorder() {
    const BorderData& border = Data->BorderData;
    // Neighbours in this list are neighbours on the outline, with the centre between the two upper
    // corners. `IsWater` passes it on as a polygon, so another order would make the edges cross.
    border_ = {border.Center, border.LeftUp, border.LeftDown, border.RightDown, border.RightUp};
    borderY_ = std::min({border.Center.y, border.LeftUp.y, border.RightUp.y});
}

Location::DepthGrid Location::MakeDepthGrid(const LocationData& data) {
    DepthGrid grid;
    for (std::size_t column = 0; column < field::kCells; ++column)
        for (std::size_t row = 0; row < field::kCells; ++row)
            grid[column][row] = data.DepthMap[field::kCells * column + row];
    return grid;
}

// Moves the origin from the middle of the field to its lower left corner, then flips y so that row
// 0 is at the top. Rounding down, not towards zero, puts a point just left of the field in column
// -1 and not in 0. The result is not limited to the grid; callers check it.
Vec2 Location::GetCurrentCellCoordinate(Vec2 point) const {
    return {std::floor((point.x + field::kHalfWidth) / field::kCellWidth),
            field::kCells - 1 - std::floor((point.y + field::kHalfHeight) / field::kCellHeight)};
}

bool Location::IsCellHaveHookPoint(Vec2 cell) const {
    // Comparing floats exactly works for cells from `GetCurrentCellCoordinate`, which are whole
    // numbers.
    return Data &&
           std::find(Data->HookPoints.begin(), Data->HookPoints.end(), cell) != Data->HookPoints.end();
}

int Location::GetDepthAt(Vec2 point) const {
    const Vec2 cell = GetCurrentCellCoordinate(point);
    const bool isInside = cell.x >= 0 && cell.x < field::kCells && cell.y >= 0 && cell.y < field::kCells;
    if (!depthMap_ || !isInside)
        return 0;
    return (*depthMap_)[static_cast<std::size_t>(cell.x)][static_cast<std::size_t>(cell.y)];
}

int Location::GetMaxDepthInLocation() const {
    if (!depthMap_)
        return kDepthBeforeEntry;
    int deepest = (*depthMap_)[0][0];
    for (const auto& column : *depthMap_)
        deepest = std::max(deepest, *std::max_element(column.begin(), column.end()));
    return deepest;
}

Depth Location::GetDepthByTackleDepth(int centimetres) const {
    // Whole metres, so 20 and 80 per metre stand for 20 and 80 percent. With a deepest point of
    // 350 this is 3: up to 60 is the surface, above 240 the bottom, the rest the middle.
    const int metres = GetMaxDepthInLocation() / 100;
    if (centimetres <= 20 * metres)
        return Depth::Surface;
    return centimetres > 80 * metres ? Depth::Bottom : Depth::Middle;
}

float Location::GetFloaterSize(Vec2 floater) const {
    if (!Data)
        return 1;
    const float nearEdge = std::min(Data->BorderData.LeftDown.y, Data->BorderData.RightDown.y);
    // 0 at the near edge, 1 at the far one, where the float is smallest. With edges at -4 and 0, a
    // float at -1 has a share of 0.75; sizes from 0.5 to 1 then give 0.625.
    const float share = std::clamp((floater.y - nearEdge) / (borderY_ - nearEdge), 0.0f, 1.0f);
    return engine::Lerp(Data->FloaterMinMaxSize.y, Data->FloaterMinMaxSize.x, share);
}

bool Location::IsWater(Vec2 point) const {
    return depthMap_ && Utils::IsPointInsidePolygon(point, border_);
}

void Location::GetMinMaxFishData() {
    const auto* world = WorldData::Instance();
    // Looked up by name because `Game::Started` calls this for all places, when `Data` may still
    // be null.
    const LocationData* data = world ? world->GetLocationData(Name) : nullptr;
    if (!data || data->Fishes.empty())
        return;
    MinMaxFish found{data->Fishes.front(), data->Fishes.front()};
    for (const FishData* fish : data->Fishes) {
        // Strict comparisons, so among equals the first in the list stays. One species can be
        // both.
        if (fish->FishWeight.Min < found.MinFish->FishWeight.Min)
            found.MinFish = fish;
        if (fish->FishWeight.Max > found.MaxFish->FishWeight.Max)
            found.MaxFish = fish;
    }
    MinMaxFishData = found;
}

void Location::SendCurrentLocationToServer() {
    auto* link = NetworkManager::Instance();
    const Player* player = Game::Instance() ? Game::Instance()->Player() : nullptr;
    // Silently skips the report when something is lacking; `Game` calls this again on each new
    // connection.
    if (!link || !link->IsConnected() || !player || !player->CurrentBase || !player->CurrentLocation)
        return;
    SendMessage(PacketTypes::locationName, player->CurrentBase->Name, player->CurrentLocation->Name);
    link->SendData(MakeProfile(*player));
}

} // namespace game
