/*
 * Brings a base's pictures and records and moves the local player there. Load makes the base
 * current and tells the server at once, while the pictures follow through callbacks that attach
 * them and then inform Game. A load number decides whether a finished request still matters to the
 * screens; its pictures are attached either way. The tutorial takes a shortcut with ready pictures
 * and cancels what is under way. The fish queries read what the places hold, so their answers
 * depend on that data being there.
 */
#include "game/world/Base.h"

#include "engine/base/Log.h"
#include "engine/render/Sprite.h"
#include "game/core/AddressablesSplitBundle.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/platform/IPlatform.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"
#include "game/world/Players.h"
#include "game/world/WorldData.h"

#include <algorithm>

namespace game {

namespace {

constexpr float kTutorialHour = 5;

} // namespace

Base::Base(std::string name, int id, int price, int mapColor, int level, std::array<const char*, 3> waters)
    : Name(std::move(name)), Id(id), Price(price), MapColor(mapColor), Level(level) {
    Locations.push_back(std::make_unique<Location>("BaseLocation", 0));
    // The size is read before the push, so the waters get the ids 1, 2 and 3.
    for (const char* water : waters)
        Locations.push_back(std::make_unique<Location>(water, static_cast<int>(Locations.size())));
}

void Base::Load() {
    if (!FindLocalPlayer())
        return;
    areSpritesLoaded_ = false;
    isDataLoaded_ = false;
    // Set before the request and before Arrive: the callbacks compare against it, and
    // SendEnterBaseMessage reads the name from it.
    FindLocalPlayer()->CurrentBase = this;
    Game::Instance()->StopWaiting();
    RequestPictures(true);
    Arrive();
}

void Base::LoadSpriteForBaseNotVisualization() {
    RequestPictures(false);
}

/// The server hears of a base before and after it learns of the place there.
void Base::Arrive() {
    SendEnterBaseMessage();
    FindLocalPlayer()->CurrentLocation = Locations.front().get();
    Location::SendCurrentLocationToServer();
    Players::SetValue("base_id", ToServerBaseId(Id));
    SendEnterBaseMessage();
}

void Base::RequestPictures(bool isVisible) {
    // One that nobody sees must not take the place of one that a loading window waits for.
    const int number = isVisible ? ++loadNumber_ : -1;
    const auto isAwaited = [this, number] {
        // The number alone is not enough: each base counts its own loads, so the player may have
        // moved on to another base without changing it.
        return number == loadNumber_ && FindLocalPlayer() && FindLocalPlayer()->CurrentBase == this;
    };
    // Shared by the copies of the progress callback, and new for each request, so that the count
    // starts at 0.
    const auto count = std::make_shared<int>(0);
    AddressablesSplitBundle::DefaultLoad<engine::Sprite>(
        "Base" + std::to_string(Id),
        [this, isAwaited](const auto& handle) {
            AttachPictures(handle.Result());
            AttachRecords();
            if (!isAwaited())
                return;
            FindLocalPlayer()->CurrentLocation = Locations.front().get();
            TellGameIsReady();
            Game::Instance()->OnBaseLoaded();
        },
        [isAwaited, count](const auto&) {
            if (isAwaited())
                Game::Instance()->OnBasePictureLoaded(++*count);
        });
}

void Base::AttachPictures(const Pictures& pictures) {
    // An empty group is only logged; the places get null pictures and the load still ends.
    if (pictures.empty())
        engine::Log::Error("No pictures for " + Name);
    // Place 0 is the base itself and gets no pictures here.
    for (std::size_t i = 1; i < Locations.size(); ++i) {
        const std::string prefix = std::to_string(Id) + "-" + std::to_string(i);
        const auto find = [&](const char* kind) {
            const auto found = std::find_if(pictures.begin(), pictures.end(), [&](const auto& picture) {
                // The whole name must match: base 3, place 2 takes "3-2Day" and does not mistake
                // "3-2WaterDay" for it.
                return AddressablesSplitBundle::ShortName(picture->name) == prefix + kind;
            });
            return found == pictures.end() ? nullptr : *found;
        };
        Locations[i]->Sprites = {find("Day"), find("Night"), find("WaterDay"), find("WaterNight")};
    }
    areSpritesLoaded_ = true;
}

void Base::AttachRecords() {
    const auto* world = WorldData::Instance();
    for (std::size_t i = 1; i < Locations.size(); ++i) {
        const LocationData* data = world ? world->GetLocationData(Locations[i]->Name) : nullptr;
        // A record found by name counts only if it belongs to this base; otherwise the place has
        // none.
        Locations[i]->Data = data && data->BaseId == Id ? data : nullptr;
    }
    isDataLoaded_ = true;
}

void Base::TellGameIsReady() const {
    engine::Log::Info("Base is loaded: " + Name);
    // The platform is tested first, so without one the flag stays down and a later load can still
    // report. Once raised, it keeps the report from being repeated.
    if (OrvexSDK::Platform() && !std::exchange(Game::Instance()->GameIsLoadedForGameReadyApi, true))
        OrvexSDK::Platform()->GameReadyApi();
}

void Base::LoadTutorialVersion(std::shared_ptr<engine::Sprite> day, std::shared_ptr<engine::Sprite> dayWater,
                               const LocationData* data) {
    if (!FindLocalPlayer())
        return;
    ++loadNumber_; // pictures on their way no longer matter
    FindLocalPlayer()->CurrentBase = this;
    Arrive();
    if (auto* clock = DayNightSystem::Instance()) {
        clock->Time = kTutorialHour;
        clock->SetTime();
    }
    // The place is filled and both flags are set before the player is sent to it below.
    Location& place = *Locations.front();
    place.Sprites.Day = std::move(day);
    place.Sprites.WaterDay = std::move(dayWater);
    place.Data = data;
    areSpritesLoaded_ = true;
    isDataLoaded_ = true;
    TellGameIsReady();
    Game::Instance()->GoToLocation(0);
    Game::Instance()->OnTutorialBaseLoaded();
}

void Base::SendEnterBaseMessage() {
    auto* link = NetworkManager::Instance();
    // Reports the player's current base, whichever object asked, and drops the message when there
    // is no connection.
    if (link && link->IsConnected() && FindLocalPlayer() && FindLocalPlayer()->CurrentBase)
        SendMessage(PacketTypes::basePlayers, FindLocalPlayer()->CurrentBase->Name);
}

std::pair<float, float> Base::GetFishMinMaxWeight() const {
    // Starts empty rather than at zero, since a zero would remain the minimum. Ranges 0.2 to 5 and
    // 0.1 to 3 give 0.1 to 5.
    std::optional<std::pair<float, float>> range;
    for (const auto& location : Locations) {
        if (!location->MinMaxFishData)
            continue;
        const float min = location->MinMaxFishData->MinFish->FishWeight.Min;
        const float max = location->MinMaxFishData->MaxFish->FishWeight.Max;
        range = range ? std::pair(std::min(range->first, min), std::max(range->second, max))
                      : std::pair(min, max);
    }
    return range.value_or(std::pair(0.0f, 0.0f));
}

const std::vector<const FishData*>& Base::FishesInBase() {
    // An empty list is not taken as final, so a call before the records are attached does not
    // spoil later ones.
    if (!fishesInBase_.empty())
        return fishesInBase_;
    for (const auto& location : Locations) {
        if (!location->Data)
            continue;
        for (const FishData* fish : location->Data->Fishes)
            if (std::find(fishesInBase_.begin(), fishesInBase_.end(), fish) == fishesInBase_.end())
                fishesInBase_.push_back(fish);
    }
    return fishesInBase_;
}

} // namespace game
