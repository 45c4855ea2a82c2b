/*
 * Checks how clicks and pointer moves travel through the element tree, and how handlers, timers
 * and references are tied to their owners. Events are raised either directly with Click or through
 * the fixture's input, which picks the element under the pointer; from there capture handlers run
 * on the way down and the others at the target and on the way up. Picking works on laid-out
 * bounds, so the panel must be updated after elements are placed and before the pointer acts on
 * them.
 */
#include "engine/UiFixture.h"

#include "engine/ui/Button.h"
#include "engine/ui/Ref.h"

#include <gtest/gtest.h>

#include <memory>

using namespace engine;

TEST_F(UiTest, BindingAgainReplacesTheHandler) {
    Button& button = panel.AddLayer("test").Add<Button>("x");
    int first = 0, second = 0, sound = 0;
    // A handler is known by its event, its owner and an optional name. The next binding for the
    // same owner replaces this one, while the one named "sound" stands beside it.
    button.OnClick(&owner, [&] { ++first; });
    button.OnClick(&owner, [&] { ++second; });
    button.OnClick({&owner, "sound"}, [&] { ++sound; });
    {
        // This owner ends with the block and takes its handler along, so first stays 0.
        UiOwner other;
        button.OnClick(&other, [&] { ++first; });
    }
    button.Click();
    EXPECT_EQ(first, 0) << "replaced, and the other owner is gone";
    EXPECT_EQ(second, 1);
    EXPECT_EQ(sound, 1);
    // Off with the bare owner leaves the named handler in place: sound still rises to 2.
    button.Off<ClickEvent>(&owner);
    button.Click();
    EXPECT_EQ(second, 1);
    EXPECT_EQ(sound, 2);
}

TEST_F(UiTest, EventsGoDownThenUpAndCanBeStopped) {
    Element& outer = panel.AddLayer("test").Add<Element>();
    Element& inner = outer.Add<Element>();
    std::string order;
    // Bound first but heard last, because the phase decides the order and not the time of binding.
    outer.On<ClickEvent>(&owner, [&](ClickEvent& event) {
        order += "up";
        EXPECT_EQ(event.target, &inner);
        EXPECT_EQ(event.currentTarget, &outer);
    });
    outer.On<ClickEvent>(
        &owner, [&] { order += "down,"; }, Phase::Capture);
    inner.OnClick(&owner, [&] { order += "target,"; });
    inner.Click();
    EXPECT_EQ(order, "down,target,up");

    order.clear();
    // Replaces the handler that wrote "target,". The capture handler above has already run when
    // the event is stopped, so "down," remains and "up" is missing.
    inner.OnClick(&owner, [&](ClickEvent& event) { event.StopPropagation(); });
    inner.Click();
    EXPECT_EQ(order, "down,");
}

TEST_F(UiTest, ChildrenKeepTheirFocusWhenTheyChangePlaces) {
    Element& layer = panel.AddLayer("test");
    for (const char* name : {"c", "a", "b"})
        layer.Add<Element>().name = name;
    Element& first = layer.Child(0);
    first.SetFocusable(true);
    first.Focus();
    const auto names = [&] {
        std::string result;
        for (const auto& child : layer.Children())
            result += child->name;
        return result;
    };
    first.BringToFront();
    EXPECT_EQ(names(), "abc");
    // Inserting a child that is already here moves it: "abc" without c is "ab", and c at index 1
    // gives "acb".
    layer.Insert(1, first.shared_from_this());
    EXPECT_EQ(names(), "acb");
    layer.Sort([](const Element& a, const Element& b) { return a.name < b.name; });
    EXPECT_EQ(names(), "abc");
    EXPECT_TRUE(first.HasFocus());
    // Taking in its own parent would close the tree into a loop, so it is refused.
    EXPECT_THROW(first.Add(layer.shared_from_this()), std::invalid_argument);
}

TEST_F(UiTest, HandlersMayRemoveTheirElementAndThrow) {
    Element& outer = panel.AddLayer("test").Add<Element>();
    int heard = 0;
    outer.OnClick(&owner, [&] { ++heard; });
    Element& inner = outer.Add<Element>();
    inner.OnClick(&owner, [&] {
        // Inner loses its parent while its own handler runs, and then the handler throws. Outer
        // must still hear the click, so neither the changed tree nor the exception may end the
        // event's way up.
        outer.Clear();
        throw std::runtime_error("a screen's mistake");
    });
    inner.Click();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(outer.ChildCount(), 0);
}

TEST_F(UiTest, ClicksGoThroughWhatIgnoresThePointer) {
    Element& water = Place(panel.AddLayer("game", 0), "cursor-panel", 0, 0, 1920, 1080);
    Element& shade = Place(panel.AddLayer("hints", 5), "shade", 0, 0, 1920, 1080);
    Element& hint = Place(shade, "hint", 100, 100, 50, 50);
    panel.AddLayer("below", -1).SetPicking(Picking::Position);
    panel.Update(0);
    EXPECT_EQ(panel.Pick({500, 500}), &shade);
    // Ignore takes out the shade alone; its child hint can still be picked.
    shade.SetPicking(Picking::Ignore);
    EXPECT_EQ(panel.Pick({500, 500}), &water);
    // The hint covers 100 up to but not including 150, so neighbours that touch never both claim a
    // point.
    EXPECT_EQ(panel.Pick({100, 100}), &hint) << "the left and top edge belong to it";
    EXPECT_EQ(panel.Pick({150, 100}), &water) << "the right edge does not";

    int clicks = 0;
    shade.OnClick(&owner, [&] { ++clicks; });
    ClickOn(hint);
    EXPECT_EQ(clicks, 1) << "an ignoring element still hears what its children bubble up";
    hint.SetVisibility(Visibility::Hidden);
    EXPECT_EQ(panel.Pick({120, 120}), &water);
}

TEST_F(UiTest, DisabledElementsHearNoClicksButMayBeAskedAgain) {
    Element& layer = panel.AddLayer("test");
    Element& card = Place(layer, "card", 0, 0, 200, 200);
    Button& button = Place<Button>(card, "buy", 10, 10, 100, 50);
    int clicks = 0;
    button.OnClick(&owner, [&] { ++clicks; });
    // Disabling the card reaches the button inside it, both for the pointer and for a direct
    // Click.
    card.SetEnabled(false);
    ClickOn(button);
    button.Click();
    EXPECT_EQ(clicks, 0);
    card.SetEnabled(true);
    ClickOn(button);
    EXPECT_EQ(clicks, 1);
}

TEST_F(UiTest, EnterAndLeaveFollowThePointerAndTheTree) {
    panel.AddStyleText(".hot { width: 100px; height: 100px } .hot:hover { opacity: 0.5 }");
    Element& layer = panel.AddLayer("test");
    Element& outer = Place(layer, "outer", 0, 0, 100, 100).AddClass("hot");
    Element& inner = Place(outer, "inner", 0, 0, 50, 50);
    std::string heard;
    outer.On<PointerEnterEvent>(&owner, [&] { heard += "in "; });
    outer.On<PointerLeaveEvent>(&owner, [&] { heard += "out "; });
    panel.Update(0);
    MoveTo(inner);
    // The point (80, 80) lies outside inner, which ends at 50, but still inside outer, so outer
    // hears neither a leave nor a second enter.
    input.MovePointer(panel.ToScreen({80, 80}));
    EXPECT_EQ(heard, "in ") << "from child to parent is no leaving";
    EXPECT_EQ(outer.Resolved(style::Opacity), 0.5f);
    MoveTo(inner);
    inner.RemoveFromParent();
    outer.SetDisplay(Display::None);
    // The pointer does not move here; the update itself has to notice that nothing of outer is
    // left under it.
    panel.Update(0);
    EXPECT_EQ(heard, "in out ") << "hidden under a pointer that stands still";
    EXPECT_EQ(outer.Resolved(style::Opacity), 1);
}

TEST_F(UiTest, PressedOnTheIconReleasedOnTheTextIsAClickOnTheButton) {
    Element& layer = panel.AddLayer("test");
    Element& button = Place(layer, "button", 0, 0, 200, 50);
    Place(button, "icon", 0, 0, 50, 50);
    Place(button, "text", 50, 0, 150, 50);
    Place(layer, "other", 0, 100, 200, 50);
    int clicks = 0;
    button.OnClick(&owner, [&](ClickEvent& event) {
        ++clicks;
        EXPECT_EQ(event.target, &button);
    });
    panel.Update(0);
    // Press and release hit different children, so the click goes to their nearest common parent,
    // and the button is the target.
    Drag({20, 20}, {100, 20});
    EXPECT_EQ(clicks, 1);
    // Released over "other", the common parent is the layer; the button hears nothing and the
    // count stays 1.
    Drag({20, 20}, {100, 120});
    EXPECT_EQ(clicks, 1);
}

TEST_F(UiTest, TheSecondHalfOfADoubleClickMissesWhatLiesBelow) {
    auto& layer = panel.AddLayer("test");
    auto& below = Place<Button>(layer, "below", 0, 0, 200, 100);
    auto& window = Place<Element>(layer, "window", 0, 0, 300, 200);
    auto& close = Place<Button>(window, "close", 0, 0, 200, 100);
    int hits = 0;
    below.OnClick(&owner, [&] { ++hits; });
    close.OnClick(&owner, [&] { window.SetDisplay(Display::None); });

    ClickOn(close);
    // The window is gone now and "below" lies under the same point. A press this soon counts as
    // the rest of a double click and is swallowed.
    Run(0.2);
    input.BeginFrame();
    input.PressPointer();
    EXPECT_FALSE(input.IsPressed(PointerButton::Left)) << "nor does it reach the scene behind";
    input.ReleasePointer();
    EXPECT_EQ(hits, 0);
    Run(0.4);
    ClickOn(below);
    EXPECT_EQ(hits, 1) << "later it is meant";

    window.SetDisplay(Display::Flex);
    Run(1);
    ClickOn(close);
    // The new button is centred at (450, 50), far from the close button at (100, 50), so its click
    // counts without any wait.
    ClickOn(Place<Button>(layer, "elsewhere", 400, 0, 100, 100).OnClick(&owner, [&] { ++hits; }));
    EXPECT_EQ(hits, 2) << "another place is meant at once";
}

TEST_F(UiTest, QuickClicksOnOneThingAllCount) {
    auto& layer = panel.AddLayer("test");
    int hits = 0;
    // Drawn anew by each click, as the rows of many lists are.
    auto& list = Place<Element>(layer, "list", 0, 0, 200, 100);
    // A std::function, because the row's handler has to call it again; that call clears the list
    // and so removes the very row whose handler is running.
    std::function<void()> fill = [&] {
        list.Clear();
        Place<Button>(list.Add<Element>(), "row", 0, 0, 200, 100).OnClick(&owner, [&] {
            ++hits;
            fill();
        });
    };
    fill();
    // Its icon changes under the pointer.
    auto& button = Place<Button>(layer, "button", 0, 200, 200, 100);
    auto& calm = Place(button, "calm", 0, 0, 200, 100);
    Place(button, "wild", 0, 0, 200, 100).SetDisplay(Display::None);
    button.OnClick(&owner, [&] {
        ++hits;
        calm.SetDisplay(Display::None);
        button.Find("wild")->SetDisplay(Display::Flex);
    });
    // Side by side, closer than a finger is exact.
    auto& minus = Place<Button>(layer, "minus", 0, 400, 20, 20);
    auto& plus = Place<Button>(layer, "plus", 20, 400, 20, 20);
    for (Button* step : {&minus, &plus})
        step->OnClick(&owner, [&] { ++hits; });

    // Clicks on the list rather than on a row, since each click replaces the row; the list's
    // centre always falls on the current one.
    for (int i = 0; i < 5; ++i)
        ClickOn(list);
    EXPECT_EQ(hits, 5);
    // The swapped icons are both inside the button, so its three clicks count and 5 becomes 8.
    for (int i = 0; i < 3; ++i)
        ClickOn(button);
    EXPECT_EQ(hits, 8);
    ClickOn(minus);
    ClickOn(plus);
    EXPECT_EQ(hits, 10);
}

TEST_F(UiTest, ScheduledCallsKeepTimeAndEndWithTheirElement) {
    using namespace std::chrono_literals;
    const auto element = std::make_shared<Element>();
    int once = 0, often = 0;
    element->After(100ms, [&] { ++once; });
    ScheduledCall repeated = element->Every(50ms, [&] { ++often; });
    Run(1);
    EXPECT_EQ(once, 0) << "waits until the element is in a panel";
    Element& layer = panel.AddLayer("test");
    layer.Add(element);
    // Ten steps of 20 ms. The repeated call is due at 50, 100, 150 and 200 ms and runs at the
    // steps 60, 100, 160 and 200. Counting each wait from the late call instead would give three.
    Run(0.2);
    EXPECT_EQ(once, 1);
    EXPECT_EQ(often, 4);
    repeated.Pause();
    Run(0.2);
    EXPECT_EQ(often, 4);
    repeated.Resume();
    // Calls missed during the pause are not made up for: 60 ms bring one more.
    Run(0.06);
    EXPECT_EQ(often, 5);
    // The test still holds the element, so it is leaving the panel that ends the repetition, not
    // the element's destruction.
    element->NextTick([&] { layer.Clear(); });
    Run(0.5);
    EXPECT_EQ(often, 5);
}

namespace {

// Each reference registers with the screen as it is constructed, and Bind later fills them all
// from one root. A slash leads through named parents, and "#" stands for the numbers from 1.
class Screen : public UiOwner {
public:
    Ref<Button> take{this, "second/take"};
    Ref<Element> missing{this, "nowhere"};
    OptionalRef<Element> maybe{this, "perhaps"};
    RefList<Element> stars{this, "star#"};
};

} // namespace

TEST_F(UiTest, BindingReportsAllThatIsMissingAtOnce) {
    Element& root = panel.AddLayer("test");
    // Both boxes hold a button named "take", so only the path can tell them apart; the text shows
    // which was found.
    for (const char* name : {"first", "second"}) {
        Element& box = root.Add<Element>();
        box.name = name;
        box.Add<Button>(name).name = "take";
    }
    for (int i = 1; i <= 3; ++i)
        root.Add<Element>().name = "star" + std::to_string(i);
    Screen screen;
    EXPECT_THROW((void)screen.take->Text(), std::logic_error) << "not bound yet";
    EXPECT_EQ(screen.Bind(root), std::vector<std::string>{"nowhere"});
    EXPECT_EQ(screen.take->Text(), "second");
    EXPECT_EQ(screen.stars.size(), 3u);
    EXPECT_FALSE(screen.maybe);
    screen.missing->SetOpacity(0); // a stand-in: the rest of the screen goes on
}
