#pragma once

#include "engine/scene/Component.h"
#include "game/core/diagnostics/MemoryInspection.h"

namespace game {

/// One large colour array that was found in a component.
struct MemoryLeakInfo {
    std::string componentName;
    std::string fieldName;
    int arraySize = 0;
    std::int64_t memorySizeMB = 0;
    std::string sceneObject;
    std::weak_ptr<engine::Component> component;
};

/// Looks once through all components for large colour arrays and pictures and writes a sorted report to the
/// log. A tool for hunting leaks: no scene has it by itself.
class DeepColor32Analyzer : public engine::Component {
public:
    explicit DeepColor32Analyzer(
        std::shared_ptr<MemoryInspection> memory = std::make_shared<MemoryInspection>())
        : memory_(std::move(memory)) {}

    void RunAnalysisManually();
    void ClearFoundLeaks();
    [[nodiscard]] const std::vector<MemoryLeakInfo>& FoundLeaks() const { return foundLeaks_; }

    void Started() override { RunAnalysisManually(); }

private:
    engine::Routine DeepAnalysisRoutine();
    void AnalyzeAllComponents();
    void AnalyzeField(const InspectedComponent& component, const InspectedField& field);
    void AnalyzeEngineSystemComponents();
    void AnalyzeAnalyticsSpecific();
    void PrintAnalysisResults();

    std::shared_ptr<MemoryInspection> memory_;
    std::vector<MemoryLeakInfo> foundLeaks_;
};

} // namespace game
