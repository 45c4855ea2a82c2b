/*
 * Measures one sample string in three weights at one size. A set of names passes from call to
 * call, so that each name is measured once and an empty set at the end means that no font opened.
 */
#include "game/ui/framework/UiFontsBootstrap.h"

#include "engine/base/Log.h"

namespace game {
namespace {

constexpr const char* kCharacters = " !\"#$%&'()*+,-./0123456789:;<=>?@"
                                    "[\"]^_{|}~"
                                    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"
                                    "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯабвгдеёжзийклмнопрстуфхцчшщъыьэюя"
                                    "…–—«»№€₽±\u00a0";
constexpr int kSize = 24;

} // namespace

void UiFontsBootstrap::PrewarmAll(engine::Fonts& fonts) {
    std::set<std::string> processed;
    for (const int weight : {500, 700, 800}) // those of the styles
        Prewarm(fonts, {"text " + std::to_string(weight), {.size = kSize, .weight = weight}}, processed);
    if (processed.empty())
        engine::Log::Warning("No font assets were found.");
}

void UiFontsBootstrap::Prewarm(engine::Fonts& fonts, const Font& font, std::set<std::string>& processed) {
    // The order matters: a font that doesn't open leaves no name in the set, so it neither blocks
    // a later try nor silences the warning in `PrewarmAll`.
    if (!fonts.Open(font.face) || !processed.insert(font.name).second)
        return;
    fonts.Width(font.face, kCharacters); // reads every glyph
    engine::Log::Debug("Font '" + font.name + "' pre-warmed successfully.");
}

} // namespace game
