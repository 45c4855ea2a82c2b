#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Keys.h"

#include <filesystem>
#include <functional>

namespace engine {
class DateTime;
}

namespace game {

/// Saves a picture of the screen when its key goes down.
class ScreenSaver : public engine::Component {
public:
    /// Writes what is on the screen to a file; false when it can't.
    using Capture = std::function<bool(const std::filesystem::path&)>;

    ScreenSaver(engine::Key key, std::filesystem::path folder, Capture capture)
        : saveScreenButtonKey_(key), folder_(std::move(folder)), capture_(std::move(capture)) {}

    /// The moment's numbers without leading zeros, one behind the other.
    [[nodiscard]] static std::string NameFor(engine::DateTime moment);

    void Frame() override;

private:
    engine::Key saveScreenButtonKey_;
    std::filesystem::path folder_;
    Capture capture_;
};

} // namespace game
