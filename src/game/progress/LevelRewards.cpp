/*
 * Counts the level choices that a player hasn't made yet and pays each out as silver and a raised
 * skill. A gained level adds one to waiting_ and fires OnGained; Take removes one. Both go through
 * SetWaiting, which writes the count to the player's row, and from there it is read back when the
 * cloud's tables are loaded.
 */
#include "game/progress/LevelRewards.h"

#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "game/net/Cloud.h"
#include "game/net/SaveSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Players.h"

#include <algorithm>
#include <utility>

namespace game {

using engine::json::At;

namespace {

constexpr int kChoices = 3;
constexpr int kSilverPerLevel = 10;
constexpr const char* kWaiting = "level_choices"; // in the player's row

} // namespace

// Shuffles from the back, swapping each place with a random one at or before it, then cuts the
// list. Three skills stay, plus one for each level of Bachelor: five when that is at level 2.
std::vector<SkillData> LevelRewards::GetRandomSkillsArray() {
    auto& system = *SkillsSystem::Instance();
    auto skills = system.GetAvailableSkills();
    auto& random = engine::Scene::Current()->GetRandom();
    for (std::size_t left = skills.size(); left > 1; --left)
        std::swap(skills[left - 1],
                  skills[static_cast<std::size_t>(random.Range(0, static_cast<int>(left)))]);
    std::size_t count = kChoices;
    if (const int bachelor = system.GetSkillIndexByType(SkillType::Bachelor); bachelor >= 0)
        count += static_cast<std::size_t>(system.Skills()[static_cast<std::size_t>(bachelor)].Level);
    if (skills.size() > count)
        skills.resize(count);
    return skills;
}

void LevelRewards::Started() {
    connections_ += Game::Instance()->OnPlayerCreated.Connect([this] {
        levelGained_ = LocalPlayer().OnLevelGained.Connect([this] {
            SetWaiting(waiting_ + 1);
            OnGained();
        });
    });
    if (auto* cloud = Cloud::Instance())
        connections_ += cloud->OnTablesLoaded.Connect([this, cloud] {
            // Goes straight into waiting_, since SetWaiting would write the same value back to the
            // row it came from. A negative number counts as none.
            const auto& player = At(At(cloud->PlayerAllDataCache, "player_data"), 0);
            waiting_ = std::max(0, engine::json::ToInt(At(player, kWaiting)));
        });
}

void LevelRewards::SetWaiting(int count) {
    waiting_ = count;
    Players::SetValue(kWaiting, waiting_);
}

// When no skill can be raised any more there is no choice, though waiting_ keeps its count.
bool LevelRewards::HasChoice() const {
    return waiting_ > 0 && !SkillsSystem::Instance()->GetAvailableSkills().empty();
}

// The oldest waiting level comes first: at level 10 with three waiting this gives 8, then 9, then
// 10.
int LevelRewards::Level() const {
    return std::max(1, LocalPlayer().Level() - std::max(0, waiting_ - 1));
}

int LevelRewards::Silver() const {
    return Level() * kSilverPerLevel;
}

void LevelRewards::Take(SkillType skill) {
    if (!HasChoice())
        return;
    // Taken before the count falls, because Level depends on it: at level 10 with three waiting
    // this is 80, and after SetWaiting it would be 90.
    const int silver = Silver();
    SetWaiting(waiting_ - 1);
    SkillsSystem::Instance()->RaiseSkill(skill);
    auto& player = LocalPlayer();
    player.SetMoney(player.Money() + silver);
    SaveSystem::Save();
}

} // namespace game
