// What the wardrobe, the cases, the profile and the settings do when the player is quicker than the server,
// or goes somewhere else in between.

#include "engine/base/Files.h"
#include "engine/net/HttpRequest.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/profile/Identity.h"
#include "game/support/ScreenScene.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

namespace game::test {
namespace {

using engine::Json;

// Holds the server's answers and the click paths that the screen tests share. The helpers build on
// one another's state: a case can be looked into only after Stock has filled the shop and the
// collection button has opened it.
struct ProfileScreens : ScreenScene {
    // The table number tells which part of the game the answer is for: 26 for clothes and cases,
    // 17 for the profile in OwnProfile.
    void Say(Json data, int table = 26) {
        Receive(Json{{"t", 23}, {"cloudType", table}, {"data", std::move(data)}});
    }
    /// Two sets with a hat each. The player has a case of both and five hats of the first.
    void Stock() {
        Json sets = Json::array();
        // Each hat has the same id as its set, so one number identifies both in the tests.
        for (const int id : {1, 2})
            sets.push_back({{"id", id}, {"name", id == 1 ? "Set A" : "Set B"}, {"items", {Hat(id)}}});
        Say({{"action", "all"}, {"collections", sets}});
        // This row holds just an id and a quantity. Slot, rarity and set have to come from the
        // catalogue sent before it. Five is exactly what one exchange takes.
        Say({{"action", "inventory"}, {"inventory", {{{"item_id", 1}, {"quantity", 5}}}}});
        Say({{"action", "cases"},
             {"cases", {{{"collectionId", 1}, {"quantity", 1}}, {{"collectionId", 2}, {"quantity", 2}}}}});
    }
    static Json Hat(int set) {
        return {{"id", set}, {"collection_id", set}, {"slot", "hat"}, {"rarity", "common"}};
    }
    // Numbers start at 1 like the set ids, while the cells are counted from 0.
    void LookIntoCase(int number) {
        Click(*Shown("shop-scroll-view").FindAll("shop-cell").at(static_cast<std::size_t>(number - 1)));
    }
    // The set is the one the server reports, which need not be the one on the screen. That
    // difference is what the test of the late prize relies on.
    void AnswerOpening(int set) {
        Say({{"action", "open"},
             {"result", {{"item", Hat(set)}, {"casesLeft", 1}, {"progress", {{"last_item_id", set}}}}}});
        // Gives the opening time to play before the caller clicks again.
        Wait(2);
    }
    // Ends with a full offer that hasn't been sent. The same tile is clicked five times, which
    // works because Stock gives five of that hat.
    void OfferFive() {
        Click("outfit-button");
        Click("craft-btn");
        for (int i = 0; i < 5; ++i)
            Click("UpgradeCustomizationItems/clothes-1");
    }
    // Leaves the current screen by way of the gold display and comes back, so the screen is
    // entered a second time in the middle of what the player was doing.
    void VisitTheBank() {
        Click("options-bar__gold-currency-group/options-bar__currency-button");
        Click("BankShopScreen/back-btn");
    }
    void Hover(engine::Vec2 onPanel) {
        // The pointer is moved in screen coordinates, whereas the bounds of an element are in
        // those of the panel. The short wait lets the interface notice the move.
        engine::UserInterface::Instance()->GetInput().MovePointer(Panel().ToScreen(onPanel));
        Wait(0.1);
    }
    [[nodiscard]] bool IsPurseShown() const {
        // The purse is hidden by moving it above the upper edge, so its position tells whether it
        // can be seen.
        return Shown("options-bar__gold-currency-group").WorldBound().y >= 0;
    }
};

TEST(CaseWindow, ALatePrizeIsThatOfTheCaseThatWasOpened) {
    ProfileScreens game;
    game.Stock();
    game.Click("collection-button");
    // The first round opens case 2 and finishes normally, so a prize of Set B has already been on
    // the screen when the second round starts.
    game.LookIntoCase(2);
    game.Click("collection-case-open");
    game.AnswerOpening(2);
    game.Click("CollectionShopScreen/opening-case-panel");
    game.Click("CollectionShopScreen/back-btn");

    game.LookIntoCase(1);
    game.Click("collection-case-open");
    // Without an answer the purse has to come back by itself, so that the player isn't stuck in
    // the window.
    game.Wait(11); // no answer
    EXPECT_TRUE(game.IsPurseShown());
    game.Click("CollectionShopScreen/back-btn");
    game.LookIntoCase(2);
    // The player is looking at case 2 when the prize of case 1 arrives. The name has to follow the
    // answer, so it is "Set A" and not that of the open window.
    game.AnswerOpening(1);
    EXPECT_EQ(game.Text("CollectionShopScreen/case-item-collection-name"), "Set A");
}

TEST(CaseWindow, ABoughtCaseCanBeOpenedAtOnce) {
    ProfileScreens game;
    game.Stock();
    // An empty list replaces the cases from Stock, so the player has none and the button is
    // hidden.
    game.Say({{"action", "cases"}, {"cases", Json::array()}});
    game.Click("collection-button");
    game.LookIntoCase(1);
    EXPECT_FALSE(game.IsShown("collection-case-open"));
    // The window stays open while the bought case arrives, so the button must appear without a
    // second visit.
    game.Say({{"action", "grantCase"}, {"result", {{"collectionId", 1}, {"quantity", 1}}}});
    EXPECT_TRUE(game.IsShown("collection-case-open"));
}

TEST(CaseWindow, ADoubleClickDoesNotHideThePrize) {
    ProfileScreens game;
    game.Stock();
    game.Click("collection-button");
    game.LookIntoCase(1);
    game.Click("collection-case-open");
    // Sent directly, because AnswerOpening would wait and the clicks have to fall into the opening
    // itself.
    game.Say({{"action", "open"},
              {"result",
               {{"item", ProfileScreens::Hat(1)}, {"casesLeft", 0}, {"progress", {{"last_item_id", 1}}}}}});
    // The second click of the pair must not close the panel, or the prize would be gone before it
    // was seen. After a pause a single click does close it.
    game.Click("CollectionShopScreen/opening-case-panel", 2);
    EXPECT_TRUE(game.IsShown("CollectionShopScreen/case-item-name"));
    game.Wait(1);
    game.Click("CollectionShopScreen/opening-case-panel");
    EXPECT_FALSE(game.IsShown("CollectionShopScreen/opening-case-panel"));
}

TEST(ExchangeWindow, ThePurseStaysWhenThePlayerLeavesBeforeThePrize) {
    ProfileScreens game;
    game.Stock();
    game.OfferFive();
    game.Click("exchange-button");
    game.Click("exchange-panel"); // doesn't want to wait
    // All five hats are used up, and one of the second set comes in return. The answer arrives
    // after the player has clicked on the panel to skip the wait.
    game.Say(
        {{"action", "exchangeItems"},
         {"result",
          {{"removedItems", {{{"itemId", 1}, {"newQuantity", 0}}}},
           {"grantedItem", {{"itemId", 2}, {"newQuantity", 1}, {"collectionId", 2}, {"slot", "hat"}}}}}});
    game.Click("UpgradeCustomizationItems/home-btn");
    // Whatever the exchange has still to do runs out here, after the window was left. Without this
    // wait the purse would be checked too early.
    game.Wait(2);
    EXPECT_TRUE(game.IsPurseShown());
}

TEST(ExchangeWindow, ShowsWhatIsOfferedAfterAVisitToTheBank) {
    ProfileScreens game;
    game.Stock();
    game.OfferFive();
    game.VisitTheBank();
    game.Click("exchange-button");
    // Only a full offer is sent, so one message shows that the five hats survived the way to the
    // bank and back.
    EXPECT_EQ(game.server.Count("[23,26,3,\"exchange\""), 1);
}

TEST(SettingsWindow, KeepsAVolumeThatWasMovedAfterAVisitToTheBank) {
    ProfileScreens game;
    game.Click("menu-screen__settings-btn");
    game.VisitTheBank();
    // The slider is moved after the return, so the test fails if the screen entered for the second
    // time is no longer connected to the settings. The value is read after the screen is closed.
    game.Shown("SettingsScreen").Find<engine::IntegerSlider>()->SetValue(77);
    game.Click("SettingsScreen/home-btn");
    EXPECT_EQ(Saved().SoundNatures, 77);
}

struct OwnProfile : ProfileScreens {
    OwnProfile() {
        // The id is set before the click, because opening the profile asks for the player with
        // this number and the answer below is for the same one.
        Saved().UserUniqueId = "57";
        Click("profile-bar");
        Say({{"pInfo", {{"player_data", {{{"id", 57}, {"user_name", "Ann"}, {"title_id", 1}}}}}}}, 17);
        Wait(0.1);
    }
};

TEST(ProfileScreen, IsAskedForAgainAfterAVisitToTheBank) {
    OwnProfile game;
    game.Click("profile-text-vip");
    game.Click("BankShopScreen/back-btn");
    // The first request comes from the constructor opening the profile, the second from the
    // return.
    EXPECT_EQ(game.server.Count("[23,16,2,57]"), 2) << "what was bought there isn't seen";
}

TEST(ProfileScreen, SaysWhatCanBeChanged) {
    OwnProfile game;
    for (const char* line : {"profile-text-name", "profile-text-titles"}) {
        // The text is read before the pointer arrives, since hovering replaces it with the hint.
        const std::string text = game.Text(line);
        game.Hover(game.Shown(line).WorldBound().Centre());
        EXPECT_EQ(game.Text(line), "Click to change");
        // This point lies away from both lines, so the original text has to return.
        game.Hover({20, 500});
        EXPECT_EQ(game.Text(line), text);
    }
}

TEST(ProfileScreen, EscapeClosesItsQuestions) {
    OwnProfile game;
    for (const auto& [line, question] : {std::pair("profile-text-name", "name-edit-popup"),
                                         std::pair("profile-text-titles", "title-select-popup")}) {
        game.Click(line);
        EXPECT_TRUE(game.IsShown(question));
        // One press closes the question alone. The profile under it must still be there at the
        // end.
        game.Panel().KeyPressed(engine::Key::Escape, false, false);
        EXPECT_FALSE(game.IsShown(question));
    }
    EXPECT_TRUE(game.IsShown("ProfileScreen"));
}

TEST(ProfileScreen, TheQuestionForANameGoesWhenItIsSettled) {
    OwnProfile game;
    // One gold is less than a new name costs, so a name that would really be paid for is refused.
    LocalPlayer().SetGold(1);
    const auto change = [&](const char* name) {
        // A refused name leaves the question open, and the next try goes on in the same one. The
        // result is true when the question has closed.
        if (!game.IsShown("name-edit-popup"))
            game.Click("profile-text-name");
        dynamic_cast<engine::TextField&>(game.Shown("name-edit-field")).SetValue(name);
        game.Click("name-edit-confirm");
        return !game.IsShown("name-edit-popup");
    };
    // Keeping the present name settles the matter without payment, which the unchanged gold at the
    // end confirms.
    EXPECT_TRUE(change(LocalPlayer().Name().c_str()));
    EXPECT_FALSE(change("\u200B\u3164")) << "nobody could see it";
    EXPECT_FALSE(change("Too dear"));
    game.Panel().KeyPressed(engine::Key::Escape);
    EXPECT_FALSE(game.IsShown("name-edit-popup"));
    EXPECT_EQ(LocalPlayer().Gold(), 1);
}

TEST(ProfileScreen, ANameIsFilteredLikeAllThatOthersRead) {
    OwnProfile game;
    LocalPlayer().SetGold(8);
    EXPECT_EQ(Identity::Instance()->Rename("Bad idiot"), Identity::Renaming::Done);
    // The name is accepted and changed rather than refused: the five letters of the second word
    // become five stars, so the length stays.
    EXPECT_EQ(LocalPlayer().Name(), "Bad *****");
}

TEST(ProfilePicture, IsFetchedFromPublicHostsOnlyAndOtherwiseTheUsualFaceStays) {
    // A picture from the game's own files serves as the downloaded one. It is sent with status 404
    // as well, so the status alone decides whether it is used.
    const auto picture = engine::ReadFile(std::filesystem::path(GAME_ASSETS) / "sprites/Interface/fish.svg");
    ASSERT_TRUE(picture);
    // The last two addresses must cause no request at all, although the made-up web would answer
    // them with 200.
    struct {
        const char* address;
        int status;
        int asked;
    } const cases[]{{"https://example.org/ann.webp", 200, 1},
                    {"https://example.org/gone.webp", 404, 1},
                    {"https://example.org/images/camera_100.png", 200, 0},
                    {"google", 200, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.address);
        int asked = 0;
        GameSceneOptions options;
        options.adjust = [&](GameStartSettings& settings) {
            settings.host.web = [&](const engine::HttpRequest& request, const auto& answer) {
                // The game may ask for other things too. Those requests aren't counted and get no
                // answer.
                if (request.url != each.address)
                    return;
                ++asked;
                EXPECT_EQ(request.hosts, engine::HttpRequest::Hosts::PublicOnly);
                answer({.status = each.status, .error = each.status == 200 ? "" : "gone", .body = *picture});
            };
        };
        Json load = MakeFullLoad();
        // The address has to be in the load before the scene is built, because the picture is
        // asked for while the game starts.
        load["data"]["pInfo"]["player_data"][0]["avatar_url"] = each.address;
        ScreenScene game(load, {1280, 720}, std::move(options));
        EXPECT_EQ(asked, each.asked);
        const auto face = game.Shown("profile-bar__img").Resolved(engine::style::BackgroundImage);
        // The element has a loaded image only if the picture was both asked for and delivered. In
        // the other three cases the usual face stays.
        EXPECT_EQ(face && face->GetImage(), each.asked == 1 && each.status == 200);
    }
}

} // namespace
} // namespace game::test
