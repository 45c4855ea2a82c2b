/*
 * Holds the player's mailbox as the server last sent it and exchanges requests and answers about
 * it. Requests only send a message; results arrive later in DataHandler, which either replaces the
 * whole list or passes an answer about one mail to CRUDHandler, and events are raised after the
 * list has changed. Remove doesn't wait for an answer: it takes the mail out at once and keeps its
 * id in removed_, which filters later mailboxes.
 */
#include "game/social/Mails.h"

#include "engine/base/Culture.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "game/net/CloudMessage.h"
#include "game/platform/OrvexSDK.h"

#include <algorithm>
#include <charconv>
#include <optional>

namespace game::GameLogic::Clouds::Tables {

using engine::DateTime;
using engine::Json;
using engine::json::At;
using engine::json::ToText;

namespace {

constexpr const char* kDatePattern = "dd.MM.yyyy";

std::optional<int> ReadId(const std::string& text) {
    int id = 0;
    const auto result = std::from_chars(text.data(), text.data() + text.size(), id);
    const bool isWhole = result.ec == std::errc{} && result.ptr == text.data() + text.size();
    return isWhole ? std::optional(id) : std::nullopt;
}

// True means the request was handed over, not that the server agreed. Ids are kept as text but go
// out as numbers.
bool Send(const char* action, const std::string& mailId) {
    const auto id = ReadId(mailId);
    if (id)
        SendCloudMessage(Cloud::Packet::playerMails, action, *id);
    else
        engine::Log::Error(std::string("A mail's id is no number: ") + action);
    return id.has_value();
}

/// Today when the server's date can't be read.
std::string ReadDate(const std::string& sentAt) {
    const auto& clock = engine::Scene::Current()->GetWallClock();
    const auto date = OrvexSDK::Culture().ParseDate(sentAt);
    // A UTC time is moved to the player's zone before the hours are cut off: 23:30 UTC on the 5th
    // is already the 6th at two hours ahead.
    const auto local = !date                                    ? clock.Now()
                       : date->GetKind() == DateTime::Kind::Utc ? clock.ToLocal(*date)
                                                                : *date;
    return local.Format(kDatePattern);
}

/// What may be a text with JSON in it or the JSON itself.
std::string ReadJsonText(const Json& value) {
    // Printing a JSON string would put it in quotes, so its content is taken as it is. Null
    // becomes an empty text, which GetUnclaimedRewardsCount reads as no reward.
    return value.is_null()     ? std::string()
           : value.is_string() ? value.get<std::string>()
                               : engine::json::Print(value);
}

// Mailbox rows and answers both pass through here, so their ids can be compared as text.
std::string IdOf(const Json& value) {
    return std::to_string(engine::json::ToInt(value));
}

MailEntry ReadMail(const Json& row) {
    MailEntry mail;
    mail.id = IdOf(At(row, "id"));
    mail.title = ToText(At(row, "title"));
    mail.text = ToText(At(row, "body"));
    mail.date = ReadDate(ToText(At(row, "sent_at")));
    mail.rewardJson = ReadJsonText(At(row, "reward_json"));
    mail.isRead = engine::json::ToBool(At(row, "is_read"));
    mail.rewardReceived = engine::json::ToBool(At(row, "reward_claimed"));
    mail.sender = ToText(At(row, "sender"));
    mail.feedbackId = engine::json::ToInt(At(row, "feedback_id"), -1);
    mail.templateKey = ToText(At(row, "template_key"));
    mail.paramJson = ReadJsonText(At(row, "param_json"));
    return mail;
}

DateTime DayOf(const MailEntry& mail) {
    return DateTime::ParseExact(mail.date, kDatePattern).value_or(DateTime());
}

} // namespace

void Mails::DataHandler(const Json& data) {
    if (data.is_null())
        return;
    const Json& action = At(data, "action");
    const Json& mails = At(data, "mails");
    // A message without an action is taken as a mailbox, like "get_mails" with its mails. A
    // "get_mails" without mails goes to CRUDHandler, which has no branch for it, so the present
    // list stays.
    if (!action.is_null() && (ToText(action) != "get_mails" || mails.is_null()))
        return CRUDHandler(data);

    std::vector<MailEntry> received;
    for (const auto& row : mails)
        if (MailEntry mail = ReadMail(row); !removed_.contains(mail.id))
            received.push_back(std::move(mail));
    // Dates hold only the day, so mails of one day compare equal, and the stable sort keeps them
    // in the order the server sent.
    std::stable_sort(received.begin(), received.end(),
                     [](const auto& a, const auto& b) { return DayOf(a) > DayOf(b); });
    PlayerMails = std::move(received);
    OnMailsUpdated();
}

void Mails::CRUDHandler(const Json& data) {
    const std::string action = ToText(At(data, "action"));
    const std::string id = IdOf(At(data, "mail_id"));
    const auto found = std::find_if(PlayerMails.begin(), PlayerMails.end(),
                                    [&id](const auto& mail) { return mail.id == id; });
    if (found == PlayerMails.end()) {
        if (action != "reward_claimed")
            return;
        // The player has deleted it meanwhile, and gets his reward all the same.
        engine::Log::Info("[MAILS CRUD] Mail " + id + " not found in PlayerMails");
        // Only the id and the received flag are set; listeners can't rely on the other members.
        MailEntry gone;
        gone.id = id;
        gone.rewardReceived = true;
        return OnRewardClaimed(gone, At(data, "reward"));
    }
    // Listeners get a copy: they may ask for the mailbox, or change it, meanwhile.
    if (action == "mail_opened") {
        found->isRead = true;
        OnMailOpened(MailEntry(*found));
    } else if (action == "reward_claimed") {
        found->rewardReceived = true;
        OnRewardClaimed(MailEntry(*found), At(data, "reward"));
    } else if (action == "mail_deleted") {
        // Moved out first, because erase ends the entry that found points to and the listeners
        // still need it.
        const MailEntry deleted = std::move(*found);
        PlayerMails.erase(found);
        OnMailDeleted(deleted);
        OnMailsUpdated();
    }
}

void Mails::GetPlayerMails() {
    SendCloudMessage(Cloud::Packet::playerMails, "get_mails");
}

bool Mails::OpenMail(const std::string& mailId) {
    return Send("open_mail", mailId);
}
bool Mails::ClaimReward(const std::string& mailId) {
    return Send("claim_reward", mailId);
}
bool Mails::DeleteMail(const std::string& mailId) {
    return Send("delete_mail", mailId);
}

void Mails::Remove(const std::string& mailId) {
    // An id that can't be sent leaves the mail in place. After a removal the server's
    // "mail_deleted" finds no entry, so OnMailDeleted isn't raised for it.
    if (!DeleteMail(mailId))
        return;
    removed_.insert(mailId);
    std::erase_if(PlayerMails, [&](const auto& mail) { return mail.id == mailId; });
    OnMailsUpdated();
}

int Mails::GetUnreadMailsCount() const {
    return static_cast<int>(
        std::count_if(PlayerMails.begin(), PlayerMails.end(), [](const auto& mail) { return !mail.isRead; }));
}

int Mails::GetUnclaimedRewardsCount() const {
    return static_cast<int>(std::count_if(PlayerMails.begin(), PlayerMails.end(), [](const auto& mail) {
        return !mail.rewardJson.empty() && !mail.rewardReceived;
    }));
}

} // namespace game::GameLogic::Clouds::Tables
