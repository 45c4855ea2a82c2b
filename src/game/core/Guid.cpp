#include "game/core/Guid.h"

#include <random>

namespace game {

std::string NewGuid() {
    // A guest's identifier is all that proves who they are: it comes from the system's own source, not from
    // the game's dice, which can be foretold.
    std::random_device source;
    static constexpr char kDigits[] = "0123456789abcdef";
    std::string text;
    for (int group = 0; group < 4; ++group) {
        std::uint32_t bits = source();
        for (int i = 0; i < 8; ++i, bits >>= 4)
            text += kDigits[bits & 15];
    }
    text[12] = '4'; // version and variant of a random identifier
    text[16] = kDigits[8 + source() % 4];
    for (const int position : {8, 13, 18, 23})
        text.insert(position, 1, '-');
    return text;
}

} // namespace game
