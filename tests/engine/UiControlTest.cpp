/*
 * Works the controls as a user would: the fixture's input presses keys and moves the pointer, the
 * panel passes this on, and the tests read values, events and scroll offsets. Sizes and positions
 * are known only after a layout, so tests call panel.Update before they measure or after they
 * change what is shown. Handlers are registered with an owner from the fixture. Pointer positions
 * are given in the panel's units and converted by ToScreen.
 */
#include "engine/UiFixture.h"

#include "engine/base/Text.h"
#include "engine/render/Canvas.h"
#include "engine/render/Image.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/IntegerField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"

#include <gtest/gtest.h>

#include <set>

using namespace engine;

class ControlTest : public UiTest {
protected:
    // The controls get their looks from this sheet, so it is loaded before any of them is placed.
    ControlTest() { panel.AddStyles("styles/base.css"); }
    Element& layer = panel.AddLayer("test");
};

TEST_F(ControlTest, TypingCountsSixteenBitUnits) {
    auto& field = Place<TextField>(layer, "name", 0, 0, 400, 70);
    field.SetMaxLength(5);
    std::string changes;
    field.OnChange(&owner, [&](ValueChangedEvent<std::string>& event) {
        changes += event.previous + ">" + event.value + " ";
    });
    ClickOn(field);
    ASSERT_TRUE(panel.IsTyping());
    input.TypeText("Щу");
    input.TypeText("ка🐟"); // the fish counts two, and only one is left
    EXPECT_EQ(field.Value(), "Щука");
    EXPECT_EQ(changes, ">Щу Щу>Щука ");

    input.PressKey(Key::Left);
    input.PressKey(Key::Backspace);
    // Left puts the caret before the last letter, so Backspace takes the one in the middle.
    EXPECT_EQ(field.Value(), "Щуа");
    // Held down until its release below, so A, X and V act as select all, cut and paste.
    input.PressKey(Key::Control);
    input.PressKey(Key::A);
    input.PressKey(Key::X);
    EXPECT_EQ(field.Value(), "");
    input.PressKey(Key::V);
    input.PressKey(Key::V);
    // Pasting three letters twice makes six, and the limit of five cuts off the last.
    EXPECT_EQ(field.Value(), "ЩуаЩу");
    input.ReleaseKey(Key::Control);

    int submits = 0;
    field.On<SubmitEvent>(&owner, [&] { ++submits; });
    input.PressKey(Key::Return);
    EXPECT_EQ(submits, 1);
    input.MovePointer(panel.ToScreen({1000, 1000}));
    input.PressPointer();
    input.ReleasePointer();
    EXPECT_FALSE(panel.IsTyping());
    input.TypeText("x");
    EXPECT_EQ(field.Value(), "ЩуаЩу");
}

TEST_F(ControlTest, TypingContinuesOrReplacesWhatTheProgramWrote) {
    auto& message = Place<TextField>(layer, "message", 0, 0, 400, 70);
    message.SetValue("@Ann, ");
    message.Focus();
    input.TypeText("hi");
    EXPECT_EQ(message.Value(), "@Ann, hi");

    auto& name = Place<TextField>(layer, "name", 0, 100, 400, 70);
    name.SetReplaced(true);
    name.Focus();
    // The field already has the focus, yet the late value must still be replaced as a whole by the
    // first typing.
    name.SetValue("NewPlayer"); // it comes late
    ClickOn(name);
    input.TypeText("Bet");
    // Typed separately, to show that only the first input replaces and the next one continues.
    input.TypeText("h");
    EXPECT_EQ(name.Value(), "Beth");
    const Rect place = name.WorldBound();
    // Near the left edge, so the caret goes before the first letter.
    input.MovePointer(panel.ToScreen({place.x + 2, place.Centre().y}));
    input.PressPointer(); // from now on a click places the caret
    input.ReleasePointer();
    input.TypeText("Eliza");
    EXPECT_EQ(name.Value(), "ElizaBeth");

    auto& count = Place<IntegerField>(layer, "count", 0, 200, 200, 70);
    ClickOn(count);
    input.TypeText("12");
    EXPECT_EQ(count.Value(), 12);
}

TEST_F(ControlTest, AnotherTextBeginsWhereItsFieldBegins) {
    auto& field = Place<TextField>(layer, "message", 0, 0, 200, 70);
    panel.Update(0);
    const auto canvas = Canvas::ForImage(1920, 1080);
    // Draws the panel and gives the pixels of the field's area, 200 wide and 70 high.
    const auto picture = [&] {
        panel.Update(0);
        canvas->Clear();
        panel.Draw(*canvas);
        const Image image = canvas->Read();
        std::vector<Pixel> row;
        for (int y = 0; y < 70; ++y)
            row.insert(row.end(), image.Row(y), image.Row(y) + 200);
        return row;
    };
    field.SetValue("Short");
    const auto expected = picture();
    field.Focus();
    // Longer than the field, so its content moves left to keep the caret in view. The short text
    // must not inherit that shift.
    input.TypeText(" and then much longer than the field is");
    panel.SetFocus(nullptr); // by a click on "Cancel"
    field.SetValue("Short");
    // Compared inside EXPECT_TRUE, because EXPECT_EQ would print thousands of pixels on failure.
    EXPECT_TRUE(picture() == expected);
}

TEST_F(ControlTest, AValueHandlerMayWriteTheValueBack) {
    auto& field = Place<TextField>(layer, "digits", 0, 0, 400, 70);
    field.OnChange(&owner, [&](ValueChangedEvent<std::string>& event) {
        if (event.value.find('x') != std::string::npos)
            field.SetValueWithoutNotify(event.previous);
    });
    ClickOn(field);
    input.TypeText("1");
    input.TypeText("x");
    input.TypeText("2");
    EXPECT_EQ(field.Value(), "12");
}

TEST_F(ControlTest, ReadOnlyTextsScrollByPages) {
    auto& field = Place<TextField>(layer, "news", 0, 0, 400, 200);
    field.SetMultiline(true);
    field.SetReadOnly(true);
    field.SetSelectable(false);
    std::string text;
    for (int i = 0; i < 40; ++i)
        text += "line " + std::to_string(i) + "\n";
    field.SetValue(text);
    // The range of the scroll bar is known only after the text is laid out.
    panel.Update(0);
    ClickOn(field);
    input.TypeText("x");
    input.PressKey(Key::Backspace);
    EXPECT_EQ(field.Value(), text);
    EXPECT_FALSE(panel.IsTyping());
    EXPECT_GT(field.Vertical().HighValue(), 1000);
    input.PressKey(Key::PageDown);
    // One page is the height of the visible content.
    EXPECT_NEAR(field.Vertical().Value(), field.ContentArea().height, 1);
    field.Vertical().SetValue(1e6f);
    EXPECT_EQ(field.Vertical().Value(), field.Vertical().HighValue());
}

TEST_F(ControlTest, NumbersStayInTheirRange) {
    auto& field = Place<IntegerField>(layer, "count", 0, 0, 200, 70);
    field.SetRange(5, 50);
    // The range lifts the initial value to its lower end at once.
    EXPECT_EQ(field.Value(), 5);
    ClickOn(field);
    // All is selected, so typing replaces the 5 instead of following it.
    field.Input().Select(0, field.Input().Value().size());
    input.TypeText("2a0");
    EXPECT_EQ(field.Value(), 20);
    input.TypeText("000000000000000");
    // The digits now make a number far too large for 32 bits, which must end at the maximum and
    // not wrap around.
    EXPECT_EQ(field.Value(), 50);
    field.Input().Blur();
    // The text is brought into line with the value when the field loses the focus.
    EXPECT_EQ(field.Input().Value(), "50");
}

TEST_F(ControlTest, SlidersFollowThePointerAndHoldTheScrollViewStill) {
    auto& view = Place<ScrollView>(layer, "view", 0, 0, 400, 100);
    auto& slider = view.Add<IntegerSlider>();
    slider.SetRange(0, 10);
    // Makes the content taller than the view, so that it could scroll if the drag reached it.
    view.Add<Element>().SetHeight(500);
    panel.Update(0);
    const Rect track = slider.Track().WorldBound();
    int changes = 0;
    slider.OnChange(&owner, [&] { ++changes; });
    // Goes to 70 percent of a track from 0 to 10, which is 7, and also 60 downwards, which would
    // scroll the view.
    Drag({track.x + 1, track.Centre().y}, {track.x + track.width * 0.7f, track.Centre().y + 60});
    EXPECT_EQ(slider.Value(), 7);
    // Each value from 1 to 7 is reported once, and moves that leave the value alone report
    // nothing.
    EXPECT_EQ(changes, 7);
    EXPECT_EQ(view.Offset().y, 0);
    slider.SetValueWithoutNotify(3);
    EXPECT_EQ(changes, 7);
}

TEST_F(ControlTest, ADropDownOpensOverEverything) {
    // The control ends at 970 of 1080, which leaves 110 below it.
    auto& choice = Place<DropDown>(layer, "language", 100, 900, 300, 70);
    choice.SetChoices({"English", "Русский", "日本語"});
    EXPECT_EQ(choice.Index(), -1);
    ClickOn(choice);
    ASSERT_TRUE(choice.IsOpen());
    auto* list = panel.Overlay().Find<ScrollView>();
    ASSERT_TRUE(list);
    EXPECT_LE(list->WorldBound().y + list->LayoutHeight(), 1080) << "upwards, where there is no room below";
    ClickOn(list->Child(1));
    EXPECT_FALSE(choice.IsOpen());
    EXPECT_EQ(choice.Value(), "Русский");
    choice.SetChoices({"Anglais", "Russe", "Japonais"});
    EXPECT_EQ(choice.Index(), 1) << "the same choice in other words";
    ClickOn(choice);
    // A press outside the open list closes it.
    input.MovePointer(panel.ToScreen({1500, 100}));
    input.PressPointer();
    input.ReleasePointer();
    EXPECT_FALSE(choice.IsOpen());
}

/// A letter of many pages is one label.
TEST_F(ControlTest, ScrollsToTheEndOfATextTallerThanTheView) {
    auto& view = Place<ScrollView>(layer, "view", 0, 0, 400, 100);
    for (int i = 0; i < 2; ++i)
        view.Add<Label>(engine::text::Replace(std::string(300, '+'), "+", "word "));
    panel.Update(0);
    EXPECT_GT(view.Child(0).LayoutHeight(), 200);
    view.ScrollToEnd();
    panel.Update(0);
    const Rect last = view.Child(1).WorldBound();
    // The end of the second label meets the lower edge of the view, whose height is 100.
    EXPECT_NEAR(last.y + last.height, 100, 1);
}

TEST_F(ControlTest, AFingerScrollsAndDoesNotClick) {
    auto& view = Place<ScrollView>(layer, "view", 0, 0, 400, 300);
    int clicks = 0;
    for (int i = 0; i < 20; ++i) {
        auto& line = view.Add<Element>();
        line.SetHeight(60);
        line.OnClick(&owner, [&] { ++clicks; });
    }
    panel.Update(0);
    // Twenty lines of 60 make 1200, less the 300 of the view.
    EXPECT_EQ(view.Vertical().HighValue(), 900);
    Drag({100, 250}, {100, 150});
    EXPECT_EQ(clicks, 0);
    const float offset = view.Offset().y;
    EXPECT_NEAR(offset, 90, 11);
    Run(0.5);
    EXPECT_GT(view.Offset().y, offset + 50) << "it glides on";
    // Lets the glide run out, so that it cannot move the view after the wheel has.
    Run(5);
    input.MovePointer(panel.ToScreen({100, 100}));
    input.TurnWheel({0, 100});
    EXPECT_EQ(view.Offset().y, 0);
    ClickOn(view.Child(0));
    EXPECT_EQ(clicks, 1);
    layer.OnClick(&owner, [&] { ++clicks; }); // as a list that closes by a click
    ClickOn(view.Vertical());
    // A click on the scroll bar must not go up to the layer, though the layer contains it.
    EXPECT_EQ(clicks, 1);
    view.ScrollToEnd();
    EXPECT_EQ(view.Offset().y, 900);
    view.Clear();
    panel.Update(0);
    // An empty view has nothing to scroll, so the offset of 900 must fall back.
    EXPECT_EQ(view.Offset().y, 0);
}

TEST_F(ControlTest, TenThousandRowsShareAFewElements) {
    auto& list = Place<ListView>(layer, "list", 0, 0, 400, 600);
    list.SetRowHeight(60);
    // The list asks for this number through the lambda, so the test can change it behind the
    // list's back.
    int count = 10000;
    std::set<Element*> made;
    list.SetRows<Label>([&] { return count; },
                        [&](Label& row, int index) {
                            made.insert(&row);
                            row.SetText(std::to_string(index));
                        });
    list.SetSelection(ListView::Selection::Single);
    panel.Update(0);
    for (int i = 0; i < 10000; i += 7)
        list.ScrollTo(i);
    // Ten rows of 60 fill the height of 600. Over a thousand jumps must reuse the same few
    // elements instead of making new ones.
    EXPECT_LT(made.size(), 20u);
    list.ScrollTo(5000);
    panel.Update(0);
    auto* row = dynamic_cast<Label*>(list.RowAt(5000));
    ASSERT_TRUE(row);
    EXPECT_EQ(row->Text(), "5000");
    // A row out of view has no element.
    EXPECT_EQ(list.RowAt(4000), nullptr);

    // Neither an index nor the -1 that stands for no selection, so an event that never came would
    // show.
    int selected = -2;
    list.On<SelectionChangedEvent>(&owner, [&](SelectionChangedEvent& event) { selected = event.index; });
    ClickOn(*row);
    EXPECT_EQ(selected, 5000);
    EXPECT_TRUE(row->HasClass("selected"));
    count = 3;
    list.Refresh();
    panel.Update(0);
    // Row 5000 no longer exists, so the selection is dropped and the view returns to the top.
    EXPECT_EQ(list.SelectedIndex(), -1);
    EXPECT_EQ(list.Scroll().Offset().y, 0);
    EXPECT_TRUE(list.RowAt(2));
    EXPECT_EQ(list.RowAt(3), nullptr);
    count = 1; // and nobody told the list
    list.SetHeight(300);
    panel.Update(0);
    // A new height lays the rows out again, and this has to ask for the count afresh instead of
    // trusting the earlier 3.
    EXPECT_EQ(list.RowAt(1), nullptr);
}

TEST_F(ControlTest, AHintAppearsBesideWhatThePointerRestsOn) {
    // Ends at 1920, the right edge, and touches the top, so a hint must move left and go below.
    Element& icon = Place(layer, "icon", 1850, 0, 70, 70);
    icon.SetTooltip("Weather of the next three days at this base");
    // Searched anew on each call, since the label comes and goes and a kept pointer could dangle.
    const auto hint = [&] { return panel.Overlay().Find<Label>(); };
    panel.Update(0);
    MoveTo(icon);
    Run(0.3);
    EXPECT_FALSE(hint());
    // The hint needs between 0.3 and 0.6 s of rest, and leaving takes it away within 0.1 s.
    Run(0.3);
    ASSERT_TRUE(hint());
    const Rect place = hint()->WorldBound();
    EXPECT_LE(place.x + place.width, 1921) << "inside the screen";
    EXPECT_GE(place.y, 70) << "below, where nothing is above";
    input.MovePointer({0, 500});
    Run(0.1);
    EXPECT_FALSE(hint());
}
