#include "game/Features.h"

#include "engine/scene/Scene.h"
#include "game/net/Cloud.h"
#include "game/social/MailBadge.h"
#include "game/social/Mails.h"
#include "game/social/MuteSystem.h"
#include "game/social/ui/AdminCommandWindow.h"
#include "game/social/ui/ChatUserActionsWindow.h"
#include "game/ui/framework/Screens.h"

namespace game {
namespace {

void AddScreens(Screens& screens) {
    screens.AddStyles("styles/social.css");
    screens.AddWindow<AdminCommandWindow>(OlderScreen::Water, EscapeKey::Closes);
    screens.AddWindow<ChatUserActionsWindow>(OlderScreen::Water, EscapeKey::Closes);

    screens.AddClosedView("NewsScreen", "News");
    screens.AddClosedView("CommunityScreen", "Community");
    screens.AddClosedView("MailScreen", "Mail");
    screens.AddClosedView("ChatScreen", "Chat");
    screens.AddMenuButton(
        {"news-button", "News", "IconMegaphone", Screens::Opening("NewsScreen"), NotificationType::News});
    screens.AddMenuButton(
        {"community-button", "Community", "Group", Screens::Opening("CommunityScreen"), {}});
    screens.AddMenuButton(
        {"mail-button", "Mail", "IconMail", Screens::Opening("MailScreen"), NotificationType::Mail});
}

} // namespace

void AddSocial(engine::Scene& scene) {
    auto& mails = Cloud::Instance()->AddTable<Mails>(Cloud::Packet::playerMails);
    Cloud::Instance()->OnAnswer(Cloud::Packet::playerMails, [&mails](const engine::Json& reply) {
        mails.DataHandler(engine::json::At(reply, "data"));
    });
    scene.Add<MailBadge>("MailBadge");
    scene.Add<MuteSystem>("MuteSystem");
    AddScreens(*Screens::Instance());
}

} // namespace game
