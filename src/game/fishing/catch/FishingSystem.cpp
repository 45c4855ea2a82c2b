/*
 * Looks up species, world records and personal catches, and links the fishing code to the network,
 * the screen and the analytics. Created loads the species table, on which indices and English
 * names rest; Started subscribes to the server's fish replies and sends open requests again after
 * a reconnect. Names and indices come from the table, but FishData comes only from the place where
 * the player is.
 */
#include "game/fishing/catch/FishingSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/fishing/CaughtFish.h"
#include "game/fishing/FishPersonalStat.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/fishing/catch/Tackle.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerMessages.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/LocationNumbers.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::Systems {

void FishingSystem::Created() {
    const auto text = GetScene().GetFiles().Read("tables/fish.csv");
    if (!text)
        engine::Log::Error("The fish table is missing.");
    table_ = FishTable(text.value_or(""));
}

void FishingSystem::Started() {
    auto* link = NetworkManager::Instance();
    if (!link)
        return;
    connections_ += link->Messages().OnFishReceived.Connect(
        [this](const std::string& name, float weight) { HandleFishReply(name, weight); });
    // The answer may have been lost with the old connection, and the float would wait for ever.
    connections_ += link->OnConnected.Connect([this, link] {
        // Sent in queue order, because TakerOfReply drops the requests ahead of a match as passed
        // over. The queue stays as it is; an entry leaves it through a reply or when GetFish finds
        // it too long.
        if (!link->IsReliable())
            for (const Request& request : unanswered_)
                link->SendData(request.message);
    });
}

// Without an instance or a screen the caller gets the shared `nobody`, so the result can be used
// unchecked.
IFishingScreen& FishingSystem::Screen() {
    static IFishingScreen nobody;
    const auto* system = Instance();
    return system && system->screen_ ? *system->screen_ : nobody;
}

// The moment is a pointer to a member of CatchEvents, so this one function fires whichever event
// the caller names. Nothing is fired while there is no system.
void FishingSystem::Raise(CatchEvents::Moment CatchEvents::*moment, Tackle& tackle) {
    if (auto* system = Instance())
        (system->Events.*moment)(tackle);
}

void FishingSystem::ReachGoal(const char* goal) {
    if (auto* analytics = OrvexSDK::Analytics())
        analytics->ReachGoal(goal);
}

const std::string& FishingSystem::GetFishNameByIndex(int fishIndex) const {
    return table_.RussianName(fishIndex);
}
int FishingSystem::GetFishIndexByName(const std::string& name) const {
    return table_.Find(name);
}

// Russian needs no lookup, English comes from the table, and other languages ask the language
// service with the Russian name as the key. Without that service the answer is English.
std::string FishingSystem::GetTranslatedNameByRusName(const std::string& name) const {
    auto* language = OrvexSDK::Language();
    if (name.empty() || (language && language->Current == LanguageId::RU))
        return name;
    const std::string& english = table_.EnglishName(table_.Find(name));
    if (english.empty()) {
        engine::Log::Warning("No translation for the fish " + name);
        return name;
    }
    if (!language || language->Current == LanguageId::EN)
        return english;
    const std::string translated = language->GetLocalizedValue(name);
    return translated == name ? english : translated; // only species that live somewhere have texts
}

const FishData* FishingSystem::GetFishDataByFishName(const std::string& name) const {
    const auto* location = Tackle::CurrentLocation();
    if (!location || !location->Data)
        return nullptr;
    const auto& fishes = location->Data->Fishes;
    const auto found =
        std::find_if(fishes.begin(), fishes.end(), [&](const FishData* fish) { return fish->Name == name; });
    return found == fishes.end() ? nullptr : *found;
}

// Goes through the name, so even a valid index gives null when the species does not live in the
// current place.
const FishData* FishingSystem::GetFishDataByFishIndex(int fishIndex) const {
    return GetFishDataByFishName(GetFishNameByIndex(fishIndex));
}

std::shared_ptr<engine::Sprite> FishingSystem::GetFishSpriteByName(const std::string& name) const {
    const auto* assets = AssetsSystem::Instance();
    return assets ? assets->GetFishSpriteByName(name) : nullptr;
}

// The index is sent along with the name; it is -1 for a species that the table does not know.
void FishingSystem::SendCaughtFishToServer(const CaughtFish& fish) const {
    const auto* player = Game::Instance()->Player();
    if (fish.FishName.empty() || !NetworkManager::Instance())
        return;
    SendMessage(PacketTypes::fishCaught, fish.FishName, fish.Weight, fish.Bait, fish.RodType,
                GetFishIndexByName(fish.FishName), ToServerBaseId(player->CurrentBase->Id),
                player->CurrentLocation->Id);
}

bool FishingSystem::IsBeautifulWeight(float weight) {
    if (weight < 0)
        return false;
    std::string digits = engine::Culture::Invariant().Format(static_cast<double>(weight), 3);
    const auto point = digits.find('.');
    // Below 1 the leading "0." goes, otherwise only the point: "0.123" leaves 123 and "1.234"
    // leaves 1234. The search then looks for a neighbour that is not one higher, so 1.235 fails at
    // 3 and 5.
    digits.erase(weight < 1 ? 0 : point, weight < 1 ? point + 1 : 1);
    return std::adjacent_find(digits.begin(), digits.end(), [](char a, char b) { return b != a + 1; }) ==
           digits.end();
}

// Points into FishesWorldRecord, so the result must not be kept once that list is replaced.
const WorldRecordData* FishingSystem::GetWorldRecord(const std::string& name) const {
    const auto found = std::find_if(FishesWorldRecord.begin(), FishesWorldRecord.end(),
                                    [&](const auto& record) { return record.FishName == name; });
    return found == FishesWorldRecord.end() ? nullptr : &*found;
}

int FishingSystem::GetCurrentNumberOfRecords(std::int64_t playerId) const {
    return static_cast<int>(std::count_if(FishesWorldRecord.begin(), FishesWorldRecord.end(),
                                          [&](const auto& record) { return record.PlayerId == playerId; }));
}

const FishPersonalStatData* FishingSystem::GetFishPersonalStat(const std::string& name) const {
    const auto found = FishPersonalStatDatas.find(GetFishIndexByName(name));
    return found == FishPersonalStatDatas.end() ? nullptr : &found->second;
}

void FishingSystem::AddFishPersonalStat(const FishPersonalStatData& stat) {
    FishPersonalStatDatas.emplace(stat.FishIndex, stat);
}

// The first catch of a species is sent as a new record, later ones as updates. After 1.2 kg and
// 0.8 kg the entry holds 2 catches, a maximum of 1.2 and a total of 2.0.
void FishingSystem::UpdateFishPersonalStat(int fishIndex, float weight) {
    const auto [found, isFirst] =
        FishPersonalStatDatas.emplace(fishIndex, FishPersonalStatData{fishIndex, weight, weight, 1});
    FishPersonalStatData& stat = found->second;
    // The new entry already counts this catch; going on would count it twice.
    if (isFirst)
        return FishPersonalStat::AddFishPersonalStat(stat);
    ++stat.Catched;
    stat.MaxWeight = std::max(stat.MaxWeight, weight);
    stat.TotalWeight += weight;
    FishPersonalStat::UpdateFishPersonalStat(stat);
}

} // namespace game::Systems
