/*
 * Appends lines to a file that is opened at the first Add and flushed after each line, so earlier
 * events outlast a crash of the game.
 */
#include "game/platform/offline/EventFile.h"

#include <system_error>

namespace game::Orvex {

void EventFile::Add(const std::string& line) {
    if (path_.empty())
        return;
    if (!file_.is_open()) {
        std::error_code ignored;
        // The size is checked only at opening: above 1,048,576 bytes the old content is dropped. A
        // file that does not exist yet sets the error and counts as short.
        const auto size = std::filesystem::file_size(path_, ignored);
        const bool isLong = !ignored && size > kLargestSize;
        file_.open(path_, isLong ? std::ios::trunc : std::ios::app);
    }
    file_ << line << '\n' << std::flush;
}

} // namespace game::Orvex
