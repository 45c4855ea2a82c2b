/*
 * Turns a stored world record into the texts that the rows show and the search looks through. The
 * constructor starts with "-" for most parts, then fills in weight, player, base and bait in
 * separate steps, so one missing part leaves the others intact. Level, Title and Guild start empty
 * instead, which lets the rows test for them.
 */
#include "game/progress/ui/WorldRecordTexts.h"

#include "engine/base/Text.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/records/ServerRecords.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Location.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game {
namespace {

constexpr const char* kNone = "-";

std::string Line(const char* key, const std::string& value) {
    return LocalText(key) + ": " + value;
}

} // namespace

WorldRecordTexts::WorldRecordTexts(const WorldRecordData& record)
    : Worldwide(kNone), Personal(kNone), Caught(kNone), Player(kNone), Base(kNone), Location(kNone),
      Bait(kNone), Date(Utils::ConvertToCustomFormat(record.Date)) {
    const auto& fishing = *FishingSystem::Instance();
    Fish = fishing.GetTranslatedNameByRusName(record.FishName);
    if (record.FishWeight != 0) {
        // Null when the player has no entry for this fish. The personal texts then show zero grams
        // and zero pieces, while "-" is kept for a fish without a world record.
        const auto* own = fishing.GetFishPersonalStat(record.FishName);
        Worldwide = Line("Worldwide", Utils::ConvertMass(record.FishWeight));
        Personal = Line("Personal", own ? Utils::ConvertMass(own->MaxWeight) : "0 " + LocalText("g"));
        Caught = Line("Caught", std::to_string(own ? own->Catched : 0) + " " + LocalText("pcs"));
    }
    if (!record.PlayerName.empty()) {
        Player = engine::text::EscapeMarkup(record.PlayerName);
        Level = Line("Level", std::to_string(record.PlayerLevel));
        Title = Line("Title", game::Player::GetTitleName(static_cast<PlayerTitle>(record.PlayerTitle)));
        Guild = engine::text::EscapeMarkup(record.GuildName);
    }
    // The location is looked up only within a known base, so both stay "-" together.
    if (const auto* base = Game::Instance()->GetBaseById(record.BaseId)) {
        Base = LocalText(base->Name);
        Location = LocalText(Game::Instance()->GetLocationById(record.BaseId, record.LocationId)->Name);
    }
    if (!record.BaitName.empty())
        Bait = LocalItemName(record.BaitName);
}

// Only the names are lowered here, so a capital left in `wanted` would match nothing. An empty
// `wanted` matches any record.
bool WorldRecordTexts::Contains(const std::string& wanted) const {
    const std::string* names[]{&Fish, &Player, &Guild, &Base, &Location, &Bait};
    return std::any_of(std::begin(names), std::end(names), [&](const std::string* name) {
        return engine::text::ToLower(*name).find(wanted) != std::string::npos;
    });
}

} // namespace game
