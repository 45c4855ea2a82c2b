#pragma once

#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "game/Namespaces.h"

#include <memory>

namespace game {
class OldSaveConverter;

inline namespace GameLogic {
inline namespace Clouds {
inline namespace Tables {
class Players;
class Settings;
class Titles;
class Inventories;
class Skills;
class Quests;
class Fishes;
class FishTargets;
class Achievements;
class AdRewards;
class Stats;
class GuildDailyTasks;
class Guilds;
class FishPersonalStat;
class GuildMap;
class Mails;
class Collections;
} // namespace Tables
} // namespace Clouds

/// The client's mirror of the player's tables on the server. Opens the player's session, applies the one full
/// load that follows, and hands each later answer to its table. Owned by `NetworkManager`; main thread.
class Cloud {
public:
    /// The tables' numbers in messages and answers.
    enum class Packet {
        playerEnterToServer = 1,
        playerData = 2,
        playerSettings = 3,
        playerTitles = 4,
        playerInventories = 5,
        playerSkills = 6,
        playerQuests = 7,
        playerFishes = 8,
        playerFishTargets = 9,
        playerAchievements = 10,
        playerAdRewards = 11,
        playerStats = 12,
        playerDelete = 14,
        playerNeedConvertSave = 15,
        player = 16,
        playerInfo = 17,
        guildDailyTask = 18,
        playerStatsGet = 19,
        guildPacket = 20,
        playerFishPersonalStat = 21,
        guildMap = 22,
        playerFeedback = 23,
        playerMails = 24,
        playerStatsMultiple = 25,
        collections = 26
    };

    Cloud();
    ~Cloud();

    /// The hub of the current scene; null before the server link was created.
    [[nodiscard]] static Cloud* Instance();

    /// While true, a full load is ignored. The new-game flow clears it after it had the player's record
    /// deleted.
    bool DataLoaded = false;
    /// The player's row was applied, the other tables not yet. Raised again after "new game".
    engine::Event<> OnPlayerDataReceived;
    /// Another player's profile arrived: the whole answer.
    engine::Event<const engine::Json&> OnProfileReceived;
    /// The guild tasks of the day came with the full load.
    engine::Event<const engine::Json&> OnGuildTaskBoardReceived;
    /// The save record holds the player's achievements: the achievement system has to take them over.
    engine::Event<> OnAchievementsReady;
    /// The whole save record is about to be sent; what is still in an older form has to be converted now.
    engine::Event<> OnOldSaveWanted;
    /// The full load's tables and guild as received; null until then.
    engine::Json PlayerAllDataCache;
    engine::Json PlayerGuildCache;

    [[nodiscard]] game::Players& Players() const { return *players_; }
    [[nodiscard]] game::Settings& Settings() const { return *settings_; }
    [[nodiscard]] game::Titles& Titles() const { return *titles_; }
    [[nodiscard]] game::Inventories& Inventories() const { return *inventories_; }
    [[nodiscard]] game::Skills& Skills() const { return *skills_; }
    [[nodiscard]] game::Quests& Quests() const { return *quests_; }
    [[nodiscard]] game::Fishes& Fishes() const { return *fishes_; }
    [[nodiscard]] game::FishTargets& FishTargets() const { return *fishTargets_; }
    [[nodiscard]] game::Achievements& Achievements() const { return *achievements_; }
    [[nodiscard]] game::AdRewards& AdRewards() const { return *adRewards_; }
    [[nodiscard]] game::Stats& Stats() const { return *stats_; }
    [[nodiscard]] game::GuildDailyTasks& GuildDailyTasks() const { return *guildDailyTasks_; }
    [[nodiscard]] game::Guilds& Guilds() const { return *guilds_; }
    [[nodiscard]] game::FishPersonalStat& FishPersonalStat() const { return *fishPersonalStat_; }
    [[nodiscard]] game::GuildMap& GuildMap() const { return *guildMap_; }
    [[nodiscard]] game::Mails& Mails() const { return *mails_; }
    [[nodiscard]] game::Collections& Collections() const { return *collections_; }

    /// Opens the player's session.
    void EnterToServer();
    /// With the player as he is known now.
    [[nodiscard]] engine::Json MakeEnterMessage() const;
    /// Routes one answer of the server.
    void Handlers(const engine::Json& reply);

private:
    void ApplyFullLoad(const engine::Json& data);
    void Load();
    static void EndAbandonedTutorial();

    std::unique_ptr<OldSaveConverter> oldSaveConverter_;
    std::unique_ptr<game::Players> players_;
    std::unique_ptr<game::Settings> settings_;
    std::unique_ptr<game::Titles> titles_;
    std::unique_ptr<game::Inventories> inventories_;
    std::unique_ptr<game::Skills> skills_;
    std::unique_ptr<game::Quests> quests_;
    std::unique_ptr<game::Fishes> fishes_;
    std::unique_ptr<game::FishTargets> fishTargets_;
    std::unique_ptr<game::Achievements> achievements_;
    std::unique_ptr<game::AdRewards> adRewards_;
    std::unique_ptr<game::Stats> stats_;
    std::unique_ptr<game::GuildDailyTasks> guildDailyTasks_;
    std::unique_ptr<game::Guilds> guilds_;
    std::unique_ptr<game::FishPersonalStat> fishPersonalStat_;
    std::unique_ptr<game::GuildMap> guildMap_;
    std::unique_ptr<game::Mails> mails_;
    std::unique_ptr<game::Collections> collections_;
};

} // namespace GameLogic
} // namespace game
