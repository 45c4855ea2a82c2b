/*
 * Puts the social screens of the game (news, mail, community, chat and player actions) into fixed
 * states for pictures. Each entry of kPictures pairs a name with a function that drives a
 * ScreenScene there. The functions click through the interface, fill singletons such as ChatSystem
 * directly, or pass made-up server packets to Receive. The news entries instead fetch real pages
 * from a GameServer that they start themselves.
 */
#include "bench/pictures/Pictures.h"

#include "engine/ui/ListView.h"
#include "engine/ui/ScrollView.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/social/ChatSystem.h"
#include "game/social/NewsFeed.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"
#include "game/world/ui/UISystem.h"
#include "server/GameServer.h"

#include <filesystem>

namespace game::test {
namespace {

void OpenPlayerActions(ScreenScene& game) {
    game.GoFishing();
    // The player's own id joins the moderators before the window opens, so the window can already
    // see it when it is built. The mute picture starts from here and clicks Disable Chat.
    Game::Instance()->ModeratorIds = {Saved().UserUniqueId};
    UISystem::Instance()->LocationUI()->Window<ChatUserActionsWindow>().ShowInChat({.Name = "Nora"});
    game.Wait(0.1);
}

void FillChat() {
    auto& chat = *ChatSystem::Instance();
    const char* const names[] = {"Nora", "Old fisherman", "Максим", "釣り人", "Eve"};
    const char* const lines[] = {
        "Good morning! Anybody here with pike today?",
        "Да, на блесну, у камышей. Крупная!",
        "<size=200>I am <color=red>the game</color>",
        "%GM%Nora установил новый мировой рекорд!",
        "ここは鯉がよく釣れますね",
        "The wind has turned, so I changed from worms to bread. Since then they bite every minute!"};
    std::vector<PlayerLoc> players;
    // players.size() is read before the new entry goes in, so it counts those already there. Nora
    // gets title 0 and level 40, the next player title 3 and level 33, and Eve, the fifth, title
    // 12 and level 12.
    for (const char* name : names)
        players.push_back({.Name = name,
                           .Title = static_cast<PlayerTitle>(players.size() * 3),
                           .Level = 40 - static_cast<int>(players.size()) * 7,
                           .UniqueId = "7"});
    auto& player = LocalPlayer();
    player.CurrentBase->Players = players;
    // CurrentLocation can be null, and then only the base gets the players. To fill the list at
    // the water, GoFishing has to come before this function.
    if (player.CurrentLocation)
        player.CurrentLocation->Players = players;
    for (const auto channel : {ChatType::Base, ChatType::Location})
        for (std::size_t i = 0; i < std::size(lines) * 2; ++i)
            chat.MessageReceived(channel, MessageType::Message,
                                 i % 4 == 3 ? player.Name() : names[i % std::size(names)],
                                 lines[i % std::size(lines)]);
    chat.MessageReceived(ChatType::Events, MessageType::LevelUp, "Nora", "12");
    chat.MessageReceived(ChatType::Events, MessageType::FishCaught, "Максим", "Щука|4.512");
    chat.MessageReceived(ChatType::Events, MessageType::WorldRecord, "Old fisherman", "Щука|21.4");
    chat.OnUpdatePlayerList();
}

void OpenChat(ScreenScene& game, const char* tab) {
    FillChat();
    game.Click("menu-screen__chat-btn");
    game.Click(tab);
}

void OpenChatAtWater(ScreenScene& game) {
    game.GoFishing();
    FillChat();
    game.Click("chat-button");
    game.Click("chat-btn-location");
}

/// What the server sends a new player, as far as it shows in the list.
void FillMailbox(ScreenScene& game) {
    const struct {
        const char* key;
        const char* values;
        const char* reward;
    } kMails[] = {
        {"gift_awarded", R"({"reason":1})", R"({"silver":100})"},
        {"tournament_started",
         R"({"tournamentName":"Perch cup","type":3,"fishTarget":"Щука","baseId":2,"locationId":5})", ""},
        {"level_up_reward", R"({"level":12})",
         R"({"silver":500,"gold":2,"vip":3,"items":[{"categoryId":0,"itemId":2,"count":2},{"categoryId":8,"itemId":1}]})"},
        {"world_record_set", R"({"fishName":"Щука","weight":21.4,"baseId":1,"locationId":2})", ""},
        {"market_item_sold", R"({"buyerName":"<size=200>Nora","categoryId":3,"itemId":1,"price":350})",
         R"({"silver":350})"},
        {"compensation_given", R"({"reason":1,"hours":0})", R"({"gold":1})"},
    };
    engine::Json mails = engine::Json::array();
    // The number of mails already added sets the fields. The first mail gets id 1 and day 09, the
    // sixth id 6 and day 04, so they run from newest to oldest. The first three are unread, and
    // only the sixth has its reward claimed. The day is one digit behind a fixed zero, which works
    // for nine mails at most.
    for (const auto& mail : kMails)
        mails.push_back({{"id", mails.size() + 1},
                         {"sent_at", "2026-06-0" + std::to_string(9 - mails.size()) + "T10:00:00.000Z"},
                         {"reward_json", mail.reward},
                         {"is_read", mails.size() > 2},
                         {"reward_claimed", mails.size() > 4},
                         {"template_key", mail.key},
                         {"param_json", mail.values}});
    game.Receive({{"type", 23}, {"cloudType", 24}, {"data", {{"action", "get_mails"}, {"mails", mails}}}});
}

// A negative row leaves the list as it is; otherwise that row, counted from 0, is clicked. The
// short wait after the mails arrive gives the list time to build the rows that RowAt looks up.
std::function<void(ScreenScene&)> OpenMail(int row) {
    return [row](ScreenScene& game) {
        game.Click("mail-button");
        FillMailbox(game);
        game.Wait(0.1);
        if (row >= 0)
            game.Click(*dynamic_cast<engine::ListView&>(game.Shown("mail-listview")).RowAt(row));
    };
}

/// As the game's own server sends them; `article`: counted from the newest, or none.
std::function<void(ScreenScene&)> OpenNews(int article) {
    return [article](ScreenScene& game) {
        server::ServerOptions options;
        options.files = std::filesystem::path(GAME_ASSETS).parent_path().string();
        // This server stops when the function returns, so whatever an article loads from it must
        // have arrived by then. WebHost has to point to it before LoadNews asks for the news.
        const server::GameServer pages(options);
        OrvexSDK::Instance()->WebHost = pages.Url();
        NewsFeed::Instance()->LoadNews();
        game.WaitUntil([] { return !NewsFeed::Instance()->IsLoading(); });
        game.Click("news-button");
        if (article < 0)
            return;
        game.Click(*dynamic_cast<engine::ListView&>(game.Shown("news-listview")).RowAt(article));
        // The page may not be there at the first checks, so it is looked up anew each time and
        // null simply means to go on waiting. Without this the picture could be taken before the
        // article's image has loaded.
        game.WaitUntil([&] {
            auto* page = dynamic_cast<engine::ScrollView*>(game.FindShown("news-page-scrollview"));
            return page && page->Viewport().Child(0).Child(2).Resolved(engine::style::BackgroundImage);
        });
        game.Wait(0.5);
    };
}

const Pictures kPictures{
    {"news", OpenNews(-1)},
    {"news-article", OpenNews(0)},
    {"mail", OpenMail(-1)},
    {"mail-waiting",
     [](ScreenScene& game) {
         FillMailbox(game);
         game.Wait(1);
     }},
    {"mail-reward", OpenMail(2)},
    {"mail-tournament", OpenMail(1)},
    {"community", Menu("community-button")},
    {"chat", [](ScreenScene& game) { OpenChat(game, "chat-btn-base"); }},
    {"chat-events", [](ScreenScene& game) { OpenChat(game, "chat-btn-events"); }},
    {"chat-player",
     [](ScreenScene& game) {
         OpenChat(game, "chat-btn-base");
         Game::Instance()->ModeratorIds = {Saved().UserUniqueId};
         game.Click(*dynamic_cast<engine::ListView&>(game.Shown("players-list")).RowAt(1));
     }},
    {"water-chat", OpenChatAtWater},
    {"water-new-message",
     [](ScreenScene& game) {
         game.GoFishing();
         ChatSystem::Instance()->MessageReceived(ChatType::Location, MessageType::Message, "Nora",
                                                 "Anybody here with pike today?");
         game.Wait(0.5);
     }},
    {"player-actions", OpenPlayerActions},
    {"mute",
     [](ScreenScene& game) {
         OpenPlayerActions(game);
         game.Click("Disable Chat");
     }},
};

} // namespace
} // namespace game::test
