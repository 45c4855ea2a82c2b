#pragma once

#include "engine/scene/Component.h"
#include "game/core/diagnostics/MemoryInspection.h"

namespace game {

/// Watches the program's memory and clears large colour arrays and temporary pictures out of components: from
/// time to time, when memory jumps, and when the player looks away. A tool for hunting leaks: no scene has it
/// by itself.
class Color32ArrayMemoryLeakFix : public engine::Component {
public:
    bool enableLogging = true;
    float checkInterval = 5; // seconds
    bool autoCleanupTextures = true;
    bool autoCleanupScreenshots = true;
    bool optimizeUITextures = true;

    explicit Color32ArrayMemoryLeakFix(
        std::shared_ptr<MemoryInspection> memory = std::make_shared<MemoryInspection>())
        : memory_(std::move(memory)) {}

    void ForceCleanup();

    void Started() override;
    void Paused(bool isPaused) override;

private:
    engine::Routine MonitorColor32Arrays();
    engine::Routine PeriodicCleanup();
    void CleanupColor32Arrays();
    int CleanupTemporaryTextures();
    int OptimizeUITextures();
    int CleanupScreenshotData();
    int CleanupScriptColorArrays();

    std::shared_ptr<MemoryInspection> memory_;
    std::int64_t lastManagedMemory_ = 0;
};

} // namespace game
