/*
 * Builds icon pictures by stacking copies of one silhouette, whose SVG markup comes from the JSON
 * file at GAME_ICONS_JSON. The first lookup loads the whole set into a map that later lookups
 * share. DrawIcon and DrawTintable hand the name to an Embosser, add the outline first and the
 * filled layers after it, and return a copy of the finished drawing.
 */
#include "art/icons/Icons.h"

#include <nlohmann/json.hpp>

#include <fstream>
#include <map>
#include <stdexcept>
#include <string>

namespace art {

namespace {

constexpr double kSilhouetteSize = 512;
constexpr double kOutlineWidth = 34;
// Half the outline, 17, plus 7 makes 24, so the canvas runs from -24 to 536 on both axes and the
// stroke is not cut off.
constexpr double kMargin = kOutlineWidth / 2 + 7;
constexpr Rect kIconCanvas = {-kMargin, -kMargin, kSilhouetteSize + 2 * kMargin,
                              kSilhouetteSize + 2 * kMargin};

using Silhouettes = std::map<std::string, std::string, std::less<>>;

void RemoveAll(std::string& text, std::string_view unwanted) {
    // The search resumes at the same place because the tail has moved up to it; unwanted must not
    // be empty, or the loop would never end.
    for (std::size_t at = text.find(unwanted); at != std::string::npos; at = text.find(unwanted, at)) {
        text.erase(at, unwanted.size());
    }
}

Silhouettes ReadSilhouettes() {
    std::ifstream file(GAME_ICONS_JSON);
    const nlohmann::json document = nlohmann::json::parse(file);
    Silhouettes silhouettes;
    for (const auto& [name, icon] : document.at("icons").items()) {
        auto silhouette = icon.at("body").get<std::string>();
        RemoveAll(silhouette, "fill=\"currentColor\""); // so that it takes the colour of the group around it
        silhouettes.emplace(name, std::move(silhouette));
    }
    return silhouettes;
}

// The returned reference stays valid until the program ends, which Embosser relies on. If loading
// throws, the next call tries again.
const std::string& Find(std::string_view name) {
    static const Silhouettes kSilhouettes = ReadSilhouettes();
    const auto found = kSilhouettes.find(name);
    if (found == kSilhouettes.end()) {
        throw std::out_of_range("no such icon: " + std::string(name));
    }
    return found->second;
}

/// Lays copies of one silhouette over each other.
class Embosser {
public:
    explicit Embosser(std::string_view silhouette) : silhouette_(Find(silhouette)) {}

    void Outline(Colour colour) {
        const std::string css = CssColour(colour);
        Add(css, " stroke=\"" + css + "\" stroke-width=\"" + std::to_string(int(kOutlineWidth)) +
                     "\" stroke-linejoin=\"round\"");
    }
    void Layer(const Fill& fill, int shift = 0) {
        Add(fill.Css(), shift == 0 ? "" : " transform=\"translate(0 " + std::to_string(shift) + ")\"");
    }
    SvgDrawing& Drawing() { return drawing_; }

private:
    void Add(const std::string& fill, const std::string& more) {
        drawing_.Raw("<g fill=\"" + fill + "\"" + more + ">" + silhouette_ + "</g>");
    }

    const std::string& silhouette_;
    SvgDrawing drawing_{kIconCanvas};
};

} // namespace

SvgDrawing DrawIcon(std::string_view silhouette, IconColours colours) {
    Embosser icon(silhouette);
    icon.Outline(kInk);
    // Shade, lit edge and face, each a little higher.
    icon.Layer(Darker(colours.bottom, 0.25), 7);
    // The shade sits 7 below and the lit edge 7 above the face, which comes last at 0 and leaves a
    // thin rim of both.
    icon.Layer(Lighter(colours.top, 0.65), -7);
    icon.Layer(
        icon.Drawing().Gradient({0, 0}, {0, kSilhouetteSize}, {{0, colours.top}, {1, colours.bottom}}));
    return icon.Drawing();
}

SvgDrawing DrawTintable(std::string_view silhouette) {
    Embosser icon(silhouette);
    icon.Outline(0x4c4c4c);
    icon.Layer(0xb8b8b8, 7);
    icon.Layer(kWhite);
    return icon.Drawing();
}

} // namespace art
