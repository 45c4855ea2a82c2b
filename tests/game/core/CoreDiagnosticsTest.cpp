/*
 * Tries the memory watchers on made-up leaks and a made-up heap, then a few small helpers. Hoarder
 * components in a PlatformScene offer their colour arrays for inspection, while MemoryDouble,
 * handed to the watcher, reports whatever heap size a test writes into it. The tests then move the
 * scene's time, since the watchers act as it passes, and read the arrays, the log or the count of
 * collections.
 */
#include "game/core/ProcessDeepLinkManager.h"
#include "game/core/ScreenSaver.h"
#include "game/core/diagnostics/Color32ArrayMemoryLeakFix.h"
#include "game/core/diagnostics/DeepColor32Analyzer.h"
#include "game/core/diagnostics/ManagedMemoryAnalyzer.h"
#include "game/core/diagnostics/MemoryLeakFixes.h"
#include "game/support/PlatformScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

/// Holds what a leaking component would hold.
class Hoarder : public engine::Component, public IInspectable {
public:
    explicit Hoarder(std::size_t size) : colors(size) {}
    [[nodiscard]] std::vector<InspectedField> ListFields() override {
        // The closure that empties the array holds this, so a listed field is good only while its
        // component lives.
        return {{"colors", InspectedField::Kind::ColorArray, colors.size(), {}, [this] { colors.clear(); }}};
    }
    std::vector<std::uint32_t> colors;
};
// Differs from Hoarder in nothing but its type, which is enough for the leak fix to treat it
// otherwise.
class HoarderAnalytics : public Hoarder {
public:
    using Hoarder::Hoarder;
};

/// The real thing, but for how much memory there is.
class MemoryDouble : public MemoryInspection {
public:
    [[nodiscard]] std::int64_t TotalAllocated() const override { return heap; }
    [[nodiscard]] std::int64_t HeapSize() const override { return heap; }
    // Takes freed off the heap, so a test decides beforehand how well a cleanup works; with freed
    // at 0 the heap stays as high as it was.
    void Collect() override {
        ++collections;
        heap -= freed;
    }
    std::int64_t heap = 40 * kMegabyte;
    std::int64_t freed = 0;
    int collections = 0;
};

class Diagnostics : public testing::Test {
protected:
    PlatformScene platform;
    // Shared with the watcher under test, so the heap can be changed while the scene runs.
    std::shared_ptr<MemoryDouble> memory = std::make_shared<MemoryDouble>();
};

} // namespace

// The bound is 10,000 colours: an array of exactly that size stays, and one with a single colour
// more is cleared. The analytics component loses its array of 3, so there the type decides and not
// the size.
TEST_F(Diagnostics, LeakFixClearsLargeArraysOnly) {
    auto& small = platform.scene->Add<Hoarder>("small", 10'000u);
    auto& large = platform.scene->Add<Hoarder>("large", 10'001u);
    auto& analytics = platform.scene->Add<HoarderAnalytics>("analytics", 3u);
    platform.scene->Add<Color32ArrayMemoryLeakFix>("fix", memory);
    platform.Advance();
    EXPECT_EQ(small.colors.size(), 10'000u);
    EXPECT_TRUE(large.colors.empty());
    EXPECT_TRUE(analytics.colors.empty());

    // This stretch settles the level to compare with; the 51 megabytes added after it are a spike
    // at the following check.
    platform.Advance(5.1);
    EXPECT_FALSE(platform.HasLogged("Memory spike"));
    memory->heap += 51 * kMegabyte;
    platform.Advance(5);
    EXPECT_TRUE(platform.HasLogged("Memory spike"));
}

// At four bytes a colour the arrays take 1,200,000 and 2,400,000 bytes, together 3 whole
// megabytes. ClearFoundLeaks empties the array in the component itself, so the second analysis
// finds nothing.
TEST_F(Diagnostics, AnalyzerReportsTheLargestFirst) {
    platform.scene->Add<Hoarder>("minor", 300'000u);
    auto& major = platform.scene->Add<Hoarder>("major", 600'000u);
    auto& analyzer = platform.scene->Add<DeepColor32Analyzer>("analyzer", memory);
    platform.Advance(2.1);
    ASSERT_EQ(analyzer.FoundLeaks().size(), 2u);
    EXPECT_EQ(analyzer.FoundLeaks()[0].sceneObject, "major");
    EXPECT_TRUE(platform.HasLogged("ОБЩИЙ РАЗМЕР найденных утечек: 3MB"));
    analyzer.ClearFoundLeaks();
    EXPECT_TRUE(major.colors.empty());
    analyzer.RunAnalysisManually();
    platform.Advance(2.1);
    EXPECT_TRUE(analyzer.FoundLeaks().empty());
}

TEST_F(Diagnostics, MemoryAnalyzerWarnsOfFastGrowth) {
    auto& analyzer = platform.scene->Add<ManagedMemoryAnalyzer>("analyzer", memory);
    platform.Advance(0.1);
    // Growth by exactly 50 megabytes passes without a warning; the 51 added next do not.
    memory->heap += 50 * kMegabyte;
    platform.Advance(6);
    EXPECT_FALSE(platform.HasLogged("Memory leak detected"));
    memory->heap += 51 * kMegabyte;
    platform.Advance(2);
    EXPECT_TRUE(platform.HasLogged("Memory leak detected"));
    platform.Advance(60);
    EXPECT_EQ(analyzer.Snapshots().size(), 20u);

    for (const auto& [freed, line] : {std::pair(101, "Good cleanup"), std::pair(9, "Poor cleanup")}) {
        // Each round has to find its own line, not one left by the round before.
        platform.log.clear();
        memory->heap = 500 * kMegabyte;
        memory->freed = freed * kMegabyte;
        analyzer.PerformMemoryCleanup();
        EXPECT_TRUE(platform.HasLogged(line));
    }
}

TEST_F(Diagnostics, FixesActWhenTheHeapIsCritical) {
    auto& fixes = platform.scene->Add<MemoryLeakFixes>("fixes", memory);
    // With the periodic collection off, a collection points to the critical heap. Exactly 1500
    // megabytes isn't critical yet, one byte more is.
    fixes.forcePeriodicGC = false;
    memory->heap = 1500 * kMegabyte;
    platform.Advance(61);
    EXPECT_EQ(memory->collections, 0);
    memory->heap += 1;
    platform.Advance(0.1);
    EXPECT_EQ(memory->collections, 1);
    // The heap is still critical, as freed is 0, but no second collection follows within 59
    // seconds.
    platform.Advance(59);
    EXPECT_EQ(memory->collections, 1);
}

TEST_F(Diagnostics, FixesEndAnimationsWhereTheyLead) {
    auto& fixes = platform.scene->Add<MemoryLeakFixes>("fixes", memory);
    platform.Advance();
    float there = 0, andBack = 0;
    int ends = 0;
    const auto play = [&](float& value, int loops) {
        platform.scene->Tweens().To<float>(
            {}, [&value] { return value; }, [&value](float now) { value = now; }, 8.0F, 3,
            {.loops = loops, .loop = engine::TweenOptions::Loop::BackAndForth, .onComplete = [&] {
                 ++ends;
             }});
    };
    // One loop leads to 8. Two loops go there and back, so that tween has to end at 0, where it
    // began, although both are cut off after 1 of their 3 seconds.
    play(there, 1);
    play(andBack, 2);
    platform.Advance(1);
    EXPECT_LT(there, 8);
    fixes.KillAllTweens();
    EXPECT_EQ(there, 8);
    EXPECT_EQ(andBack, 0);
    EXPECT_EQ(ends, 2);
    EXPECT_EQ(platform.scene->Tweens().Count(), 0u);
}

TEST(MemoryInspection, MeasuresThisProcess) {
    MemoryInspection memory;
    if (memory.HeapSize() == 0)
        GTEST_SKIP() << "the sanitizers bring a heap of their own";
    // Taken before the block exists, so that the difference contains the block's 10 megabytes.
    const auto before = memory.HeapSize();
    const std::vector<char> block(10 * kMegabyte, 1);
    [[maybe_unused]] const char* volatile used = block.data(); // or the compiler leaves the block out
    EXPECT_GE(memory.HeapSize() - before, 10 * kMegabyte);
    EXPECT_GT(memory.TotalAllocated(), 10 * kMegabyte);
    EXPECT_GT(memory.SystemMemory(), memory.TotalAllocated());
}

TEST(ScreenSaver, NamesPicturesByTheMoment) {
    // The parts of the date and time are joined without padding zeros: 2024, 3, 5, 7, 8, 9.
    EXPECT_EQ(ScreenSaver::NameFor(engine::DateTime(2024, 3, 5, 7, 8, 9)), "202435789.png");
}

TEST(DeepLinks, TheFirstHolderStays) {
    engine::Scene scene;
    auto& first = scene.Add<ProcessDeepLinkManager>("first", "reelmoor://base/2");
    scene.Add<ProcessDeepLinkManager>("second");
    // Gives the scene a step in which the second manager's object can go.
    scene.Advance(0.02);
    EXPECT_EQ(ProcessDeepLinkManager::Instance(), &first);
    EXPECT_EQ(scene.FindObject("second"), nullptr);
    first.onDeepLinkActivated("reelmoor://shop");
    EXPECT_EQ(first.deeplinkURL, "reelmoor://shop");
}

} // namespace game::test
