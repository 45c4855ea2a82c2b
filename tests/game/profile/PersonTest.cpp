#include "game/profile/Collections.h"
#include "game/profile/wardrobe/CollectionItemManager.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/support/EconomyScene.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

Json Item(int id, int collection, const char* slot, const char* rarity, bool isWorn, int quantity = 1) {
    return {{"item_id", id},         {"collection_id", collection},
            {"slot", slot},          {"rarity", rarity},
            {"quantity", quantity},  {"is_frozen", false},
            {"is_equipped", isWorn}, {"bonus_json", {{"bonusType", "tastyBait"}, {"value", 4}}}};
}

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
    void Own(const Json& items) {
        Receive(
            Json{{"type", 23}, {"cloudType", 26}, {"data", {{"action", "inventory"}, {"inventory", items}}}});
        server.sent.clear();
    }
};

TEST(PersonTest, WearsOneItemInEachSlotAndNothingThatIsGone) {
    Person game;
    game.Own({Item(3, 1, "pants", "rare", true), Item(6, 2, "trousers", "common", true),
              Item(14, 3, "head", "epic", true, 0)});
    const Outfit worn = PersonSystem::Instance()->ShownOutfit();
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
    EXPECT_FALSE(PersonSystem::Wear(outfit));
    EXPECT_TRUE(game.server.sent.empty());
    const auto owned = PersonSystem::CosmeticItems();
    outfit[0] = owned[1];
    outfit[4] = owned[2];
    EXPECT_TRUE(PersonSystem::Wear(outfit));
    EXPECT_EQ(game.server.sent,
              std::vector<std::string>{R"([23,26,3,"batch_equip",{"player_id":57,"items":[)"
                                       R"({"item_id":1,"equipped":false},{"item_id":9,"equipped":true},)"
                                       R"({"item_id":2,"equipped":true}]}])"});
}

} // namespace
} // namespace game::test
