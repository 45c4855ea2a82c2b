/*
 * Paints a grid into an image and lays it over an interface element through a sprite made from
 * that image, which the constructor fills with a first grid and SetGrid repaints in place.
 */
#include "game/travel/ui/MapOverlaySimpleRenderer.h"

#include "engine/render/Image.h"
#include "engine/render/Sprite.h"
#include "engine/ui/ImageElement.h"

#include <algorithm>

namespace game {

MapOverlaySimpleRenderer::MapOverlaySimpleRenderer(int width, int height)
    : picture_(std::make_shared<engine::Image>(width, height)),
      sprite_(engine::Sprite::FromImage("MapOverlay", picture_)) {
    SetGrid(64, 2, {1, 1, 1, 0.75f});
}

void MapOverlaySimpleRenderer::SetGrid(int cellSize, int lineWidth, engine::Color tint) {
    const int cell = std::max(cellSize, 1);
    // The cell is at least 1, which keeps the clamp's bounds in order and the remainders below
    // from dividing by zero. With 64 and 2, columns 0, 1, 64 and 65 are painted, and so on.
    const int line = std::clamp(lineWidth, 1, cell);
    const auto pixel = engine::Pixel::From(tint);
    const int height = picture_->Height();
    // Pixels off the lines are written as well, which wipes an earlier grid.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < picture_->Width(); ++x)
            picture_->At(x, height - 1 - y) = x % cell < line || y % cell < line ? pixel : engine::Pixel{};
    picture_->Changed();
}

void MapOverlaySimpleRenderer::AttachTo(engine::Element& element) {
    auto image = std::make_shared<engine::ImageElement>(sprite_);
    image->name = "MapOverlayImage";
    image->SetFit(engine::ImageFit::Stretch);
    image->FillParent();
    image->SetPicking(engine::Picking::Ignore);
    element.Add(image);
}

} // namespace game
