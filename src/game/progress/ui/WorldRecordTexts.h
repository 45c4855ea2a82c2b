#pragma once

#include <string>

namespace game {

struct WorldRecordData;

/// A world record in the player's language, for both windows of the records. What other players wrote can't
/// change the look of a label.
struct WorldRecordTexts {
    explicit WorldRecordTexts(const WorldRecordData& record);

    /// Whether a name in it contains this text, which is in lower case.
    [[nodiscard]] bool Contains(const std::string& wanted) const;

    std::string Fish;
    // Heaviest of all, the player's own heaviest, and how many the player has caught: "-" without a record.
    std::string Worldwide;
    std::string Personal;
    std::string Caught;

    std::string Player; // "-" without one; then the next three are empty
    std::string Level;
    std::string Title;
    std::string Guild; // the name alone

    std::string Base; // "-" when it is unknown
    std::string Location;
    std::string Bait; // "-" without one
    std::string Date;
};

} // namespace game
