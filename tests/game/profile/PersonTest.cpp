/*
 * Feeds the wardrobe, the exchange and the purchase of cases with made-up server messages, then
 * checks the local state and the exact text that goes back. Own plays the server's part: it
 * delivers a catalogue and then an inventory, and empties the list of sent messages, so that a
 * later look at server.sent sees just what the test itself caused. The code under test is reached
 * through singletons and static functions, which is why each test that uses them builds its scene
 * first. Changes count locally at once, and the server's answer settles or reverts them later.
 */
#include "game/profile/wardrobe/CaseTrade.h"
#include "game/profile/wardrobe/ExchangeOffer.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// The row has the form of an inventory entry. Own turns a copy of it into a catalogue entry, so
// one call describes an item for both messages. A quantity of 0 makes an item that is listed but
// gone.
Json Item(int id, int collection, const char* slot, const char* rarity, bool isWorn, int quantity = 1) {
    return {{"item_id", id},         {"collection_id", collection},
            {"slot", slot},          {"rarity", rarity},
            {"quantity", quantity},  {"is_frozen", false},
            {"is_equipped", isWorn}, {"bonus_json", {{"bonusType", "tastyBait"}, {"value", 4}}}};
}

// Case doesn't matter, and several words can mean one slot. What is unknown gets a fallback
// instead of an error: "gloves" become a hat and "mythic" counts as common. A colour asked for by
// the text "Epic" is white, while the enum value has its own.
TEST(Clothes, SlotsAndRaritiesAreReadAsTheServerWritesThem) {
    const std::pair<const char*, ItemCategory> slots[] = {{"HAT", ItemCategory::Hat},
                                                          {"Face", ItemCategory::Head},
                                                          {"Trousers", ItemCategory::Pants},
                                                          {"boots", ItemCategory::Boots},
                                                          {"gloves", ItemCategory::Hat}};
    for (const auto& [slot, category] : slots)
        EXPECT_EQ(MapSlotToCategory(slot), category) << slot;
    EXPECT_EQ(ParseItemRare("LEGENDARY"), ItemRare::Legendary);
    EXPECT_EQ(ParseItemRare("mythic"), ItemRare::Common);
    EXPECT_STREQ(ItemRareColors::GetColors(ItemRare::Epic).second, "#9f39d2");
    EXPECT_STREQ(ItemRareColors::GetColors("Epic").second, "white");
}

struct Person : EconomyScene {
    /// The catalogue knows them, too: looks come from there.
    void Own(const Json& items) {
        const auto say = [this](Json data) {
            Receive(Json{{"t", 23}, {"cloudType", 26}, {"data", std::move(data)}});
        };
        // The catalogue names an item by "id" and the inventory by "item_id". The copy carries
        // both, and the list for the inventory stays as it was.
        Json known = items;
        for (Json& item : known)
            item["id"] = item["item_id"];
        const Json collection{{"id", 1}, {"name", "A"}, {"items", known}};
        // The catalogue goes first, so the looks are there when the inventory refers to them.
        say({{"action", "all"}, {"collections", Json::array({collection})}});
        say({{"action", "inventory"}, {"inventory", items}});
        // Later tests compare the whole list of sent messages, so whatever loading has sent must
        // not stay in it.
        server.sent.clear();
    }
};

TEST(PersonTest, WearsOneItemInEachSlotAndNothingThatIsGone) {
    Person game;
    // Items 3 and 6 are both worn and both are trousers, so they compete for slot 3, and the first
    // one listed wins. Item 14 is marked as worn with a quantity of 0, so slot 1 stays empty.
    game.Own({Item(3, 1, "pants", "rare", true), Item(6, 2, "trousers", "common", true),
              Item(14, 3, "head", "epic", true, 0)});
    const Outfit worn = PersonSystem::Instance()->ShownOutfit();
    // The lines below index the outfit directly, so a wrong size has to end the test here.
    ASSERT_EQ(worn.size(), 5U);
    EXPECT_EQ(worn[3].Index, 3);
    EXPECT_EQ(worn[1].CaseId, 0);
    EXPECT_EQ(worn[0].Name, "Hat");
}

TEST(PersonTest, ChangedClothesGoToTheServerInOneMessage) {
    Person game;
    game.Own({Item(1, 1, "hat", "common", true), Item(9, 2, "hat", "rare", false),
              Item(2, 1, "boots", "uncommon", false)});
    Outfit outfit = PersonSystem::EquipmentItems();
    // Wear compares the wish with what is worn. An unchanged outfit gives false and sends nothing.
    EXPECT_FALSE(PersonSystem::Wear(outfit));
    EXPECT_TRUE(game.server.sent.empty());
    const auto owned = PersonSystem::CosmeticItems();
    // The owned items keep the order of the inventory: index 1 is hat 9 and index 2 is the boots.
    // Slot 0 changes from item 1 to item 9, which takes two entries in the message, the old one
    // off before the new one on. Slot 4 was empty, so the boots need one entry.
    outfit[0] = owned[1];
    outfit[4] = owned[2];
    EXPECT_TRUE(PersonSystem::Wear(outfit));
    EXPECT_EQ(game.server.sent,
              std::vector<std::string>{R"([23,26,3,"batch_equip",{"player_id":57,"items":[)"
                                       R"({"item_id":1,"equipped":false},{"item_id":9,"equipped":true},)"
                                       R"({"item_id":2,"equipped":true}]}])"});
}

TEST(PersonTest, AChangeOfMindCountsBeforeTheServerHasAnswered) {
    Person game;
    game.Own({Item(1, 1, "hat", "common", true), Item(9, 2, "hat", "rare", false)});
    const Outfit before = PersonSystem::EquipmentItems();
    Outfit outfit = before;
    outfit[0] = PersonSystem::CosmeticItems()[1];
    // No answer arrives in this test. The second call is false because the new hat already counts
    // as worn, and the return to the old outfit is a change again for the same reason.
    EXPECT_TRUE(PersonSystem::Wear(outfit));
    EXPECT_FALSE(PersonSystem::Wear(outfit));
    EXPECT_TRUE(PersonSystem::Wear(before));
}

TEST(PersonTest, AnOfferHoldsFiveOfOneRarityAndNoMoreThanThereAre) {
    Person game;
    game.Own({Item(1, 1, "hat", "common", false, 2), Item(6, 2, "pants", "common", false, 3),
              Item(9, 2, "hat", "rare", false), Item(5, 1, "jacket", "legendary", false, 5)});
    ExchangeOffer offer;
    const auto choices = offer.Choices();
    ASSERT_EQ(choices.size(), 3U); // nothing is better than a legend
    const auto add = [&](int choice) { return offer.Add(choices[static_cast<std::size_t>(choice)]); };
    // Only two of item 1 are owned, so the third is refused. Choice 2 is rare and can't join an
    // offer that began with common items.
    EXPECT_TRUE(add(0) && add(0));
    EXPECT_FALSE(add(0));
    EXPECT_FALSE(add(2));
    EXPECT_TRUE(add(1) && add(1));
    // Four items are in the offer, and an incomplete one isn't sent.
    EXPECT_TRUE(offer.Send().empty());
    // Removing place 0 leaves a gap that the next item fills: 1,1,6,6 becomes 6,1,6,6. One of item
    // 1 is free again and takes the fifth place, which gives the order 6,1,6,6,1 in the message.
    // Sending empties the offer.
    offer.Remove(0);
    EXPECT_TRUE(add(1));
    EXPECT_EQ(offer.GetExchangeItems()[0]->Index, 6);
    EXPECT_TRUE(add(0));
    EXPECT_EQ(offer.Send().size(), 5U);
    EXPECT_EQ(offer.Count(), 0);
    EXPECT_EQ(game.server.sent,
              std::vector<std::string>{R"([23,26,3,"exchange",{"player_id":57,"fromItemIds":[6,1,6,6,1]}])"});
}

TEST(PersonTest, OnlyTheServersRefusalGivesTheGoldBack) {
    Person game;
    // A case costs 20 here: 45 falls to 25 and then to 5, which is too little for a third.
    game.SetMoney(0, 45);
    auto& cases = *CaseTrade::Instance();
    EXPECT_EQ(cases.Buy(1), CaseTrade::Purchase::Done);
    EXPECT_EQ(cases.Buy(2), CaseTrade::Purchase::Done);
    EXPECT_EQ(cases.Buy(1), CaseTrade::Purchase::TooExpensive);
    const auto answer = [&](Json data) {
        // The action is added to whatever the caller passes, so an empty object becomes an answer
        // without a result, and that counts as a refusal.
        data["action"] = "grantCase";
        game.Receive(Json{{"t", 23}, {"cloudType", 26}, {"data", std::move(data)}});
    };
    answer({{"result", {{"collectionId", 1}, {"quantity", 1}}}});
    EXPECT_EQ(EconomyScene::Player().Gold(), 5);
    // The first answer settled one of the two purchases. This refusal settles the other and
    // returns its 20. The next one finds no purchase waiting, so the gold stays at 25.
    answer(Json::object());
    EXPECT_EQ(EconomyScene::Player().Gold(), 25);
    answer(Json::object());
    EXPECT_EQ(EconomyScene::Player().Gold(), 25);
}

} // namespace
} // namespace game::test
