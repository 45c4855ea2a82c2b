#include "game/social/ui/ChatMessages.h"

#include <algorithm>
#include <chrono>

namespace game {
namespace {

using Lines = std::vector<std::string>;

/// How many of the oldest lines have to go so that `lines` goes on where the rest ends.
std::size_t CountGone(const Lines& shown, const Lines& lines) {
    for (std::size_t gone = 0; gone < shown.size(); ++gone) {
        const auto kept = shown.size() - gone;
        if (kept <= lines.size() &&
            std::equal(shown.begin() + static_cast<std::ptrdiff_t>(gone), shown.end(), lines.begin()))
            return gone;
    }
    return shown.size();
}

} // namespace

void ChatMessages::Show(engine::ScrollView& list, const Lines& lines) {
    const std::size_t gone = CountGone(shown_, lines);
    const std::size_t kept = shown_.size() - gone;
    if (kept == 0)
        list.Clear();
    else
        for (std::size_t i = 0; i < gone; ++i)
            list.Child(0).RemoveFromParent();
    for (std::size_t i = kept; i < lines.size(); ++i)
        list.Add(make_(lines[i]));
    shown_ = lines;
    // The new lines get their places first.
    using std::chrono::milliseconds;
    list.After(milliseconds(1), [&list] { list.After(milliseconds(1), [&list] { list.ScrollToEnd(); }); });
}

} // namespace game
