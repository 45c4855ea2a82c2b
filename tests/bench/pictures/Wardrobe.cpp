/*
 * Shows clothes in all their places: worn by the angler, in the wardrobe, in the exchange and as
 * prizes from cases. Stock plays the server and sends the collections, the inventory and the
 * cases; the later steps build on one another, from OpenExchange to OfferFive and from OpenCase to
 * ShowPrize. ShowOutfits needs no server data and draws its people straight onto the panel.
 */
#include "bench/pictures/Pictures.h"

#include "game/profile/ui/wardrobe/PersonElement.h"
#include "server/CosmeticCatalogue.h"

namespace game::test {
namespace {

using engine::Json;

void Say(ScreenScene& game, Json data) {
    game.Receive(Json{{"t", 23}, {"cloudType", 26}, {"data", std::move(data)}});
}

Json Described(const server::CosmeticItem& item) {
    Json row{{"id", item.id}, {"collection_id", item.collection}};
    // Where both have the same key, the value from Describe replaces the one set above.
    row.update(server::Describe(item));
    return row;
}

/// A player with some clothes: the first four of the first set are worn.
void Stock(ScreenScene& game) {
    Json collections = Json::array();
    Json inventory = Json::array();
    for (const auto& collection : server::CosmeticCollections()) {
        Json items = Json::array();
        for (const auto& item : collection.items) {
            items.push_back(Described(item));
            // Item 6 comes seven times because the exchange pictures offer up to five of it: three
            // clicks in OpenExchange and two more in OfferFive. The others get one to three
            // pieces, for example 3 of item 14, since 14 % 3 is 2.
            inventory.push_back({{"item_id", item.id},
                                 {"quantity", item.id == 6 ? 7 : 1 + item.id % 3},
                                 {"is_equipped", item.id < 5}});
        }
        collections.push_back({{"id", collection.id},
                               {"name", collection.name},
                               {"sprite_name", collection.sprite},
                               {"items", std::move(items)}});
    }
    Say(game, {{"action", "all"}, {"collections", std::move(collections)}});
    Say(game, {{"action", "inventory"}, {"inventory", std::move(inventory)}});
    Say(game, {{"action", "cases"}, {"cases", {{{"collectionId", 3}, {"quantity", 2}}}}});
}

void OpenExchange(ScreenScene& game) {
    Stock(game);
    game.Click("outfit-button");
    game.Click("craft-btn");
    for (int i = 0; i < 3; ++i)
        game.Click("UpgradeCustomizationItems/clothes-6");
}

void OfferFive(ScreenScene& game) {
    OpenExchange(game);
    for (int i = 0; i < 2; ++i)
        game.Click("UpgradeCustomizationItems/clothes-6");
    game.Click("exchange-button");
}

void OpenCase(ScreenScene& game) {
    Stock(game);
    game.Click("collection-button");
    game.Click("CollectionShopScreen/shop-cell");
}

void ShowPrize(ScreenScene& game) {
    OpenCase(game);
    game.Click("collection-case-open");
    // This is the answer to the click on the open button; the picture case-rattles stops just
    // before it. One case is left of the two that Stock handed out.
    Say(game, {{"action", "open"},
               {"result",
                {{"item", Described(*server::FindCosmeticItem(14))},
                 {"casesLeft", 1},
                 {"progress", {{"open_count", 1}, {"last_item_id", 14}}}}}});
    game.Wait(3);
}

/// Everybody in one whole outfit, and below in a mixture.
void ShowOutfits(ScreenScene& game) {
    constexpr int kLooks = 8;
    auto& sheet = game.Panel().Root().Add<engine::Element>();
    sheet.SetInlineStyle("position: absolute; inset: 0; flex-direction: row; flex-wrap: wrap; padding: 20px; "
                         "background-color: #7fc4ec");
    for (int i = 0; i < 2 * kLooks; ++i) {
        auto& person = sheet.Add<PersonElement>();
        // With its margins a person is 234px wide, so eight and the padding take 1912px. A panel
        // at least that wide, but below the 2146px for nine, puts the whole outfits in the upper
        // row and the mixtures in the lower.
        person.SetInlineStyle("width: 230px; height: 318px; margin: 90px 2px");
        Outfit outfit(kItemCategoryCount);
        // The first eight people wear one look in all slots. After that the look moves on by 3 per
        // slot: person 8 wears 0, 3, 6, 1 and so on. As 3 and 8 share no factor, a look returns
        // only after eight slots.
        for (int slot = 0; slot < kItemCategoryCount; ++slot)
            outfit[static_cast<std::size_t>(slot)].CaseId = i < kLooks ? i : (i + 3 * slot) % kLooks;
        person.Wear(outfit);
    }
    game.Wait(0.2);
}

const Pictures kPictures{
    {"outfits", ShowOutfits},
    {"wardrobe",
     [](ScreenScene& game) {
         Stock(game);
         game.Click("outfit-button");
         game.Click("PersonCustomization/clothes-8");
     }},
    {"wardrobe-empty", Menu("outfit-button")},
    {"angler-dressed", Stock},
    {"exchange", OpenExchange},
    {"exchange-star", OfferFive},
    {"exchange-prize",
     [](ScreenScene& game) {
         OfferFive(game);
         Say(game, {{"action", "exchangeItems"},
                    {"result", {{"grantedItem", {{"itemId", 8}, {"newQuantity", 1}, {"slot", "jacket"}}}}}});
         game.Wait(2.2);
     }},
    {"cases",
     [](ScreenScene& game) {
         Stock(game);
         game.Click("collection-button");
     }},
    {"case", OpenCase},
    {"case-rattles",
     [](ScreenScene& game) {
         OpenCase(game);
         game.Click("collection-case-open");
     }},
    {"case-prize", ShowPrize},
};

} // namespace
} // namespace game::test
