/*
 * Draws a tree of elements onto a canvas by recursion, an element before its children, and finds
 * the element under a point by walking the same tree the other way round. For each element it
 * pushes opacity and matrix, draws box, background picture, own drawing and content, then goes on
 * to the children and pops in reverse. Boxes and own drawings are kept in the element and built
 * anew when they are marked old, so a frame without changes mostly replays what is there. Draw
 * starts the panel's record of live pictures afresh, and DrawImage reports to it.
 */
#include "engine/ui/PanelPainter.h"

#include "engine/render/Image.h"
#include "engine/render/Matrix.h"
#include "engine/render/Painter.h"
#include "engine/ui/ElementInternals.h"
#include "engine/ui/Panel.h"

#include <algorithm>

namespace engine {

// For a picture of 200 × 100 in an area of 100 × 100, Contain takes the smaller factor 0.5 and
// places 100 × 50 at y = 25. The last case takes the larger factor 1 and fills the area with the
// part that starts at 0.25 and is 0.5 wide, in fractions of the picture.
ImagePlace PlaceImage(Vec2 size, Rect area, ImageFit fit) {
    // Empty sizes leave here too, because the factors below divide by them.
    if (fit == ImageFit::Stretch || size.x <= 0 || size.y <= 0 || area.width <= 0 || area.height <= 0)
        return {area};
    const float byWidth = area.width / size.x, byHeight = area.height / size.y;
    if (fit == ImageFit::Contain) {
        const Vec2 shown = size * std::min(byWidth, byHeight);
        return {
            {area.x + (area.width - shown.x) / 2, area.y + (area.height - shown.y) / 2, shown.x, shown.y}};
    }
    const Vec2 whole = size * std::max(byWidth, byHeight);
    const Vec2 part{area.width / whole.x, area.height / whole.y};
    return {area, {(1 - part.x) / 2, (1 - part.y) / 2, part.x, part.y}};
}

void PanelPainter::Draw(Element& root) {
    // What the last drawing showed no longer counts; the elements drawn now report their pictures
    // again.
    panel_.liveImages_.clear();
    panel_.hasLiveTarget_ = false;
    const float scale = panel_.Scale();
    canvas_.SetPixelsPerUnit(scale);
    canvas_.PushTransform(Matrix::Scale({scale, scale}));
    DrawElement(root);
    canvas_.PopTransform();
    canvas_.SetPixelsPerUnit(0);
}

// Turns the element's present style values into the box that DrawElement draws until the next
// change. The values are those of Now, so the flag has to be set again whenever one of them moves
// on.
void PanelPainter::Prepare(Element& element) {
    element.isPaintOld_ = false;
    ++panel_.statistics_.elementsPainted;
    Box box;
    box.color = element.Now(style::BackgroundColor);
    if (const auto gradient = element.Now(style::BackgroundGradient))
        box.gradient = *gradient;
    if (const auto shadows = element.Now(style::BoxShadow))
        box.shadows = *shadows;
    box.radius = {element.Now(style::RadiusTopLeft), element.Now(style::RadiusTopRight),
                  element.Now(style::RadiusBottomRight), element.Now(style::RadiusBottomLeft)};
    box.borderWidth = {element.Now(style::BorderLeftWidth), element.Now(style::BorderTopWidth),
                       element.Now(style::BorderRightWidth), element.Now(style::BorderBottomWidth)};
    box.borderColor = {element.Now(style::BorderLeftColor), element.Now(style::BorderTopColor),
                       element.Now(style::BorderRightColor), element.Now(style::BorderBottomColor)};
    const bool hasBorder = box.borderWidth != Edges<float>{};
    // A border counts by its width alone, whatever its colour.
    const bool isSeen = box.color.a > 0 || hasBorder || !box.gradient.stops.empty() || !box.shadows.empty();
    // An element without a box gets no storage. One that has storage goes on, since hasBox must
    // become false or its former box would still be drawn.
    if (!isSeen && !element.painted_)
        return;
    if (!element.painted_)
        element.painted_ = std::make_unique<Element::Painted>();
    element.painted_->hasBox = isSeen;
    element.painted_->box = std::move(box);
}

// The picture comes over the box that is already drawn. The style slot must hold a SpritePtr,
// though that may be empty: for another type get_if would give null.
void PanelPainter::DrawImage(const Element& element) {
    const auto& sprite =
        *std::get_if<SpritePtr>(&element.resolved_[static_cast<std::size_t>(StyleProperty::BackgroundImage)]);
    if (!sprite)
        return;
    panel_.NoticePicture(*sprite);
    const Rect area{0, 0, element.layout_.width, element.layout_.height};
    const Color tint = element.Now(style::BackgroundTint);
    const auto slice = element.Now(style::BackgroundSlice);
    // A slice decides alone: background size and corner radius are not looked at then.
    if (slice != Edges<float>{}) {
        canvas_.DrawNineSlice(*sprite, area, slice, 1, tint);
        return;
    }
    const auto fit = element.Now(style::BackgroundSize);
    DrawOptions options;
    options.tint = tint;
    const Corners radius{element.Now(style::RadiusTopLeft), element.Now(style::RadiusTopRight),
                         element.Now(style::RadiusBottomRight), element.Now(style::RadiusBottomLeft)};
    // With square corners the picture is placed in the whole element, the border's strip included.
    if (radius == Corners{}) {
        const auto [place, part] = PlaceImage(sprite->Size(), area, fit);
        options.part = part;
        return canvas_.DrawSprite(*sprite, place, options);
    }
    // A round frame stays free: the picture lies within it.
    const float left = element.Now(style::BorderLeftWidth), top = element.Now(style::BorderTopWidth);
    const float right = element.Now(style::BorderRightWidth), bottom = element.Now(style::BorderBottomWidth);
    const Rect frame{left, top, area.width - left - right, area.height - top - bottom};
    // The inner corner is the outer radius less the thicker of the two borders that meet there:
    // radius 12 with borders 2 and 4 gives 8, radius 3 with the same borders gives 0.
    const auto inner = [](float outer, float a, float b) { return std::max(0.0f, outer - std::max(a, b)); };
    const auto [place, part] = PlaceImage(sprite->Size(), frame, fit);
    options.part = part;
    canvas_.DrawFramed(*sprite, frame,
                       {inner(radius.topLeft, left, top), inner(radius.topRight, right, top),
                        inner(radius.bottomRight, right, bottom), inner(radius.bottomLeft, left, bottom)},
                       place, options);
}

// Keeps the result of the element's draw function as a sprite and runs the function again when it
// is marked old or the content area has another size. The caller has checked that painted_ and
// draw are set.
void PanelPainter::DrawOwn(Element& element) {
    auto& painted = *element.painted_;
    const Rect area = element.ContentArea();
    // The old mark stays, so the drawing is made once there is room for it.
    if (area.width <= 0 || area.height <= 0)
        return;
    if (painted.isDrawingOld || painted.drawingSize != area.Size()) {
        // Cleared before the function runs: a mark that is set during the drawing then lasts until
        // the next frame.
        painted.isDrawingOld = false;
        painted.drawingSize = area.Size();
        ++panel_.statistics_.elementsPainted;
        Painter painter(area.Size(), panel_.Scale());
        RunGuarded("an element's drawing", [&] { painted.draw(painter); });
        painted.drawing = Sprite::FromImage("drawing", std::make_shared<Image>(painter.Result()));
    }
    canvas_.DrawSprite(*painted.drawing, area);
}

void PanelPainter::DrawElement(Element& element) {
    if (element.Now(style::Display) == Display::None)
        return;
    const float opacity = element.Now(style::Opacity);
    const Matrix matrix = element.LocalMatrix();
    // The whole branch is left out, and an old box stays marked until the element can be seen
    // again.
    if (opacity <= 0 || matrix.IsFlat())
        return;
    if (opacity < 1)
        canvas_.PushAlpha(opacity);
    canvas_.PushTransform(matrix);
    const Rect area{0, 0, element.layout_.width, element.layout_.height};
    // Visibility concerns the element's own picture. Its children are visited all the same and go
    // by their own value.
    if (element.Now(style::Visibility) == Visibility::Visible) {
        if (element.isPaintOld_)
            Prepare(element);
        if (element.painted_ && element.painted_->hasBox)
            canvas_.DrawBox(area, element.painted_->box);
        DrawImage(element);
        if (element.painted_ && element.painted_->draw)
            DrawOwn(element);
        element.DrawContent(canvas_, panel_.Scale());
    }
    // The clip is pushed after the element's own picture, so it cuts the children alone, at the
    // inner edge of the border. A width of 200 with borders of 2 and 3 leaves 195, starting at x =
    // 2.
    const bool isClipped = element.Now(style::Overflow) == Overflow::Hidden && !element.children_.empty();
    if (isClipped) {
        const auto side = [&](style::Key<float> key) { return element.Now(key); };
        const float left = side(style::BorderLeftWidth), top = side(style::BorderTopWidth);
        canvas_.PushClip({left, top, area.width - left - side(style::BorderRightWidth),
                          area.height - top - side(style::BorderBottomWidth)});
    }
    for (const auto& child : element.children_)
        DrawElement(*child);
    if (isClipped)
        canvas_.PopClip();
    canvas_.PopTransform();
    if (opacity < 1)
        canvas_.PopAlpha();
}

// The point comes in the parent's coordinates and is taken through the inverse matrix into the
// element's own, which are in turn the parent's for its children.
Element* PanelPainter::Pick(const Element& element, Vec2 inParent) {
    if (element.Now(style::Display) == Display::None)
        return nullptr;
    const Vec2 local = element.LocalMatrix().Inverse().Apply(inParent);
    const bool isInside = Rect{0, 0, element.layout_.width, element.layout_.height}.Contains(local);
    // Without clipping the search goes on, because children may reach beyond their parent's edge.
    if (!isInside && element.Now(style::Overflow) == Overflow::Hidden)
        return nullptr;
    // Last child first: it was drawn last and lies on top.
    for (auto child = element.children_.rbegin(); child != element.children_.rend(); ++child)
        if (Element* found = Pick(**child, local))
            return found;
    // Asked after the children, so a parent that is hidden or not to be picked can still have a
    // child that takes the pointer.
    const bool takes = isInside && element.picking_ == Picking::Position &&
                       element.Now(style::Visibility) == Visibility::Visible;
    return takes ? const_cast<Element*>(&element) : nullptr;
}

} // namespace engine
