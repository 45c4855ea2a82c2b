// What the user interface costs. Prints times; nothing fails here, since times say as much about the machine.
#include "engine/base/Files.h"
#include "engine/render/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Ui.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <functional>
#include <string>
#include <vector>

using namespace engine;

namespace {

constexpr int kWidth = 1280, kHeight = 720;

/// Median and 99th percentile of so many runs, in milliseconds.
void Measure(const char* what, int runs, const std::function<void(int)>& run) {
    // Each run gets its number, so the work can vary from one to the next. For 200 runs the
    // indices are 100 and 198; for a single run both are 0, and the same time is printed twice.
    std::vector<double> times;
    for (int i = 0; i < runs; ++i) {
        const auto start = std::chrono::steady_clock::now();
        run(i);
        times.push_back(
            std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::sort(times.begin(), times.end());
    std::printf("%-58s median %7.3f ms   99%% %7.3f ms\n", what, times[times.size() / 2],
                times[times.size() * 99 / 100]);
}

/// A shop: 60 cards of ten elements.
void FillShop(Element& root) {
    Element& window = root.Add<Element>().AddClass("window wrap");
    for (int i = 0; i < 60; ++i) {
        Element& card = window.Add<Element>().AddClass("card clickable");
        card.SetSize(150, 150);
        card.SetInlineStyle("padding: 8px");
        card.Add<Label>("Rod " + std::to_string(i), "caption one-line");
        Element& row = card.Add<Element>().AddClass("row");
        for (int k = 0; k < 3; ++k)
            row.Add<Element>().AddClass("badge");
        card.Add<ProgressBar>().SetValue(static_cast<float>(i));
        card.Add<Button>("Buy", "button compact green");
    }
}

// The root is not counted, only what lies below it.
int Count(const Element& root) {
    int count = 0;
    root.VisitBelow([&](Element&) {
        ++count;
        return false;
    });
    return count;
}

} // namespace

int main() {
    const Files files({GAME_DATA, GAME_ASSETS});
    Panel panel(files);
    Input input(panel);
    const auto canvas = Canvas::ForImage(kWidth, kHeight);
    panel.SetWindowSize({kWidth, kHeight});
    panel.AddStyles("styles/base.css");
    // A whole frame: update by 16 ms of interface time, draw, present. Measurements that call only
    // panel.Update leave the drawing out.
    const auto frame = [&] {
        panel.Update(0.016);
        panel.Draw(*canvas);
        canvas->Present();
    };

    Element& shop = panel.AddLayer("shop");
    // One run only, since a repeat would no longer be the first time.
    Measure("screen built and opened, the first time", 1, [&](int) {
        FillShop(shop);
        frame();
    });
    std::printf("%d elements\n", Count(shop));
    // Clearing is inside the timed part, so taking down the old 60 cards counts along with
    // building the new ones.
    Measure("the same built anew", 20, [&](int) {
        shop.Clear();
        FillShop(shop);
        frame();
    });
    // The padding switches between 20 and 21, so each run brings a real change; setting the same
    // value again might leave nothing to lay out.
    Measure("everything laid out again", 100, [&](int i) {
        shop.Child(0).Set(style::PaddingTop, static_cast<float>(20 + i % 2));
        panel.Update(0.016);
    });
    // The difference between this figure and the next one is the price of drawing and presenting.
    Measure("idle frame, nothing drawn", 500, [&](int) { panel.Update(0.016); });
    Measure("idle frame, drawn over a moving scene", 200, [&](int) { frame(); });
    // The steps of 37 and 23 scatter the pointer over the whole window: run 35 is at 1295 % 1280 =
    // 15 across and 805 % 720 = 85 down.
    Measure("pointer moving over it", 200, [&](int i) {
        input.MovePointer({static_cast<float>(i * 37 % kWidth), static_cast<float>(i * 23 % kHeight)});
        panel.Update(0.016);
    });
    // Closed so that the lists below are measured without the shop.
    panel.Close(shop);

    for (const int count : {100, 10000}) {
        auto& list = panel.AddLayer("list").Add<ListView>();
        list.FillParent();
        // The list asks for the number of rows and has a label filled by index. Sizes of 100 and
        // 10000 show whether scrolling depends on the number of rows.
        list.SetRows<Label>([count] { return count; },
                            [](Label& row, int index) { row.SetText("Row " + std::to_string(index)); });
        // Builds the list before the clock runs, so only scrolling is measured.
        frame();
        const std::string what = "scrolling a list of " + std::to_string(count) + " rows";
        Measure(what.c_str(), 200, [&](int i) {
            // Moves 31 further each run and wraps at 5000: run 161 is at 4991, run 162 at 22,
            // which makes one long jump back.
            list.Scroll().SetOffset({0, static_cast<float>(i * 31 % 5000)});
            frame();
        });
        // The list sits directly in the layer made for it, so its parent is that layer; closing it
        // leaves nothing behind for the next size.
        panel.Close(*list.Parent());
    }
}
