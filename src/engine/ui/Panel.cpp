/*
 * Runs one user interface: layers of documents under a common root, their styles, layout and
 * drawing, and the input for them. `Update` moves time on and ends in `ForceLayout`, which takes
 * turns between resolving styles and laying out until nothing is left to do; `Draw` then paints
 * the result. Changes in between mostly leave a mark, such as a dirty node or `needsDraw_`, that a
 * later step picks up. Elements the panel merely watches, like the focused one, are held weakly
 * and may vanish at any time. Sizes inside are window pixels divided by `scale_`.
 */
#include "engine/ui/Panel.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/render/Fonts.h"
#include "engine/render/Image.h"
#include "engine/ui/ElementInternals.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutLibrary.h"
#include "engine/ui/PanelPainter.h"
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/StyleResolver.h"
#include "engine/ui/StyleSheet.h"
#include "engine/ui/TransitionRunner.h"

#include <yoga/Yoga.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {
namespace {

// The panel made last. It remembers the one before and puts it back when it ends, so panels have
// to end in the reverse order of their making.
Panel* current = nullptr;

/// A container over its whole parent that lets the pointer through to what is behind it.
ElementPtr MakeSheet(std::string name) {
    auto element = std::make_shared<Element>();
    element->name = std::move(name);
    element->SetPicking(Picking::Ignore);
    element->FillParent();
    return element;
}

} // namespace

Panel* Panel::Current() {
    return current;
}

Panel::Panel(const Files& files)
    : files_(files), fonts_(std::make_unique<Fonts>(files)),
      sheet_(std::make_unique<StyleSheet>([this](const std::string& path) {
          auto sprite = FindPicture(files_, path);
          if (!sprite)
              Log::Warning("a style names a picture that is missing: " + path);
          return sprite;
      })),
      layouts_(std::make_unique<LayoutLibrary>(*this)), transitions_(std::make_unique<TransitionRunner>()),
      pointer_(std::make_unique<PointerDispatcher>(*this)), previous_(std::exchange(current, this)) {
    root_ = MakeSheet("panel");
    root_->SetPanel(this);
    // The largest order sorts this layer, which holds the tooltip, behind layers of lower order.
    overlay_ = AddLayer("overlay", std::numeric_limits<int>::max()).shared_from_this();
    SetWindowSize(windowSize_);
}

Panel::~Panel() {
    // This runs before the members are destroyed, so the layers leave while the pointer dispatcher
    // and the other parts still exist.
    for (auto& layer : layers_)
        root_->Remove(*layer.frame);
    root_->SetPanel(nullptr);
    current = previous_;
}

// --- documents ---

Element& Panel::AddLayer(std::string name, int order) {
    // Two sheets per layer: the frame takes the layer's own display setting, which leaves the
    // styles of the content alone. Callers get the content, and `LayerOf` finds the way back
    // through its parent.
    const ElementPtr frame = MakeSheet(name + "-layer");
    const ElementPtr content = MakeSheet(std::move(name));
    frame->Add(content);
    layers_.push_back({frame, order});
    root_->Add(frame);
    SortLayers();
    return *content;
}

Element& Panel::Open(const std::string& path, int order) {
    // Comes before the layer is made, so a document that fails to load leaves no empty layer
    // behind.
    const ElementPtr loaded = Instantiate(path);
    Element& root = AddLayer(path, order);
    // `Add` takes the child away from its old parent, which is what brings this loop to its end.
    while (loaded->ChildCount() > 0)
        root.Add(loaded->Children().front());
    return root;
}

// Accepts only what `AddLayer` returned, and only until the layer is closed; for other elements it
// throws.
Panel::Layer& Panel::LayerOf(Element& root) {
    const auto found = std::find_if(layers_.begin(), layers_.end(),
                                    [&](const Layer& layer) { return layer.frame.get() == root.Parent(); });
    if (found == layers_.end())
        throw std::invalid_argument("the element is no layer's root: " + root.name);
    return *found;
}

void Panel::SortLayers() {
    // Stable, so layers of equal order stay in the order in which they were opened.
    std::stable_sort(layers_.begin(), layers_.end(),
                     [](const Layer& a, const Layer& b) { return a.order < b.order; });
    const auto place = [&](const Element& frame) {
        return std::find_if(layers_.begin(), layers_.end(),
                            [&](const Layer& layer) { return layer.frame.get() == &frame; });
    };
    // The children of the root follow the order of `layers_`, which is why `AddLayer` fills in the
    // list before it sorts.
    root_->Sort([&](const Element& a, const Element& b) { return place(a) < place(b); });
}

void Panel::SetLayerOrder(Element& root, int order) {
    LayerOf(root).order = order;
    SortLayers();
}

void Panel::SetLayerShown(Element& root, bool isShown) {
    LayerOf(root).frame->SetDisplay(DisplayIf(isShown));
}

void Panel::Close(Element& root) {
    // A pointer of its own, since the next line drops the one in `layers_` and the frame is still
    // needed for the removal.
    const ElementPtr frame = LayerOf(root).frame;
    std::erase_if(layers_, [&](const Layer& layer) { return layer.frame == frame; });
    root_->Remove(*frame);
}

ElementPtr Panel::Instantiate(const std::string& path) {
    return layouts_->Instantiate(path);
}

// --- looks ---

void Panel::AddStyles(const std::string& path) {
    // The path is noted even if the file turns out to be missing, so the error is logged once.
    if (!styleFiles_.insert(path).second)
        return;
    const auto css = files_.Read(path);
    if (css)
        AddStyleText(*css);
    else
        Log::Error("the style sheet " + path + " is missing");
}

void Panel::AddStyleText(const std::string& css) {
    sheet_->Add(css);
    // New rules may match elements that exist already, so they are all resolved again.
    root_->MarkStyleBelow();
}

void Panel::SetTranslator(std::function<std::string(const std::string&)> translator) {
    translator_ = std::move(translator);
    Translate();
}

std::string Panel::Translated(const std::string& key) const {
    // Without a translator the key itself is shown.
    return translator_ ? translator_(key) : key;
}

void Panel::Translate() {
    root_->VisitBelow([&](Element& element) {
        layouts_->Translate(element);
        return false;
    });
}

// --- the loop ---

void Panel::SetWindowSize(Vec2 pixels) {
    // A window without size would make the scale 0, by which the lines below divide; the last good
    // size stays.
    if (pixels.x < 1 || pixels.y < 1)
        return;
    windowSize_ = pixels;
    // The smaller ratio wins, so the reference area fits whole and the other direction gets more
    // room. With ratios of 1.5 across and 1.2 down the scale is 1.2, and the panel is 1.5 / 1.2 =
    // 1.25 times the reference width.
    const float scale = std::min(pixels.x / kReferenceWidth, pixels.y / kReferenceHeight);
    const Vec2 size = pixels * (1 / scale);
    root_->SetSize(size.x, size.y);
    // With the scale unchanged a new root size is enough, and the fonts and painted content can
    // stay.
    if (scale == scale_)
        return;
    scale_ = scale;
    // Lets Yoga round places and sizes to whole window pixels.
    YGConfigSetPointScaleFactor(LayoutConfig(), scale);
    fonts_->Clear();
    // Pictures and texts are made for whole pixels: all of them anew.
    root_->VisitBelow([](Element& element) {
        element.isPaintOld_ = true;
        element.Repaint();
        element.MeasureAgain();
        return false;
    });
    RequestDraw();
}

Vec2 Panel::Size() const {
    return windowSize_ * (1 / scale_);
}

// Layout comes last so that it takes in what the calls, the transitions and the tooltip have
// changed in this step.
void Panel::Update(double seconds) {
    time_ += seconds;
    RunCalls(seconds);
    transitions_->Advance(seconds);
    UpdateTooltip(seconds);
    ForceLayout();
}

void Panel::UpdateStyles() {
    StyleResolver::Run(*this, *root_);
    // The list is taken out first: elements reported while the handlers run go into a new list for
    // the next round and do not disturb this loop.
    const auto restyled = std::exchange(restyled_, {});
    for (const auto& waiting : restyled)
        if (const auto element = waiting.lock()) {
            StyleResolvedEvent event;
            element->Send(event);
        }
}

void Panel::ForceLayout() {
    // What hears of a new size may change styles and elements again; it settles in a few rounds.
    constexpr int kMostRounds = 8;
    bool hasMoved = false;
    for (int round = 0; round < kMostRounds; ++round) {
        UpdateStyles();
        // A clean tree ends the rounds. If handlers keep causing changes, the limit stops them and
        // the rest waits for the next call.
        if (!UpdateLayout())
            break;
        hasMoved = true;
    }
    // Elements may have moved under a pointer that stands still.
    if (hasMoved)
        pointer_->LookAgain();
    // Takes in style changes from the last handlers and from the pointer's new look; a layout
    // change among them waits for the next call.
    StyleResolver::Run(*this, *root_);
}

bool Panel::UpdateLayout() {
    // Yoga passes dirtiness up to the root, so asking there covers the whole tree.
    if (!YGNodeIsDirty(root_->node_))
        return false;
    ++statistics_.layouts;
    const Vec2 size = Size();
    YGNodeCalculateLayout(root_->node_, size.x, size.y, YGDirectionLTR);
    // Changes are gathered first and told afterwards, so handlers can add or remove elements
    // without upsetting the walk. The pointers keep the elements alive until then.
    std::vector<std::pair<ElementPtr, Rect>> changed;
    ReadLayout(*root_, changed);
    for (const auto& [element, previous] : changed) {
        element->LayoutChanged();
        if (!element->HasHandler(typeid(GeometryChangedEvent)))
            continue;
        GeometryChangedEvent event;
        event.previous = previous;
        event.current = element->layout_;
        element->Send(event);
    }
    return true;
}

void Panel::ReadLayout(Element& element, std::vector<std::pair<ElementPtr, Rect>>& changed) {
    // Yoga sets this flag on nodes that it laid out anew, so an untouched branch is skipped as a
    // whole. Clearing the flag is left to the caller.
    if (!YGNodeGetHasNewLayout(element.node_))
        return;
    YGNodeSetHasNewLayout(element.node_, false);
    // Yoga uses NaN for undefined. Since NaN is unequal even to itself, an area holding one would
    // count as changed each time.
    const auto kept = [](float value) { return std::isnan(value) ? 0 : value; };
    const Rect area{kept(YGNodeLayoutGetLeft(element.node_)), kept(YGNodeLayoutGetTop(element.node_)),
                    kept(YGNodeLayoutGetWidth(element.node_)), kept(YGNodeLayoutGetHeight(element.node_))};
    // Elements with a content node or a measured size are reported after a new layout even if
    // their own area is the same.
    if (area != element.layout_ || element.contentNode_ || element.isMeasured_) {
        const Rect previous = std::exchange(element.layout_, area);
        // An element that only moved keeps what was painted for it.
        if (area.Size() != previous.Size())
            element.isPaintOld_ = true;
        hasNewcomers_ |= previous.Size() == Vec2{} && area.Size() != Vec2{};
        changed.emplace_back(element.shared_from_this(), previous);
        RequestDraw();
    }
    for (const auto& child : element.children_)
        ReadLayout(*child, changed);
}

void Panel::Draw(Canvas& canvas) {
    // Cleared before painting, so that a request made during it still counts for the next frame.
    needsDraw_ = false;
    PanelPainter painter(*this, canvas);
    // Set when an element went from no size to some; the tree then passes through `Rehearse` once
    // before it is really drawn.
    if (std::exchange(hasNewcomers_, false))
        canvas.Rehearse([&] { painter.Draw(*root_); });
    painter.Draw(*root_);
}

// Remembers the image's revision as of now, so that `NeedsDraw` can tell when the image has
// changed since.
void Panel::NoticePicture(const Sprite& sprite) {
    if (sprite.GetTarget())
        hasLiveTarget_ = true;
    if (sprite.GetImage())
        liveImages_.emplace_back(sprite.GetImage(), sprite.GetImage()->Revision());
}

bool Panel::NeedsDraw() const {
    return needsDraw_ || hasLiveTarget_ || !transitions_->IsIdle() ||
           std::any_of(liveImages_.begin(), liveImages_.end(), [](const auto& entry) {
               // An image that is gone cannot change any more and asks for no drawing.
               const auto image = entry.first.lock();
               return image && image->Revision() != entry.second;
           });
}

// --- places ---

Element* Panel::Pick(Vec2 onPanel) const {
    return PanelPainter::Pick(*root_, onPanel);
}

// --- time ---

void Panel::AddCaller(Element& element) {
    const auto waiting = element.weak_from_this();
    // Two weak pointers have the same owner when neither sorts before the other. This compares
    // them without locking and works for expired ones too.
    const bool isKnown = std::any_of(callers_.begin(), callers_.end(), [&](const auto& known) {
        return !known.owner_before(waiting) && !waiting.owner_before(known);
    });
    if (!isKnown)
        callers_.push_back(waiting);
}

void Panel::RunCalls(double seconds) {
    if (callers_.empty())
        return;
    // Calls may register further callers, which could move the vector under the loop. The list is
    // cleaned only afterwards, of elements that are gone, in another panel or without calls left.
    const auto snapshot = callers_;
    for (const auto& caller : snapshot)
        if (const auto element = caller.lock(); element && element->panel_ == this)
            element->RunCalls(seconds);
    std::erase_if(callers_, [&](const auto& caller) {
        const auto element = caller.lock();
        return !element || element->panel_ != this || element->calls_.empty();
    });
}

void Panel::TellStyleResolved(Element& element) {
    restyled_.push_back(element.weak_from_this());
}

// --- input ---

void Panel::Leaving(Element& element) {
    pointer_->Leaving(element);
    // The focus may lie anywhere below the element that leaves, not just on it.
    if (element.Contains(Focused()))
        SetFocus(nullptr);
}

void Panel::CancelClick() {
    pointer_->CancelClick();
}

void Panel::ForgetPress() {
    pointer_->ForgetPress();
}

void Panel::PointerMoved(Vec2 pixels) {
    pointer_->Move(FromScreen(pixels));
}

bool Panel::PointerPressed(PointerButton button) {
    hintWait_ = -1e9; // no hint until the pointer goes elsewhere
    return pointer_->Press(button);
}

void Panel::PointerReleased(PointerButton button) {
    pointer_->Release(button);
}

void Panel::PointerLeft() {
    pointer_->Leave();
}

void Panel::WheelTurned(Vec2 turns) {
    pointer_->Wheel(turns);
}

Element* Panel::Focused() const {
    return focused_.lock().get();
}

void Panel::SetFocus(Element* element) {
    const ElementPtr old = focused_.lock();
    if (old.get() == element)
        return;
    // Set before the events go out, so a blur handler that asks already sees the new focus.
    focused_ = element ? element->weak_from_this() : std::weak_ptr<Element>();
    if (old) {
        old->SetState(&Element::hasFocus_, ElementState::Focus, false);
        BlurEvent event;
        old->Send(event);
    }
    // Read again, because the blur handler may have moved the focus or ended the element.
    if (const ElementPtr focused = focused_.lock()) {
        focused->SetState(&Element::hasFocus_, ElementState::Focus, true);
        FocusEvent event;
        focused->Send(event);
    }
}

bool Panel::KeyPressed(Key key, bool hasShift, bool hasControl) {
    KeyDownEvent event;
    event.key = key;
    event.hasShift = hasShift;
    event.hasControl = hasControl;
    // Without a focus the root gets the key. The shared pointer keeps the receiver alive while its
    // handlers run.
    const ElementPtr receiver = Focused() ? focused_.lock() : root_;
    receiver->Send(event);
    // Tab moves the focus only if no handler stopped the event; for other keys the result tells
    // whether one did.
    if (key != Key::Tab || event.isStopped)
        return event.isStopped;
    // To the next or the previous element that can have the focus.
    std::vector<Element*> stops;
    root_->VisitBelow([&](Element& element) {
        if (element.isFocusable_ && element.IsEnabled() && element.IsShown())
            stops.push_back(&element);
        return false;
    });
    const auto now = std::find(stops.begin(), stops.end(), Focused());
    // Without a focused element among the stops Tab does nothing. This also covers an empty list,
    // so `count` is at least 1 below.
    if (now == stops.end())
        return false;
    const auto count = static_cast<std::ptrdiff_t>(stops.size());
    // Wraps around at both ends. Of 4 stops, Tab on the last gives (3 + 1) % 4 = 0 and Shift+Tab
    // on the first gives (0 + 3) % 4 = 3; adding `count - 1` avoids a negative number.
    SetFocus(stops[static_cast<std::size_t>((now - stops.begin() + (hasShift ? count - 1 : 1)) % count)]);
    return true;
}

void Panel::KeyReleased(Key key) {
    KeyUpEvent event;
    event.key = key;
    const ElementPtr receiver = Focused() ? focused_.lock() : root_;
    receiver->Send(event);
}

void Panel::TextEntered(const std::string& text) {
    TextInputEvent event;
    event.text = text;
    // Unlike keys, text has no fallback to the root: without a focus it is dropped.
    if (const ElementPtr receiver = focused_.lock())
        receiver->Send(event);
}

void Panel::TextComposed(const std::string& text) {
    TextComposeEvent event;
    event.text = text;
    if (const ElementPtr receiver = focused_.lock())
        receiver->Send(event);
}

bool Panel::IsTyping() const {
    const Element* focused = Focused();
    return focused && focused->TakesText() && focused->IsShown();
}

PointerShape Panel::Cursor() const {
    const Element* hovered = pointer_->Hovered();
    return hovered ? hovered->Resolved(style::Cursor) : PointerShape::Arrow;
}

void Panel::UpdateTooltip(double seconds) {
    constexpr double kWait = 0.5;
    Element* hovered = pointer_->Hovered();
    // The nearest ancestor with a tooltip speaks for what is inside it, so moving between its
    // parts does not start the wait again.
    while (hovered && hovered->Tooltip().empty())
        hovered = hovered->Parent();
    // Another element, or none, takes the old hint away and starts the wait from zero.
    if (hinted_.lock().get() != hovered) {
        hinted_ = hovered ? hovered->weak_from_this() : std::weak_ptr<Element>();
        hintWait_ = 0;
        if (hint_)
            hint_->RemoveFromParent();
        hint_ = nullptr;
    }
    if (!hovered || hint_)
        return;
    hintWait_ += seconds;
    if (hintWait_ < kWait)
        return;
    hint_ = std::make_shared<Label>(hovered->Tooltip(), "tooltip");
    hint_->Set(style::Position, PositionKind::Absolute);
    hint_->SetPicking(Picking::Ignore);
    overlay_->Add(hint_);
    // The hint has no size until it is laid out, and its place depends on that size. The position
    // set below takes effect in the layout at the end of `Update`.
    ForceLayout();
    // Above the element, or below it where there is no room; never beyond the panel.
    const Rect target = hovered->WorldBound();
    const Vec2 size = hint_->Layout().Size();
    constexpr float kGap = 10;
    const float top = target.y - size.y - kGap;
    // A hint 100 wide over a centre at 20 would start at -30 and is moved to 0. The inner `max`
    // keeps the upper bound from falling below 0 when the hint is wider than the panel, as
    // `std::clamp` demands.
    hint_->SetLeft(std::clamp(target.Centre().x - size.x / 2, 0.0f, std::max(0.0f, Size().x - size.x)));
    hint_->SetTop(top >= 0 ? top : target.y + target.height + kGap);
}

} // namespace engine
