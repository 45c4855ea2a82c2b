#pragma once

#include "engine/render/Canvas.h"
#include "engine/ui/Element.h"

namespace engine {

/// Draws a panel's elements in document order, and finds which of them is seen at a point.
class PanelPainter {
public:
    PanelPainter(Panel& panel, Canvas& canvas) : panel_(panel), canvas_(canvas) {}
    void Draw(Element& root);

    /// The topmost element at the point that takes the pointer.
    static Element* Pick(const Element& element, Vec2 inParent);

private:
    void DrawElement(Element& element);
    void Prepare(Element& element);
    void DrawImage(const Element& element);
    void DrawOwn(Element& element);

    Panel& panel_;
    Canvas& canvas_;
};

/// Where a picture lies in an area, and which part of it is seen.
struct ImagePlace {
    Rect place;
    Rect part{0, 0, 1, 1};
};
ImagePlace PlaceImage(Vec2 size, Rect area, ImageFit fit);

} // namespace engine
