#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <string>

namespace game::Orvex {

/// A local list of analytics events, one a line, in place of services that are not built in. Nothing of it is
/// sent anywhere. Begins anew when it has become long.
class EventFile {
public:
    static constexpr std::uintmax_t kLargestSize = 1 << 20;

    /// An empty path keeps nothing.
    explicit EventFile(std::filesystem::path path) : path_(std::move(path)) {}
    void Add(const std::string& line);

private:
    std::filesystem::path path_;
    std::ofstream file_;
};

} // namespace game::Orvex
