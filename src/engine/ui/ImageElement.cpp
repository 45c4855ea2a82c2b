/*
 * Shows a sprite as an element's content. Its size feeds the layout through Measure, and
 * DrawContent fits it into the area the layout has given. A new sprite is measured again, while a
 * new fit only needs a repaint.
 */
#include "engine/ui/ImageElement.h"

#include "engine/base/Log.h"
#include "engine/render/Canvas.h"
#include "engine/ui/LayoutLibrary.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PanelPainter.h"

namespace engine {

ImageElement::ImageElement(SpritePtr sprite) : sprite_(std::move(sprite)) {
    UseMeasure();
}

void ImageElement::SetSprite(SpritePtr sprite) {
    if (sprite_ == sprite)
        return;
    sprite_ = std::move(sprite);
    MeasureAgain();
}

void ImageElement::SetFit(ImageFit fit) {
    fit_ = fit;
    Repaint();
}

void ImageElement::ReadAttributes(const Attributes& attributes) {
    Element::ReadAttributes(attributes);
    // The present values serve as fallbacks, so attributes that are left out change nothing.
    fit_ = attributes.Choice("fit", {"stretch", "contain", "cover"}, fit_);
    tint_ = attributes.Color("tint", tint_);
    Panel* panel = GetPanel() ? GetPanel() : Panel::Current();
    if (!attributes.Has("src") || !panel)
        return;
    // A picture that isn't found clears the sprite shown before.
    SetSprite(FindPicture(panel->GetFiles(), attributes.Text("src")));
    if (!sprite_)
        Log::Warning("a document names a picture that is missing: " + attributes.Text("src"));
}

Vec2 ImageElement::Measure(float maxWidth, float maxHeight) {
    // A negative limit means none. A 200 by 100 sprite within 100 by 40 first becomes 100 by 50,
    // then 80 by 40. Each division is by a size above a limit of at least 0, so never by zero.
    Vec2 size = sprite_ ? sprite_->Size() : Vec2{};
    // Smaller than its place allows, but never out of shape.
    if (maxWidth >= 0 && size.x > maxWidth)
        size = size * (maxWidth / size.x);
    if (maxHeight >= 0 && size.y > maxHeight)
        size = size * (maxHeight / size.y);
    return size;
}

void ImageElement::DrawContent(Canvas& canvas, float /*scale*/) {
    if (!sprite_)
        return;
    GetPanel()->NoticePicture(*sprite_);
    const auto [place, part] = PlaceImage(sprite_->Size(), ContentArea(), fit_);
    DrawOptions options;
    options.tint = tint_;
    options.part = part;
    canvas.DrawSprite(*sprite_, place, options);
}

} // namespace engine
