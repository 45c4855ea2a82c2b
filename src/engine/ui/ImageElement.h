#pragma once

#include "engine/ui/Element.h"

namespace engine {

/// A picture of its own size unless told otherwise. Its picture lies over the element's background image.
class ImageElement : public Element {
public:
    explicit ImageElement(SpritePtr sprite = nullptr);

    void SetSprite(SpritePtr sprite);
    [[nodiscard]] const SpritePtr& GetSprite() const { return sprite_; }
    void SetFit(ImageFit fit);

    [[nodiscard]] std::string_view TypeName() const override { return "Image"; }

protected:
    void ReadAttributes(const Attributes& attributes) override;
    void DrawContent(Canvas& canvas, float scale) override;
    Vec2 Measure(float maxWidth, float maxHeight) override;

private:
    SpritePtr sprite_;
    Color tint_ = kWhite;
    ImageFit fit_ = ImageFit::Contain;
};

} // namespace engine
