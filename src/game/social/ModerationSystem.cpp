/*
 * Masks listed words, Russian then English, with one star per 16-bit unit: a Cyrillic word of five
 * letters takes ten UTF-8 bytes and becomes five stars.
 */
#include "game/social/ModerationSystem.h"

#include "engine/base/Text.h"
#include "game/social/ModerationWords.h"

namespace game {

std::string ModerationSystem::ReplaceMessage(std::string text) {
    for (const auto& words : {ModerationWords::Russian(), ModerationWords::English()})
        for (const auto word : words)
            if (text.find(word) != std::string::npos)
                text = engine::text::Replace(std::move(text), word,
                                             std::string(engine::text::Length16(word), '*'));
    return text;
}

} // namespace game
