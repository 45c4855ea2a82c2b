/*
 * Plugs mail, news, chat and muting into the game: the mail table with its handler, the scene's
 * systems, and the windows, views and menu buttons. `Cloud` and `Screens` are used through their
 * instances without a check, so both must exist before `AddSocial` is called. Mail data arrives as
 * an answer from the cloud and goes straight into the `Mails` table.
 */
#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/net/Cloud.h"
#include "game/social/ChatSystem.h"
#include "game/social/MailClaims.h"
#include "game/social/MailNotificationSystem.h"
#include "game/social/Mails.h"
#include "game/social/MuteSystem.h"
#include "game/social/NewsFeed.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/social/ui/ChatOldView.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/social/ui/ChatView.h"
#include "game/social/ui/CommunityView.h"
#include "game/social/ui/CommunityWindow.h"
#include "game/social/ui/MailView.h"
#include "game/social/ui/MainMenuMailIntegration.h"
#include "game/social/ui/NewsView.h"
#include "game/social/ui/NewsWindow.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

void AddScreens(Screens& screens) {
    screens.AddStyles("styles/social.css");
    screens.AddWindow<AdminCommandWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddWindow<ChatUserActionsWindow>(OlderScreen::Water, EscapeKey::Closes, WindowLayer::Popup);
    screens.AddWindow<ChatOldView>(OlderScreen::Water, EscapeKey::Closes, WindowLayer::Panel);
    screens.AddWindow<NewsWindow>(OlderScreen::Base, EscapeKey::Closes);
    screens.AddWindow<CommunityWindow>(OlderScreen::Base, EscapeKey::Closes);

    // Menu buttons open screens by name, so the strings given to `Screens::Opening` below must
    // match the names under which the screens are known.
    screens.AddView<NewsView>();
    screens.AddView<CommunityView>();
    screens.AddView<MailView>();
    screens.AddView<ChatView>();
    screens.AddMenuButton(
        {"news-button", "News", "IconMegaphone", Screens::Opening("NewsScreen"), NotificationType::News});
    // The empty last field leaves this button without a notification type, unlike those of news
    // and mail.
    screens.AddMenuButton(
        {"community-button", "Community", "Group", Screens::Opening("CommunityScreen"), {}});
    screens.AddMenuButton(
        {"mail-button", "Mail", "IconMail", Screens::Opening("MailScreen"), NotificationType::Mail});
}

} // namespace

void AddSocial(engine::Scene& scene) {
    // The handler below captures this reference, so the table must stay in place for as long as
    // answers can come in.
    auto& mails = Cloud::Instance()->AddTable<Mails>(Cloud::Packet::playerMails);
    // `MailClaims` itself remembers what an earlier run of the game had asked for.
    Cloud::Instance()->OnAnswer(Cloud::Packet::playerMails, NeverPays, [&mails](const engine::Json& reply) {
        // Only the "data" part of the reply is handed on, not the whole answer.
        mails.DataHandler(engine::json::At(reply, "data"));
    });
    scene.Add<MailNotificationSystem>("MailNotificationSystem");
    scene.Add<MainMenuMailIntegration>("MainMenuMailIntegration");
    scene.Add<MailClaims>("MailClaims");
    scene.Add<NewsFeed>("NewsFeed");
    scene.Add<MuteSystem>("MuteSystem");
    scene.Add<ChatSystem>("ChatSystem");
    AddScreens(*Screens::Instance());
}

} // namespace game
