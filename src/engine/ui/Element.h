#pragma once

#include "engine/ui/Attributes.h"
#include "engine/ui/StyleTable.h"
#include "engine/ui/UiEvents.h"
#include "engine/ui/UiOwner.h"

#include <chrono>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <typeindex>
#include <vector>

struct YGNode;

namespace engine {

class Canvas;
class Element;
class Painter;
class Panel;
struct Matrix;
enum class ElementState : std::uint8_t;
using ElementPtr = std::shared_ptr<Element>;

/// Whether an element itself receives the pointer. Its children decide for themselves.
enum class Picking { Position, Ignore };
enum class Phase { Bubble, Capture };

/// One call, or a repeated one, that an element waits for. Harmless after its end.
class ScheduledCall {
public:
    void Pause();
    void Resume(); // a full wait begins
    void Stop();

private:
    friend class Element;
    friend class Panel;
    struct State;
    std::weak_ptr<State> state_;
};

/// A node of the user interface: a box with styles, children and event handlers. Make one with
/// `parent.Add<Element>()` or `std::make_shared`; never on the stack.
class Element : public UiOwner, public std::enable_shared_from_this<Element> {
public:
    Element();
    ~Element() override;

    std::string name;

    // --- tree. Names repeat: a search finds the first in document order, the element itself excepted. ---
    [[nodiscard]] Element* Parent() const { return parent_; }
    [[nodiscard]] Panel* GetPanel() const { return panel_; } // null while it is in no panel
    /// Of a scroll view and the like: what was added, not the inner parts.
    [[nodiscard]] const std::vector<ElementPtr>& Children() const { return Content().children_; }
    [[nodiscard]] int ChildCount() const { return static_cast<int>(Children().size()); }
    [[nodiscard]] Element& Child(int position) const {
        return *Children().at(static_cast<std::size_t>(position));
    }
    [[nodiscard]] int IndexOf(const Element& child) const; // −1: not a child
    /// Moves the element here when it has another parent.
    Element& Add(ElementPtr child) { return Insert(ChildCount(), std::move(child)); }
    Element& Insert(int position, ElementPtr child);
    template <typename T, typename... Args>
    T& Add(Args&&... args) {
        auto child = std::make_shared<T>(std::forward<Args>(args)...);
        Add(ElementPtr(child));
        return *child;
    }
    void Remove(Element& child);
    /// The element ends here, unless somebody keeps what is given back.
    ElementPtr RemoveFromParent();
    void Clear();
    /// Fills the element with a template document's elements: the children of its "content-wrapper".
    void LoadTemplate(const std::string& path);
    void BringToFront();
    void Sort(const std::function<bool(const Element&, const Element&)>& isBefore);
    [[nodiscard]] bool Contains(const Element* other) const; // itself or anything below

    /// Null when there is none. Without a name: the first of the type.
    template <typename T = Element>
    [[nodiscard]] T* Find(const std::string& wanted = {}) const {
        T* found = nullptr;
        VisitBelow([&](Element& element) {
            found = wanted.empty() || element.name == wanted ? dynamic_cast<T*>(&element) : nullptr;
            return found != nullptr;
        });
        return found;
    }
    template <typename T = Element>
    [[nodiscard]] std::vector<T*> FindAll(const std::string& wanted = {}) const {
        std::vector<T*> found;
        VisitBelow([&](Element& element) {
            if (wanted.empty() || element.name == wanted)
                if (auto* match = dynamic_cast<T*>(&element))
                    found.push_back(match);
            return false;
        });
        return found;
    }
    /// "outer/inner": the first "inner" below the first "outer".
    template <typename T = Element>
    [[nodiscard]] T* FindPath(const std::string& path) const {
        const auto slash = path.rfind('/');
        if (slash == std::string::npos)
            return Find<T>(path);
        const Element* outer = FindPath<Element>(path.substr(0, slash));
        return outer ? outer->Find<T>(path.substr(slash + 1)) : nullptr;
    }
    /// Every element below, in document order, until `visit` returns true.
    bool VisitBelow(const std::function<bool(Element&)>& visit) const;

    // --- style classes ---
    Element& AddClass(const std::string& name); // several at once: "card selected"
    Element& RemoveClass(const std::string& name);
    void SetClass(const std::string& name, bool isOn) { isOn ? AddClass(name) : RemoveClass(name); }
    void ToggleClass(const std::string& name) { SetClass(name, !HasClass(name)); }
    [[nodiscard]] bool HasClass(const std::string& name) const;
    [[nodiscard]] const std::vector<std::string>& Classes() const { return classes_; }

    // --- styles: what code set (inline) hides what the style sheets say; the resolved value is the one in
    // force ---
    template <typename T>
    void Set(style::Key<T> key, std::type_identity_t<T> value) {
        SetInline(key.id, ToStyleValue(std::move(value)));
    }
    template <typename T>
    [[nodiscard]] std::optional<T> Inline(style::Key<T> key) const {
        return Optional<T>(FindInline(key.id));
    }
    template <typename T>
    [[nodiscard]] std::optional<T> InSheet(style::Key<T> key) const {
        return Optional<T>(FindInSheet(key.id));
    }
    template <typename T>
    [[nodiscard]] T Resolved(style::Key<T> key) const {
        return FromStyleValue<T>(ResolvedValue(key.id));
    }
    /// Back to what the style sheets say.
    template <typename T>
    void Clear(style::Key<T> key) {
        ClearInline(key.id);
    }
    /// Sets or, without a value, clears: puts back what `Inline` gave.
    template <typename T>
    void Restore(style::Key<T> key, const std::optional<T>& value) {
        value ? Set(key, *value) : Clear(key);
    }
    /// As in a style sheet: "width: 50%; color: white".
    void SetInlineStyle(const std::string& declarations);

    // The same for what is needed most.
    void SetDisplay(Display value) { Set(style::Display, value); }
    void SetVisibility(Visibility value) { Set(style::Visibility, value); }
    void SetOpacity(float value) { Set(style::Opacity, value); }
    void SetSize(Length width, Length height) { SetWidth(width), SetHeight(height); }
    void SetWidth(Length value) { Set(style::Width, value); }
    void SetHeight(Length value) { Set(style::Height, value); }
    void SetLeft(Length value) { Set(style::Left, value); }
    void SetTop(Length value) { Set(style::Top, value); }
    void SetTranslate(Length x, Length y) { Set(style::Translate, {x, y}); }
    void SetScale(Vec2 value) { Set(style::Scale, value); }
    void SetRotation(float degrees) { Set(style::Rotate, degrees); }
    void SetBackgroundColor(Color value) { Set(style::BackgroundColor, value); }
    void SetBackgroundImage(SpritePtr value) { Set(style::BackgroundImage, std::move(value)); }
    void SetTint(Color value) { Set(style::BackgroundTint, value); } // of the picture
    void SetColor(Color value) { Set(style::Color, value); }         // of the text
    void SetFontSize(float value) { Set(style::FontSize, value); }
    void SetBorderWidth(float allSides);
    void SetBorderColor(Color allSides);
    /// Absolute, from edge to edge of the parent.
    void FillParent();

    /// Its own display.
    [[nodiscard]] bool IsDisplayed() const { return Resolved(style::Display) == Display::Flex; }
    /// Its own visibility, inherited where not set.
    [[nodiscard]] bool IsVisible() const { return Resolved(style::Visibility) == Visibility::Visible; }
    /// Really on the screen: in a panel, displayed with all above it, and visible.
    [[nodiscard]] bool IsShown() const;

    // --- state ---
    void SetEnabled(bool isEnabled); // with all below
    [[nodiscard]] bool IsEnabled() const;
    /// Shows a part of children that may be taller than itself: the layout doesn't press them into its
    /// height.
    void SetShowsPart(bool showsPart);
    void SetPicking(Picking picking) { picking_ = picking; }
    void SetPickingRecursive(Picking picking); // with all below
    [[nodiscard]] Picking GetPicking() const { return picking_; }
    void SetFocusable(bool isFocusable) { isFocusable_ = isFocusable; }
    [[nodiscard]] bool IsFocusable() const { return isFocusable_; }
    /// The element itself or its first child that can have it.
    void Focus();
    void Blur();
    [[nodiscard]] bool HasFocus() const;
    void SetTooltip(std::string text) { tooltip_ = std::move(text); }
    [[nodiscard]] const std::string& Tooltip() const { return tooltip_; }
    /// For code that wants to leave a note of its own on an element.
    std::shared_ptr<void> userData;

    // --- geometry, on the reference canvas; 0 before the first layout ---
    [[nodiscard]] Rect Layout() const {
        return layout_;
    } // relative to the parent, without translation and scale
    [[nodiscard]] float LayoutWidth() const { return layout_.width; }
    [[nodiscard]] float LayoutHeight() const { return layout_.height; }
    [[nodiscard]] Rect ContentArea() const; // inside borders and paddings, relative to the element
    [[nodiscard]] Rect WorldBound() const;  // on the panel, with all translations, scales and turns
    [[nodiscard]] Vec2 ToPanel(Vec2 local) const;
    [[nodiscard]] Vec2 ToLocal(Vec2 onPanel) const;
    [[nodiscard]] bool ContainsPoint(Vec2 onPanel) const;

    // --- events ---
    /// `handler` takes the event or nothing. The same key binding the same event again replaces the handler.
    template <typename E, typename F>
    Element& On(HandlerKey key, F handler, Phase phase = Phase::Bubble) {
        AddHandler(typeid(E), key, phase, [handler = std::move(handler)](UiEvent& event) mutable {
            if constexpr (std::is_invocable_v<F&, E&>)
                handler(static_cast<E&>(event));
            else
                handler();
        });
        return *this;
    }
    template <typename E>
    void Off(HandlerKey key, Phase phase = Phase::Bubble) {
        RemoveHandler(typeid(E), key, phase);
    }
    template <typename F>
    Element& OnClick(HandlerKey key, F handler) {
        return On<ClickEvent>(key, std::move(handler));
    }
    /// Runs the handlers on the way before it returns. A disabled element hears no pointer.
    template <typename E>
    void Send(E& event) {
        constexpr bool endsHovering =
            std::is_same_v<E, PointerLeaveEvent> || std::is_same_v<E, PointerOutEvent>;
        constexpr bool isInput = std::is_base_of_v<PointerEvent, E> && !endsHovering;
        Dispatch(typeid(E), event, Bubbles<E>(), isInput ? Hears::WhileEnabled : Hears::Always);
    }
    /// A click made by code.
    void Click();

    // --- time: unscaled, so it goes on while the game is paused; waits while the element is in no panel ---
    using Milliseconds = std::chrono::milliseconds;
    ScheduledCall After(Milliseconds delay, std::function<void()> call);
    ScheduledCall Every(Milliseconds interval, std::function<void()> call);
    ScheduledCall NextTick(std::function<void()> call) { return After(Milliseconds(0), std::move(call)); }

    // --- own drawing ---
    /// Called when the element's picture must be made anew: its size changed, or after `Repaint`.
    void SetDrawing(std::function<void(Painter&)> draw);
    void Repaint();

    /// The name that style sheets select by; for controls of the engine.
    [[nodiscard]] virtual std::string_view TypeName() const { return "Element"; }
    /// Whether keys mean text while it has the focus.
    [[nodiscard]] virtual bool TakesText() const { return false; }

protected:
    /// Where `Add` and `Children` work.
    [[nodiscard]] virtual Element& Content() { return *this; }
    [[nodiscard]] const Element& Content() const { return const_cast<Element*>(this)->Content(); }
    /// Puts an inner part in, whatever `Content` says.
    void AddPart(ElementPtr part);
    template <typename T, typename... Args>
    std::shared_ptr<T> AddPart(const char* partClass, Args&&... args) {
        // Without a name: a screen may call its own elements "label" or "title".
        auto part = std::make_shared<T>(std::forward<Args>(args)...);
        part->AddClass(partClass);
        AddPart(ElementPtr(part));
        return part;
    }

    /// What a layout document wrote on the element. Call the base first.
    virtual void ReadAttributes(const Attributes& attributes);
    /// Own content, between the background and the children, in the element's coordinates. `scale`: pixels
    /// for one unit.
    virtual void DrawContent(Canvas& /*canvas*/, float /*scale*/) {}
    /// The size it wants, given the place there is (negative: any). Only after `UseMeasure`.
    virtual Vec2 Measure(float /*maxWidth*/, float /*maxHeight*/) { return {}; }
    void UseMeasure();
    void MeasureAgain();
    /// False: `Measure` is not asked and the content takes no place beside the children.
    [[nodiscard]] virtual bool HasOwnContent() const { return true; }
    /// The content takes all the place that the children leave.
    void GrowOwnContent();
    /// Where `DrawContent` should draw, relative to the element.
    [[nodiscard]] Rect OwnContentArea() const;
    /// Code replaced what a document had said in the player's language.
    void ForgetTranslation(std::string_view attribute);
    /// Some style that text or content depends on changed.
    virtual void StyleChanged() {}
    virtual void LayoutChanged() {}
    /// As `Resolved`, without asking whether it is up to date: for measuring and drawing, when it is.
    template <typename T>
    [[nodiscard]] T Now(style::Key<T> key) const {
        return FromStyleValue<T>(resolved_[static_cast<std::size_t>(key.id)]);
    }
    void SetChecked(bool isChecked); // the style sheets' `:checked`
    [[nodiscard]] const StyleValue& ResolvedValue(StyleProperty property) const;

private:
    friend class Panel;
    friend class PanelPainter;
    friend class PointerDispatcher;
    friend class LayoutLibrary;
    friend class StyleResolver;
    friend class StyleSheet;
    friend class TransitionRunner;
    friend struct ElementTweens;
    struct HandlerEntry;
    struct Painted;
    enum StyleTask : std::uint8_t {
        kMatch = 1,   // its classes, states or place changed
        kInherit = 2, // only what it takes from its parent did
        kBelow = 4    // something below it has a task
    };
    enum class Hears { Always, WhileEnabled };

    template <typename T>
    static std::optional<T> Optional(const StyleValue* value) {
        return value ? std::optional<T>(FromStyleValue<T>(*value)) : std::nullopt;
    }
    void SetInline(StyleProperty property, StyleValue value);
    void ClearInline(StyleProperty property);
    const StyleValue* FindInline(StyleProperty property) const;
    const StyleValue* FindInSheet(StyleProperty property) const;
    void MarkStyle(std::uint8_t tasks);
    void MarkStyleBelow(); // the whole subtree, itself included
    void SetState(bool Element::*state, ElementState which, bool isOn);
    [[nodiscard]] std::uint8_t States() const;

    void AddHandler(std::type_index type, HandlerKey key, Phase phase, std::function<void(UiEvent&)> call);
    void RemoveHandler(std::type_index type, HandlerKey key, Phase phase);
    [[nodiscard]] bool HasHandler(std::type_index type) const;
    void Dispatch(std::type_index type, UiEvent& event, bool bubbles, Hears hears);
    void CallHandlers(std::type_index type, UiEvent& event, Phase phase, Hears hears);

    void InsertHere(int position, ElementPtr child);
    ElementPtr RemoveHere(Element& child);
    void MoveHere(Element& child, int position);
    void SetPanel(Panel* panel);
    void RunCalls(double seconds);
    [[nodiscard]] std::size_t FirstNode() const { return contentNode_ ? 1 : 0; }
    void ConnectMeasure(YGNode* node);
    [[nodiscard]] Matrix LocalMatrix() const;
    [[nodiscard]] Matrix WorldMatrix() const;

    Element* parent_ = nullptr;
    Panel* panel_ = nullptr;
    std::vector<ElementPtr> children_;
    std::vector<std::string> classes_;
    std::vector<HandlerEntry> handlers_;
    std::vector<std::pair<StyleProperty, StyleValue>> inline_;
    std::shared_ptr<const MatchedStyle> sheet_;
    StyleTable resolved_;
    std::unique_ptr<Painted> painted_;
    std::vector<std::shared_ptr<ScheduledCall::State>> calls_;
    std::unique_ptr<Attributes> translated_; // those that follow the language
    std::string tooltip_;
    YGNode* node_;
    YGNode* contentNode_ = nullptr; // of own content beside children
    Rect layout_;
    Picking picking_ = Picking::Position;
    std::uint8_t styleTasks_ = kMatch;
    bool isMeasured_ = false;
    bool isEnabled_ = true;
    bool isFocusable_ = false;
    bool isHovered_ = false;
    bool isActive_ = false;
    bool isChecked_ = false;
    bool hasFocus_ = false;
    bool isPaintOld_ = true; // its picture is out of date
};

} // namespace engine
