/*
 * Hands a web address to the browser function of the current WebPages instance. Open checks the
 * address first and returns false, with a log line, if it is refused or no instance exists.
 */
#include "game/platform/WebPages.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"

#include <algorithm>

namespace game {
namespace {

bool IsWebAddress(const std::string& address) {
    const std::string lower = engine::text::ToLower(address);
    // Spaces and control characters are refused anywhere in the address. The cast keeps bytes
    // above 127 from counting as negative and being refused too.
    return (lower.starts_with("https://") || lower.starts_with("http://")) &&
           std::none_of(address.begin(), address.end(),
                        [](char letter) { return static_cast<unsigned char>(letter) <= ' '; });
}

} // namespace

bool WebPages::Open(const std::string& address) {
    if (!IsWebAddress(address)) {
        engine::Log::Warning("This is no web page: " + address);
        return false;
    }
    const auto* pages = Instance();
    if (!pages) {
        engine::Log::Info("Nothing here shows web pages: " + address);
        return false;
    }
    pages->browser_(address);
    return true;
}

} // namespace game
