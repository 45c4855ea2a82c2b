/*
 * Defines what a style is made of: lengths, keyword enums, transitions and one table giving each
 * property its name in code, its name in sheets and its value type. The table is expanded here
 * twice with different X macros, into the StyleProperty enum and into the typed keys of namespace
 * style, so the two cannot drift apart. Values of different types travel in one variant,
 * StyleValue: ToStyleValue packs a typed value and FromStyleValue takes it out as the same type. A
 * new property is a new table row; a value type that is neither an enum nor already in StyleValue
 * must be added there too.
 */
#pragma once

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/render/Box.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Tween.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <variant>
#include <vector>

namespace engine {

/// A measure on the reference canvas, a share of the parent, or "as it comes".
struct Length {
    // The unit decides how `value` is read: 40 with Px is forty pixels, 40 with Percent is forty
    // hundredths of the parent.
    enum class Unit : std::uint8_t { Px, Percent, Auto };

    // The defaults make an unset Length zero pixels, not auto. Where auto is wanted, kAuto has to
    // be given.
    float value = 0;
    Unit unit = Unit::Px;

    constexpr Length() = default;
    // Left implicit on purpose of use: Length2{10.0f, Percent(50)} works without spelling out
    // Length for the first axis.
    constexpr Length(float pixels) : value(pixels) {} // a plain number means pixels
    constexpr Length(float value, Unit unit) : value(value), unit(unit) {}
    // Compares number and unit, so 0 pixels, 0 percent and kAuto are three different lengths
    // although all hold the number 0.
    friend constexpr bool operator==(Length, Length) = default;
};
// Takes hundredths, not a fraction: 40% is Percent(40). Percent(0.4f) would be less than half a
// percent.
constexpr Length Percent(float share) {
    return {share, Length::Unit::Percent};
}
// Use this constant instead of building an Auto length by hand. Equality also looks at the number,
// so an Auto length holding 5 would not equal kAuto.
inline constexpr Length kAuto{0, Length::Unit::Auto};

// Each axis carries its own unit, so a pair such as 50% and 4px can be held as it is. Used by
// translate and transform-origin.
struct Length2 {
    Length x, y;
    friend constexpr bool operator==(Length2, Length2) = default;
};

// The enums from here to PointerShape serve as property types. ToStyleValue stores their numbers
// as int, so two values of different enums look alike inside a StyleValue and only the property
// tells them apart.
enum class Display { Flex, None };
enum class Visibility { Visible, Hidden };
enum class PositionKind { Relative, Absolute };
enum class FlexDirection { Column, Row, ColumnReverse, RowReverse };
enum class FlexWrap { NoWrap, Wrap };
// One enum serves align-items, align-self and align-content, so the type alone does not stop a
// value meant for one of them from being given to another.
enum class Align { Auto, Start, Centre, End, Stretch, Baseline };
enum class Justify { Start, Centre, End, SpaceBetween, SpaceAround, SpaceEvenly };
enum class Overflow { Visible, Hidden };
/// Where a text stands in its element.
enum class TextAnchor {
    // Three rows of three: the first word is the vertical place, the second the horizontal one. In
    // a sheet a bare "left", "center" or "right" takes the middle row.
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight
};
enum class WhiteSpace { Normal, NoWrap };
enum class TextOverflow { Clip, Ellipsis };
enum class ImageFit { Stretch, Contain, Cover };
enum class PointerShape { Arrow, Hand, Text };

// Turns a condition into a value for the `display` key, since a bool would not be stored as the
// int that FromStyleValue expects for an enum.
constexpr Display DisplayIf(bool isDisplayed) {
    return isDisplayed ? Display::Flex : Display::None;
}
constexpr Visibility VisibleIf(bool isVisible) {
    return isVisible ? Visibility::Visible : Visibility::Hidden;
}

// Declared ahead because Transition holds a property, StyleValue holds lists of transitions, and
// the full enum comes only after the table. The fixed underlying type makes it usable as a member
// already, and must be the same in the definition below.
enum class StyleProperty : std::uint8_t;

/// How a changed value of one property gets to its new place.
struct Transition {
    // Has no default, unlike the other fields, so whoever makes a Transition has to name the
    // property.
    StyleProperty property;
    float duration = 0; // seconds
    // Also in seconds; the parser turns "200ms" into 0.2 before it gets here.
    float delay = 0;
    Ease ease = Ease::OutQuad;
    friend bool operator==(const Transition&, const Transition&) = default;
};

/// Long values are shared and never changed.
using GradientPtr = std::shared_ptr<const Gradient>;
using ShadowsPtr = std::shared_ptr<const std::vector<BoxShadow>>;
using TransitionsPtr = std::shared_ptr<const std::vector<Transition>>;

using StyleValue = std::variant<std::monostate, float, int, Length, Color, Vec2, Length2, Edges<float>,
                                SpritePtr, GradientPtr, ShadowsPtr, TransitionsPtr>;

// Every property: its name in code, its name in style sheets, the type of its value.
#define ENGINE_STYLE_PROPERTIES(X)                                                                           \
    X(Display, "display", engine::Display)                                                                   \
    X(Position, "position", PositionKind)                                                                    \
    X(Left, "left", Length)                                                                                  \
    X(Top, "top", Length)                                                                                    \
    X(Right, "right", Length)                                                                                \
    X(Bottom, "bottom", Length)                                                                              \
    X(Width, "width", Length)                                                                                \
    X(Height, "height", Length)                                                                              \
    X(MinWidth, "min-width", Length)                                                                         \
    X(MinHeight, "min-height", Length)                                                                       \
    X(MaxWidth, "max-width", Length)                                                                         \
    X(MaxHeight, "max-height", Length)                                                                       \
    X(MarginLeft, "margin-left", Length)                                                                     \
    X(MarginTop, "margin-top", Length)                                                                       \
    X(MarginRight, "margin-right", Length)                                                                   \
    X(MarginBottom, "margin-bottom", Length)                                                                 \
    X(PaddingLeft, "padding-left", Length)                                                                   \
    X(PaddingTop, "padding-top", Length)                                                                     \
    X(PaddingRight, "padding-right", Length)                                                                 \
    X(PaddingBottom, "padding-bottom", Length)                                                               \
    X(BorderLeftWidth, "border-left-width", float)                                                           \
    X(BorderTopWidth, "border-top-width", float)                                                             \
    X(BorderRightWidth, "border-right-width", float)                                                         \
    X(BorderBottomWidth, "border-bottom-width", float)                                                       \
    X(FlexDirection, "flex-direction", engine::FlexDirection)                                                \
    X(FlexWrap, "flex-wrap", engine::FlexWrap)                                                               \
    X(FlexGrow, "flex-grow", float)                                                                          \
    X(FlexShrink, "flex-shrink", float)                                                                      \
    X(FlexBasis, "flex-basis", Length)                                                                       \
    X(AlignItems, "align-items", Align)                                                                      \
    X(AlignSelf, "align-self", Align)                                                                        \
    X(AlignContent, "align-content", Align)                                                                  \
    X(JustifyContent, "justify-content", Justify)                                                            \
    X(RowGap, "row-gap", float)                                                                              \
    X(ColumnGap, "column-gap", float)                                                                        \
    X(AspectRatio, "aspect-ratio", float)                                                                    \
    X(Overflow, "overflow", engine::Overflow)                                                                \
    X(Visibility, "visibility", engine::Visibility)                                                          \
    X(Opacity, "opacity", float)                                                                             \
    X(Translate, "translate", Length2)                                                                       \
    X(Scale, "scale", Vec2)                                                                                  \
    X(Rotate, "rotate", float)                                                                               \
    X(TransformOrigin, "transform-origin", Length2)                                                          \
    X(BackgroundColor, "background-color", Color)                                                            \
    X(BackgroundGradient, "background-gradient", GradientPtr)                                                \
    X(BackgroundImage, "background-image", SpritePtr)                                                        \
    X(BackgroundTint, "background-tint", Color)                                                              \
    X(BackgroundSize, "background-size", ImageFit)                                                           \
    X(BackgroundSlice, "background-slice", Edges<float>)                                                     \
    X(BorderLeftColor, "border-left-color", Color)                                                           \
    X(BorderTopColor, "border-top-color", Color)                                                             \
    X(BorderRightColor, "border-right-color", Color)                                                         \
    X(BorderBottomColor, "border-bottom-color", Color)                                                       \
    X(RadiusTopLeft, "border-top-left-radius", float)                                                        \
    X(RadiusTopRight, "border-top-right-radius", float)                                                      \
    X(RadiusBottomRight, "border-bottom-right-radius", float)                                                \
    X(RadiusBottomLeft, "border-bottom-left-radius", float)                                                  \
    X(BoxShadow, "box-shadow", ShadowsPtr)                                                                   \
    X(Color, "color", engine::Color)                                                                         \
    X(FontSize, "font-size", float)                                                                          \
    X(FontWeight, "font-weight", float)                                                                      \
    X(LineHeight, "line-height", float)                                                                      \
    X(TextAnchor, "text-align", engine::TextAnchor)                                                          \
    X(WhiteSpace, "white-space", engine::WhiteSpace)                                                         \
    X(TextOverflow, "text-overflow", engine::TextOverflow)                                                   \
    X(TextOutlineWidth, "text-outline-width", float)                                                         \
    X(TextOutlineColor, "text-outline-color", engine::Color)                                                 \
    X(TextShadowOffset, "text-shadow-offset", Vec2)                                                          \
    X(TextShadowColor, "text-shadow-color", engine::Color)                                                   \
    X(Cursor, "cursor", PointerShape)                                                                        \
    X(Transition, "transition", TransitionsPtr)

// Numbers follow the order of the table rows, starting at 0, so moving a row changes the numbers
// after it. Count comes last and therefore equals the number of properties; it also stands for "no
// such property". With one byte beneath, Count can be at most 255.
enum class StyleProperty : std::uint8_t {
#define X(name, css, type) name,
    ENGINE_STYLE_PROPERTIES(X)
#undef X
        Count
};

/// What `Element::Set`, `Inline`, `InSheet`, `Resolved` and `Clear` take: `card.Set(style::Width,
/// Percent(40))`.
namespace style {

// Ties a property to its value type at compile time. The type lives only in the template argument,
// so code given a Key can deduce T and needs no lookup while running.
template <typename T>
struct Key {
    using Type = T;
    // The one thing stored in a key; T adds nothing to the object.
    StyleProperty id;
};

// Each key has the name of its property, and inside this namespace it hides an engine type of the
// same name. That is why rows such as Display, and the colour rows after Color, write engine::
// before the type: there a plain Color would mean the key.
#define X(name, css, type) inline constexpr Key<type> name{StyleProperty::name};
ENGINE_STYLE_PROPERTIES(X)
#undef X

} // namespace style

/// Enums are kept as whole numbers.
template <typename T>
StyleValue ToStyleValue(T value) {
    // The variant has an int but no enum alternatives, so enums are cast. Other types choose their
    // alternative by their own type: an int argument is stored as int even if the property wants a
    // float, and reading it as float would then find nothing.
    if constexpr (std::is_enum_v<T>)
        return static_cast<int>(value);
    else
        return StyleValue(std::move(value));
}
// T must be the type the value was stored with, as the property's key gives it. There is no check:
// get_if returns null for another type or for an empty value, and that null would be dereferenced.
// Test for index 0 first where a value may be unset.
template <typename T>
T FromStyleValue(const StyleValue& value) {
    if constexpr (std::is_enum_v<T>)
        return static_cast<T>(*std::get_if<int>(&value));
    else
        return *std::get_if<T>(&value);
}

std::string_view NameOf(StyleProperty property);
/// `Count` when there is none of that name.
StyleProperty StylePropertyByName(std::string_view name);

} // namespace engine
