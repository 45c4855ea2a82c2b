/*
 * Joins the four families into one list on the first call and returns that same list afterwards;
 * no sound is made here.
 */
#include "art/sound/Effects.h"

namespace sound {

const std::vector<Effect>& AllEffects() {
    static const auto all = [] {
        std::vector<Effect> joined;
        for (const auto& family : {InterfaceEffects(), RewardEffects(), WaterEffects(), TackleEffects()})
            joined.insert(joined.end(), family.begin(), family.end());
        return joined;
    }();
    return all;
}

} // namespace sound
