#include "game/progress/LevelRewards.h"

#include "engine/base/Random.h"
#include "engine/scene/Scene.h"
#include "game/net/SaveSystem.h"
#include "game/progress/SkillsSystem.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <utility>

namespace game {
namespace {

constexpr int kChoices = 3;
constexpr int kSilverPerLevel = 10;

} // namespace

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

int LevelRewards::Silver() {
    return LocalPlayer().Level() * kSilverPerLevel;
}

void LevelRewards::Take(SkillType skill) {
    SkillsSystem::Instance()->RaiseSkill(skill);
    auto& player = LocalPlayer();
    player.SetMoney(player.Money() + Silver());
    SaveSystem::Save();
}

} // namespace game
