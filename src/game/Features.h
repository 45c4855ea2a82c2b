#pragma once

namespace engine {
class Scene;
}

namespace game {

// Each feature adds all it has to a scene: its systems, its tables, its readers of messages, and, through
// `Screens`, its looks, windows and menu buttons. `StartGame` calls them in this order.

void AddWorld(engine::Scene& scene);
void AddFishing(engine::Scene& scene);
void AddEconomy(engine::Scene& scene);
void AddProgress(engine::Scene& scene);
void AddSocial(engine::Scene& scene);
void AddGuild(engine::Scene& scene);
void AddProfile(engine::Scene& scene);
void AddTravel(engine::Scene& scene);
void AddTutorial(engine::Scene& scene);

} // namespace game
