/*
 * Builds and keeps the tree of user interface elements, with a Yoga layout node beside each
 * element. Children live twice, in `children_` and in the node's child list, and inserting,
 * moving, removing and sorting change both together so that positions agree. Public calls go
 * through `Content()` to the place where children belong, then to `InsertHere` and `RemoveHere`,
 * which hand the panel down the subtree through `SetPanel`. The panel pointer decides whether
 * focus, redraw requests and scheduled calls have an effect. Geometry is read from the last layout
 * and combined with translation, scale and rotation up the parent chain.
 */
#include "engine/ui/Element.h"

#include "engine/render/Matrix.h"
#include "engine/ui/ElementInternals.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PointerDispatcher.h"

#include <yoga/Yoga.h>

#include <algorithm>

namespace engine {

Element::Element() : resolved_(InitialStyle()), node_(YGNodeNewWithConfig(LayoutConfig())) {
    YGNodeSetContext(node_, this);
}

// A child that somebody else still holds outlives this element, so it loses its parent and panel
// here. The others die with `children_` after this body. `YGNodeFree` frees a single node and
// merely unhooks the children's nodes, which their own elements free.
Element::~Element() {
    for (const auto& child : children_) {
        child->parent_ = nullptr;
        if (child.use_count() > 1)
            child->SetPanel(nullptr);
    }
    if (contentNode_)
        YGNodeFree(contentNode_);
    YGNodeFree(node_);
}

// --- tree ---

int Element::IndexOf(const Element& child) const {
    const auto& children = Children();
    const auto found = std::find_if(children.begin(), children.end(),
                                    [&](const ElementPtr& candidate) { return candidate.get() == &child; });
    return found == children.end() ? -1 : static_cast<int>(found - children.begin());
}

Element& Element::Insert(int position, ElementPtr child) {
    Content().InsertHere(position, std::move(child));
    return *this;
}

void Element::AddPart(ElementPtr part) {
    InsertHere(static_cast<int>(children_.size()), std::move(part));
}

// Works on this element's own list, whatever `Content` says. `position` counts this element's
// children, without the node for own content, and is clamped: −3 becomes 0, and 99 among four
// children becomes 4.
void Element::InsertHere(int position, ElementPtr child) {
    // `Contains` is also true for the element itself, so this refuses null, the element and
    // anything above it. A cycle would make the walks along `parent_` endless.
    if (!child || child->Contains(this))
        throw std::invalid_argument("an element can't be put into itself");
    if (child->parent_ == this) {
        MoveHere(*child, position);
        return;
    }
    // Leaving the old parent also takes the child out of its panel, so it loses focus and hovering
    // and hears a `DetachedEvent` even when both parents share a panel. The `child` pointer keeps
    // it alive in between.
    if (child->parent_)
        child->parent_->RemoveHere(*child);
    if (isMeasured_ && !contentNode_) {
        // The layout engine lets no node with a size of its own have children: the content gets a node for
        // itself.
        YGNodeSetMeasureFunc(node_, nullptr);
        contentNode_ = YGNodeNewWithConfig(LayoutConfig());
        // Lets the own content give way when it and the children want more room than there is.
        YGNodeStyleSetFlexShrink(contentNode_, 1);
        ConnectMeasure(contentNode_);
        YGNodeInsertChild(node_, contentNode_, 0);
    }
    const auto place = static_cast<std::size_t>(std::clamp(position, 0, static_cast<int>(children_.size())));
    // With a content node at index 0, the child at place 2 has its node at index 3; `FirstNode`
    // adds that one.
    YGNodeInsertChild(node_, child->node_, place + FirstNode());
    // The reference is taken first because `child` is empty after the move into the list.
    Element& added = *child;
    children_.insert(children_.begin() + static_cast<std::ptrdiff_t>(place), std::move(child));
    added.parent_ = this;
    added.MarkStyleBelow();
    // Comes last, so that handlers of `AttachedEvent` find the element already in the tree.
    if (panel_)
        added.SetPanel(panel_);
}

void Element::Remove(Element& child) {
    if (IndexOf(child) >= 0)
        child.RemoveFromParent();
}

ElementPtr Element::RemoveFromParent() {
    return parent_ ? parent_->RemoveHere(*this) : nullptr;
}

/// To another place among its sisters: focus, hovering and panel stay.
void Element::MoveHere(Element& child, int position) {
    // `position` is counted while the child is still in the list, so a move towards the end loses
    // one when it is taken out. Of A B C D, moving A to 2 gives place 1: B A C D, with A before
    // the old third. Moving it to 4 gives place 3, the end.
    const auto found = std::find_if(children_.begin(), children_.end(),
                                    [&](const ElementPtr& candidate) { return candidate.get() == &child; });
    const int old = static_cast<int>(found - children_.begin());
    const int place =
        std::clamp(position - (old < position ? 1 : 0), 0, static_cast<int>(children_.size()) - 1);
    if (place == old)
        return;
    // This copy keeps the child alive while the list doesn't hold it.
    const ElementPtr moved = *found;
    children_.erase(found);
    children_.insert(children_.begin() + place, moved);
    YGNodeRemoveChild(node_, child.node_);
    YGNodeInsertChild(node_, child.node_, static_cast<std::size_t>(place) + FirstNode());
    if (panel_)
        panel_->RequestDraw();
}

ElementPtr Element::RemoveHere(Element& child) {
    // The panel hears of it while the child still has its parent and panel.
    if (panel_)
        panel_->Leaving(child);
    const auto found = std::find_if(children_.begin(), children_.end(),
                                    [&](const ElementPtr& candidate) { return candidate.get() == &child; });
    if (found == children_.end())
        return nullptr;
    // The list may hold the last pointer; without this copy, erasing could destroy `child` while
    // it is still in use. The caller gets it and decides whether the element lives on.
    const ElementPtr kept = *found;
    YGNodeRemoveChild(node_, child.node_);
    children_.erase(found);
    child.parent_ = nullptr;
    if (panel_) {
        panel_->RequestDraw();
        child.SetPanel(nullptr);
    }
    return kept;
}

void Element::Clear() {
    Element& content = Content();
    // The list is asked anew in each turn, since a detach handler may change it.
    while (!content.children_.empty())
        content.RemoveHere(*content.children_.back());
}

void Element::BringToFront() {
    if (parent_)
        parent_->InsertHere(static_cast<int>(parent_->children_.size()), shared_from_this());
}

// Equal elements keep their order. An unchanged order ends early, without a new layout or drawing.
void Element::Sort(const std::function<bool(const Element&, const Element&)>& isBefore) {
    Element& content = Content();
    auto sorted = content.children_;
    std::stable_sort(sorted.begin(), sorted.end(),
                     [&](const ElementPtr& a, const ElementPtr& b) { return isBefore(*a, *b); });
    if (sorted == content.children_)
        return;
    std::vector<YGNodeRef> nodes;
    // The whole node list is replaced, so the content node must be put back in front, where
    // `FirstNode` expects it.
    if (content.contentNode_)
        nodes.push_back(content.contentNode_);
    for (const auto& child : sorted)
        nodes.push_back(child->node_);
    YGNodeSetChildren(content.node_, nodes.data(), nodes.size());
    content.children_ = std::move(sorted);
    if (panel_)
        panel_->RequestDraw();
}

bool Element::Contains(const Element* other) const {
    while (other && other != this)
        other = other->parent_;
    return other == this;
}

// Goes through `children_`, so inner parts are visited too. `visit` must not add or remove
// children in the lists being walked, as that would invalidate the iteration.
bool Element::VisitBelow(const std::function<bool(Element&)>& visit) const {
    for (const auto& child : children_)
        if (visit(*child) || child->VisitBelow(visit))
            return true;
    return false;
}

void Element::LoadTemplate(const std::string& path) {
    // An element that is in no panel yet uses the current one.
    Panel* panel = panel_ ? panel_ : Panel::Current();
    if (!panel)
        throw std::logic_error("a template needs a panel: " + path);
    const ElementPtr loaded = panel->Instantiate(path);
    // Adding an element takes it out of the wrapper, which is why the loop always takes the front
    // one and ends. A template without a wrapper adds nothing.
    if (Element* wrapper = loaded->Find("content-wrapper"))
        while (!wrapper->children_.empty())
            Add(wrapper->children_.front());
}

// Passes the panel, or null, to the whole subtree. Children come before the element's own event,
// so those below hear of it first.
void Element::SetPanel(Panel* panel) {
    if (panel_ == panel)
        return;
    panel_ = panel;
    isHovered_ = isActive_ = hasFocus_ = false;
    // Calls scheduled while the element was in no panel get registered now.
    if (panel_ && !calls_.empty())
        panel_->AddCaller(*this);
    if (panel_)
        panel_->RequestDraw();
    const auto children = children_; // handlers may change the list
    // A handler may have moved a child elsewhere in the meantime; such a child already has the
    // panel of its new place.
    for (const auto& child : children)
        if (child->parent_ == this)
            child->SetPanel(panel);
    if (panel && HasHandler(typeid(AttachedEvent))) {
        AttachedEvent event;
        Send(event);
    } else if (!panel && HasHandler(typeid(DetachedEvent))) {
        DetachedEvent event;
        Send(event);
    }
}

// --- state ---

void Element::SetEnabled(bool isEnabled) {
    if (isEnabled_ == isEnabled)
        return;
    // Each element keeps its own flag: a child disabled by itself stays so when its parent is
    // enabled again.
    isEnabled_ = isEnabled;
    MarkStyleBelow();
}

bool Element::IsEnabled() const {
    for (const Element* element = this; element; element = element->parent_)
        if (!element->isEnabled_)
            return false;
    return true;
}

void Element::SetShowsPart(bool showsPart) {
    YGNodeStyleSetOverflow(node_, showsPart ? YGOverflowScroll : YGOverflowVisible);
}

void Element::SetPickingRecursive(Picking picking) {
    picking_ = picking;
    for (const auto& child : children_)
        child->SetPickingRecursive(picking);
}

void Element::Focus() {
    Element* receiver = isFocusable_ ? this : nullptr;
    if (!receiver)
        VisitBelow([&](Element& element) {
            receiver = element.isFocusable_ ? &element : nullptr;
            return receiver != nullptr;
        });
    if (receiver && panel_)
        panel_->SetFocus(receiver);
}

void Element::Blur() {
    // Also takes the focus from anything below. With nothing focused, `Contains` gets null and
    // says false.
    if (panel_ && Contains(panel_->Focused()))
        panel_->SetFocus(nullptr);
}

bool Element::HasFocus() const {
    return hasFocus_;
}

bool Element::IsShown() const {
    if (!panel_ || !IsVisible())
        return false;
    // Visibility is inherited in the resolved value, so the element's own is enough, but display
    // isn't and must be asked all the way up.
    for (const Element* element = this; element; element = element->parent_)
        if (!element->IsDisplayed())
            return false;
    return true;
}

// --- geometry ---

Rect Element::ContentArea() const {
    const auto inset = [&](YGEdge edge) {
        return YGNodeLayoutGetPadding(node_, edge) + YGNodeLayoutGetBorder(node_, edge);
    };
    // A width of 100 with 8 padding and 2 border on both sides gives left 10 and width 80. Insets
    // larger than the box give 0, not a negative size.
    const float left = inset(YGEdgeLeft), top = inset(YGEdgeTop);
    return {left, top, std::max(0.0f, layout_.width - left - inset(YGEdgeRight)),
            std::max(0.0f, layout_.height - top - inset(YGEdgeBottom))};
}

Rect Element::OwnContentArea() const {
    if (!contentNode_)
        return ContentArea();
    return {YGNodeLayoutGetLeft(contentNode_), YGNodeLayoutGetTop(contentNode_),
            YGNodeLayoutGetWidth(contentNode_), YGNodeLayoutGetHeight(contentNode_)};
}

// Leads from the element's coordinates to its parent's. Percentages refer to the element's own
// size: a translation of 50% at width 200 moves it by 100.
Matrix Element::LocalMatrix() const {
    const auto pixels = [](Length length, float whole) {
        return length.unit == Length::Unit::Percent ? length.value * whole / 100 : length.value;
    };
    const auto translate = Now(style::Translate);
    const Matrix place = Matrix::Move(
        {layout_.x + pixels(translate.x, layout_.width), layout_.y + pixels(translate.y, layout_.height)});
    const Vec2 scale = Now(style::Scale);
    const float rotation = Now(style::Rotate);
    if (scale == Vec2{1, 1} && rotation == 0)
        return place;
    const auto origin = Now(style::TransformOrigin);
    const Vec2 pivot{pixels(origin.x, layout_.width), pixels(origin.y, layout_.height)};
    // The right factor works first: scale, then rotation, both about the pivot, then the move to
    // its place.
    return place * (Matrix::Rotate(rotation) * Matrix::Scale(scale)).About(pivot);
}

// Each parent is multiplied from the left, so the innermost matrix works first. Nothing is cached;
// every call walks up to the root.
Matrix Element::WorldMatrix() const {
    Matrix matrix = LocalMatrix();
    for (const Element* above = parent_; above; above = above->parent_)
        matrix = above->LocalMatrix() * matrix;
    return matrix;
}

Rect Element::WorldBound() const {
    return WorldMatrix().Apply(Rect{0, 0, layout_.width, layout_.height});
}

Vec2 Element::ToPanel(Vec2 local) const {
    return WorldMatrix().Apply(local);
}

Vec2 Element::ToLocal(Vec2 onPanel) const {
    return WorldMatrix().Inverse().Apply(onPanel);
}

// Tests in the element's own coordinates, so a turned or scaled element is hit by its real shape.
bool Element::ContainsPoint(Vec2 onPanel) const {
    return Rect{0, 0, layout_.width, layout_.height}.Contains(ToLocal(onPanel));
}

Vec2 PointerEvent::LocalPosition() const {
    return currentTarget ? currentTarget->ToLocal(position) : position;
}

// --- measuring ---

void Element::ConnectMeasure(YGNode* node) {
    // Yoga takes a plain function without captures, so the callback finds its element through the
    // node's context. The content node needs this as much as the main one.
    YGNodeSetContext(node, this);
    // Yoga rounds the sizes of text nodes up on the pixel grid, so that text isn't cut off.
    YGNodeSetNodeType(node, YGNodeTypeText);
    YGNodeSetMeasureFunc(node, [](YGNodeConstRef node, float width, YGMeasureMode widthMode, float height,
                                  YGMeasureMode heightMode) {
        auto& element = *static_cast<Element*>(YGNodeGetContext(node));
        const float maxWidth = widthMode == YGMeasureModeUndefined ? -1 : width;
        const float maxHeight = heightMode == YGMeasureModeUndefined ? -1 : height;
        const Vec2 size = element.HasOwnContent() ? element.Measure(maxWidth, maxHeight) : Vec2{};
        // Content that wants 120 and is given 100 gets 100 for exactly and at most, and 120 when
        // undefined. If it wants 60, exactly still gives 100, the other two 60.
        const auto fit = [](float wanted, float given, YGMeasureMode mode) {
            return mode == YGMeasureModeExactly  ? given
                   : mode == YGMeasureModeAtMost ? std::min(wanted, given)
                                                 : wanted;
        };
        return YGSize{fit(size.x, width, widthMode), fit(size.y, height, heightMode)};
    });
}

// Must come before the first child: Yoga accepts no measure function on a node with children.
void Element::UseMeasure() {
    isMeasured_ = true;
    ConnectMeasure(node_);
}

// Has an effect once a first child has brought the content node into being.
void Element::GrowOwnContent() {
    if (contentNode_)
        YGNodeStyleSetFlexGrow(contentNode_, 1);
}

void Element::MeasureAgain() {
    if (!isMeasured_)
        return;
    YGNodeRef node = contentNode_ ? contentNode_ : node_;
    if (contentNode_)
        YGNodeStyleSetDisplay(node, HasOwnContent() ? YGDisplayFlex : YGDisplayNone);
    // Yoga keeps measured sizes until the node is dirty, and accepts this call just for nodes with
    // a measure function, hence the check of `isMeasured_` above.
    YGNodeMarkDirty(node);
    if (panel_)
        panel_->RequestDraw();
}

// --- time ---

void ScheduledCall::Pause() {
    if (const auto state = state_.lock())
        state->isPaused = true;
}

void ScheduledCall::Resume() {
    if (const auto state = state_.lock()) {
        state->isPaused = false;
        state->remaining = state->interval;
    }
}

void ScheduledCall::Stop() {
    // The element drops the stopped state at the end of its next `RunCalls`; this handle lets go
    // of it at once.
    if (const auto state = state_.lock())
        state->isStopped = true;
    state_.reset();
}

namespace {
double ToSeconds(Element::Milliseconds time) {
    return std::chrono::duration<double>(time).count();
}
} // namespace

ScheduledCall Element::After(Milliseconds delay, std::function<void()> call) {
    ScheduledCall handle = Every(delay, std::move(call));
    // Relies on `Every` having put the new state last.
    calls_.back()->isRepeated = false;
    return handle;
}

ScheduledCall Element::Every(Milliseconds interval, std::function<void()> call) {
    auto state = std::make_shared<ScheduledCall::State>();
    state->call = std::move(call);
    state->interval = state->remaining = ToSeconds(interval);
    calls_.push_back(state);
    // Without a panel the call just waits in `calls_`, and `SetPanel` registers the element later.
    if (panel_)
        panel_->AddCaller(*this);
    ScheduledCall handle;
    handle.state_ = state;
    return handle;
}

void Element::RunCalls(double seconds) {
    // A call may schedule others, which would invalidate a loop over `calls_`; those new ones wait
    // for the next run.
    const auto snapshot = calls_;
    for (const auto& state : snapshot) {
        if (state->isStopped || state->isPaused)
            continue;
        // With an interval of 0.5 and 0.1 left, a frame of 0.3 leaves −0.2; the call runs and 0.3
        // remains, so the rhythm holds. A frame of 2.0 leaves −1.9, which plus 0.5 is cut to 0:
        // one call now and one in the next run.
        state->remaining -= seconds;
        // The small tolerance keeps rounding errors from delaying a call by a whole frame.
        if (state->remaining > 1e-9)
            continue;
        state->isStopped = !state->isRepeated;
        // After a long frame the missed turns are not made up for.
        state->remaining = std::max(state->remaining + state->interval, 0.0);
        RunGuarded("a scheduled call of an element", state->call);
        // The call may have taken the element out of its panel. The remaining ones then keep their
        // time until it is in a panel again.
        if (!panel_)
            break;
    }
    std::erase_if(calls_, [](const auto& state) { return state->isStopped; });
}

// --- attributes of documents ---

void Element::ReadAttributes(const Attributes& attributes) {
    if (attributes.Has("class"))
        AddClass(attributes.Text("class"));
    if (attributes.Has("style"))
        SetInlineStyle(attributes.Text("style"));
    if (attributes.Has("tooltip"))
        SetTooltip(attributes.Text("tooltip"));
    if (attributes.Has("enabled"))
        SetEnabled(attributes.Flag("enabled", true));
    // Any other text, or none, leaves picking as it was.
    if (attributes.Text("picking") == "ignore")
        SetPicking(Picking::Ignore);
    if (attributes.Text("picking") == "position")
        SetPicking(Picking::Position);
}

void Element::ForgetTranslation(std::string_view attribute) {
    if (translated_)
        translated_->Remove(attribute);
}

} // namespace engine
