#pragma once

#include <string>

namespace game {

/// What players write to the developers.
struct Feedback {
    static constexpr int kLongestTopic = 100;
    static constexpr int kLongestMessage = 2000;

    /// False when it can't be sent now.
    static bool Send(const std::string& type, const std::string& topic, const std::string& message);
};

} // namespace game
