/*
 * Two endless routines, the start and pause callbacks and ForceCleanup lead into one pass,
 * CleanupColor32Arrays. One routine measures memory and calls for a pass when it has jumped; the
 * other calls for one at a fixed pace. A pass gets lists of textures, interface pictures and
 * components from memory_ and empties what it picks through the callbacks those entries carry. Its
 * last step is memory_->Collect(), because memory has to be released before it can be handed back.
 */
#include "game/core/diagnostics/Color32ArrayMemoryLeakFix.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace game {

using engine::Log;
using Kind = InspectedField::Kind;

namespace {

constexpr std::int64_t kSpike = 50 * kMegabyte;
constexpr double kCleanupPeriod = 30; // seconds
constexpr int kLargeSide = 1024;      // pixels
constexpr std::size_t kLargeScreenshot = 10'000;
constexpr std::size_t kLargeColorArray = 100'000;

// Plain substring search that minds upper and lower case: "temp" is found in "template_01" but not
// in "Temp_01".
bool HasPart(const std::string& name, std::initializer_list<const char*> parts) {
    return std::any_of(parts.begin(), parts.end(),
                       [&](const char* part) { return name.find(part) != std::string::npos; });
}

// Empties colour arrays and lists of whatever length. Fields without a clear callback are passed
// over, since calling an empty std::function throws.
void ClearColorArraysInComponent(const InspectedComponent& component) {
    for (const auto& field : component.fields)
        if ((field.kind == Kind::ColorArray || field.kind == Kind::ColorList) && field.clear)
            field.clear();
}

// Looks at arrays alone, so a long colour list does not qualify a component by itself. Exactly
// 100'000 elements is still allowed; 100'001 is not.
bool HasLargeColorArrays(const InspectedComponent& component) {
    return std::any_of(component.fields.begin(), component.fields.end(), [](const InspectedField& field) {
        return field.kind == Kind::ColorArray && field.count > kLargeColorArray;
    });
}

} // namespace

// Both routines wait before they first do anything, so the direct call gives a cleanup at startup
// instead of 30 seconds later.
void Color32ArrayMemoryLeakFix::Started() {
    StartRoutine(MonitorColor32Arrays());
    StartRoutine(PeriodicCleanup());
    CleanupColor32Arrays();
}

void Color32ArrayMemoryLeakFix::Paused(bool isPaused) {
    if (isPaused)
        CleanupColor32Arrays();
}

void Color32ArrayMemoryLeakFix::ForceCleanup() {
    Log::Info("[Color32 Fix] Forcing immediate cleanup...");
    CleanupColor32Arrays();
}

engine::Routine Color32ArrayMemoryLeakFix::MonitorColor32Arrays() {
    while (true) {
        co_await engine::Seconds(checkInterval);
        const std::int64_t total = memory_->TotalAllocated();
        // Measured from one check to the next, not from the start: 300 MB and then 360 MB gives 60
        // MB, which is over the 50 MB limit. A fall gives a negative number and triggers nothing.
        const std::int64_t change = total - lastManagedMemory_;
        if (enableLogging)
            Log::Info("[Color32 Monitor] Total: " + ToMegabytes(total) +
                      ", Managed: " + ToMegabytes(memory_->HeapSize()) + ", Change: " + ToMegabytes(change));
        if (change > kSpike) {
            Log::Warning("[Color32 Fix] Memory spike detected! Running emergency cleanup...");
            CleanupColor32Arrays();
            memory_->Collect();
        }
        lastManagedMemory_ = total;
    }
}

engine::Routine Color32ArrayMemoryLeakFix::PeriodicCleanup() {
    while (true) {
        co_await engine::Seconds(kCleanupPeriod);
        CleanupColor32Arrays();
    }
}

void Color32ArrayMemoryLeakFix::CleanupColor32Arrays() {
    // A step that is switched off adds 0. Clearing the scripts' colour arrays has no switch and
    // runs in each pass.
    int cleaned = autoCleanupTextures ? CleanupTemporaryTextures() : 0;
    cleaned += optimizeUITextures ? OptimizeUITextures() : 0;
    cleaned += autoCleanupScreenshots ? CleanupScreenshotData() : 0;
    cleaned += CleanupScriptColorArrays();
    memory_->Collect();
    if (enableLogging && cleaned > 0)
        Log::Info("[Color32 Cleanup] Cleaned " + std::to_string(cleaned) +
                  " arrays, Current managed memory: " + ToMegabytes(memory_->HeapSize()));
}

int Color32ArrayMemoryLeakFix::CleanupTemporaryTextures() {
    int count = 0;
    for (const auto& texture : memory_->Textures())
        if (texture.release && HasPart(texture.name, {"temp", "screenshot"})) {
            texture.release();
            ++count;
        }
    return count;
}

// Changes no texture: it counts the large ones on the interface and names them in the log.
int Color32ArrayMemoryLeakFix::OptimizeUITextures() {
    int count = 0;
    for (const auto& [shownBy, texture] : memory_->InterfaceTextures()) {
        // One long side is enough: 1024x1024 passes, while 1025x16 is counted.
        if (texture.width <= kLargeSide && texture.height <= kLargeSide)
            continue;
        ++count;
        if (enableLogging)
            Log::Warning("[UI Optimization] Large UI texture found: " + texture.name + " (" +
                         std::to_string(texture.width) + "x" + std::to_string(texture.height) + ") on " +
                         shownBy);
    }
    return count;
}

int Color32ArrayMemoryLeakFix::CleanupScreenshotData() {
    int count = 0;
    for (const auto& component : memory_->Components(GetScene()))
        for (const auto& field : component.fields) {
            const bool isLargeArray = field.kind == Kind::ColorArray && field.count > kLargeScreenshot;
            // The check for an empty list must come before textures[0] is read. The first
            // texture's name decides for the whole field.
            const bool isScreenshot = field.kind == Kind::Texture && !field.textures.empty() &&
                                      HasPart(field.textures[0].name, {"screenshot", "capture"});
            if ((!isLargeArray && !isScreenshot) || !field.clear)
                continue;
            field.clear();
            ++count;
            if (isLargeArray && enableLogging)
                Log::Info("[Color32 Cleanup] Cleared large Color32[] array (" + std::to_string(field.count) +
                          " elements) from " + component.className);
        }
    return count;
}

int Color32ArrayMemoryLeakFix::CleanupScriptColorArrays() {
    int count = 0;
    for (const auto& component : memory_->Components(GetScene()))
        if (HasPart(component.className, {"Analytics"})) {
            ClearColorArraysInComponent(component);
            ++count;
        }
    // The components are listed anew, so the counts tested here are those left after the loop
    // above. With autoCleanupScreenshots on, clearable arrays above 10'000 elements were already
    // dealt with in the step before; with it off, this loop is what catches those above 100'000.
    for (const auto& component : memory_->Components(GetScene()))
        if (HasLargeColorArrays(component)) {
            ClearColorArraysInComponent(component);
            ++count;
        }
    return count;
}

} // namespace game
