/*
 * Plays a server that sends nonsense: it takes one well-formed message of each kind and spoils it
 * by swapping values, dropping or reversing parts and cutting the text short. The fixture listens
 * to the log and gathers errors that tell of a failure, while each spoilt message runs through the
 * real queue. Each test ends with the same check, that no failure was logged and that an ordinary
 * full load still brings the player in.
 */
#include "engine/base/Log.h"
#include "game/net/Cloud.h"
#include "game/support/GameScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

#include <mutex>

namespace game::test {
namespace {

using engine::Json;

/// One sound message of each kind that the server sends.
std::vector<Json> SoundMessages() {
    // Starts with the full load, by far the richest message. Whatever is added to this list goes
    // through all three tests, so a new kind of message needs only one valid example here.
    std::vector<Json> messages{MakeFullLoad()};
    for (
        const char* text : {
            "[1,7,30]",
            R"([2,1,2,"Ann","hello"])",
            R"([3,0,[{"name":"a","level":3,"uniqueId":"7"}]])",
            "[4,12]",
            R"([5,"Плотва",0.5])",
            "[7]",
            R"([8,{"0":{"fish_index":1,"fish_name":"Щука","fish_weight":1.5}}])",
            "[11]",
            "[12]",
            "[13]",
            R"([14,["x"]])",
            R"([15,"2024-05-01T10:20:30.123Z"])",
            R"([16,4,{"info":[]}])",
            R"([17,["1"],[2],[]])",
            R"({"t":18,"data":{"days":3}})",
            R"([19,0,[{"name":"a"}]])",
            R"([20,["x"]])",
            "[21]",
            R"({"t":22,"command":0,"data":"{\"id\":5}"})",
            R"({"t":22,"command":1,"data":[]})",
            R"({"t":22,"command":2})",
            R"({"t":24,"kind":1,"config":{"guildEmblemsCount":"12"}})",
            "[31]",
            R"({"t":23,"cloudType":5,"data":{"CRUDType":3,"OldId":5,"NewId":6,"Type":5}})",
            R"({"t":23,"cloudType":8,"data":[{"CRUDType":3,"OldId":9000000001,"NewId":6}]})",
            R"({"t":23,"cloudType":14})",
            R"({"t":23,"cloudType":15})",
            R"({"t":23,"cloudType":17,"data":{"pInfo":{"player_data":[{"id":5}]}}})",
            R"({"t":23,"cloudType":19,"data":[{"bait_used":5,"last_gift_getted":"2024-05-01T10:20:30.123Z"}]})",
            R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":0,"CRUDType":2,"Data":[{"name":"A","id":4}]}})",
            R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":1,"Status":true,"GuildId":4}})",
            R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":1,"CRUDType":2,"Data":{"info":[{"id":9}],
                 "players":[{"player_id":5}],"weeklyTask":[{"type_id":1}]}}})",
            R"({"t":23,"cloudType":20,"data":{"GuildCloudTypes":2,"Data":{"info":[{"id":9}]}}})",
            R"({"t":23,"cloudType":21,"data":[{"fish_index":5,"catched":2,"max_weight":1.5}]})",
            R"({"t":23,"cloudType":22,"data":{"GMapCloudType":0,"OwnersMap":[{"baseId":1,"locationId":2}]}})",
            R"({"t":23,"cloudType":22,"data":{"GMapCloudType":1,"DayStats":[{"guild_id":1}],"WeeklyStats":[],
                 "LocationData":{"baseId":1,"startTime":"2024-05-01","endTime":"2024-05-01","lastUpdated":"2024-05-01"}}})",
            R"({"t":23,"cloudType":24,"data":{"action":"get_mails","mails":[{"id":1,"sent_at":"2024-05-01"}]}})",
            R"({"t":23,"cloudType":24,"data":{"action":"reward_claimed","mail_id":1,"reward":{}}})",
            R"({"t":23,"cloudType":26,"data":{"action":"all","collections":[{"id":1,"items":[
                 {"id":1,"collection_id":1}]}]}})",
            R"({"t":23,"cloudType":26,"data":{"action":"inventory","inventory":[{"item_id":1,"quantity":2}]}})",
            R"({"t":23,"cloudType":26,"data":{"action":"cases","cases":[{"collectionId":1,"quantity":2}]}})",
            R"({"t":23,"cloudType":26,"data":{"action":"open","result":{"item":{"id":1},"progress":{}}}})",
            R"({"t":23,"cloudType":26,"data":{"action":"exchangeItems","result":{"removedItems":[{"itemId":1}],
                 "grantedItem":{"itemId":2}}}})",
        })
        messages.push_back(Json::parse(text));
    return messages;
}

/// Calls `visit` for every value inside, the message itself included.
void ForEachValue(Json& value, const std::function<void(Json&)>& visit) {
    // The visitor runs before the values inside are walked, and the loop then goes over what it
    // left behind. A visitor that changes a value therefore has to restore it before it returns,
    // or the original parts below are never reached.
    visit(value);
    if (value.is_structured())
        for (auto& inner : value)
            ForEachValue(inner, visit);
}

// The scene is built before the constructor's body starts to listen, so errors from starting the
// game are not gathered.
struct NetHostile : testing::Test {
    NetHostile() {
        // The listener captures this and writes to the fixture's vector, so it must not outlive
        // the fixture.
        connection = engine::Log::Listen([this](engine::LogLevel level, const std::string& text) {
            // Keeps the vector whole if lines are logged from several threads.
            const std::lock_guard guard(mutex);
            // Other errors are allowed, since a refused message may well be logged. Only the
            // wording that reports a failure counts.
            if (level == engine::LogLevel::Error && text.find(" failed") != std::string::npos)
                failures.push_back(text);
        });
    }
    /// The full load counts each time.
    void Receive(const Json& message) {
        // Without this the first full load that succeeds would make the game ignore the later
        // ones, and their spoilt parts would go untested.
        Cloud::Instance()->DataLoaded = false;
        game.server.Say(message);
        // The message waits in the scene's queue until it is run, so the handlers work here and
        // before the caller restores the message.
        game.scene->Queue().Run();
        // Answers pile up over thousands of rounds and nobody reads them.
        game.server.sent.clear();
    }
    void ExpectAlive() {
        // Compared with an empty list instead of asking whether it is empty, so that GoogleTest
        // prints the gathered texts.
        EXPECT_EQ(failures, std::vector<std::string>());
        Cloud::Instance()->DataLoaded = false;
        // A well-formed load after all the broken ones shows that nothing left behind blocks the
        // game or spoils the name.
        game.Load();
        EXPECT_TRUE(Cloud::Instance()->DataLoaded);
        EXPECT_EQ(Game::Instance()->Player()->Name(), "Ann");
    }

    GameScene game;
    std::mutex mutex;
    std::vector<std::string> failures;
    // Declared last and so destroyed first, before the vector and the mutex that the listener
    // uses.
    engine::Connection connection;
};

TEST_F(NetHostile, ValuesOfEveryKindInEveryPlace) {
    // Wrong types and awkward values of the right type: 2147483648 is one more than a 32-bit int
    // holds, -9.3e18 lies just below the smallest 64-bit integer, 1e300 fits in none, and the byte
    // ff never occurs in valid UTF-8.
    const std::vector<Json> strangers{nullptr,
                                      true,
                                      -1,
                                      0,
                                      2147483648,
                                      1e300,
                                      -9.3e18,
                                      "",
                                      "Щ\xff",
                                      "12",
                                      Json::array(),
                                      Json::object(),
                                      Json::array({nullptr, Json::array({1}), "x"}),
                                      Json{{"data", 5}}};
    for (const Json& sound : SoundMessages()) {
        Json message = sound;
        ForEachValue(message, [&](Json& value) {
            // Only the values inside are replaced here. Texts that are no message as a whole have
            // their own test below.
            if (&value == &message)
                return;
            for (const Json& stranger : strangers) {
                // One value is wrong at a time while the rest stays sound, so the handlers get as
                // far as that value. The message [4,12] has two values inside and gives 2 times
                // 14, or 28, spoilt messages.
                const Json original = std::exchange(value, stranger);
                Receive(message);
                // Put back before the walk goes on, since the values inside this one come next.
                value = original;
            }
        });
    }
    ExpectAlive();
}

TEST_F(NetHostile, MissingAndReorderedParts) {
    for (const Json& sound : SoundMessages()) {
        Json message = sound;
        ForEachValue(message, [&](Json& value) {
            // Single values have no parts and empty ones nothing to drop. The message itself is
            // visited as well, so its outermost parts go missing too.
            if (!value.is_structured() || value.empty())
                return;
            const Json original = value;
            for (std::size_t i = 0; i < original.size(); ++i) {
                // In an array the later parts move up and take over other meanings: [4,12] without
                // its first part is [12], a message of another kind.
                value.erase(std::next(value.begin(), static_cast<std::ptrdiff_t>(i)));
                Receive(message);
                value = original;
            }
            Json reversed = value.is_array() ? Json::array() : Json::object();
            for (auto item = original.rbegin(); item != original.rend(); ++item) {
                // Only the entries of an object have a key, so arrays are filled by position.
                if (value.is_array())
                    reversed.push_back(*item);
                else
                    reversed[item.key()] = item.value();
            }
            value = reversed;
            Receive(message);
            value = original;
        });
    }
    ExpectAlive();
}

TEST_F(NetHostile, TextsThatAreNoMessage) {
    for (const Json& sound : SoundMessages()) {
        // The link expects a text that holds a list of messages, so the single one is wrapped in
        // an array.
        const std::string text = engine::json::Print(Json::array({sound}));
        // Short texts are cut at each byte, long ones at each 37th to keep the test quick: 5000
        // bytes give 136 cuts. A cut may fall inside a Cyrillic letter, which takes two bytes in
        // UTF-8.
        const std::size_t step = text.size() > 500 ? 37 : 1;
        for (std::size_t length = 0; length < text.size(); length += step)
            game.server.link->HandleData(text.substr(0, length));
    }
    // Nesting without end, nesting that is closed again, lists and values without a message, a
    // message hidden in a string, a number beyond 64 bits and a kind written as text.
    for (const std::string& text :
         {std::string(1'000'000, '['), std::string(300, '[') + std::string(300, ']'), std::string("[]"),
          std::string("5"), std::string("[\"[23,1]\"]"), std::string("[[99999999999999999999]]"),
          std::string("[[\"23\"]]")})
        game.server.link->HandleData(text);
    // Whatever the link made of these texts is handled now, before the log is checked.
    game.Advance();
    ExpectAlive();
}

} // namespace
} // namespace game::test
