/*
 * Draws a page full of controls and compares it with stored pictures, once untouched and once
 * after a player's clicks, typing and dragging, and then checks that idle frames cost no work.
 * SetUp opens the page and lets it settle before each test. ExpectPicture draws it, reads the
 * canvas back and leaves the judgement to Difference.
 */
#include "engine/UiFixture.h"

#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/ui/Ui.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <filesystem>

using namespace engine;

namespace {

/// The share of pixels that differ clearly, once both pictures are smoothed a little.
double Difference(const Image& a, const Image& b) {
    // Pictures of unlike size count as wholly different.
    if (a.Width() != b.Width() || a.Height() != b.Height())
        return 1;
    // At a quarter of the size 1280 by 720 becomes 320 by 180, so small deviations along edges
    // fade before they are counted.
    const Image smoothA = a.Scaled(a.Width() / 4, a.Height() / 4),
                smoothB = b.Scaled(a.Width() / 4, a.Height() / 4);
    int different = 0;
    for (int y = 0; y < smoothA.Height(); ++y)
        for (int x = 0; x < smoothA.Width(); ++x) {
            const Pixel p = smoothA.At(x, y), q = smoothB.At(x, y);
            // The strongest of the three colour channels decides, and alpha is not compared; a
            // true comparison adds 1.
            different += std::max({std::abs(p.r - q.r), std::abs(p.g - q.g), std::abs(p.b - q.b)}) > 24;
        }
    return static_cast<double>(different) / (smoothA.Width() * smoothA.Height());
}

} // namespace

/// The page with every control, used like a player would, must look like the pictures beside this test. To
/// accept a new look: delete the picture and run the test twice.
class PageTest : public UiTest {
protected:
    static constexpr int kWidth = 1280, kHeight = 720;
    std::unique_ptr<Canvas> canvas = Canvas::ForImage(kWidth, kHeight);
    Element* page = nullptr;

    void SetUp() override {
        panel.SetWindowSize({kWidth, kHeight});
        panel.SetTranslator([](const std::string& key) { return key == "Title" ? "Test page" : key; });
        page = &panel.Open("test-page");
        auto* list = page->Find<ListView>("list");
        // The first function tells the number of rows, the second fills a row for an index.
        list->SetRows<Label>([] { return 10000; },
                             [](Label& row, int index) { row.SetText("Row " + std::to_string(index)); });
        Run(0.1);
    }
    template <typename T = Element>
    T& Get(const std::string& name) {
        // The name must exist on the page with this type, as the result is used without a check.
        return *page->Find<T>(name);
    }
    void ExpectPicture(const std::string& name) {
        panel.Draw(*canvas);
        const Image image = canvas->Read();
        const std::string expected = std::string(GAME_TESTS) + "/engine/pictures/" + name + ".png";
        const auto bytes = ReadFile(expected);
        // The first run stores the picture and fails on purpose, so that somebody looks at it; the
        // next run compares.
        if (!bytes) {
            std::filesystem::create_directories(std::filesystem::path(expected).parent_path());
            ASSERT_TRUE(image.SavePng(expected));
            FAIL() << "there was no picture to compare with: look at the new one, " << expected;
        }
        const double difference = Difference(image, *Image::Decode(*bytes));
        const std::string seen = name + "-seen.png";
        // Of 57600 points 230 may differ, 231 are too many. The picture seen is kept just for a
        // failure.
        if (difference > 0.004) {
            ASSERT_TRUE(image.SavePng(seen));
        }
        EXPECT_LE(difference, 0.004) << "see " << std::filesystem::absolute(seen);
    }
};

TEST_F(PageTest, LooksAsItShould) {
    ExpectPicture("page");
}

TEST_F(PageTest, AnswersToAPlayer) {
    ClickOn(Get("name"));
    // Typing goes to the field that the click before it has focused.
    input.TypeText("Щукарь");
    auto& music = Get<IntegerSlider>("music");
    const Rect track = music.Track().WorldBound();
    Drag(track.Centre(), {track.x + track.width, track.Centre().y});
    EXPECT_EQ(music.Value(), 100);
    ClickOn(Get<Toggle>("sound"));
    ClickOn(Get<RadioGroup>("period").Child(1));
    ClickOn(*Get<ListView>("list").RowAt(2));
    MoveTo(Get("scroll"));
    input.TurnWheel({0, -3});
    ClickOn(Get("name"));
    Run(0.3);
    ClickOn(Get("language"));
    // The open list of choices hangs in the panel's overlay, so a search from the page would miss
    // it.
    MoveTo(panel.Overlay().Find<ScrollView>()->Child(2));
    Run(0.3);
    ExpectPicture("page-used");
    EXPECT_EQ(Get<ListView>("list").SelectedIndex(), 2);
    EXPECT_FALSE(Get<Toggle>("sound").Value());
}

TEST_F(PageTest, AnIdleFrameDoesNothing) {
    panel.Draw(*canvas);
    Run(0.1);
    ASSERT_FALSE(panel.NeedsDraw());
    // A copy, not a reference: the counters of the same panel are read again after the loop and
    // must not be compared with themselves.
    const PanelStatistics before = panel.Statistics();
    const auto textures = canvas->TexturesMade();
    for (int i = 0; i < 10; ++i) {
        panel.Update(0.016);
        panel.Draw(*canvas); // the water behind it moves
    }
    const PanelStatistics& after = panel.Statistics();
    EXPECT_EQ(after.elementsMatched, before.elementsMatched);
    EXPECT_EQ(after.layouts, before.layouts);
    EXPECT_EQ(after.textsMeasured, before.textsMeasured);
    EXPECT_EQ(after.elementsPainted, before.elementsPainted);
    EXPECT_EQ(canvas->TexturesMade(), textures);
}
