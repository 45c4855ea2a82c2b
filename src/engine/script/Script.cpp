/*
 * Plays a script against the user interface, line by line. Run splits the line at next_ into
 * words, finds the command named by the first and hands it the rest; its result moves the script
 * on, keeps it on the line until the next frame or stops it. The commands share waited_, the
 * seconds spent on the current line, to decide when to give up. The constructor fills the table of
 * commands, so one added later under the same name replaces the built-in one.
 */
#include "engine/script/Script.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/UserInterface.h"

#include <charconv>
#include <sstream>

namespace engine {
namespace {

// In seconds: the default of wait and wait-gone, which a line may replace, and the fixed time that
// click and scroll give an element to be shown.
constexpr double kLongestWait = 20;

// from_chars leaves value alone when it reads no number, so a missing word and a word such as
// "abc" both give otherwise; "3s" gives 3.
double Number(const Script::Words& words, std::size_t position, double otherwise) {
    double value = otherwise;
    if (position < words.size())
        std::from_chars(words[position].data(), words[position].data() + words[position].size(), value);
    return value;
}

std::string Join(const Script::Words& words, std::size_t first) {
    std::string text;
    for (std::size_t i = first; i < words.size(); ++i)
        text += (i > first ? " " : "") + words[i];
    return text;
}

// A label or a field answers for itself. Anything else answers with the shown labels inside it, so
// "Coins" and "12" give "Coins 12".
std::string TextOf(const Element& element) {
    if (const auto* label = dynamic_cast<const Label*>(&element))
        return label->Text();
    if (const auto* field = dynamic_cast<const TextField*>(&element))
        return field->Value();
    std::string all;
    element.VisitBelow([&](Element& inner) {
        const auto* label = dynamic_cast<const Label*>(&inner);
        if (label && label->IsShown() && !label->Text().empty())
            all += (all.empty() ? "" : " ") + text::Trim(label->Text());
        return false;
    });
    return all;
}

// A single character is lowered before the cast, so "A" and "a" give the same key. A longer name
// that is not in the table gives None, which makes the key command fail.
Key KeyByName(const std::string& name) {
    static const std::map<std::string, Key> names = {
        {"Escape", Key::Escape}, {"Enter", Key::Return}, {"Space", Key::Space}, {"Tab", Key::Tab},
        {"Up", Key::Up},         {"Down", Key::Down},    {"Left", Key::Left},   {"Right", Key::Right},
    };
    if (const auto found = names.find(name); found != names.end())
        return found->second;
    // Letters and digits are numbered like their characters.
    return name.size() == 1 ? static_cast<Key>(text::ToLower(name)[0]) : Key::None;
}

} // namespace

Script::Script(UserInterface& userInterface) : userInterface_(userInterface) {
    AddWaits();
    AddPointerCommands();
    AddKeyCommands();
}

// Appends without touching next_, so a second text plays after the first and its line numbers
// count on from there.
void Script::Load(std::string_view lines) {
    for (const auto& line : text::Split(lines, '\n'))
        lines_.push_back(text::Trim(line));
}

// True means that a command answered Again: the same line is read and asked afresh in the next
// call, with waited_ grown by that frame's seconds. Lines that are done follow one another within
// one call, each next one starting with waited_ at 0. After a failure, failure_ keeps later calls
// from running anything.
bool Script::Run(double seconds) {
    waited_ += seconds;
    while (next_ < lines_.size() && failure_.empty()) {
        const std::string& line = lines_[next_];
        std::istringstream stream(line);
        Words words;
        for (std::string word; stream >> word;)
            words.push_back(word);
        if (!words.empty() && !words[0].starts_with('#')) {
            const auto command = commands_.find(words[0]);
            // Cleared before each command, or one that returns Failed without calling Fail would
            // be reported with an older reason.
            reason_.clear();
            const auto result = command == commands_.end()
                                    ? Fail("no such command")
                                    : command->second({words.begin() + 1, words.end()});
            if (result == Result::Again)
                return true;
            if (result == Result::Failed) {
                failure_ = "line " + std::to_string(next_ + 1) + ", \"" + line +
                           "\": " + (reason_.empty() ? "failed" : reason_);
                Log::Error("script: " + failure_);
                return false;
            }
        }
        ++next_;
        waited_ = 0;
    }
    return false;
}

Script::Result Script::Fail(std::string reason) {
    reason_ = std::move(reason);
    return Result::Failed;
}

// For "shop/buy#2", number becomes 2 and the path is split into "shop" and "buy". The first shown
// "buy" somewhere below a "shop" brings number down to 1 and is passed over; the second brings it
// to 0 and is taken. Null when there are too few.
Element* Script::FindShown(const std::string& name) const {
    std::string path = name;
    int number = 1;
    if (const auto mark = name.rfind('#'); mark != std::string::npos && mark > 0) {
        std::from_chars(name.data() + mark + 1, name.data() + name.size(), number);
        path = name.substr(0, mark);
    }
    const auto parts = text::Split(path, '/');
    Element* found = nullptr;
    userInterface_.GetPanel().Root().VisitBelow([&](Element& element) {
        if (element.name != parts.back() || !element.IsShown())
            return false;
        // Each outer name must stand somewhere above, in order.
        std::size_t outer = parts.size() - 1;
        for (Element* above = element.Parent(); above && outer > 0; above = above->Parent())
            if (above->name == parts[outer - 1])
                --outer;
        // The path is tested first, so elements of the same name elsewhere do not use up the
        // number.
        if (outer > 0 || --number > 0)
            return false;
        found = &element;
        return true;
    });
    return found;
}

void Script::AddWaits() {
    Add("wait", [this](const Words& words) {
        if (words.empty())
            return Fail("what for?");
        if (FindShown(words[0]))
            return Result::Done;
        return waited_ < Number(words, 1, kLongestWait) ? Result::Again : Fail("it is not shown");
    });
    Add("wait-gone", [this](const Words& words) {
        if (words.empty() || !FindShown(words[0]))
            return Result::Done;
        return waited_ < Number(words, 1, kLongestWait) ? Result::Again : Fail("it is still shown");
    });
    Add("sleep",
        [this](const Words& words) { return waited_ < Number(words, 0, 0) ? Result::Again : Result::Done; });
    Add("expect", [this](const Words& words) {
        Element* element = words.empty() ? nullptr : FindShown(words[0]);
        const std::string wanted = Join(words, 1);
        const std::string found = element ? TextOf(*element) : "";
        if (element && found.find(wanted) != std::string::npos)
            return Result::Done;
        // The text may still be about to change, so a wrong one is asked again for 5 seconds. With
        // no text after the name, a shown element passes at once, as an empty text is found in any
        // other.
        if (waited_ < 5)
            return Result::Again;
        return Fail(element ? "it says \"" + found + "\"" : "it is not shown");
    });
    Add("log", [](const Words& words) {
        Log::Info(Join(words, 0));
        return Result::Done;
    });
}

// Takes panel coordinates, while the input wants screen ones. The pointer moves first, so that the
// press falls on the new place.
void Script::ClickAt(float x, float y) {
    auto& input = userInterface_.GetInput();
    input.MovePointer(userInterface_.GetPanel().ToScreen({x, y}));
    input.PressPointer();
    input.ReleasePointer();
}

void Script::AddPointerCommands() {
    Add("click", [this](const Words& words) {
        Element* element = words.empty() ? nullptr : FindShown(words[0]);
        if (!element)
            return waited_ < kLongestWait ? Result::Again : Fail("it is not shown");
        const Vec2 centre = element->WorldBound().Centre();
        // What the pointer would really meet at the centre. A part inside the element will do, and
        // so will something that contains it.
        Element* top = userInterface_.GetPanel().Pick(centre);
        // A caption that lets the pointer through is clicked on what it stands on.
        if (!top || !(element->Contains(top) || top->Contains(element))) {
            // Something may still be sliding in or out.
            if (waited_ < 3)
                return Result::Again;
            // waited_ counts from the start of the line, so the time until the element was shown
            // is part of the 3 seconds.
            return Fail("\"" + (top ? top->name : std::string("nothing")) + "\" lies over it");
        }
        userInterface_.GetPanel().ForgetPress();
        ClickAt(centre.x, centre.y);
        return Result::Done;
    });
    const auto at = [this](const Words& words) {
        return userInterface_.GetPanel().ToScreen(
            {static_cast<float>(Number(words, 0, 0)), static_cast<float>(Number(words, 1, 0))});
    };
    Add("click-at", [this](const Words& words) {
        ClickAt(static_cast<float>(Number(words, 0, 0)), static_cast<float>(Number(words, 1, 0)));
        return Result::Done;
    });
    Add("move", [this, at](const Words& words) {
        userInterface_.GetInput().MovePointer(at(words));
        return Result::Done;
    });
    // The pointer stays pressed after this line, so press-at, move and release make a drag; a
    // sleep between them spreads it over several frames.
    Add("press-at", [this, at](const Words& words) {
        userInterface_.GetInput().MovePointer(at(words));
        userInterface_.GetInput().PressPointer();
        return Result::Done;
    });
    Add("release", [this](const Words&) {
        userInterface_.GetInput().ReleasePointer();
        return Result::Done;
    });
    Add("scroll", [this](const Words& words) {
        Element* element = words.empty() ? nullptr : FindShown(words[0]);
        if (!element)
            return waited_ < kLongestWait ? Result::Again : Fail("it is not shown");
        userInterface_.GetInput().MovePointer(
            userInterface_.GetPanel().ToScreen(element->WorldBound().Centre()));
        userInterface_.GetInput().TurnWheel({0, static_cast<float>(Number(words, 1, -1))});
        return Result::Done;
    });
}

void Script::AddKeyCommands() {
    Add("type", [this](const Words& words) {
        userInterface_.GetInput().TypeText(Join(words, 0));
        return Result::Done;
    });
    Add("key", [this](const Words& words) {
        const Key key = words.empty() ? Key::None : KeyByName(words[0]);
        if (key == Key::None)
            return Fail("no such key");
        // Held for one frame, so that code that asks once a frame sees it.
        auto& input = userInterface_.GetInput();
        // IsHeld tells the two visits apart: the first presses the key and asks again, the next
        // frame's finds it held, releases it and is done.
        if (!input.IsHeld(key)) {
            input.PressKey(key);
            return Result::Again;
        }
        input.ReleaseKey(key);
        return Result::Done;
    });
}

} // namespace engine
