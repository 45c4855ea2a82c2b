/*
 * Opens font files on demand, measures text with them and decides which characters are drawn as
 * pictures. Open, Width and IsEmoji go through Get, which finds the file with PathOf and keeps one
 * entry for each face, even when opening fails; Ascent does so for text faces alone. Measured
 * widths live inside the font's entry and go with it, while paths and emoji answers outlast Clear.
 */
#include "engine/render/Fonts.h"

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <SDL_ttf.h>

namespace engine {
namespace {

constexpr int kEmojiSize = 109; // the only size that the emoji font has
// Counted for each font entry apart, not for all together.
constexpr std::size_t kMostWidths = 20000;

const char* NameOf(const Fonts::Face& face) {
    if (face.isEmoji)
        return "fonts/NotoColorEmoji.ttf";
    if (face.weight >= 800)
        return "fonts/MPLUSRounded1c-ExtraBold.ttf";
    if (face.weight >= 600)
        return "fonts/MPLUSRounded1c-Bold.ttf";
    return face.weight >= 450 ? "fonts/MPLUSRounded1c-Medium.ttf" : "fonts/MPLUSRounded1c-Regular.ttf";
}

} // namespace

struct Fonts::Font {
    TTF_Font* handle = nullptr;
    std::unordered_map<std::string, float> widths;
    ~Font() {
        if (handle)
            TTF_CloseFont(handle);
    }
};

Fonts::Fonts(const Files& files) : files_(files) {
    TTF_Init();
}

Fonts::~Fonts() {
    // The fonts have to close before SDL_ttf shuts down; the member itself would be destroyed only
    // after this body.
    fonts_.clear();
    TTF_Quit();
}

void Fonts::Clear() {
    // Handles that Open gave out earlier are dangling after this.
    fonts_.clear();
}

const std::string& Fonts::PathOf(const Face& face) {
    const std::string name = NameOf(face);
    const auto known = paths_.find(name);
    if (known != paths_.end())
        return known->second;
    const auto path = files_.Find(name);
    if (!path)
        Log::Warning("the font " + name + " is missing");
    // An empty path is remembered as well, so a missing file is searched for and logged once.
    return paths_[name] = path ? path->string() : "";
}

Fonts::Font& Fonts::Get(const Face& face) {
    auto& font = fonts_[face];
    if (font)
        return *font;
    // Stored before anything can fail: an entry with a null handle stops further tries until
    // Clear.
    font = std::make_unique<Font>();
    const std::string& path = PathOf(face);
    if (path.empty())
        return *font;
    // Read piece by piece: most of a font with so many scripts is never needed.
    font->handle = TTF_OpenFont(path.c_str(), face.isEmoji ? kEmojiSize : face.size);
    if (!font->handle) {
        Log::Warning(std::string("can't open a font: ") + TTF_GetError());
        return *font;
    }
    if (!face.isEmoji) {
        TTF_SetFontHinting(font->handle, TTF_HINTING_LIGHT);
        TTF_SetFontOutline(font->handle, face.outline);
        TTF_SetFontStyle(font->handle, face.isItalic ? TTF_STYLE_ITALIC : TTF_STYLE_NORMAL);
    }
    return *font;
}

_TTF_Font* Fonts::Open(const Face& face) {
    return Get(face).handle;
}

float Fonts::Width(const Face& face, std::string_view text) {
    Font& font = Get(face);
    std::string key(text);
    if (const auto known = font.widths.find(key); known != font.widths.end())
        return known->second;
    ++measured_;
    // Four characters at size 20 are guessed as 4 × 20 × 0.55 = 44 pixels.
    float width = static_cast<float>(text::ToCodePoints(text).size()) * static_cast<float>(face.size) * 0.55f;
    int pixels = 0;
    if (font.handle && TTF_SizeUTF8(font.handle, key.c_str(), &pixels, nullptr) == 0)
        width = static_cast<float>(pixels);
    // Measured at size 109 but wanted at the face's size: 218 pixels become 48 at size 24.
    if (font.handle && face.isEmoji)
        width *= static_cast<float>(face.size) / kEmojiSize;
    if (font.widths.size() > kMostWidths)
        font.widths.clear();
    return font.widths[std::move(key)] = width;
}

float Fonts::Ascent(const Face& face) {
    // Pictures take the estimate, which is 19 pixels at size 20.
    TTF_Font* font = face.isEmoji ? nullptr : Open(face);
    return font ? static_cast<float>(TTF_FontAscent(font)) : static_cast<float>(face.size) * 0.95f;
}

bool Fonts::IsEmoji(char32_t character) {
    if (character < 0x2000)
        return false;
    const auto known = emoji_.find(character);
    if (known != emoji_.end())
        return known->second;
    // Signs that the text font has stay text, but for those that are pictures by nature.
    TTF_Font* plain = Open({24, 500, 0, false, false});
    bool isEmoji = false;
    if (character >= 0x1f000 || !plain || !TTF_GlyphIsProvided32(plain, character)) {
        TTF_Font* pictures = Open({24, 500, 0, false, true});
        isEmoji = pictures && TTF_GlyphIsProvided32(pictures, character);
    }
    return emoji_[character] = isEmoji;
}

} // namespace engine
