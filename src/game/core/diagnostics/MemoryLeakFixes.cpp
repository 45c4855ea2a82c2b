/*
 * Runs cleanup on three paths: one pass at the start, two endless routines on timers, and a check
 * in every frame that steps in when the heap is very large. The timed and the forced cleanup both
 * go through PerformPeriodicCleanup, which compares the heap before and after and looks further
 * when little was gained. Heap sizes and the list of components come through memory_, while tweens
 * are reached through the scene. Each of the starting steps has its own flag, read once in
 * Started.
 */
#include "game/core/diagnostics/MemoryLeakFixes.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetPackage.h"

#include <algorithm>

namespace game {

using engine::AudioSource;
using engine::Log;

namespace {

constexpr double kTweenCleanupPeriod = 10; // seconds
constexpr double kHeapCheckDelay = 60;     // seconds
constexpr std::int64_t kCriticalHeap = 1500 * kMegabyte;
constexpr std::int64_t kLowYield = 10 * kMegabyte;
constexpr std::size_t kManyTweens = 50;

} // namespace

void MemoryLeakFixes::Started() {
    Log::Info("=== APPLYING MEMORY LEAK FIXES ===");
    if (disableAnalyticsFPS)
        FixAnalytics();
    if (optimizeAudioSources)
        OptimizeAudioSources();
    if (cleanupTweenSequences) {
        // The routine waits before its first pass, so the tweens that already run are killed here.
        GetScene().Tweens().KillAll();
        StartRoutine(CleanupTweens());
    }
    if (forcePeriodicGC)
        StartRoutine(CleanPeriodically());
    // Counting from the start keeps Frame from forcing a cleanup in the first 60 seconds.
    lastGCTime_ = GetScene().GetClock().Time();
}

void MemoryLeakFixes::Destroyed() {
    GetScene().Tweens().KillAll();
}

void MemoryLeakFixes::Frame() {
    const double now = GetScene().GetClock().Time();
    // The clock is tested first, so the heap isn't measured until 60 seconds after the start or
    // the last forced cleanup. Periodic cleanups don't move lastGCTime_.
    if (now - lastGCTime_ <= kHeapCheckDelay || memory_->HeapSize() <= kCriticalHeap)
        return;
    Log::Error("Critical memory usage: " + ToMegabytes(memory_->HeapSize()) + " - forcing cleanup!");
    PerformPeriodicCleanup();
    lastGCTime_ = now;
}

/// There is no such service here whose counting of frames could be switched off.
void MemoryLeakFixes::FixAnalytics() {
    Log::Info("Fixing GameAnalytics FPS tracking...");
    Log::Warning("GameAnalytics not found in project");
}

void MemoryLeakFixes::OptimizeAudioSources() {
    Log::Info("Optimizing AudioSources...");
    std::vector<std::shared_ptr<AudioSource>> sources;
    // The list holds weak pointers to components of many classes. One that has expired or isn't a
    // sound source gives null and is passed over; the others stay alive in sources until the end
    // of the method.
    for (const auto& component : memory_->Components(GetScene()))
        if (auto source = std::dynamic_pointer_cast<AudioSource>(component.component.lock()))
            sources.push_back(std::move(source));

    int count = 0;
    for (const auto& source : sources) {
        if (source->IsPlaying())
            continue;
        if (!source->Clip()) {
            source->SetEnabled(false);
            ++count;
        }
        // A silent source that loops keeps its clip, and so protects it from the unloading below.
        if (!source->IsLooping()) {
            source->SetClip(nullptr);
            ++count;
        }
    }
    Log::Info("✓ Optimized " + std::to_string(count) + " AudioSources");

    const auto* package = AssetPackage::Instance();
    if (!unloadUnusedAudioClips || !package)
        return;
    int unloaded = 0;
    for (const auto& clip : package->LoadedClips()) {
        // This runs after idle sources have let go of their clips, so a clip counts as held only
        // if a playing or looping source still has it.
        const bool isHeld = std::any_of(sources.begin(), sources.end(),
                                        [&](const auto& source) { return source->Clip() == clip; });
        if (isHeld || clip->name.find("UI") != std::string::npos)
            continue;
        clip->UnloadData();
        ++unloaded;
    }
    Log::Info("✓ Unloaded " + std::to_string(unloaded) + " unused audio clips");
}

engine::Routine MemoryLeakFixes::CleanupTweens() {
    while (true) {
        co_await engine::Seconds(kTweenCleanupPeriod);
        GetScene().Tweens().KillAll();
    }
}

engine::Routine MemoryLeakFixes::CleanPeriodically() {
    while (true) {
        // gcInterval is read anew on each turn, so a change takes effect after the wait in
        // progress.
        co_await engine::Seconds(gcInterval);
        PerformPeriodicCleanup();
    }
}

void MemoryLeakFixes::PerformPeriodicCleanup() {
    Log::Info("=== PERFORMING PERIODIC CLEANUP ===");
    const std::int64_t before = memory_->HeapSize();
    memory_->Collect();
    const std::int64_t freed = before - memory_->HeapSize();
    Log::Info("Periodic cleanup freed: " + ToMegabytes(freed));
    // A heap that grew in the meantime gives a negative number, which counts as a low yield too.
    if (freed < kLowYield) {
        Log::Warning("Low memory freed - investigating deeper...");
        InvestigateLowGCEfficiency();
    }
}

void MemoryLeakFixes::InvestigateLowGCEfficiency() {
    Log::Info("=== INVESTIGATING LOW GC EFFICIENCY ===");
    auto& tweens = GetScene().Tweens();
    if (tweens.Count() > kManyTweens) {
        Log::Warning("High active tweens: " + std::to_string(tweens.Count()));
        tweens.KillAll();
    }
    Log::Info("Active Components (potential Routines): " +
              std::to_string(memory_->Components(GetScene()).size()));
    CheckSuspiciousObjects();
}

void MemoryLeakFixes::CheckSuspiciousObjects() {
    const auto components = memory_->Components(GetScene());
    // Matches any class whose name contains the part, and logs nothing when there is none. Both
    // reports count in the same snapshot of components.
    const auto report = [&](const char* part, const char* advice) {
        const auto count = std::count_if(components.begin(), components.end(), [part](const auto& component) {
            return component.className.find(part) != std::string::npos;
        });
        if (count > 0)
            Log::Info("Found " + std::to_string(count) + " " + part + " objects - check for " + advice);
    };
    report("EventNotify", "event subscription leaks");
    report("DebugUpdater", "Update() loops");
}

void MemoryLeakFixes::KillAllTweens() {
    GetScene().Tweens().CompleteAll();
    Log::Info("All Tweener sequences killed");
}

} // namespace game
