#pragma once

#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <string>

namespace game {

class Tackle;

inline namespace Systems {

/// Spares a beginner with weak tackle the fish that would tear it. The remote configuration switches it on.
class BeginnerProtection : public engine::Singleton<BeginnerProtection> {
public:
    static constexpr const char* DEFAULT_BEGINNER_PROTECTION_ACTIVE = "0";

    /// Any text but "0" switches it on.
    [[nodiscard]] static std::string IsBeginnerProtectionEnabled();
    static void SetIsBeginnerProtectionEnabled(std::string value);

    [[nodiscard]] bool IsBeginnerProtectionActive() const;
    /// The weight the fish will have, in kilograms.
    [[nodiscard]] float GetProtectedFishWeight(float weight, const Tackle& tackle) const;

    [[nodiscard]] static int PlayerLevel();
    /// What the active tackle holds; 0 when it has no rod or line.
    [[nodiscard]] static float CapKg();

private:
    std::string isEnabled_ = DEFAULT_BEGINNER_PROTECTION_ACTIVE;
};

} // namespace Systems
} // namespace game
