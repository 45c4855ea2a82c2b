/*
 * Keeps tutorials in a list with one entry for each name. Looking one up with GetTutorial also
 * selects it, so a mere check for existence should use GetTutorialIndex.
 */
#include "game/tutorial/Tutorials.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace game {

using engine::Log;

int Tutorials::GetTutorialIndex(const std::string& name) const {
    const auto found =
        std::find_if(all_.begin(), all_.end(), [&](const auto& each) { return each->Name() == name; });
    return found == all_.end() ? -1 : static_cast<int>(found - all_.begin());
}

void Tutorials::AddTutorial(std::shared_ptr<Tutorial> tutorial) {
    if (!tutorial)
        return;
    Log::Debug("Tutorials.AddTutorial: Adding tutorial '" + tutorial->Name() + "'");
    if (const int index = GetTutorialIndex(tutorial->Name()); index >= 0) {
        // The new one takes the old place in the list. CurrentTutorial may still hold the replaced
        // one until GetTutorial is called again.
        all_[static_cast<std::size_t>(index)] = std::move(tutorial);
        Log::Debug("Set tut");
    } else {
        all_.push_back(std::move(tutorial));
    }
}

std::shared_ptr<Tutorial> Tutorials::GetTutorial(const std::string& name) {
    Log::Debug("Tutorials.GetTutorial: Requesting tutorial '" + name + "'");
    const int index = GetTutorialIndex(name);
    // An unknown name clears the current tutorial instead of keeping the one before.
    CurrentTutorial = index < 0 ? nullptr : all_[static_cast<std::size_t>(index)];
    if (!CurrentTutorial)
        Log::Info("Tutorials.GetTutorial: Tutorial '" + name +
                  "' not found (this may be expected when adding a new tutorial).");
    return CurrentTutorial;
}

} // namespace game
