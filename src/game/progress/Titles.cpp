/*
 * Takes the opened titles from the server and stores them twice: as numbers in the save record and
 * as enum values on the live player. Each array replaces the earlier titles completely.
 */
#include "game/progress/Titles.h"

#include "game/core/Shortcuts.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

namespace game::GameLogic::Clouds::Tables {

void Titles::DataHandler(const engine::Json& rows) {
    if (!rows.is_array())
        return;
    std::vector<int> stored;
    std::vector<PlayerTitle> opened;
    for (const auto& row : rows) {
        // Server ids start at 1 and the enum at 0, so id 1 becomes title 0. Ids outside the enum
        // are skipped.
        const int title = engine::json::ToInt(engine::json::At(row, "title_id")) - 1;
        if (title < 0 || title >= kPlayerTitleCount)
            continue;
        stored.push_back(title);
        opened.push_back(static_cast<PlayerTitle>(title));
    }
    Saved().OpenedTitles = std::move(stored);
    if (auto* game = Game::Instance(); game && game->Player())
        game->Player()->OpenedTitles = std::move(opened);
}

} // namespace game::GameLogic::Clouds::Tables
