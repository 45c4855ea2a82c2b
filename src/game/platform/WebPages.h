#pragma once

#include "engine/scene/Singleton.h"

#include <functional>
#include <string>

namespace game {

/// The game's pages on the web, and the way to show one.
class WebPages : public engine::Singleton<WebPages> {
public:
    static constexpr const char* kPrivacyPolicy = "https://example.org/reelmoor/privacy";
    static constexpr const char* kTerms = "https://example.org/reelmoor/terms";
    static constexpr const char* kCommunity = "https://example.org/reelmoor/community";

    /// `browser` shows an address outside the game.
    explicit WebPages(std::function<void(const std::string&)> browser) : browser_(std::move(browser)) {}

    /// In the system's browser. Anything but http and https is refused: an address may come from the server.
    static bool Open(const std::string& address);

private:
    std::function<void(const std::string&)> browser_;
};

} // namespace game
