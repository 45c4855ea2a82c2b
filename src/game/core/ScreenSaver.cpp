/*
 * Checks the key once a frame and has the injected capture function write a picture into the
 * "Screens" folder.
 */
#include "game/core/ScreenSaver.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/ui/UserInterface.h"

#include <system_error>

namespace game {

// 9 January 2024, 03:05:07 gives "202419357.png".
std::string ScreenSaver::NameFor(engine::DateTime moment) {
    return moment.Format("yyyyMdHms") + ".png";
}

void ScreenSaver::Frame() {
    auto* userInterface = engine::UserInterface::Instance();
    if (!userInterface || !userInterface->GetInput().IsPressed(saveScreenButtonKey_))
        return;
    const auto folder = folder_ / "Screens";
    std::error_code ignored;
    // With an error code this doesn't throw; failure is reported once, by the capture below.
    std::filesystem::create_directories(folder, ignored);
    const auto path = folder / NameFor(GetScene().GetWallClock().Now());
    engine::Log::Info(path.string());
    if (!capture_(path))
        engine::Log::Error("The screen could not be saved");
}

} // namespace game
