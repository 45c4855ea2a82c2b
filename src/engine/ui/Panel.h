#pragma once

#include "engine/base/Geometry.h"
#include "engine/ui/Element.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <utility>
#include <vector>

namespace engine {

class Canvas;
class Files;
class Fonts;
class Image;
class Label;
class LayoutLibrary;
class PointerDispatcher;
class StyleSheet;
class TransitionRunner;

/// What the panel did since its start: none of it grows while nothing changes.
struct PanelStatistics {
    std::size_t elementsMatched = 0; // with the style sheets
    std::size_t layouts = 0;         // passes over the tree
    std::size_t textsMeasured = 0;
    std::size_t elementsPainted = 0; // whose picture was prepared anew
};

/// The one tree of all layout documents, from styles to pixels. Coordinates are those of the reference
/// canvas: at least 1920 × 1080, more on the longer side of the window, whatever its size in pixels. Main
/// thread only.
class Panel {
public:
    static constexpr float kReferenceWidth = 1920;
    static constexpr float kReferenceHeight = 1080;

    explicit Panel(const Files& files);
    ~Panel();
    Panel(const Panel&) = delete;
    Panel& operator=(const Panel&) = delete;
    /// The newest one; null before the first.
    [[nodiscard]] static Panel* Current();

    // --- documents ---
    /// A layer of its own over those of a lower order. The document's elements are below the root that it
    /// gives.
    Element& Open(const std::string& path, int order = 0);
    /// An empty layer, for screens built in code.
    Element& AddLayer(std::string name, int order = 0);
    void SetLayerOrder(Element& root, int order);
    /// Hides a whole document, whatever its elements say of themselves.
    void SetLayerShown(Element& root, bool isShown);
    void Close(Element& root);
    /// The elements of a document or template, in a parent that belongs to nobody yet. Throws when it can't
    /// be read.
    ElementPtr Instantiate(const std::string& path);
    [[nodiscard]] Element& Root() { return *root_; }

    // --- looks ---
    /// For all documents; a file that is known already is not read again. Later files win over earlier ones.
    void AddStyles(const std::string& path);
    void AddStyleText(const std::string& css);
    /// How documents' texts that begin with "@" get their language: `text="@Settings"`. Call `Translate`
    /// again after the language has changed.
    void SetTranslator(std::function<std::string(const std::string& key)> translator);
    void Translate();
    [[nodiscard]] std::string Translated(const std::string& key) const;

    // --- the loop: Update once a frame, then Draw ---
    void SetWindowSize(Vec2 pixels);
    void Update(double unscaledSeconds);
    void Draw(Canvas& canvas);
    /// Seconds since the start, whether the game is paused or not.
    [[nodiscard]] double Time() const { return time_; }
    /// Whether a drawing would differ from the last one.
    [[nodiscard]] bool NeedsDraw() const;
    /// Styles and sizes of everything, now. Asking an element for its layout right after a change needs this.
    void ForceLayout();
    [[nodiscard]] const PanelStatistics& Statistics() const { return statistics_; }

    // --- places ---
    [[nodiscard]] Vec2 Size() const;                     // of the reference canvas as it is now
    [[nodiscard]] float Scale() const { return scale_; } // window pixels for one unit
    [[nodiscard]] Vec2 FromScreen(Vec2 pixels) const { return pixels * (1 / scale_); }
    [[nodiscard]] Vec2 ToScreen(Vec2 onPanel) const { return onPanel * scale_; }
    /// The topmost element there that takes the pointer; null: none.
    [[nodiscard]] Element* Pick(Vec2 onPanel) const;

    // --- input, in window pixels; `Input` calls these ---
    void PointerMoved(Vec2 pixels);
    /// False: the second half of a double click whose first half took away what it was meant for.
    bool PointerPressed(PointerButton button);
    void PointerReleased(PointerButton button);
    void PointerLeft(); // the window
    /// For whoever names what he clicks: the next press counts, however soon it comes.
    void ForgetPress();
    void WheelTurned(Vec2 turns);
    /// Whether an element has taken the key for itself.
    bool KeyPressed(Key key, bool hasShift = false, bool hasControl = false);
    void KeyReleased(Key key);
    void TextEntered(const std::string& text);
    void TextComposed(const std::string& text); // by an input method, not yet final
    [[nodiscard]] Element* Focused() const;
    /// Keys go to a text field now: the game should not take them for commands.
    [[nodiscard]] bool IsTyping() const;
    [[nodiscard]] PointerShape Cursor() const;

    [[nodiscard]] Fonts& GetFonts() { return *fonts_; }
    [[nodiscard]] const Files& GetFiles() const { return files_; }

    // --- for the parts of the user interface ---
    /// A control has taken the pointer's movement over: what was pressed will not be clicked.
    void CancelClick();
    void RequestDraw() { needsDraw_ = true; }
    /// Above all documents: for lists that open, and hints.
    [[nodiscard]] Element& Overlay() { return *overlay_; }
    [[nodiscard]] StyleSheet& Sheet() const { return *sheet_; }
    [[nodiscard]] TransitionRunner& Transitions() const { return *transitions_; }
    /// Null for no element.
    void SetFocus(Element* element);
    void AddCaller(Element& element);
    void TellStyleResolved(Element& element);
    void Leaving(Element& element); // the tree
    void CountMatched() { ++statistics_.elementsMatched; }
    void CountText() { ++statistics_.textsMeasured; }
    /// It was drawn: when what it shows changes, the panel needs drawing again.
    void NoticePicture(const Sprite& sprite);

private:
    friend class PanelPainter;
    struct Layer {
        ElementPtr frame; // holds the layer's root; hidden when the layer is
        int order;
    };

    Layer& LayerOf(Element& root);
    void SortLayers();
    void RunCalls(double seconds);
    void UpdateStyles();
    bool UpdateLayout();
    void ReadLayout(Element& element, std::vector<std::pair<ElementPtr, Rect>>& changed);
    void UpdateTooltip(double seconds);

    const Files& files_;
    std::unique_ptr<Fonts> fonts_;
    std::unique_ptr<StyleSheet> sheet_;
    std::unique_ptr<LayoutLibrary> layouts_;
    std::unique_ptr<TransitionRunner> transitions_;
    std::unique_ptr<PointerDispatcher> pointer_;
    std::function<std::string(const std::string&)> translator_;
    std::set<std::string> styleFiles_;
    PanelStatistics statistics_;
    std::vector<Layer> layers_;
    std::vector<std::weak_ptr<Element>> callers_;  // have calls to wait for
    std::vector<std::weak_ptr<Element>> restyled_; // wait for their event
    std::vector<std::pair<std::weak_ptr<Image>, std::uint32_t>>
        liveImages_; // drawn last, with their revisions
    std::weak_ptr<Element> focused_;
    std::weak_ptr<Element> hinted_; // whose tooltip is meant
    double hintWait_ = 0;
    double time_ = 0;
    std::shared_ptr<Label> hint_;
    ElementPtr root_;
    ElementPtr overlay_;
    Panel* previous_;
    Vec2 windowSize_{kReferenceWidth, kReferenceHeight};
    float scale_ = 0; // set before anything asks
    bool needsDraw_ = true;
    bool hasNewcomers_ = true;   // elements that had no size when the panel was drawn last
    bool hasLiveTarget_ = false; // something drawn last is filmed all the time
};

} // namespace engine
