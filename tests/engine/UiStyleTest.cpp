/*
 * Checks how sheets, inline values, inherited values and variables combine into the style an
 * element ends up with, and how that style shows in movement, layout and drawing. Most tests add
 * their own rules to the panel, build a few elements in a layer and read values back. Resolved
 * values can be asked for right after a change, while transitions and geometry events advance with
 * the panel's updates and tweens with the scene's.
 */
#include "engine/UiFixture.h"

#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/Label.h"

#include <gtest/gtest.h>

using namespace engine;

TEST_F(UiTest, ThreeLayersOfAStyleCanBeReadApart) {
    panel.AddStyleText(
        ":root { --wide: 40px } .card { width: var(--wide); opacity: 0.5 } .big .card { width: 80px }");
    Element& outer = panel.AddLayer("test").Add<Element>();
    Element& card = outer.Add<Element>().AddClass("card");

    EXPECT_FALSE(card.Inline(style::Width));
    EXPECT_EQ(card.InSheet(style::Width), Length(40));
    // No rule sets the height, so the sheet has no answer, while the resolved value falls back to
    // the default.
    EXPECT_FALSE(card.InSheet(style::Height));
    EXPECT_EQ(card.Resolved(style::Height), kAuto);

    // The inline value covers the sheet's without erasing it, so both can still be read.
    card.SetWidth(Percent(20));
    EXPECT_EQ(card.Inline(style::Width), Percent(20));
    EXPECT_EQ(card.InSheet(style::Width), Length(40));
    EXPECT_EQ(card.Resolved(style::Width), Percent(20));

    outer.AddClass("big");
    EXPECT_EQ(card.InSheet(style::Width), Length(80)) << "a class above reaches down";
    // Clear drops the inline value, and the sheet's comes through again, by now 80 from the
    // heavier rule.
    card.Clear(style::Width);
    EXPECT_EQ(card.Resolved(style::Width), Length(80));

    // Nothing was set inline, so the saved value is empty. Restoring it removes the inline
    // opacity, and the sheet's 0.5 returns instead of a fixed number.
    const auto before = card.Inline(style::Opacity);
    card.SetOpacity(1);
    card.Restore(style::Opacity, before);
    EXPECT_EQ(card.Resolved(style::Opacity), 0.5f);
}

TEST_F(UiTest, TheMoreTellingSelectorWinsThenTheLaterOne) {
    panel.AddStyleText("#name { left: 4px } .a.b { left: 3px } .b { left: 2px; top: 1px } .a { top: 2px } "
                       "Label { left: 1px }"
                       ".list > .a { right: 5px } .list .deep { right: 6px }");
    Element& list = panel.AddLayer("test").Add<Element>().AddClass("list");
    // The second argument is a class, so the rules for .a apply from the start; none of them alone
    // sets left, which leaves it to the Label rule.
    Label& label = list.Add<Label>("", "a");
    EXPECT_EQ(label.Resolved(style::Left), Length(1));
    label.AddClass("b");
    // Two classes outweigh one class and a type, although both of those rules come later in the
    // text.
    EXPECT_EQ(label.Resolved(style::Left), Length(3));
    // The rules for .a and .b weigh the same here, so the later one gives 2.
    EXPECT_EQ(label.Resolved(style::Top), Length(2));
    EXPECT_EQ(label.Resolved(style::Right), Length(5));
    Element& inner = label.Add<Element>().AddClass("a deep");
    EXPECT_EQ(inner.Resolved(style::Right), Length(6)) << "no child of the list itself";
}

TEST_F(UiTest, APaletteChangesTheVariablesOfAnElementAndAllBelow) {
    panel.AddStyleText(":root { --space: 1px } :root.roomy { --space: 9px }"
                       ".box { left: var(--space); top: 5px } .box.near { left: 3px } .after { left: 4px }");
    Element& outer = panel.AddLayer("test").Add<Element>().AddClass("box");
    Element& inner = outer.Add<Element>().AddClass("box");
    const auto lefts = [&] { return std::pair(outer.Resolved(style::Left), inner.Resolved(style::Left)); };
    EXPECT_EQ(lefts(), std::pair(Length(1), Length(1)));
    // The :root.roomy rule works on any element with that class: it gives --space a new value for
    // outer and what is below it, and both lefts go from 1 to 9.
    outer.AddClass("roomy");
    EXPECT_EQ(lefts(), std::pair(Length(9), Length(9)));
    EXPECT_EQ(outer.Resolved(style::Top), Length(5));
    // The rules .box and .after weigh the same, so the later one must win even while a palette
    // feeds the variable.
    inner.AddClass("after");
    EXPECT_EQ(inner.Resolved(style::Left), Length(4)) << "weighs no more than the rule it stands for";
    // Now .box.near sets outer to 3 by its two classes, while inner keeps the 4 from .after.
    outer.AddClass("near").RemoveClass("roomy");
    EXPECT_EQ(lefts(), std::pair(Length(3), Length(4)));
}

TEST_F(UiTest, HiddenDisplayedAndShownAreThreeQuestions) {
    Element& outer = panel.AddLayer("test").Add<Element>();
    Element& inner = outer.Add<Element>();
    EXPECT_TRUE(inner.IsShown());
    outer.SetVisibility(Visibility::Hidden);
    EXPECT_TRUE(inner.IsDisplayed());
    // Visibility is inherited but display is not: an element answers IsDisplayed for itself, and
    // IsShown takes its parents' display into account.
    EXPECT_FALSE(inner.IsVisible()) << "inherited";
    inner.SetVisibility(Visibility::Visible);
    EXPECT_TRUE(inner.IsShown()) << "a child may stand out of a hidden parent";
    outer.SetDisplay(Display::None);
    EXPECT_TRUE(inner.IsVisible());
    EXPECT_TRUE(inner.IsDisplayed());
    EXPECT_FALSE(inner.IsShown());
    // The returned pointer keeps the element alive after its parent lets go of it.
    const ElementPtr kept = outer.RemoveFromParent();
    EXPECT_FALSE(kept->IsShown());
}

TEST_F(UiTest, WhatWasHiddenIsStyledWhenItAppears) {
    panel.AddStyleText(".wide { width: 300px; height: 20px }");
    Element& outer = panel.AddLayer("test").Add<Element>();
    outer.SetDisplay(Display::None);
    Element& inner = outer.Add<Element>().Add<Element>();
    panel.Update(0);
    // The class arrives while a parent is not displayed. Its rules must still be in force once the
    // parent appears, or the width would not be 300.
    inner.AddClass("wide");
    panel.Update(0);
    outer.SetDisplay(Display::Flex);
    panel.Update(0);
    EXPECT_EQ(inner.LayoutWidth(), 300);
}

TEST_F(UiTest, TransitionsLeadToTheNewValueAndTellTheirEnd) {
    panel.AddStyleText(".pulse { transition: scale 0.2s linear } .pulse.large { scale: 2 }");
    Element& element = panel.AddLayer("test").Add<Element>().AddClass("pulse");
    panel.Update(0);
    int ends = 0;
    element.On<TransitionEndEvent>(&owner, [&](TransitionEndEvent& event) {
        EXPECT_EQ(event.property, StyleProperty::Scale);
        ++ends;
        element.ToggleClass("large"); // for ever, as a waiting hint does it
    });
    element.AddClass("large");
    // Lets the transition begin without spending time, so that 0.1 of its 0.2 seconds later the
    // scale is halfway from 1 to 2.
    panel.Update(0);
    Run(0.1);
    EXPECT_NEAR(element.Resolved(style::Scale).x, 1.5f, 0.01f);
    Run(0.12);
    EXPECT_EQ(ends, 1);
    // Each end toggles the class and so starts the way back. About one second has passed in all,
    // which leaves room for at least four runs of 0.2 seconds.
    Run(0.82);
    EXPECT_GE(ends, 4);

    element.Off<TransitionEndEvent>(&owner);
    element.SetDisplay(Display::None);
    Run(0.3);
    element.ToggleClass("large");
    // The handler may have left the class on or off, so the goal is taken from the present state.
    const float goal = element.HasClass("large") ? 2 : 1;
    EXPECT_EQ(element.Resolved(style::Scale).x, goal) << "what nobody sees does not move slowly";
}

TEST_F(UiTest, TweensOfElementsReplaceEachOtherAndOutrunTransitions) {
    Scene scene;
    panel.AddStyleText(".slow { transition: translate 1s }");
    Element& window = panel.AddLayer("test").Add<Element>().AddClass("slow");
    panel.Update(0);
    window.Set(style::Translate, {-2800, 0});
    scene.Tweens().Play(ElementTweens::Move(window, {500, 0}, 0.5));
    scene.Tweens().Play(ElementTweens::Move(window, {0, 0}, 0.5));
    // Right after Play both are still counted, though they move the same property of one window;
    // the goal of the later one is where it must end.
    EXPECT_EQ(scene.Tweens().Count(), 2u);
    // These 0.6 seconds are enough for the tween's 0.5 but not for the transition's 1, so the
    // exact goal shows that the transition does not delay the tween.
    for (int i = 0; i < 30; ++i)
        scene.Advance(0.02);
    EXPECT_EQ(window.Resolved(style::Translate), (Length2{0, 0}));
}

TEST_F(UiTest, TheReferenceCanvasFitsEveryWindow) {
    struct Case {
        Vec2 window, size;
    };
    // The smaller of width / 1920 and height / 1080 is the scale. For 1024 by 768 that is 0.533,
    // and 768 / 0.533 gives a height of 1440.
    for (const auto& [window, size] : {Case{{1280, 720}, {1920, 1080}}, Case{{3840, 2160}, {1920, 1080}},
                                       Case{{2400, 1080}, {2400, 1080}}, Case{{1024, 768}, {1920, 1440}}}) {
        panel.SetWindowSize(window);
        panel.Update(0);
        EXPECT_NEAR(panel.Size().x, size.x, 0.01f);
        EXPECT_NEAR(panel.Size().y, size.y, 0.01f);
        EXPECT_NEAR(panel.Root().LayoutWidth(), size.x, 1);
        const Vec2 there = panel.FromScreen(panel.ToScreen({100, 50}));
        EXPECT_NEAR(there.x, 100, 0.01f);
    }
}

TEST_F(UiTest, BoundsFollowTurnsAndScales) {
    Element& layer = panel.AddLayer("test");
    Element& outer = Place(layer, "outer", 100, 100, 200, 100);
    Element& inner = Place(outer, "inner", 50, 0, 100, 100);
    panel.ForceLayout();
    EXPECT_EQ(inner.WorldBound(), (Rect{150, 100, 100, 100}));
    // A percentage refers to the element's own size: half of 200 moves it by 100, so inner goes
    // from 150 to 250.
    outer.SetTranslate(Percent(50), 10);
    EXPECT_EQ(inner.WorldBound(), (Rect{250, 110, 100, 100}));
    // Scaling works from the centre (300, 160), so the doubled square begins at (200, 60).
    inner.SetScale({2, 2});
    EXPECT_EQ(inner.WorldBound(), (Rect{200, 60, 200, 200}));
    // A clockwise quarter turn about the same centre carries the top left corner from (200, 60) to
    // (400, 60).
    inner.SetRotation(90);
    const Vec2 point = inner.ToPanel({0, 0});
    EXPECT_NEAR(point.x, 400, 0.01f);
    EXPECT_NEAR(point.y, 60, 0.01f);
    EXPECT_NEAR(inner.ToLocal(point).x, 0, 0.01f);
}

TEST_F(UiTest, ARoundFrameCutsItsPictureAndStaysFree) {
    // At the reference size one unit of the panel is one pixel of the canvas, so colours can be
    // looked up by position.
    panel.SetWindowSize({1920, 1080});
    auto& portrait = Place(panel.AddLayer("test"), "portrait", 0, 0, 100, 100);
    portrait.SetInlineStyle("border: 10px white; border-radius: 50px; background-size: cover");
    const auto photo = std::make_shared<Image>(300, 200, Pixel{255, 0, 0, 255});
    // A square frame shows the middle 200 of 300 columns. Blue fills columns 0 to 49, so it would
    // appear at the left edge if the picture were not centred.
    for (int y = 0; y < 200; ++y)
        std::fill_n(photo->Row(y), 50, Pixel{0, 0, 255, 255}); // beyond the middle part that is shown
    portrait.SetBackgroundImage(Sprite::FromImage("photo", photo));
    const auto canvas = Canvas::ForImage(1920, 1080);
    const auto colourAt = [&](int x, int y) {
        panel.Update(0.02);
        canvas->Clear();
        panel.Draw(*canvas);
        return canvas->Read().At(x, y);
    };
    const Pixel black{0, 0, 0, 255}, white{255, 255, 255, 255}, red{255, 0, 0, 255}, green{0, 255, 0, 255};
    // The point (3, 3) is about 66 from the centre, beyond the radius of 50, so the empty canvas
    // shows.
    EXPECT_EQ(colourAt(3, 3), black) << "its corner";
    EXPECT_EQ(colourAt(5, 50), white) << "its frame";
    EXPECT_EQ(colourAt(13, 50), red);
    EXPECT_EQ(colourAt(50, 50), red);

    const auto made = canvas->TexturesMade();
    colourAt(50, 50);
    EXPECT_EQ(canvas->TexturesMade(), made) << "it is cut once";
    for (int y = 0; y < 200; ++y)
        std::fill_n(photo->Row(y), 300, green);
    // The pixels were written directly, so the image has to announce it before the cut copy is
    // made anew.
    photo->Changed();
    EXPECT_EQ(colourAt(50, 50), green);
}

TEST_F(UiTest, GeometryEventsComeOnceForEachChange) {
    Element& layer = panel.AddLayer("test");
    Element& element = Place(layer, "a", 0, 0, 100, 100);
    int calls = 0;
    Rect last;
    element.On<GeometryChangedEvent>(&owner,
                                     [&](GeometryChangedEvent& event) { ++calls, last = event.current; });
    Run(0.1);
    // The first layout counts as a change; the four updates after it alter nothing and stay
    // silent.
    EXPECT_EQ(calls, 1);
    element.SetWidth(50);
    Run(0.1);
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(last.width, 50);
}
