#pragma once

#include <map>
#include <string>

namespace game {

/// Reports to the analytics service when a step of the newer tutorials begins and ends, with the seconds it
/// took.
class TutorialProgression {
public:
    void Start(const std::string& stepKey);
    void Complete(const std::string& stepKey);
    void Fail(const std::string& stepKey, const std::string& reason);

private:
    /// Since its start, halves to the even second; the start is forgotten.
    int TakeSeconds(const std::string& stepKey);

    std::map<std::string, double> starts_; // in real seconds since the program's start
};

} // namespace game
