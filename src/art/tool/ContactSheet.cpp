/*
 * Renders a choice of sprites and lays them out in a grid, each with its name below, in one
 * picture file. The sprites are rendered first, each into a slot of its own. Labels and copying
 * follow one after the other, because they share one font and one sheet.
 */
#include "art/tool/ContactSheet.h"

#include "art/tool/Raster.h"
#include "engine/base/Parallel.h"

#include <SDL_image.h>
#include <SDL_ttf.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace art {

namespace {

constexpr int kLabelHeight = 18;
constexpr int kCellMargin = 4;
constexpr SDL_Color kLabelColour = {255, 255, 255, 255};

struct CloseFont {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
};

// Serves pointers and truth values alike: null or false throws with SDL's last error, which
// SDL_image and SDL_ttf set too.
template <typename Pointer>
Pointer Checked(Pointer pointer, const std::string& what) {
    if (!pointer) {
        throw std::runtime_error(what + ": " + SDL_GetError());
    }
    return pointer;
}

// Copies a picture to the middle of an area, cutting off what is too wide.
void DrawCentred(SDL_Surface* picture, SDL_Surface* sheet, const SDL_Rect& area) {
    // A label 150 wide in an area of 132 keeps its left 132 pixels; a picture 100 wide starts 16
    // pixels in.
    SDL_Rect source = {0, 0, std::min(picture->w, area.w), std::min(picture->h, area.h)};
    SDL_Rect target = {area.x + (area.w - source.w) / 2, area.y + (area.h - source.h) / 2, 0, 0};
    SDL_BlitSurface(picture, &source, sheet, &target);
}

void Save(SDL_Surface* sheet, const std::string& file) {
    // Only this exact ending gives a JPEG; others, .jpeg and .JPG included, give a PNG.
    const bool isJpeg = file.ends_with(".jpg");
    Checked((isJpeg ? IMG_SaveJPG(sheet, file.c_str(), 88) : IMG_SavePNG(sheet, file.c_str())) == 0, file);
}

} // namespace

void DrawContactSheet(const std::vector<Sprite>& sprites, const SheetLayout& layout,
                      const std::string& file) {
    std::vector<const Sprite*> shown;
    for (std::size_t i = 0; i < sprites.size(); i += static_cast<std::size_t>(layout.every)) {
        shown.push_back(&sprites[i]);
    }
    // Rounds up: 23 sprites in 10 columns need (23 + 9) / 10 = 3 rows.
    const int rows = (static_cast<int>(shown.size()) + layout.columns - 1) / layout.columns;
    const int pictureWidth = layout.cellWidth - 2 * kCellMargin;
    const int pictureHeight = layout.cellHeight - kLabelHeight - kCellMargin;
    const Surface sheet(Checked(SDL_CreateRGBSurfaceWithFormat(0, layout.columns * layout.cellWidth,
                                                               std::max(1, rows) * layout.cellHeight, 32,
                                                               SDL_PIXELFORMAT_RGBA32),
                                "contact sheet"));
    SDL_FillRect(sheet.get(), nullptr, SDL_MapRGB(sheet->format, 0x5d, 0x8f, 0xb0));

    std::vector<Surface> pictures(shown.size());
    engine::ForAllAtOnce(
        shown.size(), [&](std::size_t i) { pictures[i] = Render(*shown[i], pictureWidth, pictureHeight); });

    Checked(TTF_Init() == 0, "SDL_ttf");
    {
        // The block closes the font before TTF_Quit, after which no font may be touched.
        const std::unique_ptr<TTF_Font, CloseFont> font(Checked(TTF_OpenFont(LABEL_FONT, 11), LABEL_FONT));
        for (std::size_t i = 0; i < shown.size(); ++i) {
            // In the default layout sprite 12 stands in column 2 of row 1, so x is 2 * 140 + 4 =
            // 284 and y is 104.
            const int x = static_cast<int>(i) % layout.columns * layout.cellWidth + kCellMargin;
            const int y = static_cast<int>(i) / layout.columns * layout.cellHeight;
            DrawCentred(pictures[i].get(), sheet.get(), {x, y + kCellMargin, pictureWidth, pictureHeight});
            const Surface label(
                Checked(TTF_RenderUTF8_Blended(font.get(), shown[i]->name.c_str(), kLabelColour), "label"));
            DrawCentred(label.get(), sheet.get(),
                        {x, y + layout.cellHeight - kLabelHeight, pictureWidth, kLabelHeight});
        }
    }
    TTF_Quit();
    Save(sheet.get(), file);
}

} // namespace art
