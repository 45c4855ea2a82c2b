#pragma once

#include "engine/scene/Singleton.h"

#include <string>

namespace game {

/// Keeps the address by which the program was opened last. On the desktop it comes from the command line. A
/// second one removes itself.
class ProcessDeepLinkManager : public engine::Singleton<ProcessDeepLinkManager> {
public:
    explicit ProcessDeepLinkManager(const std::string& openedWith = {})
        : deeplinkURL(openedWith.empty() ? "[none]" : openedWith) {}

    std::string deeplinkURL;
    /// The system hands over another address while the program runs.
    void onDeepLinkActivated(const std::string& url) { deeplinkURL = url; }

    void Created() override {
        if (Instance() != this)
            Object().Destroy();
    }
};

} // namespace game
