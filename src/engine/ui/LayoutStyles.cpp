/*
 * Hands style values to Yoga, which works out places and sizes. `ApplyToLayout` takes one property
 * with its value and calls the matching setter, leaving the flexbox properties to `ApplyFlex`;
 * what neither knows is ignored. Lengths pass through `SetLength`, which picks a setter by unit,
 * and the macros and edge helpers around it decide what "auto" means for their property. Nothing
 * is laid out here: Yoga marks a node dirty when its style changes, and the panel calculates
 * later.
 */
#include "engine/ui/LayoutStyles.h"

#include "engine/ui/ElementInternals.h"

#include <yoga/Yoga.h>

namespace engine {
namespace {

using P = StyleProperty;

/// Calls the one of three setters that fits the unit.
template <typename Pixels, typename Share, typename Auto>
void SetLength(const StyleValue& value, const Pixels& pixels, const Share& share, const Auto& automatic) {
    // A unit other than auto and percent counts as pixels. Yoga's percent setters take 50 for
    // half, so the number in a percent length has to be in that form.
    const auto length = FromStyleValue<Length>(value);
    if (length.unit == Length::Unit::Auto)
        automatic();
    else
        length.unit == Length::Unit::Percent ? share(length.value) : pixels(length.value);
}

// Pastes `name` into Yoga's function names: with Width it calls YGNodeStyleSetWidth,
// YGNodeStyleSetWidthPercent or YGNodeStyleSetWidthAuto. It fits only properties for which Yoga
// has all three.
#define SET_LENGTH(node, value, name)                                                                        \
    SetLength(                                                                                               \
        value, [&](float v) { YGNodeStyleSet##name(node, v); },                                              \
        [&](float v) { YGNodeStyleSet##name##Percent(node, v); }, [&] { YGNodeStyleSet##name##Auto(node); })
// For the smallest and largest sizes, where "auto" means no limit; Yoga expresses that by an
// undefined value.
#define SET_LIMIT(node, value, name)                                                                         \
    SetLength(                                                                                               \
        value, [&](float v) { YGNodeStyleSet##name(node, v); },                                              \
        [&](float v) { YGNodeStyleSet##name##Percent(node, v); },                                            \
        [&] { YGNodeStyleSet##name(node, YGUndefined); })

// "Auto" takes the offset back, so that this edge no longer pins the element.
void SetPosition(YGNode* node, YGEdge edge, const StyleValue& value) {
    SetLength(
        value, [&](float v) { YGNodeStyleSetPosition(node, edge, v); },
        [&](float v) { YGNodeStyleSetPositionPercent(node, edge, v); },
        [&] { YGNodeStyleSetPosition(node, edge, YGUndefined); });
}
// Unlike the other edges, margins have a real "auto" in Yoga: it takes up the free space, so that
// "auto" on both left and right centres an element horizontally.
void SetMargin(YGNode* node, YGEdge edge, const StyleValue& value) {
    SetLength(
        value, [&](float v) { YGNodeStyleSetMargin(node, edge, v); },
        [&](float v) { YGNodeStyleSetMarginPercent(node, edge, v); },
        [&] { YGNodeStyleSetMarginAuto(node, edge); });
}
// There is no automatic padding, so "auto" counts as none.
void SetPadding(YGNode* node, YGEdge edge, const StyleValue& value) {
    SetLength(
        value, [&](float v) { YGNodeStyleSetPadding(node, edge, v); },
        [&](float v) { YGNodeStyleSetPaddingPercent(node, edge, v); },
        [&] { YGNodeStyleSetPadding(node, edge, 0); });
}

// The enum's number is the index here, so the entries must stand in the order of `Align`. A value
// added to the enum needs its entry at the same position, or the lookup goes wrong or past the
// end.
YGAlign ToYoga(Align align) {
    constexpr YGAlign kAligns[] = {YGAlignAuto,    YGAlignFlexStart, YGAlignCenter,
                                   YGAlignFlexEnd, YGAlignStretch,   YGAlignBaseline};
    return kAligns[static_cast<int>(align)];
}
// Indexed by number as well: the entries follow the order of `Justify`.
YGJustify ToYoga(Justify justify) {
    constexpr YGJustify kJustify[] = {YGJustifyFlexStart,    YGJustifyCenter,      YGJustifyFlexEnd,
                                      YGJustifySpaceBetween, YGJustifySpaceAround, YGJustifySpaceEvenly};
    return kJustify[static_cast<int>(justify)];
}
// The table also does reordering: Yoga numbers its directions column, column-reverse, row,
// row-reverse, so casting the number would mix up rows and reversed columns.
YGFlexDirection ToYoga(FlexDirection direction) {
    constexpr YGFlexDirection kDirections[] = {YGFlexDirectionColumn, YGFlexDirectionRow,
                                               YGFlexDirectionColumnReverse, YGFlexDirectionRowReverse};
    return kDirections[static_cast<int>(direction)];
}

// The setters return nothing; `return` before them merely leaves the switch.
void ApplyFlex(YGNode* node, P property, const StyleValue& value) {
    switch (property) {
    case P::FlexDirection:
        return YGNodeStyleSetFlexDirection(node, ToYoga(FromStyleValue<FlexDirection>(value)));
    case P::FlexWrap:
        // Whatever is not `Wrap` keeps the children on one line.
        return YGNodeStyleSetFlexWrap(node, FromStyleValue<FlexWrap>(value) == FlexWrap::Wrap ? YGWrapWrap
                                                                                              : YGWrapNoWrap);
    case P::FlexGrow:
        return YGNodeStyleSetFlexGrow(node, FromStyleValue<float>(value));
    case P::FlexShrink:
        return YGNodeStyleSetFlexShrink(node, FromStyleValue<float>(value));
    case P::FlexBasis:
        return SET_LENGTH(node, value, FlexBasis);
    case P::AlignItems:
        return YGNodeStyleSetAlignItems(node, ToYoga(FromStyleValue<Align>(value)));
    case P::AlignSelf:
        return YGNodeStyleSetAlignSelf(node, ToYoga(FromStyleValue<Align>(value)));
    case P::AlignContent:
        return YGNodeStyleSetAlignContent(node, ToYoga(FromStyleValue<Align>(value)));
    case P::JustifyContent:
        return YGNodeStyleSetJustifyContent(node, ToYoga(FromStyleValue<Justify>(value)));
    // The row gutter is the space between rows, one above the other; the column gutter is the
    // space between columns. Both are plain numbers here, with no percent or "auto".
    case P::RowGap:
        return YGNodeStyleSetGap(node, YGGutterRow, FromStyleValue<float>(value));
    case P::ColumnGap:
        return YGNodeStyleSetGap(node, YGGutterColumn, FromStyleValue<float>(value));
    case P::AspectRatio: {
        // Width divided by height: 2 makes an element twice as wide as it is high. Zero or less
        // turns the rule off, because Yoga takes undefined for "no ratio".
        const auto ratio = FromStyleValue<float>(value);
        return YGNodeStyleSetAspectRatio(node, ratio > 0 ? ratio : YGUndefined);
    }
    default:
        return;
    }
}

} // namespace

// One configuration for the whole process, made on first use and kept to the end.
// `Panel::SetWindowSize` sets its pixel scale, which then counts for the nodes that were made with
// it.
YGConfig* LayoutConfig() {
    static YGConfig* config = YGConfigNew();
    return config;
}

// Keeps no state of its own, so properties can arrive in any order.
void ApplyToLayout(YGNode* node, StyleProperty property, const StyleValue& value) {
    switch (property) {
    case P::Display:
        // With `None` the element takes no room and its siblings close up.
        return YGNodeStyleSetDisplay(node, FromStyleValue<Display>(value) == Display::None ? YGDisplayNone
                                                                                           : YGDisplayFlex);
    case P::Position:
        // An absolute element leaves the flow and is placed by its edges; a relative one keeps its
        // room and is shifted by them.
        return YGNodeStyleSetPositionType(node, FromStyleValue<PositionKind>(value) == PositionKind::Absolute
                                                    ? YGPositionTypeAbsolute
                                                    : YGPositionTypeRelative);
    case P::Left:
        return SetPosition(node, YGEdgeLeft, value);
    case P::Top:
        return SetPosition(node, YGEdgeTop, value);
    case P::Right:
        return SetPosition(node, YGEdgeRight, value);
    case P::Bottom:
        return SetPosition(node, YGEdgeBottom, value);
    case P::Width:
        return SET_LENGTH(node, value, Width);
    case P::Height:
        return SET_LENGTH(node, value, Height);
    case P::MinWidth:
        return SET_LIMIT(node, value, MinWidth);
    case P::MinHeight:
        return SET_LIMIT(node, value, MinHeight);
    case P::MaxWidth:
        return SET_LIMIT(node, value, MaxWidth);
    case P::MaxHeight:
        return SET_LIMIT(node, value, MaxHeight);
    case P::MarginLeft:
        return SetMargin(node, YGEdgeLeft, value);
    case P::MarginTop:
        return SetMargin(node, YGEdgeTop, value);
    case P::MarginRight:
        return SetMargin(node, YGEdgeRight, value);
    case P::MarginBottom:
        return SetMargin(node, YGEdgeBottom, value);
    case P::PaddingLeft:
        return SetPadding(node, YGEdgeLeft, value);
    case P::PaddingTop:
        return SetPadding(node, YGEdgeTop, value);
    case P::PaddingRight:
        return SetPadding(node, YGEdgeRight, value);
    case P::PaddingBottom:
        return SetPadding(node, YGEdgeBottom, value);
    case P::BorderLeftWidth:
        // The border takes its room from inside the element, as padding does: at a width of 100,
        // borders of 2 on the left and right leave 96 for the content.
        return YGNodeStyleSetBorder(node, YGEdgeLeft, FromStyleValue<float>(value));
    case P::BorderTopWidth:
        return YGNodeStyleSetBorder(node, YGEdgeTop, FromStyleValue<float>(value));
    case P::BorderRightWidth:
        return YGNodeStyleSetBorder(node, YGEdgeRight, FromStyleValue<float>(value));
    case P::BorderBottomWidth:
        return YGNodeStyleSetBorder(node, YGEdgeBottom, FromStyleValue<float>(value));
    default:
        return ApplyFlex(node, property, value);
    }
}

} // namespace engine
