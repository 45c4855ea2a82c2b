#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <string>
#include <utility>

namespace game {

class Tackle;

inline namespace Systems {

/// Spares a beginner with weak tackle the fish that would tear it. The remote configuration switches it on.
class BeginnerProtection : public engine::Singleton<BeginnerProtection> {
public:
    static constexpr const char* DEFAULT_BEGINNER_PROTECTION_ACTIVE = "0";

    void Started() override;

    /// Any text but "0" switches it on.
    [[nodiscard]] const std::string& IsBeginnerProtectionEnabled() const { return isEnabled_; }
    void SetIsBeginnerProtectionEnabled(std::string value) { isEnabled_ = std::move(value); }

    [[nodiscard]] bool IsBeginnerProtectionActive() const;
    /// The weight the fish will have, in kilograms.
    [[nodiscard]] float GetProtectedFishWeight(float weight, const Tackle& tackle) const;

    [[nodiscard]] static int PlayerLevel();
    /// What the active tackle holds; 0 when it has no rod or line.
    [[nodiscard]] static float CapKg();

private:
    std::string isEnabled_ = DEFAULT_BEGINNER_PROTECTION_ACTIVE;
    engine::Connection configuration_;
};

} // namespace Systems
} // namespace game
