#include "game/progress/HalloweenSystem.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "game/core/Shortcuts.h"
#include "game/net/NetworkManager.h"
#include "game/platform/ISaves.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game::Systems {
namespace {

engine::DateTime ServerTime() {
    const auto* link = NetworkManager::Instance();
    return link ? link->ServerTime() : engine::DateTime();
}

} // namespace

HalloweenSystem* HalloweenSystem::Instance() {
    auto* scene = engine::Scene::Current();
    return scene ? scene->Find<HalloweenSystem>() : nullptr;
}

bool HalloweenSystem::IsEventActive() const {
    return EventStartTime < ServerTime() && ServerTime() < EventEndTime;
}

bool HalloweenSystem::IsEventEnd() const {
    return EventEndTime < ServerTime();
}

bool HalloweenSystem::IsEvenEndThreeDay() const {
    return EventEndTime.AddDays(3) < ServerTime() || Saved().NYGetted;
}

bool HalloweenSystem::IsEventBase(const std::string& targetBase) const {
    const auto* player = Game::Instance()->Player();
    return player && player->CurrentBase && player->CurrentBase->Name == targetBase;
}

void HalloweenSystem::Status() const {
    const auto& culture = OrvexSDK::Culture();
    Logger::Log("Начало ивента: " + culture.FormatGeneral(EventStartTime));
    Logger::Log("Конец ивента: " + culture.FormatGeneral(EventEndTime));
    Logger::Log(std::string("Статус ивента: ") + (IsEventActive() ? "True" : "False"));
}

} // namespace game::Systems
