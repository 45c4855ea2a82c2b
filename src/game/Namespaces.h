#pragma once

/// All of the game lives in `game`. The namespaces below group its classes by role; they are inline, so that
/// `game::Players` finds a class wherever it is grouped. Only two pairs of classes share a name and need the
/// longer one. The platform layer's interfaces stand in `Orvex` itself: a namespace `Base` would hide the
/// world's class of that name.
namespace game {
inline namespace Systems {}
inline namespace Windows {}
inline namespace Orvex {
inline namespace Android {}
inline namespace Other {}
inline namespace Localization {}
} // namespace Orvex
inline namespace GameLogic {
inline namespace Clouds {
inline namespace Tables {}
} // namespace Clouds
} // namespace GameLogic
inline namespace UI {
inline namespace Components {}
inline namespace UIWindows {
inline namespace Scripts {
inline namespace MainMenu {}
} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
