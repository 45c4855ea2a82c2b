/*
 * Writes dates as text down to the second and reads them back, with a default date for unreadable
 * text.
 */
#include "game/core/DateText.h"

#include "engine/base/Culture.h"
#include "game/platform/OrvexSDK.h"

namespace game {

std::string DateText::Write(engine::DateTime date) {
    return date.Format("yyyy-MM-ddTHH:mm:ss");
}

engine::DateTime DateText::Read(std::string_view text) {
    return OrvexSDK::Culture().ParseDate(text).value_or(engine::DateTime());
}

} // namespace game
