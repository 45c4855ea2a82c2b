#pragma once

namespace game {

/// Makes the game's own elements known to layout documents, by their names with `UI.Components.` before. To
/// be called before the first document is opened.
void AddGameElements();

} // namespace game
