#pragma once

#include "engine/ui/ScrollView.h"

#include <functional>
#include <string>
#include <vector>

namespace game {

/// Shows a chat's history in a scroll view. Only what came and went since the last time is made anew, so a
/// message costs the same in a long history as in a short one.
class ChatMessages {
public:
    using MakeItem = std::function<engine::ElementPtr(const std::string& line)>;

    explicit ChatMessages(MakeItem make) : make_(std::move(make)) {}

    /// Oldest first. The end comes into sight.
    void Show(engine::ScrollView& list, const std::vector<std::string>& lines);

private:
    MakeItem make_;
    std::vector<std::string> shown_;
};

} // namespace game
