#include "game/social/ChatTypes.h"
#include "game/world/LocationNumbers.h"
#include "server/ChatLog.h"
#include "server/Competitions.h"
#include "server/FishLimits.h"
#include "server/GuildMap.h"
#include "server/GuildTasks.h"
#include "server/Guilds.h"
#include "server/Players.h"
#include "server/WorldRecords.h"
#include "server/handlers/Subjects.h"

#include <algorithm>
#include <cmath>

namespace server {
namespace {

constexpr std::size_t kLongestName = 100;
/// What good bait and the deep add to the heaviest, and the player's skill at most to the lightest.
constexpr double kBestBait = 1.0101;
constexpr double kBestSkill = 2;
/// Casts whose fish may still be on its way.
constexpr std::size_t kRememberedOffers = 8;
/// The game takes some grams off or on.
constexpr double kWeightTolerance = 0.0025;
/// The first record of a species must be worth the name: so much of the heaviest that bites there.
constexpr double kLeastRecordShare = 0.75;

/// At size 100 all weights are equally likely; below that most fish are small.
double DrawWeight(World& world, double lightest, double heaviest, std::int64_t size) {
    ServerSwitches& switches = world.Switches;
    if (switches.fishWeight)
        return *switches.fishWeight;
    if (switches.beautifulWeights) {
        switches.nextBeautifulWeight = !switches.nextBeautifulWeight;
        return switches.nextBeautifulWeight ? 0.123 : 1.234;
    }
    // In grams, so that the text of the number stays short.
    const double exponent = 100.0 / static_cast<double>(size >= 1 && size <= 1000 ? size : 100);
    const double share = std::pow(world.Chance().Range(0.0f, 1.0f), exponent);
    const double drawn = lightest + (heaviest - lightest) * share;
    return std::max(1.0, std::round(drawn * 1000)) / 1000;
}

/// The fish that the server had offered, if this catch is it. Each counts once. The game may have made it
/// lighter, to spare a beginner's tackle; it counts as no lighter than its species gets.
std::optional<OfferedFish> TakeOffer(std::deque<OfferedFish>& offers, const std::string& name,
                                     double weight) {
    auto nearest = offers.end();
    for (auto offer = offers.begin(); offer != offers.end(); ++offer)
        if (offer->name == name && weight > 0 && weight < offer->weight + kWeightTolerance &&
            (nearest == offers.end() || offer->weight < nearest->weight))
            nearest = offer;
    if (nearest == offers.end())
        return std::nullopt;
    OfferedFish fish = *nearest;
    offers.erase(nearest);
    if (weight < fish.weight - kWeightTolerance)
        fish.weight = std::max(weight, std::min(fish.weight, fish.lightest));
    return fish;
}

std::string WeightText(double weight) {
    return engine::json::Print(std::round(weight * 1000) / 1000);
}

bool IsRecord(const Request& request, const OfferedFish& fish) {
    const engine::Json best =
        request.Data().Value("SELECT fish_weight FROM world_records WHERE fish_index = ?", fish.species);
    return best.is_null() ? fish.weight >= fish.heaviest * kLeastRecordShare : fish.weight > ToReal(best);
}

void SetRecord(const Request& request, const OfferedFish& fish, const std::string& player) {
    const std::string bait = request.Text(3, kLongestName);
    World& world = request.Game;
    world.Data().Run("INSERT OR REPLACE INTO world_records(fish_index, fish_name, fish_weight, player_id, "
                     "base_id, location_id, bait_name, date) VALUES(?, ?, ?, ?, ?, ?, ?, ?)",
                     fish.species, fish.name, fish.weight, request.Player(), fish.base, fish.location,
                     IsBait(bait) ? bait : "", ToTimestamp(world.UtcNow()));
    world.SendToAll({PacketTypes::chat, game::ChatType::Events, game::MessageType::WorldRecord, player,
                     fish.name + "|" + WeightText(fish.weight)});
    world.SendToAll(WorldRecordsMessage(world));
    OpenEarnedTitles(world, request.Player());
    if (const std::int64_t guildId = GuildOf(world, request.Player()); guildId != 0)
        TellGuild(world, guildId,
                  player + " установил новый мировой рекорд!" + fish.name + "|" + WeightText(fish.weight));
}

} // namespace

void ForgetRecordsOfNobody(World& world) {
    world.Data().Run("DELETE FROM world_records WHERE player_id NOT IN (SELECT id FROM players)");
}

engine::Json WorldRecordsMessage(World& world) {
    const engine::Json rows = world.Data().Rows(
        "SELECT fish_index, fish_name, fish_weight, world_records.player_id, world_records.base_id, "
        "world_records.location_id, bait_name, date, coalesce(user_name, '') AS user_name, coalesce(level, "
        "0) AS level, "
        "coalesce(title_id, 1) AS title_id, coalesce(guilds.id, -1) AS guild_id, coalesce(guilds.name, '') "
        "AS guild_name "
        "FROM world_records LEFT JOIN players ON players.id = world_records.player_id "
        "LEFT JOIN guild_members ON guild_members.player_id = players.id "
        "LEFT JOIN guilds ON guilds.id = guild_members.guild_id ORDER BY fish_index");
    engine::Json records = engine::Json::object();
    for (const engine::Json& row : rows)
        records[engine::json::Print(row.front())] = row;
    return {PacketTypes::worldRecords, records};
}

namespace handlers {

/// [5,species,lightest,heaviest,size]. Always answered: the player's float waits for it. The game may ask for
/// less than the heaviest of the species at the player's base, never for what doesn't live there.
void OfferFish(Request& request) {
    const std::string name = request.Text(1, kLongestName);
    const engine::Json place =
        request.Data().Row("SELECT base_id, location_id FROM players WHERE id = ?", request.Player());
    const std::int64_t base = engine::json::ToInt64(engine::json::At(place, "base_id")) - 1;
    const int location =
        game::FromServerLocationId(engine::json::ToInt(engine::json::At(place, "location_id")));
    const FishLimits limits = LimitsOf(name, base);
    const double heaviest = std::clamp(request.Real(3), limits.lightest, limits.heaviest * kBestBait);
    const double lightest =
        std::clamp(request.Real(2), limits.lightest, std::min(heaviest, limits.lightest * kBestSkill));
    OfferedFish fish{name, 0, limits.heaviest, limits.species, limits.lightest, base, location};
    fish.weight = DrawWeight(request.Game, lightest, heaviest, std::min(request.Number(4), limits.size));
    request.Answer({PacketTypes::requestFish, fish.name, fish.weight});
    if (fish.species == 0)
        return; // only a changed game asks for what doesn't live there

    auto& offers = request.Game.OffersTo(request.Player());
    offers.push_back(std::move(fish));
    if (offers.size() > kRememberedOffers)
        offers.pop_front();
}

/// [6,species,weight,bait,rod type,species' number,base from 1,location from 0]. The server knows
/// the species' number and the place itself: wrong ones would spoil the records and rankings of others.
void TakeCatch(Request& request) {
    World& world = request.Game;
    const auto fish =
        TakeOffer(world.OffersTo(request.Player()), request.Text(1, kLongestName), request.Real(2));
    if (!fish)
        return; // nobody caught what never bit
    const std::string player = PlayerName(world, request.Player());
    world.SendToAll({PacketTypes::chat, game::ChatType::Events, game::MessageType::FishCaught, player,
                     fish->name + "|" + WeightText(fish->weight)});

    if (IsRecord(request, *fish))
        SetRecord(request, *fish, player);
    const Catch caught{request.Player(),  fish->name,     fish->weight,
                       request.Number(4), fish->base + 1, fish->location};
    CountForCompetition(world, caught);
    CountForChallenge(world, caught);
    CountForTournament(world, caught);
}

void TellWorldRecords(Request& request) {
    request.Answer(WorldRecordsMessage(request.Game));
}

} // namespace handlers
} // namespace server
