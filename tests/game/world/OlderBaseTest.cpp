// The base as the older interface shows it.

#include "engine/net/HttpRequest.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/SimulatedStore.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/WebPages.h"
#include "game/support/ScreenScene.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <gtest/gtest.h>

using namespace game;
using namespace game::test;

// The newer menu is asserted before the switch, since its absence afterwards would prove nothing
// if it had not been on screen.
TEST(OlderBase, TakesThePlaceOfTheNewerMenuAtTheBaseOnly) {
    ScreenScene game;
    ASSERT_TRUE(game.IsShown("menu-big-buttons"));
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    EXPECT_TRUE(game.IsShown("menu-buttons-container"));
    EXPECT_FALSE(game.IsShown("menu-big-buttons"));
    EXPECT_FALSE(game.IsShown("OptionsBar"));

    Game::Instance()->GoToLocation(1);
    ASSERT_TRUE(game.WaitUntil([] { return Game::Instance()->IsFishing(); }));
    game.Wait(0.5);
    EXPECT_FALSE(game.IsShown("menu-buttons-container"));
    game.Click("location-btn-base");
    game.Wait(1);
    EXPECT_TRUE(game.IsShown("menu-buttons-container"));
    EXPECT_FALSE(game.IsShown("menu-big-buttons"));
}

TEST(OlderBase, ClosedWindowsLeaveNothingBehind) {
    ScreenScene game;
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    // Counts shown elements over the whole tree instead of looking for names, so a leftover
    // backdrop or frame of a closed window changes the number too.
    const auto countShown = [&] {
        int count = 0;
        for (const auto* element : game.Panel().Root().FindAll<engine::Element>())
            count += element->IsShown() ? 1 : 0;
        return count;
    };
    const int before = countShown();
    for (const char* button :
         {"travels-button", "location-selection-button", "equipment-purchase-button", "fish-sale-button",
          "encyclopedia-button", "quests-button", "bank-button", "news-button", "world-records-button",
          "achievements-button", "settings-button", "rookie-kit-btn"}) {
        game.Click(button);
        // Escape is tried after the count has moved. Without this a button that opened nothing
        // would pass the next check, as nothing would be left to close.
        ASSERT_NE(countShown(), before) << button;
        game.PressEscape();
        EXPECT_EQ(countShown(), before) << button;
    }
}

TEST(OlderBase, EscapeClosesOnlyWhatLiesOnTop) {
    GameSceneOptions options;
    options.makeStore = [] { return std::make_unique<SimulatedStore>(); };
    ScreenScene game(MakeFullLoad(), {1280, 720}, std::move(options));
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    // Each row names the menu's button, the element to click in its window, what then lies on top,
    // and the window beneath. In the first row one Escape removes dropdown and leaves
    // settings-container, and a second closes that too.
    struct {
        const char *menuButton, *opener, *top, *window;
    } const cases[]{
        {"settings-button", "ddf-language", "dropdown", "settings-container"},
        {"settings-button", "settings-start-new-game", "start-new-game-window", "settings-container"},
        {"bank-button", "bkc-item-0", "StoreMessage", "bank-container"}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.top);
        game.Click(each.menuButton);
        auto& opener = game.Shown(each.opener);
        // The name may belong to a frame around the button. If a button is found from there it
        // gets the click, otherwise the element itself does.
        auto* button = opener.Find<engine::Button>();
        game.Click(button ? *button : opener);
        EXPECT_TRUE(game.IsShown(each.top));
        game.PressEscape();
        EXPECT_FALSE(game.IsShown(each.top));
        EXPECT_TRUE(game.IsShown(each.window));
        game.PressEscape();
        EXPECT_FALSE(game.IsShown(each.window));
    }
}

TEST(OlderBase, ADoubleClickOnTheWayOutOpensNothingElse) {
    ScreenScene game;
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    game.Click("settings-button");
    const auto below = game.Shown("encyclopedia-button").WorldBound().Centre();
    game.Shown("settings-close-btn").Click();
    game.Wait(0.1);
    game.ClickAt(below);
    EXPECT_FALSE(game.IsShown("encyclopedia-container"));
    // The same click must work the second time, which shows that the point was right and that the
    // first click alone was swallowed.
    game.ClickAt(below);
    EXPECT_TRUE(game.IsShown("encyclopedia-container"));
}

TEST(OlderBase, PicturesThatComeLateReachTheQuests) {
    ScreenScene game;
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    game.Click("quests-button");
    auto& picture = game.Shown("quest-container/quest-picture");
    // An empty picture in an open window stands for one that has not arrived. The quests are not
    // opened again, so the call below has to fill it.
    picture.SetBackgroundImage(nullptr);
    AssetsSystem::Instance()->OnFishSpritesLoaded();
    EXPECT_TRUE(picture.Resolved(engine::style::BackgroundImage));
}

TEST(OlderBase, ItsNameFollowsTheLanguageBehindTheSettings) {
    ScreenScene game;
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    game.Click("settings-button");
    Orvex::OrvexSDK::Language()->SetLanguage(LanguageId::DE);
    EXPECT_TRUE(game.Text("base-name").ends_with("Pilzhaus"));
}

TEST(OlderBase, ShowsMoneyAsItChanges) {
    ScreenScene game;
    GameScene::UseOlderWindows();
    game.Wait(0.1);
    Game::Instance()->Player()->SetMoney(4321);
    // The expected text comes from the player, so the format of money is not fixed here.
    EXPECT_EQ(game.Text("bi-text"), Game::Instance()->Player()->GetMoneyString());
}

TEST(WebPages, OnlyWebAddressesReachTheSystem) {
    std::vector<std::string> opened;
    const GameScene game;
    game.scene->Add<WebPages>("WebPages", [&](const std::string& address) { opened.push_back(address); });
    EXPECT_TRUE(WebPages::Open("https://example.org/page?a=1"));
    // Other schemes, a bare host and an empty text are refused, and so is an https address with a
    // space or a line break in it: the right beginning is not enough.
    for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "example.org", "",
                                "https://example.org/ --profile=x", "https://example.org/\n"})
        EXPECT_FALSE(WebPages::Open(address)) << address;
    // The whole list is compared, since a refused address could return false and still have been
    // passed on.
    EXPECT_EQ(opened, std::vector<std::string>{"https://example.org/page?a=1"});
}

TEST(OlderBase, ShowsTheNewsOnOnePageNewestFirst) {
    GameSceneOptions options;
    options.adjust = [](GameStartSettings& settings) {
        settings.platform.WebHost = "https://example.org";
        settings.host.web = [](const engine::HttpRequest& request, const auto& answer) {
            const std::map<std::string, std::string> pages{
                {"https://example.org/static/newsEn.json",
                 R"([{"id":"1","title":"Old","description":"a","link":"https://example.org/gone"},
                     {"id":"2","title":"New","description":"b","link":"https://example.org/new"}])"},
                {"https://example.org/new",
                 R"({"title":"New","article":[{"type":"text","content":"All of it."},{"type":"image","url":"c"}]})"}};
            const auto page = pages.find(request.url);
            // An unknown address is answered with status 200 and an empty body, so the article of
            // the older item arrives as a success with nothing in it.
            answer({.status = 200, .error = {}, .body = page == pages.end() ? "" : page->second});
        };
    };
    ScreenScene game(MakeFullLoad(), {1280, 720}, std::move(options));
    GameScene::UseOlderWindows();
    game.Wait(0.5);
    game.Click("news-button");
    // Id 2 comes before id 1 although the list has them the other way round. New gains the text of
    // its article while the image adds nothing; Old, with an empty page, keeps title and
    // description.
    EXPECT_EQ(dynamic_cast<engine::TextField&>(game.Shown("news-textfield")).Value(),
              "New\nb\nAll of it.\n\nOld\na\n\n");
}
