#pragma once

#include "game/tutorial/Tutorial.h"

#include <memory>
#include <string>
#include <vector>

namespace game {

/// All tutorials by their names, and the one looked up last: clicks and events move that one on.
class Tutorials {
public:
    std::shared_ptr<Tutorial> CurrentTutorial;

    /// Replaces one of the same name, so that it begins anew.
    void AddTutorial(std::shared_ptr<Tutorial> tutorial);
    /// Makes it the current one; null when there is none of the name.
    std::shared_ptr<Tutorial> GetTutorial(const std::string& name);
    /// -1: there is none.
    [[nodiscard]] int GetTutorialIndex(const std::string& name) const;

private:
    std::vector<std::shared_ptr<Tutorial>> all_;
};

} // namespace game
