/*
 * Turns a profile reply in either of two layouts into one value. If `data.pInfo` is an object, the
 * tables lie in it; otherwise they lie at the top of the reply. Read does this once, and the other
 * methods work on the rows it has kept.
 */
#include "game/profile/ui/ShownProfile.h"

#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/wardrobe/CollectionItemManager.h"

namespace game {

using engine::Json;
using engine::json::At;

ShownProfile ShownProfile::Read(const Json& reply) {
    const Json& data = At(reply, "data");
    const bool isNested = At(data, "pInfo").is_object();
    const Json& tables = isNested ? At(data, "pInfo") : reply;
    // The nested layout has the guild as a single object beside `pInfo`, the flat one as the first
    // row of a table.
    ShownProfile profile{.Player = At(At(tables, "player_data"), 0),
                         .Skills = At(tables, "player_skills"),
                         .Statistics = At(At(tables, "player_stat"), 0),
                         .Guild = isNested ? At(data, "guild_data") : At(At(reply, "guild_data"), 0)};
    // A guild without an id counts as none, so null is the one value to test for.
    if (At(profile.Guild, "id").is_null())
        profile.Guild = nullptr;
    std::vector<std::int64_t> worn;
    for (const Json& item : At(tables, "player_equipped_items"))
        worn.push_back(engine::json::ToInt64(At(item, "item_id")));
    profile.Clothes = CollectionItemManager::OutfitOf(worn);
    profile.IsLocalPlayer = engine::json::ToText(At(profile.Player, "id")) == Saved().UserUniqueId;
    return profile;
}

std::int64_t ShownProfile::Id() const {
    return engine::json::ToInt64(At(Player, "id"));
}

// Bought on 1 March for 30 days, it ends on 31 March.
engine::DateTime ShownProfile::VipEnd() const {
    return DateText::Read(engine::json::ToText(At(Statistics, "time_purchased_vip_status")))
        .AddDays(engine::json::ToInt(At(Statistics, "vip_status_duration_time")));
}

bool ShownProfile::IsVip() const {
    return VipEnd() > engine::Scene::Current()->GetWallClock().Now();
}

} // namespace game
