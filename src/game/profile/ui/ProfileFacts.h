#pragma once

#include "game/profile/ui/ShownProfile.h"
#include "game/records/Enums.h"
#include "game/records/Records.h"

#include <set>
#include <string>
#include <utility>
#include <vector>

namespace game {

/// What both profile windows say about a player.
class ProfileFacts {
public:
    struct Title {
        PlayerTitle Which{};
        std::string Description; // with the progress as long as it isn't earned
        int Current = 0;
        int Goal = 0;
        bool IsEarned = false;
    };

    explicit ProfileFacts(const ShownProfile& profile) : profile_(profile) {}

    /// Safe for a label.
    [[nodiscard]] std::string Name() const;
    [[nodiscard]] PlayerTitle CurrentTitle() const;
    /// Of the button that changes the name, with its price.
    [[nodiscard]] static std::string NameChange();
    [[nodiscard]] static std::string TitleLine(PlayerTitle title);
    [[nodiscard]] std::string Level() const;
    [[nodiscard]] std::string Experience() const;
    [[nodiscard]] std::string DaysInGame() const;
    [[nodiscard]] std::string Vip() const;
    [[nodiscard]] std::string Guild() const;
    [[nodiscard]] int GuildId() const; // 0 without a guild
    /// Base and place; "?" when this version of the game doesn't know them.
    [[nodiscard]] std::string Place() const;

    /// The texts' keys with their numbers.
    [[nodiscard]] std::vector<std::pair<const char*, int>> Statistics() const;
    [[nodiscard]] std::vector<SkillData> Skills() const;
    [[nodiscard]] std::vector<Title> Titles() const;
    /// What the local player can choose from.
    [[nodiscard]] std::set<PlayerTitle> Choices() const;

private:
    const ShownProfile& profile_;
};

} // namespace game
