#pragma once

#include "engine/scene/Component.h"
#include "game/core/diagnostics/MemoryInspection.h"

namespace game {

/// Frees what can be freed while the game runs: clips of idle sound sources, running tweens, unused memory.
/// It stops every animation in sight: a tool for hunting leaks, which no scene has by itself.
class MemoryLeakFixes : public engine::Component {
public:
    bool disableAnalyticsFPS = true;
    bool optimizeAudioSources = true;
    bool unloadUnusedAudioClips = true;
    bool cleanupTweenSequences = true;
    bool forcePeriodicGC = true;
    float gcInterval = 30; // seconds

    explicit MemoryLeakFixes(std::shared_ptr<MemoryInspection> memory = std::make_shared<MemoryInspection>())
        : memory_(std::move(memory)) {}

    void ManualCleanup() { PerformPeriodicCleanup(); }
    /// All running tweens jump to their ends.
    void KillAllTweens();
    void StopAnalytics() { FixAnalytics(); }

    void Started() override;
    void Frame() override;
    void Destroyed() override;

private:
    engine::Routine CleanupTweens();
    engine::Routine CleanPeriodically();
    static void FixAnalytics();
    void OptimizeAudioSources();
    void PerformPeriodicCleanup();
    void InvestigateLowGCEfficiency();
    void CheckSuspiciousObjects();

    std::shared_ptr<MemoryInspection> memory_;
    double lastGCTime_ = 0;
};

} // namespace game
