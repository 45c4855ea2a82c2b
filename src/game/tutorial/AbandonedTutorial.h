#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace game {

/// A player whose record says that he played before isn't taught again: a tutorial that he left counts as
/// done.
class AbandonedTutorial : public engine::Component {
public:
    void Started() override;

private:
    static void End();

    engine::Connection tablesLoaded_;
};

} // namespace game
