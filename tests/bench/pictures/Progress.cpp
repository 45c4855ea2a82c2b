#include "bench/pictures/Pictures.h"

#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game::test {
namespace {

void GainALevel(ScreenScene& game) {
    game.GoFishing();
    auto& player = LocalPlayer();
    player.SetExperience(player.ExperienceForNextLevel());
    game.Wait(1);
}

const Pictures kPictures{
    {"level-up", GainALevel},
};

} // namespace
} // namespace game::test
