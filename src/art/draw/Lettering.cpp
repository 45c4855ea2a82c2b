/*
 * Turns text into SVG path data by asking FreeType for the outline of each letter. Lettering goes
 * through the text twice: once to add up the widths, so that the line can be centred, and once to
 * pass the outlines to the four callbacks. These append to one Pen, whose origin moves on by the
 * letter's advance after each glyph.
 */
#include "art/draw/Lettering.h"

#include "art/draw/SvgDrawing.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include <stdexcept>

namespace art {

namespace {

/// The opened font file; each thread has its own, because FreeType's faces are not for sharing.
class Font {
public:
    Font() {
        if (FT_Init_FreeType(&library_) != 0 || FT_New_Face(library_, LETTERING_FONT, 0, &face_) != 0) {
            throw std::runtime_error("cannot open the font");
        }
    }
    ~Font() {
        // The face goes first, because closing the library also frees its faces.
        FT_Done_Face(face_);
        FT_Done_FreeType(library_);
    }
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    FT_GlyphSlot Load(char letter) const {
        // Sizes and points come in the font's own units. The slot is reused, so a result holds
        // only until the next Load.
        FT_Load_Char(face_, static_cast<unsigned char>(letter), FT_LOAD_NO_SCALE);
        return face_->glyph;
    }

private:
    FT_Library library_ = nullptr;
    FT_Face face_ = nullptr;
};

const Font& ThisFont() {
    thread_local const Font kFont;
    return kFont;
}

double ScaleFor(double height) {
    const FT_GlyphSlot capital = ThisFont().Load('H');
    return height / double(capital->metrics.height);
}

// Collects the outlines of one letter after the other.
struct Pen {
    PathText path;
    Point origin;
    double scale = 1;

    Point At(const FT_Vector* point) const {
        // Font outlines count y upwards, pictures downwards, hence the minus.
        return {origin.x + double(point->x) * scale, origin.y - double(point->y) * scale};
    }
};

int MoveTo(const FT_Vector* to, void* pen) {
    auto& target = *static_cast<Pen*>(pen);
    target.path.Add("M").Add(target.At(to));
    // Zero lets FreeType go on; any other value would stop the outline.
    return 0;
}
int LineTo(const FT_Vector* to, void* pen) {
    auto& target = *static_cast<Pen*>(pen);
    target.path.Add("L").Add(target.At(to));
    return 0;
}
int ConicTo(const FT_Vector* control, const FT_Vector* to, void* pen) {
    auto& target = *static_cast<Pen*>(pen);
    target.path.Add("Q").Add(target.At(control)).Add(target.At(to));
    return 0;
}
int CubicTo(const FT_Vector* first, const FT_Vector* second, const FT_Vector* to, void* pen) {
    auto& target = *static_cast<Pen*>(pen);
    target.path.Add("C").Add(target.At(first)).Add(target.At(second)).Add(target.At(to));
    return 0;
}

} // namespace

std::string Lettering(std::string_view text, Point middle, double height, double spacing) {
    Pen pen;
    pen.scale = ScaleFor(height);
    // Spacing lies only between letters: three letters add it three times, less the one taken off
    // here.
    double width = -spacing;
    for (const char letter : text) {
        width += double(ThisFont().Load(letter)->metrics.horiAdvance) * pen.scale + spacing;
    }
    // The baseline lies half a capital's height below the middle.
    pen.origin = {middle.x - width / 2, middle.y + height / 2};
    constexpr FT_Outline_Funcs kFunctions = {MoveTo, LineTo, ConicTo, CubicTo, 0, 0};
    for (const char letter : text) {
        const FT_GlyphSlot glyph = ThisFont().Load(letter);
        FT_Outline_Decompose(&glyph->outline, &kFunctions, &pen);
        pen.origin.x += double(glyph->metrics.horiAdvance) * pen.scale + spacing;
    }
    return pen.path.Str() + " Z";
}

} // namespace art
