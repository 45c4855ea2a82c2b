#pragma once

#include "game/support/ScreenScene.h"

#include <functional>
#include <vector>

namespace game::test {

/// A screen of which `ninja screens` saves a picture under its name.
struct ScreenPicture {
    const char* name;
    std::function<void(ScreenScene&)> open;
};

/// All of them, in order of their names. Each feature adds its own in a file beside this one:
///
///     const Pictures kPictures{{"mail", Menu("mail-button")}};
class Pictures {
public:
    Pictures(std::initializer_list<ScreenPicture> pictures);
    [[nodiscard]] static const std::vector<ScreenPicture>& All();
};

/// Leads to a window of the main menu.
std::function<void(ScreenScene&)> Menu(const char* button);
/// A click on something over the water, with a rod in hand.
std::function<void(ScreenScene&)> AtTheWater(const char* button);
/// Level 14, with money, tackle and fish. `language`: the number of `LanguageId`.
engine::Json WellStockedPlayer(int language);

} // namespace game::test
