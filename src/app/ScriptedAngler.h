#pragma once

#include "engine/base/Event.h"
#include "engine/script/Script.h"

#include <string>

namespace engine {
class UserInterface;
}

/// Fishes for a script, with the pointer alone: casts, strikes when the float goes under, reels as long as
/// the bars allow it, and casts again when the fish is lost.
///
///     cast X Y             only once
///     fish X Y             until a fish is landed
///     fish X Y MOMENT      only until "bite" (it can be struck now), "fight" or "danger" (a bar warns)
class ScriptedAngler {
public:
    ScriptedAngler(engine::Script& script, engine::UserInterface& userInterface);

private:
    engine::Script::Result Fish(const engine::Script::Words& words);
    void Play(float x, float y, float highestLoad);
    void Cast(float x, float y);
    void Hold(bool isHeld);
    [[nodiscard]] bool Is(const std::string& moment) const;

    engine::UserInterface& userInterface_;
    engine::Connection landed_;
    bool isFishing_ = false;
    bool isLanded_ = false;
    bool isHeld_ = false; // the reel's button
};
