/*
 * Checks what the server keeps of a player: the tables at the start, changes sent one by one,
 * progress brought along by the game, and how all this survives restarts, older schemas and
 * damaged files. A test usually sends changes, waits until they are handled and compares the full
 * load, the Record that a new TestPlayer receives. A TestPlayer without a name is the same player
 * each time, so a second one sees what the first has done. Where a file is used, a block ends one
 * server before the next opens it.
 */
#include "game/support/TemporaryFolder.h"
#include "server/GameServer.h"
#include "server/TestPlayer.h"

#include <filesystem>
#include <fstream>
#include <functional>

#include <gtest/gtest.h>

using engine::Json;

namespace {

struct ServerStorageTest : testing::Test {
    // The folder belongs to the fixture, so each test has its own file, while servers started one
    // after the other within a test share it.
    server::ServerOptions OptionsWithFile() const {
        server::ServerOptions options;
        options.databaseFile = (folder.Path() / "server.db").string();
        return options;
    }
    game::test::TemporaryFolder folder;
};

/// The first row of a table of the full load whose member has this value.
Json RowWhere(const Json& record, const char* table, const char* member, const Json& value) {
    // Returns a copy, so the row may outlive the record. A row without the member throws, whereas
    // a value that isn't found gives null.
    for (const Json& row : record.at("pInfo").at(table))
        if (row.at(member) == value)
            return row;
    return nullptr;
}

/// `expected` names only the members that matter.
void ExpectMembers(const Json& row, const Json& expected) {
    for (const auto& [name, value] : expected.items())
        EXPECT_EQ(engine::json::At(row, name), value) << name << " in " << row;
}

TEST_F(ServerStorageTest, NewPlayersCanPlayAtOnce) {
    server::GameServer server;
    const TestPlayer player(server);
    // Refers into the player's Record, so the player has to stay alive as long as the tables are
    // used.
    const Json& tables = player.Record.at("pInfo");
    ExpectMembers(tables.at("player_data").at(0), {{"silver", 250},
                                                   {"level", 1},
                                                   {"base_id", 1},
                                                   {"title_id", 1},
                                                   {"tutorial_completed", true},
                                                   {"guild_id", -1}});
    EXPECT_EQ(tables.at("player_settings").at(0).at("check"), false);
    EXPECT_EQ(tables.at("player_achievements").size(), 15);
    EXPECT_EQ(tables.at("player_quests").size(), 6);
    EXPECT_EQ(tables.at("player_ad_rewards").size(), 6);
    EXPECT_EQ(tables.at("player_guild_daily_tasks").size(), 2);
    EXPECT_EQ(server.Query("SELECT template_key FROM player_mails").dump(),
              R"([{"template_key":"gift_awarded"}])");
    // One item of each of the five kinds lies ready on the first tackle; without them a new player
    // couldn't fish.
    for (int kind = 1; kind <= 5; ++kind)
        ExpectMembers(RowWhere(player.Record, "player_inventories", "type", kind),
                      {{"tackle_id", 1}, {"is_using", true}});
    // Both stamps must be there from the beginning and have exactly this form, with milliseconds
    // and a Z.
    for (const char* stamp : {"last_gift_getted", "last_reward_ad_watched_day"})
        EXPECT_TRUE(engine::DateTime::ParseExact(tables.at("player_stat").at(0).at(stamp).get<std::string>(),
                                                 "yyyy-MM-ddTHH:mm:ss.fffZ"));
}

TEST_F(ServerStorageTest, LearnersFindDaylightEachTime) {
    server::ServerOptions options;
    options.time = engine::DateTime(2026, 6, 1, 12, 0, 0); // midnight in the game
    options.newPlayer.isTutorialCompleted = false;
    server::GameServer server(options);
    // Each round is a new visit with the tutorial still unfinished. The second must be told 9:00
    // as well, not the midnight that the clock gives.
    for (int visit = 0; visit < 2; ++visit)
        EXPECT_EQ(TestPlayer(server).WaitFor("[1,"), Json({1, 9, 0}));
}

TEST_F(ServerStorageTest, ADatabaseOfAnOlderVersionGetsItsNewColumns) {
    const server::ServerOptions options = OptionsWithFile();
    {
        server::GameServer server(options);
        TestPlayer(server).Send({23, 2, "silver", 777});
        // The player who sent this is already gone, so the server itself is asked whether the
        // message has arrived before its tables are changed.
        ASSERT_TRUE(server.WaitFor(R"([23,2,"silver")"));
        // Taking columns away turns the file into one that an earlier schema could have left
        // behind.
        for (const char* column :
             {"players DROP COLUMN avatar_url", "player_stat DROP COLUMN day_gift_number",
              "player_cases DROP COLUMN last_item_id", "player_skills DROP COLUMN value"})
            server.Query(std::string("ALTER TABLE ") + column);
        // SQLite refuses to drop a column that an index uses, so the index has to go first.
        server.Query("DROP INDEX member_guild");
        server.Query("ALTER TABLE guild_members DROP COLUMN guild_id");
    }
    server::GameServer server(options);
    // A copy, because the temporary player and its Record end with this statement.
    const Json tables = TestPlayer(server).Record.at("pInfo");
    // The value written before the change is kept, and the column that came back has its default.
    ExpectMembers(tables.at("player_data").at(0), {{"silver", 777}, {"avatar_url", ""}});
    ExpectMembers(tables.at("player_stat").at(0), {{"day_gift_number", 1}});
    ExpectMembers(tables.at("player_skills").at(0), {{"value", 0.0}});
}

/// New columns stand last in older databases, wherever the schema has them.
TEST_F(ServerStorageTest, APlayerGetsTheSameRowsInAnOlderDatabase) {
    // Plays the same short session on whatever database the options name and returns the content
    // of its tables, so that two databases can be compared.
    const auto play = [](const server::ServerOptions& options) {
        server::GameServer server(options);
        // Without a fixed weight the bite would be drawn by lot, and the two runs would differ.
        server.Change([](auto& switches) { switches.fishWeight = 1.2; });
        TestPlayer player(server);
        player.Send({23, 6, 3, 5, 2, 3.5});
        player.Send(
            {23, 7, 3, 6, "2026-06-01 10:00:00", "2026-06-08 10:00:00", 12.0, 100.0, 80, "a", "b", "c", "d"});
        player.Send({23, 21, 1, 171, 1, 0.4, 0.5});
        player.Send({23, 5, 1, 123456, "Razorfin-2", 5, 6, 100.0, -1, false, 4, 7});
        player.Send({23, 8, 1, 99, "Плотва", 0, 1, "Worm", 0.321, 0.9, "2026-06-01 10:00:00", 0});
        player.Ask({5, "Плотва", 1.2, 1.2, 100}, "[5,");
        player.Send({6, "Плотва", 1.2, "Worm", 0, 171, 1, 0});
        player.Sync();
        // Json keeps its members in order, and so would call rows with another order of columns
        // different. Parsing them again as nlohmann::json, which sorts the names, leaves only
        // names and values to compare.
        std::map<std::string, nlohmann::json> rows; // whose members have no order
        for (const Json& table : server.Query(
                 "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite%' AND name "
                 // the first two name the connection, the last is drawn by lot
                 "NOT IN ('last_runs', 'handled_messages', 'tournament_targets')")) {
            const auto name = table.at("name").get<std::string>();
            rows[name] = nlohmann::json::parse(server.Query("SELECT * FROM " + name).dump());
        }
        return rows;
    };
    server::ServerOptions options;
    options.time = engine::DateTime(2026, 6, 1, 12, 0, 0);
    const auto expected = play(options);
    // Empty tables would agree without proving anything, so the session must have reached these
    // two.
    ASSERT_FALSE(expected.at("world_records").empty());
    ASSERT_FALSE(expected.at("event_scores").empty());

    // Only the file is taken over; the time stays the same, so that stamps agree in both runs.
    options.databaseFile = OptionsWithFile().databaseFile;
    {
        server::GameServer server(options);
        // Drops one column of each table where SQLite allows it, which excludes primary keys and
        // indexed columns. The next start appends it at the end, so the order of columns differs
        // from a new database. Names of tables and columns can't be bound as parameters and are
        // put into the statement itself.
        for (const auto& [table, rows] : expected) // the next start adds the column again
            for (const Json& column :
                 server.Query("SELECT name FROM pragma_table_info(?1) WHERE NOT pk AND name NOT IN (SELECT "
                              "columns.name FROM pragma_index_list(?1) AS list, "
                              "pragma_index_info(list.name) AS columns) LIMIT 1",
                              {table}))
                server.Query("ALTER TABLE " + table + " DROP COLUMN \"" +
                             column.at("name").get<std::string>() + "\"");
    }
    const auto found = play(options);
    // The rows are arrays, so their order has to agree as well.
    for (const auto& [table, rows] : expected)
        EXPECT_EQ(found.at(table), rows) << table;
}

/// Whatever a crash of the machine left of the file, the game starts, with what there was at the last good
/// start.
TEST_F(ServerStorageTest, StartsWithADamagedDatabase) {
    namespace fs = std::filesystem;
    const server::ServerOptions options = OptionsWithFile();
    const fs::path file = options.databaseFile;
    // Any copy used below must come from this test's own starts. Removing a file that isn't there
    // is no error.
    fs::remove(file.string() + ".copy");
    {
        server::GameServer server(options);
        TestPlayer player(server);
        player.Send({23, 2, "silver", 777});
        player.Sync();
    }
    // Measured after the block has closed the server, when the file has its final size.
    const auto size = fs::file_size(file);
    const auto overwrite = [&](std::size_t from, std::size_t count) {
        // Opening for reading and writing keeps the content; opening for writing alone would empty
        // the file.
        std::fstream stream(file, std::ios::in | std::ios::out | std::ios::binary);
        stream.seekp(static_cast<std::streamoff>(from));
        stream << std::string(count, 'x');
    };
    // Each damage hits the file that the start before it has repaired, and the first entry has to
    // stay first because the others need its copy. The 100 bytes are SQLite's whole header, while
    // the next damage spares the first 4096 bytes and lies deeper. An empty file is a valid empty
    // database for SQLite, so opening it reports no error and the loss has to be noticed in
    // another way.
    const std::function<void()> damages[] = {
        [] {}, // the good start that leaves the copy
        [&] { overwrite(0, 100); },
        [&] { overwrite(4096, size / 2); },
        [&] { fs::resize_file(file, size / 3); },
        [&] { fs::resize_file(file, 0); },
    };
    for (const auto& damage : damages) {
        damage();
        server::GameServer server(options);
        // A server that merely began with a new database would answer 250 here.
        EXPECT_EQ(TestPlayer(server).Record.at("pInfo").at("player_data").at(0).at("silver"), 777);
    }
    // The database, its copy and the damaged file that was put aside are open to their owner
    // alone. The permissions must match exactly, so a missing file fails too.
    for (const char* ending : {"", ".copy", ".damaged"})
        EXPECT_EQ(fs::status(file.string() + ending).permissions(),
                  fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(ServerStorageTest, GivesBackWhatWasWritten) {
    const server::ServerOptions options = OptionsWithFile();
    // The lasting ids are learned from the first server and needed to find the rows at the second.
    Json fish;
    Json hook;
    {
        server::GameServer server(options);
        TestPlayer player(server);
        // Where two messages concern the same value, their order and kind matter: total_weight is
        // added up, 1.5 and 0.25 making 1.75, while the second message about fish 171 replaces the
        // first, so that 2 catches and 0.7 remain.
        for (const Json& message : std::vector<Json>{
                 {23, 2, "silver", 777},
                 {23, 2, "gold", 12.5},
                 {23, 2, "location_id", 8},
                 {23, 2, "user_name", "Щукарь \"7\" 🐟"},
                 {23, 2, "quests_last_time_refreshed", "2026-06-01T10:00:00"},
                 {23, 3, true, 1, false, true, 11, 22, 33},
                 {23, 6, 3, 5, 2, 3.5},
                 {23, 7, 3, 6, "2026-06-01 10:00:00", "2026-06-08 10:00:00", 12.0, 100.0, 80, "", "", "", ""},
                 {23, 9, 3, 2, 171},
                 {23, 10, 3, 1, 3, 57, 100, false},
                 {23, 11, 3, 6, 4},
                 {23, 12, "sniper", 3},
                 {23, 12, "last_gift_getted", "2026-06-01T10:00:00"},
                 {23, 12, "total_weight", 1.5},
                 {23, 12, "total_weight", 0.25},
                 {23, 25, 2, "is_vip", true, "time_purchased_vip_status", "6/1/2026 10:00:00 AM"},
                 {23, 18, 3, 3, 2, "Плотва", "Roach", 0.0, 20, 200, 0.0, false, 1},
                 {23, 21, 1, 171, 1, 0.4, 0.4},
                 {23, 21, 3, 171, 2, 0.7, 1.1}})
            player.Send(message);
        // The game makes up the id 123456; the answer pairs it with the lasting one as OldId and
        // NewId.
        hook = player.AskCloud({23, 5, 1, 123456, "Razorfin-2", 5, 5, 100.0, -1, false, 4, 0}, 5);
        // Written before the game can know the lasting id.
        player.Send({23, 5, 3, 123456, "Razorfin-2", 5, 4, 99.5, 2, true, -1, 0});
        fish =
            player.AskCloud({23, 8, 1, 99, "Плотва", 0, 1, "Worm", 0.321, 0.9, "2026-06-01 10:00:00", 0}, 8);
        // A second fish that is deleted again below by its temporary id, while the first is
        // blocked by its lasting id. Both ways of naming a fish must work.
        player.AskCloud({23, 8, 1, 98, "Карп", 0, 1, "Worm", 3.0, 9.0, "2026-06-01 10:00:00", 0}, 8);
        player.Send({23, 8, 3, fish.at("NewId"), true});
        player.Send({23, 8, 4, Json::array({98})});
        player.Sync();
    }
    // A new server on the same file, so everything below was read back from the disk.
    server::GameServer server(options);
    const Json record = TestPlayer(server).Record;
    const Json& tables = record.at("pInfo");
    ExpectMembers(tables.at("player_data").at(0), {{"silver", 777},
                                                   {"gold", 12.5},
                                                   {"location_id", 8},
                                                   {"user_name", "Щукарь \"7\" 🐟"},
                                                   {"quests_last_time_refreshed", "2026-06-01T10:00:00"}});
    // Compared as text, so the order of the members counts too; it is the order of the values in
    // the message.
    EXPECT_EQ(
        tables.at("player_settings").at(0).dump(),
        R"({"check":true,"language":1,"sound_active":false,"music_active":true,"sound_natures":11,"sound_effects":22,"sound_ui":33})");
    ExpectMembers(RowWhere(record, "player_skills", "type", 5), {{"level", 2}, {"value", 3.5}});
    ExpectMembers(RowWhere(record, "player_quests", "type", 6),
                  {{"current_value", 12}, {"target_value", 100}, {"reward", 80}});
    ExpectMembers(RowWhere(record, "player_fish_targets", "target_position", 2),
                  {{"target_fish_index", 171}});
    ExpectMembers(RowWhere(record, "player_achievements", "type", 1), {{"level", 3}, {"current_value", 57}});
    // Reward 6 of the message is found at index 5, as rewards are counted from 1.
    ExpectMembers(tables.at("player_ad_rewards").at(5), {{"current_value", 4}});
    // The day of the last gift was sent without milliseconds and zone and comes back with both.
    // The purchase time is returned as it was sent, like quests_last_time_refreshed above.
    ExpectMembers(tables.at("player_stat").at(0), {{"sniper", 3},
                                                   {"last_gift_getted", "2026-06-01T10:00:00.000Z"},
                                                   {"total_weight", 1.75},
                                                   {"is_vip", true},
                                                   {"time_purchased_vip_status", "6/1/2026 10:00:00 AM"}});
    // The stars come back counted from 0.
    ExpectMembers(tables.at("player_guild_daily_tasks").at(1),
                  {{"task_type", 3}, {"difficulty", 1}, {"target_name", "Плотва"}, {"count", 20}});
    ExpectMembers(RowWhere(record, "player_fish_personal_stats", "fish_index", 171),
                  {{"catched", 2}, {"max_weight", 0.7}});
    EXPECT_EQ(hook.at("OldId"), 123456);
    // The answer to the creation, which was sent as 1, bears the 3 that the messages use for
    // changing an item.
    EXPECT_EQ(hook.at("CRUDType"), 3);
    // The change was sent under the temporary id and must have reached this row. It had -1 where
    // the creation had 4, and the type is still 4.
    ExpectMembers(RowWhere(record, "player_inventories", "id", hook.at("NewId")), {{"name", "Razorfin-2"},
                                                                                   {"type", 4},
                                                                                   {"value", 4},
                                                                                   {"depreciation", 99.5},
                                                                                   {"tackle_id", 2},
                                                                                   {"is_using", true}});
    // One of the two fishes was deleted, so only the blocked one is left.
    ASSERT_EQ(tables.at("player_fishes").size(), 1);
    ExpectMembers(tables.at("player_fishes").at(0),
                  {{"id", fish.at("NewId")}, {"weight", 0.321}, {"is_blocked", true}});
}

TEST_F(ServerStorageTest, OpensTitlesThatWereEarned) {
    server::GameServer server;
    TestPlayer player(server);
    player.Send({23, 2, "level", 10});
    player.Send({23, 12, "one_hundred_grams", 4});
    player.Send({23, 12, "sniper", 10});
    player.Sync();
    // Entering again gives a full load with the titles that the three values have opened.
    const Json record = TestPlayer(server).Record;
    // The whole list is compared, so a title too many fails as well. Title 1 belongs to every new
    // player.
    EXPECT_EQ(record.at("pInfo").at("player_titles").dump(),
              R"([{"title_id":1},{"title_id":2},{"title_id":6}])");
}

TEST_F(ServerStorageTest, StartsAfreshWhenAsked) {
    server::GameServer server;
    TestPlayer player(server);
    player.Send({23, 2, "silver", 9999});
    player.AskCloud({23, 14}, 14);
    // The game's own copy of the lost progress isn't wanted.
    const Json record = player.AskCloud({23, 1, 8, "id of Ann", "Ann", true, "", "1"}, 2);
    EXPECT_EQ(record.at("pInfo").at("player_data").at(0).at("silver"), 250);
    // The player gets a new row with a new id; the old one isn't reset.
    EXPECT_NE(record.at("pInfo").at("player_data").at(0).at("id"), player.Id());
}

TEST_F(ServerStorageTest, TakesOverProgressThatTheGameKeptItself) {
    server::GameServer server;
    // Built from the address alone, this player is connected but hasn't entered yet.
    TestPlayer player(server.Url());
    // Some member names end with a space, such as "title_id " and "sound_ui ", and their values
    // have to be recognised all the same.
    const Json save{
        23,
        15,
        "id of Bob",
        {{"silver", 640},
         {"gold", 3.5},
         {"level", 7},
         {"tutorial_completed", false},
         {"base_id", 2},
         {"title_id ", 3},
         {"guild_id ", 4},
         {"is_banned ", true},
         {"staff_role", "developer"}},
        {{"check", true}, {"language ", 1}, {"sound_ui ", 12}},
        {1, 3, 20},
        {{"rods",
          {{{"id", 1},
            {"type", 1},
            {"name", "MarlinMaster-2"},
            {"count", 1},
            {"value", 5},
            {"depreciation", 80.5},
            {"tackle_id", 1},
            {"is_using", true}}}},
         {"reels", Json::array()}},
        {{{"type", 2}, {"level", 3}, {"value", 4.0}}},
        Json::array(),
        {{{"id", 5},
          {"name", "Карп"},
          {"base", 0},
          {"location", 1},
          {"bait", "Worm"},
          {"weight", 2.5},
          {"estimated", 9.0},
          {"catch_time", "2026-06-01T10:00:00Z"},
          {"rod_type", 0}}},
        {{{"target_position", 1}, {"target_fish_index", 7}}},
        {{{"type", 1}, {"level", 2}, {"current_value", 9}, {"target_value", 10}, {"is_completed", false}}},
        {{{"reward_position", 1}, {"current_value", 2}}},
        {{"bait_used", 31}},
        8,
        "Bob",
        ""};
    player.Send(save); // nobody has asked for it yet
    // Entering with `true` makes the server ask for the save; only then does the same message
    // count, and a full load answers it.
    player.AskCloud({23, 1, 8, "id of Bob", "Bob", true, "", "1"}, 15);
    const Json record = player.AskCloud(save, 2);
    const Json& tables = record.at("pInfo");
    // Not everything in the save is believed: it claims guild 4 and a ban, but the player is in no
    // guild and isn't banned. The tutorial counts as completed although the save says false.
    ExpectMembers(tables.at("player_data").at(0), {{"silver", 640},
                                                   {"gold", 3.5},
                                                   {"level", 7},
                                                   {"base_id", 2},
                                                   {"title_id", 3},
                                                   {"guild_id", -1},
                                                   {"is_banned", false},
                                                   {"tutorial_completed", true}});
    ExpectMembers(tables.at("player_settings").at(0), {{"check", true}, {"language", 1}, {"sound_ui", 12}});
    // The save lists 1, 3 and 20; the last is left out.
    EXPECT_EQ(tables.at("player_titles").dump(), R"([{"title_id":1},{"title_id":3}])");
    // Exactly the rod of the save: the items that new players get must not be added to it.
    ASSERT_EQ(tables.at("player_inventories").size(), 1);
    ExpectMembers(tables.at("player_inventories").at(0),
                  {{"name", "MarlinMaster-2"}, {"depreciation", 80.5}});
    ExpectMembers(RowWhere(record, "player_skills", "type", 2), {{"level", 3}});
    EXPECT_EQ(tables.at("player_fishes").at(0).at("name"), "Карп");
    // The save has no name for the achievement; the server supplies it.
    ExpectMembers(RowWhere(record, "player_achievements", "type", 1), {{"level", 2}, {"name", "Catcher"}});
    EXPECT_EQ(tables.at("player_stat").at(0).at("bait_used"), 31);
    // Read from the database itself: the role that the save claims must not be stored.
    EXPECT_EQ(server.Query("SELECT staff_role FROM players").at(0).at("staff_role"), "");
}

TEST_F(ServerStorageTest, OnlyTheLastSessionOfAPlayerCounts) {
    server::GameServer server;
    // Both are the same player, so the second entry takes the place of the first, which learns of
    // it through [31].
    TestPlayer first(server);
    TestPlayer second(server);
    first.WaitFor("[31]");
    first.Send({23, 2, "silver", 1});
    second.Send({23, 2, "silver", 2});
    second.Sync();
    // The old session's message must have reached the server before the comparison, or the 2 might
    // stand only because the 1 was still on its way.
    EXPECT_TRUE(server.WaitFor(R"([23,2,"silver",1])"));
    EXPECT_EQ(server.Query("SELECT silver FROM players").at(0).at("silver"), 2);
}

} // namespace
