/*
 * Feeds server messages to a loaded game and checks what they change in it: player and guild data,
 * saves, signals, and the requests the game sends back. The fixture parses a text and hands it to
 * the scene; the tests then read the outcome from the game's singletons and the replies from
 * game.server.sent. A message is a JSON array or object whose first value is its type, and type 23
 * adds a cloudType that picks the table concerned. Steps within a test build on the state left by
 * earlier ones, so their order matters.
 */
#include "game/economy/Inventories.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/net/ServerMessages.h"
#include "game/net/ServerRemoteConfig.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/profile/Collections.h"
#include "game/social/Mails.h"
#include "game/support/GameScene.h"
#include "game/world/DayNightSystem.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// GoogleTest builds a new fixture for each test, so each body starts with its own GameScene,
// already loaded by the constructor.
struct NetMessages : testing::Test {
    NetMessages() { game.Load(); }
    void Receive(const char* message) { game.Receive(Json::parse(message)); }
    static Player& LocalPlayer() { return *Game::Instance()->Player(); }
    // Returns a reference, not a copy, so a test can read the same field again after a further
    // message: GuildId is 9 at one point in TellOfGuilds and -1 later.
    static StoredData& Saved() { return OrvexSDK::Saves()->StoredData; }

    GameScene game;
};

TEST_F(NetMessages, SetTheClock) {
    // Hour 7 and minute 30 become 7 + 30/60 = 7.5 hours. The tolerance of 0.1 hours leaves room
    // for the game's clock to have moved a little.
    Receive("[1,7,30]");
    EXPECT_NEAR(DayNightSystem::Instance()->Time, 7.5, 0.1);
}

TEST_F(NetMessages, ArriveInOrderWhateverTheirForm) {
    std::vector<int> counts;
    const auto connection = Game::Instance()->NumberOfPlayersOnlineChanged.Connect(
        [&] { counts.push_back(Game::Instance()->NumberOfPlayersOnline); });
    // Say only hands the message over, while Receive in the other tests also has it handled. The
    // counts arrive with the Advance below.
    game.server.Say(Json::array({4, 12}));
    // Keys don't matter for the type: the first value, 4, is taken whatever it is called. This
    // needs a Json that keeps the order in which members were written; one that sorts its keys
    // could not tell this message from the next.
    game.server.Say(Json::parse(R"({"any":4,"count":13})"));
    game.server.Say(Json::parse(R"({"count":13,"any":4})")); // its type is 13
    EXPECT_TRUE(counts.empty());                             // nothing happens off the main thread
    game.Advance();
    // Two entries prove two things: 12 comes before 13, so the order of sending is kept, and the
    // third message, being of another type, added no count.
    EXPECT_EQ(counts, (std::vector{12, 13}));
}

TEST(ServerMessages, KeepTheNewestLinesOfAChat) {
    Json lines = Json::array();
    // Far more lines than may be kept, each a number, so that both the limit and the conversion to
    // text are tested.
    for (int i = 1; i <= 50'000; ++i)
        lines.push_back(i);
    const auto kept = ServerMessages::ChatLines(lines);
    EXPECT_LE(kept.size(), 1000U);
    // The end of the list is the newest line, so trimming has to drop lines from the front.
    EXPECT_EQ(kept.back(), "50000");
    EXPECT_EQ(ServerMessages::ChatLines({"a", "b"}), (std::vector<std::string>{"a", "b"}));
    // A value that isn't an array gives no lines, rather than one line or an error.
    EXPECT_TRUE(ServerMessages::ChatLines("a").empty());
}

TEST_F(NetMessages, ListPlayersByLevel) {
    // The list is unsorted on purpose and holds odd entries: a name that is a number, a numeric
    // uniqueId, two players of level 10 and an empty object. Sorted by falling level it becomes 5,
    // b, a, c and the empty one.
    Receive(R"([3,0,[{"name":"a","level":3},{"name":5,"level":10,"uniqueId":77},{"name":"b","level":10},{},
        {"name":"c","level":1}]])");
    const auto& players = LocalPlayer().CurrentLocation->Players;
    ASSERT_EQ(players.size(), 5U);
    // A name of the wrong type is shown as "-", while a missing one stays empty, as players[4]
    // shows. The player is kept in both cases. A numeric id is turned into text, and a missing
    // guild is -1.
    EXPECT_EQ(players[0].Name, "-");
    EXPECT_EQ(players[0].UniqueId, "77");
    EXPECT_EQ(players[0].GuildId, -1);
    // Both players at the front have level 10, and they stay in the order in which they were sent.
    EXPECT_EQ(players[1].Name, "b");
    EXPECT_EQ(players[2].Name, "a");
    EXPECT_EQ(players[4].Name, ""); // said nothing about itself
    // Type 19 fills the list of the base, where type 3 filled that of the location.
    Receive(R"([19,0,[{"name":"d"}]])");
    EXPECT_EQ(LocalPlayer().CurrentBase->Players.size(), 1U);
    Receive(R"([20,["x","y"]])");
    EXPECT_EQ(LocalPlayer().CurrentBase->Messages, (std::vector<std::string>{"x", "y"}));
}

// The list of records stays empty when the server knows more species than the game has names for.
TEST_F(NetMessages, EverySpeciesHasANameForItsWorldRecord) {
    const int species = FishingSystem::Instance()->Fishes().Rows() - 1; // row 0 is the header
    EXPECT_EQ(FishTable::EnglishNames().size(), species);
}

TEST_F(NetMessages, BringWorldRecords) {
    int updates = 0;
    const auto connection = FishingSystem::Instance()->OnWorldRecordsUpdated.Connect([&] { ++updates; });
    // The records come keyed by fish number and out of order. Number 1 is sent first, yet ends up
    // at index 1, behind number 0. The stored ids also differ from those sent: location 1 is kept
    // as 2, and title 3 as 2.
    Receive(R"([8,{"1":{"fish_name":"Щука","location_id":1,"title_id":3},"0":{"fish_name":"Карась"}}])");
    const auto& records = FishingSystem::Instance()->FishesWorldRecord;
    ASSERT_EQ(records.size(), 2U);
    EXPECT_EQ(records[0].FishName, "Карась");
    EXPECT_EQ(records[1].LocationId, 2);
    EXPECT_EQ(records[1].PlayerTitle, 2);

    // 500 records are more than there are named species. The game then empties the list it had and
    // raises no signal, so updates stays at the 1 from the first message.
    auto tooMany = Json::object();
    for (int i = 0; i < 500; ++i)
        tooMany[std::to_string(i)] = Json::object();
    game.Receive(Json::array({8, tooMany}));
    EXPECT_TRUE(records.empty());
    EXPECT_EQ(updates, 1);
}

TEST_F(NetMessages, NameTheStaff) {
    // Ids may come as text or as numbers, even mixed in one list, and are kept as text. The first
    // list names the developers and the second the moderators; an empty one is valid.
    Receive(R"([17,["12",34],[],["\"56\""]])");
    EXPECT_EQ(Game::Instance()->DeveloperIds, (std::vector<std::string>{"12", "34"}));
    EXPECT_TRUE(Game::Instance()->ModeratorIds.empty());
}

TEST_F(NetMessages, MuteFromTheServersTimeOn) {
    const char* mute = R"({"t":18,"data":{"days":3}})";
    // Drops what loading has sent, so that the counts below concern this test alone.
    game.server.sent.clear();
    Receive(mute);
    EXPECT_EQ(Saved().MutedDays, 3);
    // Count is given just the beginning of a message here, so it finds a last_muted write whatever
    // time it carries.
    EXPECT_EQ(game.server.Count(R"([23,2,"last_muted")"), 0); // the time isn't known yet
    // The server's time releases the waiting write. It is sent without the fraction and the Z:
    // 10:20:30.123Z becomes 10:20:30.
    Receive(R"([15,"2024-05-01T10:20:30.123Z"])");
    EXPECT_EQ(game.server.Count(R"([23,2,"last_muted","2024-05-01T10:20:30"])"), 1);
    Receive(R"([15,"2024-05-01T11:20:30.123Z"])");
    // A later time message doesn't write again: the mute was waiting for the first one only.
    EXPECT_EQ(game.server.Count(R"([23,2,"last_muted")"), 1);
    // With the time known, a new mute is written at once, using the latest time received,
    // 11:20:30.
    Receive(mute);
    EXPECT_EQ(game.server.Count(R"([23,2,"last_muted","2024-05-01T11:20:30"])"), 1);
}

TEST_F(NetMessages, TellEventsToWhomItMayConcern) {
    auto& messages = NetworkManager::Instance()->Messages();
    // Declared before the connections and so destroyed after them, because the handlers hold a
    // reference to it.
    std::vector<std::string> heard;
    engine::Connections connections;
    connections +=
        messages.OnChatMessage.Connect([&](int channel, int kind, const auto& user, const auto& text) {
            heard.push_back(std::to_string(channel) + std::to_string(kind) + user + text);
        });
    connections += messages.OnFishReceived.Connect(
        [&](const auto& name, float weight) { heard.push_back(name + std::to_string(weight)); });
    connections += messages.OnPlayerBanned.Connect([&](const auto&) { heard.emplace_back("banned"); });
    connections += messages.OnSessionTerminated.Connect([&](const auto&) { heard.emplace_back("closed"); });
    for (const char* message : {R"([2,1,2,"Ann","hello"])", R"([5,"Плотва",0.5])", "[21]", "[31]"})
        Receive(message);
    // One entry for each message, in order. The first reads channel 1, kind 2, user and text run
    // together; std::to_string writes 0.5 with six decimals.
    EXPECT_EQ(heard, (std::vector<std::string>{"12Annhello", "Плотва0.500000", "banned", "closed"}));
}

TEST_F(NetMessages, ReplaceTheConfiguration) {
    const auto& config = NetworkManager::Instance()->SRemoteConfig();
    // Values are kept as text, so the number 5 is read back as "5".
    Receive(R"({"t":24,"kind":1,"config":{"guildEmblemsCount":"12","other":5}})");
    EXPECT_EQ(config.GetKey("guildEmblemsCount"), "12");
    EXPECT_EQ(config.GetKey("other"), "5");
    // A message of kind 2 with an empty config leaves the present values alone. One of kind 1
    // replaces them all: after the next such message guildEmblemsCount is gone, not merely
    // unchanged.
    Receive(R"({"t":24,"kind":2,"config":{}})");
    EXPECT_EQ(config.GetKey("other"), "5");
    Receive(R"({"t":24,"kind":1,"config":{"other":6}})");
    EXPECT_EQ(config.GetKey("guildEmblemsCount"), std::nullopt);
}

TEST_F(NetMessages, GiveFishAndItemsNewIds) {
    std::vector<int> ids;
    const auto connection = Cloud::Instance()->Table<Inventories>().OnItemIdChanged.Connect(
        [&](InventoryType type, int oldId, int newId) {
            ids = {static_cast<int>(type), oldId, newId};
        });
    // Neither of these two may raise the signal: the first has CRUDType 1 instead of 3, the second
    // a Type that isn't accepted. The third differs from each in that one value and gets through.
    Receive(R"({"t":23,"cloudType":5,"data":{"CRUDType":1,"OldId":5,"NewId":6,"Type":5}})");
    Receive(R"({"t":23,"cloudType":5,"data":{"CRUDType":3,"OldId":5,"NewId":6,"Type":9}})");
    EXPECT_TRUE(ids.empty());
    Receive(R"({"t":23,"cloudType":5,"data":{"CRUDType":3,"OldId":5,"NewId":6,"Type":5}})");
    EXPECT_EQ(ids, (std::vector{5, 5, 6}));

    // Fish changes may come as a list. The first entry and the one without ids must not keep the
    // third from being applied. Its old id, 9000000001, doesn't fit in 32 bits, so ids have to be
    // read as 64-bit numbers.
    Receive(R"({"t":23,"cloudType":8,"data":[{"CRUDType":3,"OldId":1,"NewId":2},{"CRUDType":4},
        {"CRUDType":3,"OldId":9000000001,"NewId":77}]})");
    EXPECT_EQ(LocalPlayer().FishCage().Fishes[0].Id, 77);
}

TEST_F(NetMessages, TellOfGuilds) {
    auto& guilds = *GuildSystem::Instance();
    // Position isn't in the message: it follows from the place in the list, so the second guild,
    // at index 1, gets 2.
    Receive(R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":0,"CRUDType":2,"Data":[{"name":"A","id":4},
        {"name":"B","id":5,"emblem":3,"first_color":"#112233FF","points":7}]}})");
    ASSERT_EQ(guilds.Leaderboard.size(), 2U);
    EXPECT_EQ(guilds.Leaderboard[1].Position, 2);
    EXPECT_EQ(guilds.Leaderboard[1].Flag.FirstColor, "#112233FF");

    LocalPlayer().SetGold(50);
    game.server.sent.clear();
    // A successful creation costs 20 gold, 50 - 20 = 30, and makes the game ask for the new guild
    // with the same message that Guilds::GetGuild(9) sends. With Status false nothing is taken.
    Receive(R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":1,"Status":true,"GuildId":9}})");
    EXPECT_EQ(LocalPlayer().Gold(), 30);
    EXPECT_EQ(game.server.Count("[23,20,1,2,9]"), 1);
    Receive(R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":1,"Status":false}})");
    EXPECT_EQ(LocalPlayer().Gold(), 30);

    // The full guild data, which also stores the guild's id in the save. Messages come oldest
    // first and are kept newest first; members are ranked by points, so 58 with 4 points precedes
    // 57 with 1.
    Receive(R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":2,"DaysToUpdateWT":3,"Data":{
        "info":[{"id":9,"name":"Pikes","last_messages":["old","new"]}],"weeklyTask":[{"id":2,"count":5}],
        "players":[{"player_id":57,"points":1},{"player_id":58,"points":4,"title_id":2}]}}})");
    const auto& guild = LocalPlayer().Guild();
    EXPECT_EQ(guild.Name, "Pikes");
    EXPECT_EQ(guild.DaysToUpdate, 3);
    EXPECT_EQ(guild.LastMessages.front(), "new");
    EXPECT_EQ(guild.SortedByPointsMemberships.front()->PlayerId, "58");
    EXPECT_EQ(guild.WeeklyTask->Count, 5);
    EXPECT_EQ(Saved().GuildId, 9);

    game.server.sent.clear();
    // An empty info list means that the player has no guild. The saved id returns to -1, and that
    // is also written to the server.
    Receive(
        R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":2,"Data":{"info":[],"players":[]}}})");
    EXPECT_EQ(Saved().GuildId, -1);
    EXPECT_FALSE(LocalPlayer().IsInGuild());
    EXPECT_EQ(game.server.Count(R"([23,2,"guild_id",-1])"), 1);
}

TEST_F(NetMessages, KeepTournamentsForAWhile) {
    auto& map = Cloud::Instance()->Table<GuildMap>();
    int received = 0;
    const auto connection = map.OnCurrentLocationReceived.Connect([&] { ++received; });
    // Base ids are one higher in the message than in the game: baseId 1 is looked up as base 0,
    // while locationId 2 stays 2 here.
    Receive(R"({"t":23,"cloudType":22,"data":{"GMapCloudType":0,"OwnersMap":[{"baseId":1,"locationId":2,
        "ownerGuildId":9,"fishTarget":"Щука"}]}})");
    ASSERT_TRUE(map.GetLocationOwner(0, 2));
    EXPECT_EQ(map.GetLocationOwner(0, 2)->OwnerGuildId, 9);
    EXPECT_FALSE(map.GetLocationOwner(1, 2));

    const char* location =
        R"({"t":23,"cloudType":22,"data":{"GMapCloudType":1,"DayStats":[{"guild_id":9,"count":2}],
        "LocationData":{"baseId":2,"locationId":3,"startTime":"2024-05-01T10:20:30.000Z",
        "endTime":"2024-05-02T10:20:30.000Z","lastUpdated":"2024-05-01T10:20:30.000Z"}}})";
    // The data received now also answers GetLocationInfo(1, 2) below, for a limited time.
    Receive(location);
    EXPECT_EQ(received, 1);
    EXPECT_EQ(map.CurrentLocationData->DailyStats[0].Points, 2);
    game.server.sent.clear();
    // At 14 seconds the stored data is still used: the signal is raised again, and nothing is
    // sent.
    game.clock->Advance(engine::FromSeconds(14));
    map.GetLocationInfo(1, 2);
    EXPECT_EQ(received, 2);
    EXPECT_TRUE(game.server.sent.empty());
    // 15 seconds after the message the data is too old. The call in between didn't extend its
    // life, so the game asks the server and raises no signal until an answer comes.
    game.clock->Advance(engine::FromSeconds(1));
    map.GetLocationInfo(1, 2);
    EXPECT_EQ(received, 2);
    EXPECT_EQ(game.server.sent, std::vector<std::string>{"[23,22,1,1,2]"});
}

TEST_F(NetMessages, FillTheMailbox) {
    auto& mails = Cloud::Instance()->Table<Mails>();
    // Mails are sorted newest first. Number 4 has a date that can't be read and gets 01.06.2026
    // instead, which puts it in front of the others.
    Receive(R"({"t":23,"cloudType":24,"data":{"action":"get_mails","mails":[
        {"id":1,"sent_at":"2024-04-13T10:20:30.000Z","reward_json":"{}","is_read":true},
        {"id":2,"sent_at":"2024-05-02T10:20:30.000Z","feedback_id":null},
        {"id":3,"sent_at":"2024-05-02T09:20:30.000Z","reward_json":{"gold":5}},
        {"id":4,"sent_at":"never"}]}})");
    std::vector<std::string> ids;
    for (const auto& mail : mails.PlayerMails)
        ids.push_back(mail.id);
    EXPECT_EQ(ids, (std::vector<std::string>{"4", "2", "3", "1"}));
    EXPECT_EQ(mails.PlayerMails[0].date, "01.06.2026");
    EXPECT_EQ(mails.PlayerMails[1].feedbackId, -1);
    // Mails 2, 3 and 4 are unread, as a missing is_read counts as false. Mails 1 and 3 have a
    // reward: it may be text or an object, and even the text "{}" counts.
    EXPECT_EQ(mails.GetUnreadMailsCount(), 3);
    EXPECT_EQ(mails.GetUnclaimedRewardsCount(), 2);

    int gold = 0;
    const auto connection =
        mails.OnRewardClaimed.Connect([&](const MailEntry&, const Json& reward) { gold = reward["gold"]; });
    // A mail's id may be a number or text, as in the next message. Deleting the unknown mail 44
    // changes nothing, and neither does a get_mails answer without a list.
    Receive(R"({"t":23,"cloudType":24,"data":{"action":"mail_opened","mail_id":2}})");
    Receive(
        R"({"t":23,"cloudType":24,"data":{"action":"reward_claimed","mail_id":"3","reward":{"gold":5}}})");
    Receive(R"({"t":23,"cloudType":24,"data":{"action":"mail_deleted","mail_id":4}})");
    Receive(R"({"t":23,"cloudType":24,"data":{"action":"mail_deleted","mail_id":44}})");
    Receive(R"({"t":23,"cloudType":24,"data":{"action":"get_mails"}})");
    EXPECT_EQ(mails.PlayerMails.size(), 3U);
    // Mail 3 is the unread one, since claiming its reward doesn't mark it as read. Mail 1 still
    // has its reward to claim.
    EXPECT_EQ(mails.GetUnreadMailsCount(), 1);
    EXPECT_EQ(mails.GetUnclaimedRewardsCount(), 1);
    EXPECT_EQ(gold, 5);
}

TEST_F(NetMessages, KeepCollections) {
    auto& collections = Cloud::Instance()->Table<Collections>();
    const auto receive = [this](const char* data) {
        // Json keeps "t" as the first member, which makes 23 the type of the message.
        game.Receive(Json{{"t", 23}, {"cloudType", 26}, {"data", Json::parse(data)}});
    };
    game.server.sent.clear();
    // Incomplete or unsuitable entries are left out one by one: two of the three collections
    // remain, and item 11, which has nothing but an id, is dropped. The catalogue's arrival makes
    // the game request the inventory of player 57.
    receive(R"({"action":"all","collections":[{"id":1,"name":"A","items":[
        {"id":10,"collection_id":1,"slot":"hat","rarity":"rare","bonus_json":{"value":2}},{"id":11}]},
        {"id":2,"name":"B","min_game_version":"1.3.6.0"},{"id":3,"name":"C","min_game_version":"soon"}]})");
    EXPECT_EQ(collections.AllCollections.size(), 2U);
    EXPECT_EQ(collections.AllItems.size(), 1U);
    EXPECT_EQ(game.server.sent, std::vector<std::string>{R"([23,26,2,"inventory",{"player_id":57}])"});

    // The player's items are completed from the catalogue. Slot and bonus of item 10 come from
    // there, while the rarity sent here wins. Item 99 is unknown to the catalogue and is kept all
    // the same.
    receive(
        R"({"action":"inventory","inventory":[{"item_id":10,"quantity":2,"is_equipped":true,"rarity":"epic"},
        {"item_id":99,"quantity":1}]})");
    ASSERT_EQ(collections.PlayerItems.size(), 2U);
    // Copies the pointer, not the item, so the checks below see how later messages change this
    // same object.
    const auto item = collections.PlayerItems[0];
    EXPECT_EQ(item->slot, "hat");
    EXPECT_EQ(item->rarity, "epic");
    EXPECT_EQ(item->bonusJson, R"({"value":2})");
    EXPECT_EQ(collections.AllItems[0]->rarity, "rare"); // not the same object

    receive(
        R"({"action":"cases","cases":[{"collectionId":1,"quantity":3},{"collectionId":2,"quantity":1}]})");
    // The quantity is the new total, not an addition: the cases go from 3 to 4, not to 7.
    receive(R"({"action":"grantCase","result":{"collectionId":1,"quantity":4}})");
    EXPECT_EQ(collections.PlayerCases[0].quantity, 4);
    // Opening a case adds one to the item already owned, 2 + 1 = 3, and takes the number of cases
    // from casesLeft. The progress is filed under collection 1, and a last item that isn't sent
    // becomes 0.
    receive(R"({"action":"open","result":{"item":{"id":10,"collection_id":1},"casesLeft":3,
        "progress":{"open_count":1}}})");
    EXPECT_EQ(item->quantity, 3);
    EXPECT_EQ(collections.PlayerCases[0].quantity, 3);
    EXPECT_EQ(collections.PlayerProgress.at(1).lastItemId, 0);

    std::string crafted;
    const auto connection =
        collections.OnItemCrafted.Connect([&](const CollectionItem& made, const std::string& slot) {
            crafted = std::to_string(made.itemId) + slot;
        });
    // Here newQuantity is again a total. Item 10 falls to 0 but stays in the list, so with the new
    // item 12 the player has three entries.
    receive(R"({"action":"exchangeItems","result":{"removedItems":[{"itemId":10,"newQuantity":0}],
        "grantedItem":{"itemId":12,"newQuantity":1,"collectionId":1,"slot":"trousers"}}})");
    EXPECT_EQ(collections.PlayerItems.size(), 3U);
    EXPECT_EQ(item->quantity, 0);
    EXPECT_EQ(crafted, "12trousers");
}

} // namespace
} // namespace game::test
