/*
 * The tracking routine takes a snapshot, compares it with an earlier one and, when memory has
 * grown fast, goes on to a detailed listing of the scene. Snapshots sit in a bounded queue with
 * the oldest at the front; the trend check and the history in GenerateMemoryReport both read its
 * newest end. PerformMemoryCleanup and GenerateMemoryReport can be called at any time and do not
 * need the routine to run. Results go to the log, and the one thing done to memory itself is
 * Collect.
 */
#include "game/core/diagnostics/ManagedMemoryAnalyzer.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>

namespace game {

using engine::Log;

namespace {

// Five snapshots span four waits, so at the default interval of 2 seconds the trend looks back
// about 8 seconds.
constexpr std::size_t kTrendWindow = 5;
constexpr std::int64_t kFastGrowth = 50 * kMegabyte;
constexpr std::int64_t kLittleFreed = 10 * kMegabyte;
// Used by PerformMemoryCleanup alone. From 10 MB up to just under 101 MB freed it gives no
// verdict.
constexpr std::int64_t kMuchFreed = 101 * kMegabyte;
constexpr std::size_t kTopNames = 10;
constexpr std::size_t kTopClasses = 15;
constexpr int kVeryManyComponents = 1000;
constexpr int kManyComponents = 50;

using NameCount = std::pair<std::string, int>;

/// The most frequent first; of equal ones that which was met first.
std::vector<NameCount> CountNames(const std::vector<std::string>& names, std::size_t top) {
    // counts keeps the order of first appearance, and places maps each name to its index there.
    // For "b", "a", "b" the result is b with 2 and then a with 1.
    std::vector<NameCount> counts;
    std::map<std::string, std::size_t> places;
    for (const auto& name : names) {
        // counts.size() is read before the new entry is added, so it is the index that entry will
        // get. For a known name try_emplace changes nothing and returns the old place.
        const auto [place, isNew] = places.try_emplace(name, counts.size());
        if (isNew)
            counts.emplace_back(name, 0);
        ++counts[place->second].second;
    }
    // A stable sort is needed to keep names with equal counts in the order they were met.
    std::stable_sort(counts.begin(), counts.end(),
                     [](const auto& a, const auto& b) { return a.second > b.second; });
    // The minimum keeps resize from growing the list, which would pad it with empty names.
    counts.resize(std::min(counts.size(), top));
    return counts;
}

} // namespace

// The switch is read once, here. Changing enableTracking later neither starts nor stops the
// routine.
void ManagedMemoryAnalyzer::Started() {
    if (enableTracking)
        StartRoutine(Track());
}

engine::Routine ManagedMemoryAnalyzer::Track() {
    while (true) {
        TakeMemorySnapshot();
        // The interval is read again in each round, so a new value counts from the next wait on.
        co_await engine::Seconds(trackingInterval);
    }
}

void ManagedMemoryAnalyzer::TakeMemorySnapshot() {
    const MemorySnapshot snapshot{GetScene().GetClock().Time(), memory_->HeapSize(),
                                  static_cast<int>(memory_->ObjectNames(GetScene()).size()),
                                  static_cast<int>(memory_->Components(GetScene()).size())};
    snapshots_.push_back(snapshot);
    // The limit is checked after adding: with maxSnapshots at 20, the 21st snapshot pushes out the
    // oldest. The cast keeps the comparison between signed numbers.
    if (static_cast<int>(snapshots_.size()) > maxSnapshots)
        snapshots_.pop_front();
    if (snapshots_.size() > 2)
        AnalyzeTrend();
    Log::Info("Memory Snapshot: " + ToMegabytes(snapshot.totalMemory) +
              ", SceneObjects: " + std::to_string(snapshot.objectCount) +
              ", Components: " + std::to_string(snapshot.componentCount));
}

// Needs at least one snapshot, because it reads the last one; the caller waits for three. Just the
// two ends of the window are compared, so ups and downs between them do not matter.
void ManagedMemoryAnalyzer::AnalyzeTrend() {
    const std::size_t window = std::min(kTrendWindow, snapshots_.size());
    // With 3 snapshots the window begins at index 0, with 20 at index 15.
    const auto& first = snapshots_[snapshots_.size() - window];
    const auto& last = snapshots_.back();
    const std::int64_t growth = last.totalMemory - first.totalMemory;
    // A lasting jump is reported more than once. If memory rises by 60 MB between the 5th and 6th
    // snapshots and stays there, the windows ending at the 6th, 7th, 8th and 9th all contain it.
    if (growth <= kFastGrowth)
        return;
    Log::Warning("Memory leak detected! Growth: " + ToMegabytes(growth) + " over " + std::to_string(window) +
                 " samples");
    Log::Warning("SceneObject growth: " + std::to_string(last.objectCount - first.objectCount));
    AnalyzeDetailedMemory();
}

void ManagedMemoryAnalyzer::AnalyzeDetailedMemory() {
    Log::Info("=== DETAILED MEMORY ANALYSIS ===");
    const auto names = memory_->ObjectNames(GetScene());
    Log::Info("Total SceneObjects: " + std::to_string(names.size()));
    Log::Info("Top SceneObject names by count:");
    for (const auto& [name, count] : CountNames(names, kTopNames)) {
        if (count <= 1)
            continue;
        Log::Info("  " + name + ": " + std::to_string(count) + " instances");
        if (name.find("(Clone)") != std::string::npos)
            Log::Warning("    ^ Possible memory leak from instantiation!");
    }
    AnalyzeComponents();

    // The scene is listed before this first reading, so the memory used for those lists does not
    // blur the difference between the two readings.
    const std::int64_t before = memory_->HeapSize();
    memory_->Collect();
    const std::int64_t freed = before - memory_->HeapSize();
    Log::Info("GC Test: Freed " + ToMegabytes(freed) + " of " + ToMegabytes(before));
    if (freed < kLittleFreed)
        Log::Error("Very little memory freed by GC - possible native memory leak!");
}

void ManagedMemoryAnalyzer::AnalyzeComponents() {
    // Both rankings below use this one list, so their numbers agree. A class with 1'200 components
    // among the ten most frequent is warned about in both, one with 60 just in the second.
    std::vector<std::string> classes;
    for (const auto& component : memory_->Components(GetScene()))
        classes.push_back(component.className);
    Log::Info("Top Components by count:");
    for (const auto& [name, count] : CountNames(classes, kTopClasses)) {
        Log::Info("  " + name + ": " + std::to_string(count));
        if (count > kVeryManyComponents)
            Log::Warning("    ^ Very high count for " + name + "!");
    }
    Log::Info("=== EVENT SUBSCRIPTION ANALYSIS ===");
    Log::Info("Total Components: " + std::to_string(classes.size()));
    for (const auto& [name, count] : CountNames(classes, kTopNames))
        if (count > kManyComponents)
            Log::Warning("High Component count: " + name + " = " + std::to_string(count));
}

void ManagedMemoryAnalyzer::PerformMemoryCleanup() {
    Log::Info("Performing memory cleanup test...");
    const std::int64_t before = memory_->HeapSize();
    memory_->Collect();
    const std::int64_t after = memory_->HeapSize();
    const std::int64_t freed = before - after;
    Log::Info("Cleanup Results: Freed " + ToMegabytes(freed));
    Log::Info("Memory before: " + ToMegabytes(before));
    Log::Info("Memory after: " + ToMegabytes(after));
    if (freed >= kMuchFreed)
        Log::Info("Good cleanup - memory was properly freed");
    else if (freed < kLittleFreed)
        Log::Warning("Poor cleanup - possible memory leaks detected");
}

void ManagedMemoryAnalyzer::GenerateMemoryReport() {
    Log::Info("=== COMPLETE MEMORY REPORT ===");
    Log::Info("Current Managed Memory: " + ToMegabytes(memory_->HeapSize()));
    Log::Info("SceneObjects: " + std::to_string(memory_->ObjectNames(GetScene()).size()));
    Log::Info("Components: " + std::to_string(memory_->Components(GetScene()).size()));
    Log::Info("Textures: " + std::to_string(memory_->Textures().size()));
    Log::Info("AudioClips: " + std::to_string(memory_->LoadedClipCount()));
    Log::Info("System Memory: " + ToMegabytes(memory_->SystemMemory()));
    // Without tracking there is no history, and the report ends with the current numbers.
    if (snapshots_.empty())
        return;
    Log::Info("=== MEMORY HISTORY ===");
    // Starts at the fifth snapshot from the end. Taking the minimum first keeps the unsigned
    // subtraction from wrapping around when there are fewer than five.
    for (std::size_t i = snapshots_.size() - std::min(kTrendWindow, snapshots_.size()); i < snapshots_.size();
         ++i)
        Log::Info("Time: " + OrvexSDK::Culture().Format(snapshots_[i].time, 1) +
                  "s, Memory: " + ToMegabytes(snapshots_[i].totalMemory) +
                  ", Objects: " + std::to_string(snapshots_[i].objectCount));
}

} // namespace game
