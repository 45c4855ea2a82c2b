/*
 * Receives chat messages, keeps or finds the history of each channel and sends what the player
 * says. An incoming message becomes a `ChatLine`, is announced, goes into the history and, while
 * no chat panel is active, may raise a notice. Histories and player lists of the guild and the
 * base belong to other objects and are looked up anew at each call. Outgoing text first passes the
 * mute check, which relies on the server's time as carried on by the device's clock. `Started`
 * needs the network, guild and game instances to exist.
 */
#include "game/social/ChatSystem.h"

#include "engine/base/Culture.h"
#include "engine/base/WallClock.h"
#include "engine/scene/Scene.h"
#include "game/core/DateText.h"
#include "game/core/NotificationSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/guild/GuildSystem.h"
#include "game/net/Message.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerMessages.h"
#include "game/platform/IPlatform.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/StoredData.h"
#include "game/social/ChatLine.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Location.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <chrono>
#include <stdexcept>

namespace game::Systems {
namespace {

// `AddMessage` compares before it appends, so a history filled only there settles at 51 lines.
constexpr std::size_t kMaxNumbersOfMessages = 50; // before a new one comes
constexpr std::chrono::seconds kBetweenPluses{5};
constexpr int kLevelActivity = 1;

const engine::WallClock& DeviceClock() {
    return engine::Scene::Current()->GetWallClock();
}

} // namespace

void ChatSystem::Created() {
    // The wait of `SendPlusToChat` thus also runs from the creation of the system, not just from
    // the last plus.
    lastPlusSended_ = DeviceClock().Now();
}

void ChatSystem::Started() {
    auto& link = *NetworkManager::Instance();
    auto& messages = link.Messages();
    // Remembers when the server's time came in; `ServerNow` needs this moment to work out how much
    // time has passed since.
    connections_ += link.OnServerTimeReceived.Connect([this] { serverTimeCame_ = DeviceClock().UtcNow(); });
    connections_ += messages.OnChatMessage.Connect(
        [this](int channel, int type, const std::string& sender, const std::string& text) {
            MessageReceived(static_cast<ChatType>(channel), static_cast<MessageType>(type), sender, text);
        });
    connections_ += messages.OnLocationMessages.Connect([this](const auto& lines) {
        MessagesLocation = lines;
        OnChatUpdate(ChatType::Location);
    });
    connections_ += messages.OnBaseMessagesUpdated.Connect([this] { OnChatUpdate(ChatType::Base); });
    connections_ += messages.OnBasePlayersUpdated.Connect([this] { OnUpdatePlayerList(); });
    connections_ += messages.OnLocationPlayersUpdated.Connect([this] {
        // The guild's list comes from `GuildSystem`, so a change at the location doesn't affect
        // what the guild channel shows.
        if (currentChat_ != ChatType::Guild)
            OnUpdatePlayerList();
    });
    auto& guilds = *GuildSystem::Instance();
    connections_ += guilds.OnMessagesReceived.Connect([this] { OnChatUpdate(ChatType::Guild); });
    connections_ += guilds.OnOnlinePlayersReceived.Connect([this] { OnUpdatePlayerList(); });
    auto& game = *Game::Instance();
    connections_ += game.OnLocationEntered.Connect([this](const auto&) { ClearMessages(); });
    // Guild news takes the same path as typed text, including the mute check, but doesn't add to
    // the count of sent messages.
    connections_ += game.OnGuildNews.Connect(
        [this](const std::string& news) { SendToChat(ChatType::Guild, MessageType::Guild, news); });
}

std::vector<std::string>* ChatSystem::History(ChatType channel) {
    const auto* player = FindLocalPlayer();
    switch (channel) {
    case ChatType::Events:
        return &MessagesEvents;
    case ChatType::Location:
        return &MessagesLocation;
    case ChatType::Guild:
        return &GuildSystem::Instance()->Messages;
    case ChatType::Base:
        // The history belongs to the current base, so the pointer shouldn't be kept beyond a
        // change of base.
        return player && player->CurrentBase ? &player->CurrentBase->Messages : nullptr;
    }
    return nullptr;
}

const std::vector<PlayerLoc>& ChatSystem::PlayersOf(ChatType channel) {
    // Static, because the method returns a reference that must outlive the call when there is no
    // list to show.
    static const std::vector<PlayerLoc> kNobody;
    if (channel == ChatType::Guild)
        return GuildSystem::Instance()->OnlinePlayers;
    const auto* player = FindLocalPlayer();
    if (!player || !player->CurrentBase)
        return kNobody;
    if (channel == ChatType::Base)
        return player->CurrentBase->Players;
    // `Events` ends up here as well and gets the players of the current location.
    return player->CurrentLocation ? player->CurrentLocation->Players : kNobody;
}

void ChatSystem::MessageReceived(ChatType channel, MessageType type, const std::string& sender,
                                 const std::string& text) {
    // A message that can't be read stops here, before it can count, sound or reach a history.
    const auto line = ChatLine::Make(channel, type, sender, text);
    if (!line)
        return;
    // Compares the raw name, as the one in the line has been escaped. World records and new levels
    // are reported on the events channel, so deeds count only there.
    if (channel == ChatType::Events && sender == LocalPlayer().Name())
        CountOwnDeed(type);
    Announce(*line);
    const auto raiseNotice = [&] {
        OnChatNewMessageLabel(line->Text);
        OnChatMessageReceived();
    };
    const bool isGuildNotice = type == MessageType::Guild;
    if (isGuildNotice && channel == ChatType::Guild)
        raiseNotice();
    // Listeners get the raw text, while the history below gets the finished line.
    OnMessageReceived(channel, text);
    AddMessage(channel, line->Text);
    // The line is already stored and announced by now; an open chat only spares typed messages
    // their notice.
    if (IsActive)
        return;
    OnChatUpdate(channel);
    if (type == MessageType::Message || (isGuildNotice && GuildSystem::IsPlayerInGuild()))
        raiseNotice();
}

void ChatSystem::Announce(const ChatLine& line) {
    if (line.NoticeSeconds > 0)
        FishingSystem::Screen().StartBragsLabel(ChatLine::OnDark(line.Text), line.NoticeSeconds);
    if (line.Sound)
        PlaySound(line.Sound);
    if (auto* badges = NotificationSystem::Instance(); badges && line.IsCounted)
        badges->SetNotification(NotificationType::Chat, badges->GetNotification(NotificationType::Chat) + 1);
}

void ChatSystem::CountOwnDeed(MessageType type) {
    if (type == MessageType::WorldRecord) {
        Game::Instance()->OnAchievementProgress(AchievementType::WorldRecords, 1);
        FishingSystem::ReachGoal("NewWorldRecord");
    } else if (auto* platform = OrvexSDK::Platform(); platform && type == MessageType::LevelUp) {
        platform->SecureAddAppEvent(OrvexSDK::User()->Id, kLevelActivity, LocalPlayer().Level());
    }
}

void ChatSystem::AddMessage(ChatType channel, std::string line) {
    if (auto* history = History(channel)) {
        if (history->size() > kMaxNumbersOfMessages)
            history->erase(history->begin());
        history->push_back(std::move(line));
    }
    // Raised even if the channel has no history at the moment, so listeners must cope with a null
    // from `History`.
    OnChatUpdate(channel);
}

engine::DateTime ChatSystem::ServerNow() const {
    const auto told = NetworkManager::Instance()->ServerTime();
    // Adds the time elapsed on the device to what the server told. If it told 12:00:00 when the
    // device showed 11:58:00, then at 11:58:30 the result is 12:00:30, so a device clock that is
    // off by a constant amount does no harm. A default date is returned as it is, since there is
    // nothing to add to.
    return told == engine::DateTime() ? told : told + (DeviceClock().UtcNow() - serverTimeCame_);
}

bool ChatSystem::TellIfMuted(ChatType channel) {
    const auto& saved = Saved();
    if (saved.LastMuted.empty())
        return false;
    const auto start = DateText::Read(saved.LastMuted);
    // A stored date that can't be read throws instead of passing for no mute.
    if (start == engine::DateTime())
        throw std::runtime_error("The start of the mute is no date: " + saved.LastMuted);
    // A mute of 3 days from 1 March, 10:00 ends on 4 March, 10:00, and at that very moment the
    // player may speak again.
    const auto end = start.AddDays(saved.MutedDays);
    if (end <= ServerNow())
        return false;
    // The end is marked as UTC so that `ToLocal` shifts it to the player's time zone for display.
    // The comparison above uses the unshifted value.
    const auto localEnd = DeviceClock().ToLocal(end.WithKind(engine::DateTime::Kind::Utc));
    AddMessage(channel, "Вас никто не слышит! Время снятия блокировки: " +
                            OrvexSDK::Culture().FormatGeneral(localEnd));
    return true;
}

void ChatSystem::SendToChat(ChatType channel, MessageType type, const std::string& text) {
    // The notice goes to the channel on show, which can differ from `channel`, for example with
    // guild news. It is only a local line and isn't sent to the server.
    const bool isMuted = TellIfMuted(currentChat_);
    PlaySound("uiclick");
    if (isMuted)
        return;
    SendMessage(PacketTypes::chat, channel, type, text);
    FishingSystem::ReachGoal("MessageSended");
    if (type == MessageType::Message)
        Stats::SetValue("msg_sended", ++Saved().MsgSended);
}

void ChatSystem::SendPlusToChat() {
    const auto now = DeviceClock().Now();
    // After a plus at 10:00:00, one at 10:00:04 is ignored and one at 10:00:05 goes out.
    if (lastPlusSended_ + kBetweenPluses > now)
        return;
    // Set before sending, so a try by a muted player starts the wait too.
    lastPlusSended_ = now;
    SendToChat(currentChat_, MessageType::Message, "+++++++++");
}

} // namespace game::Systems
