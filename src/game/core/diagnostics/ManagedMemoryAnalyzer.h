#pragma once

#include "engine/scene/Component.h"
#include "game/core/diagnostics/MemoryInspection.h"

#include <deque>

namespace game {

struct MemorySnapshot {
    double time = 0; // seconds of game time
    std::int64_t totalMemory = 0;
    int objectCount = 0;
    int componentCount = 0;
};

/// Takes the measure of the program's memory every two seconds and says in detail what the scene holds when
/// it grows fast. A tool for hunting leaks: no scene has it by itself.
class ManagedMemoryAnalyzer : public engine::Component {
public:
    bool enableTracking = true;
    float trackingInterval = 2; // seconds
    int maxSnapshots = 20;

    explicit ManagedMemoryAnalyzer(
        std::shared_ptr<MemoryInspection> memory = std::make_shared<MemoryInspection>())
        : memory_(std::move(memory)) {}

    void PerformMemoryCleanup();
    void GenerateMemoryReport();
    [[nodiscard]] const std::deque<MemorySnapshot>& Snapshots() const { return snapshots_; }

    void Started() override;

private:
    engine::Routine Track();
    void TakeMemorySnapshot();
    void AnalyzeTrend();
    void AnalyzeDetailedMemory();
    void AnalyzeComponents();

    std::shared_ptr<MemoryInspection> memory_;
    std::deque<MemorySnapshot> snapshots_; // oldest first
};

} // namespace game
