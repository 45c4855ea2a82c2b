#pragma once

#include "engine/base/Color.h"
#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/Namespaces.h"
#include "game/fishing/FishCage.h"
#include "game/records/Enums.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace game {

class Base;
class IGuildBonuses;
class Location;
struct Guild;
inline namespace GameLogic {
class Inventory;
}

/// The player at this device. `Game` makes it when the platform knows the user; the server's tables then fill
/// it. Each assignment of money, gold, experience and level is written to the server at once.
class Player {
public:
    explicit Player(std::string name);
    ~Player();
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    [[nodiscard]] const std::string& Name() const { return name_; }
    void SetName(std::string name);
    /// Silver.
    [[nodiscard]] int Money() const { return money_; }
    void SetMoney(std::int64_t money);
    [[nodiscard]] float Gold() const { return gold_; }
    void SetGold(float gold);
    /// Collected towards the next level. Enough of it raises the level at once.
    [[nodiscard]] int Experience() const { return experience_; }
    void SetExperience(int experience);
    [[nodiscard]] int Level() const { return level_; }
    void SetLevel(int level);

    engine::DateTime FirstPlay;
    Base* CurrentBase = nullptr;
    Location* CurrentLocation = nullptr;
    PlayerTitle Title = PlayerTitle::Newbie;
    std::vector<PlayerTitle> OpenedTitles; // earned
    /// All that can be earned by playing.
    static const std::vector<PlayerTitle>& AvailableTitles();

    [[nodiscard]] game::Inventory& Inventory() const { return *inventory_; }
    [[nodiscard]] game::FishCage& FishCage() { return fishCage_; }
    /// Empty when the player has none: `IsInGuild`.
    [[nodiscard]] game::Guild& Guild() const { return *guild_; }
    [[nodiscard]] bool IsInGuild() const;
    /// Null while there is no guild system.
    IGuildBonuses* GuildBonuses = nullptr;
    /// The guild's bonus in percent; 0 without a guild.
    [[nodiscard]] float GuildBonus(SkillType skill) const;

    [[nodiscard]] int ExperienceForNextLevel() const { return GetExperienceForNextLevel(level_); }
    [[nodiscard]] static int GetExperienceForNextLevel(int level);
    [[nodiscard]] std::string GetMoneyString() const;
    [[nodiscard]] std::string GetGoldString() const { return FormatGold(gold_); }
    /// To four decimals at most, to two from 1000 on.
    [[nodiscard]] static std::string FormatGold(float gold);
    /// The amount that is shown.
    [[nodiscard]] static float RoundGold(float gold);
    [[nodiscard]] bool IsAccessorBuyed(const std::string& accessoryName) const;
    /// Finds out whether the subscription still runs and notes it in the save and in the statistics.
    void IsVIP();

    [[nodiscard]] static std::string GetTitleName(PlayerTitle title);
    [[nodiscard]] static std::string GetTitleDescription(PlayerTitle title);
    [[nodiscard]] static int GetTitleTargetValue(PlayerTitle title);
    [[nodiscard]] static std::string GetTitleColorHEX(PlayerTitle title);
    [[nodiscard]] static engine::Color GetTitleColorRGB(PlayerTitle title);
    [[nodiscard]] int GetTitleCurrentValue(PlayerTitle title) const;
    /// The same for any player, from the profile that the server sent.
    [[nodiscard]] static int GetTitleCurrentValue(PlayerTitle title, const engine::Json& playerData,
                                                  const engine::Json& statistics);

    engine::Event<> OnMoneyChanged;
    engine::Event<> OnGoldChanged;
    engine::Event<> OnExperienceChanged;
    engine::Event<> OnLevelChanged;
    /// Only for a level gained in play, not when the stored one is loaded.
    engine::Event<> OnLevelGained;
    engine::Event<const std::string&> OnNameChanged;

private:
    void CheckExperience();
    void NewLevel();

    std::string name_;
    int money_ = 0;
    float gold_ = 0;
    int experience_ = 0;
    int level_ = 1;
    std::shared_ptr<game::Inventory> inventory_;
    game::FishCage fishCage_;
    std::unique_ptr<game::Guild> guild_;
};

} // namespace game
