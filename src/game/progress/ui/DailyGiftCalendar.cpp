/*
 * Fills a grid with one tile for each day of the gift cycle, choosing each gift's picture and
 * marking the days before today as claimed.
 */
#include "game/progress/ui/DailyGiftCalendar.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/progress/DailyGiftSystem.h"
#include "game/progress/ui/DailyRewardElement.h"

namespace game {
namespace {

engine::SpritePtr PictureOf(const DailyGiftNew& gift) {
    const auto* assets = AssetsSystem::Instance();
    if (!assets)
        return nullptr;
    if (gift.Type == DailyGiftType::Bait)
        return assets->GetSpriteByName(gift.BaitName);
    // Position 1 holds the picture for gold and position 0 the one for the other types left here;
    // bait was handled by name above.
    const std::size_t picture = gift.Type == DailyGiftType::Gold ? 1 : 0;
    return picture < assets->DailyGiftImg.size() ? assets->DailyGiftImg[picture] : nullptr;
}

} // namespace

engine::Element& ShowDailyGifts(engine::Element& grid) {
    const auto& system = *DailyGiftSystem::Instance();
    const int today = system.CurrentDay();
    grid.Clear();
    for (int day = 1; day <= DailyGiftSystem::kDays; ++day) {
        // Days count from 1 but gifts from 0. On day 3, tiles 1 and 2 are claimed, tile 3 is
        // highlighted and Child(2) is returned.
        const auto& gift = system.GetDailyGiftData(day - 1);
        const std::string unit = gift.Type == DailyGiftType::Bait ? " " + LocalText("pcs") : "";
        grid.Add<DailyRewardElement>().SetData(day, std::to_string(gift.Value) + unit, PictureOf(gift),
                                               day < today, day == today);
    }
    return grid.Child(today - 1);
}

} // namespace game
