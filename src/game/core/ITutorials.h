#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"

#include <string>

namespace game {

/// The engine of the scripted tutorials, as far as loading the tutorial's pictures concerns it.
class ITutorials : public engine::Singleton<ITutorials> {
public:
    /// Raised once, when the scripts exist.
    engine::Event<> OnTutorialsReady;
    [[nodiscard]] virtual bool TutorialsCreated() const = 0;
    virtual void StartTutorial(const std::string& name) = 0;
};

} // namespace game
