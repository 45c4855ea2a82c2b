/*
 * Lowers the weight of a fish that is too heavy for a beginner's tackle. The switch is a text from
 * the remote configuration, read at the start and again at each update. `GetProtectedFishWeight`
 * asks `IsBeginnerProtectionActive`, which looks at the switch, the active tackle and the player's
 * level.
 */
#include "game/fishing/BeginnerProtection.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/RemoteConfig.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::Systems {

namespace {

constexpr float kStrongTackle = 5; // kilograms
constexpr int kFirstGrownUpLevel = 5;
constexpr float kShareOfCap = 0.75f;

// The weaker of rod and line decides.
float Holds(const Tackle& tackle) {
    return std::min(tackle.MaxRodWeight, tackle.MaxLineWeight);
}

} // namespace

void BeginnerProtection::Started() {
    const auto read = [this] {
        isEnabled_ = RemoteConfig::GetConfigValue("noobProtection", DEFAULT_BEGINNER_PROTECTION_ACTIVE);
    };
    if (auto* config = OrvexSDK::RemoteConfig())
        configuration_ = config->OnUpdated.Connect(read);
    // The event tells of later updates, so the present value is read by hand.
    read();
}

int BeginnerProtection::PlayerLevel() {
    const auto* game = Game::Instance();
    return game && game->Player() ? game->Player()->Level() : 1;
}

float BeginnerProtection::CapKg() {
    const Tackle* tackle = Game::Instance() ? Game::Instance()->GetActiveTackle() : nullptr;
    return tackle && tackle->Rod && tackle->Line ? Holds(*tackle) : 0;
}

bool BeginnerProtection::IsBeginnerProtectionActive() const {
    // A rod for 4 kg with a line for 3 kg gives 3, which is below 5, so a player of level 4 is
    // protected and one of level 5 is not. Without a complete tackle the cap is 0 and passes this
    // test too.
    return isEnabled_ != DEFAULT_BEGINNER_PROTECTION_ACTIVE && CapKg() < kStrongTackle &&
           PlayerLevel() < kFirstGrownUpLevel;
}

// The cap comes from the tackle passed in, while the protection is judged by the active one. With
// a cap of 3 kg, a fish of 10 kg becomes 2.25 kg, and one of exactly 3 kg stays as it is.
float BeginnerProtection::GetProtectedFishWeight(float weight, const Tackle& tackle) const {
    const float cap = Holds(tackle);
    if (!IsBeginnerProtectionActive() || weight <= cap)
        return weight;
    const float result = cap * kShareOfCap;
    const auto& culture = engine::Culture::Invariant();
    engine::Log::Info("BeginnerProtection: Fish weight " + culture.Format(weight) +
                      "kg is too high for current tackle. Protected weight is " + culture.Format(result) +
                      "kg.");
    return result;
}

} // namespace game::Systems
