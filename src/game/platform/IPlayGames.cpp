/*
 * Gives each Play Games status a fixed text. A number outside the enum falls past the switch and
 * yields "Unknown".
 */
#include "game/platform/IPlayGames.h"

namespace game::Orvex {

const char* IPlayGames::NameOf(Status status) {
    switch (status) {
    case Status::Success:
        return "Success";
    case Status::InternalError:
        return "InternalError";
    case Status::Canceled:
        return "Canceled";
    case Status::NotAuthenticated:
        return "NotAuthenticated";
    }
    return "Unknown";
}

} // namespace game::Orvex
