/*
 * Serves a player's mailbox, with the action's text choosing between listing, opening, claiming
 * and deleting. Statements that change a mail name the sender as well as the mail, and the number
 * of rows they changed decides the answer. Opening or deleting a mail that isn't the sender's
 * stays unanswered, as does an unknown action, while a claim that fails brings the whole list.
 */
#include "server/handlers/Subjects.h"

namespace server::handlers {
namespace {

constexpr std::size_t kLongestAction = 40;

void TellMails(const Request& request) {
    // Newest first; the id settles the order of mails sent at the same time.
    const engine::Json mails =
        request.Data().Rows("SELECT id, title, body, sent_at, reward_json, is_read, reward_claimed, sender, "
                            "feedback_id, template_key, "
                            "param_json FROM player_mails WHERE player_id = ? ORDER BY sent_at DESC, id DESC",
                            request.Player());
    request.AnswerCloud(Table::playerMails, {{"action", "get_mails"}, {"mails", mails}});
}

/// A reward is handed out once, whatever the game asks. Who asks again hears how the mailbox stands.
void ClaimReward(const Request& request, std::int64_t id) {
    Database& data = request.Data();
    // Test and mark are one statement, so a reward can't be claimed between them: the first claim
    // changes 1 row, the second finds reward_claimed set and changes 0. A mail without a reward
    // ends the same way.
    if (data.Run("UPDATE player_mails SET reward_claimed = 1, is_read = 1 WHERE id = ? AND player_id = ? AND "
                 "NOT reward_claimed AND reward_json <> ''",
                 id, request.Player()) == 0)
        return TellMails(request);
    // The mail's id is enough here, since the update has just matched it to this player. A reward
    // that can't be parsed goes out as an empty object.
    const auto reward = engine::json::Parse(
        engine::json::ToText(data.Value("SELECT reward_json FROM player_mails WHERE id = ?", id)));
    request.AnswerCloud(Table::playerMails, {{"action", "reward_claimed"},
                                             {"mail_id", id},
                                             {"reward", reward ? *reward : engine::Json::object()}});
}

} // namespace

/// [23,24,action,mail]
void HandleMail(Request& request) {
    const std::string action = request.Text(2, kLongestAction);
    const std::int64_t id = request.Number(3);
    if (action == "get_mails")
        return TellMails(request);
    if (action == "claim_reward")
        return ClaimReward(request, id);
    // The condition doesn't ask whether the mail was unread, so opening it again is confirmed
    // again.
    if (action == "open_mail" &&
        request.Data().Run("UPDATE player_mails SET is_read = 1 WHERE id = ? AND player_id = ?", id,
                           request.Player()) > 0)
        return request.AnswerCloud(Table::playerMails, {{"action", "mail_opened"}, {"mail_id", id}});
    if (action == "delete_mail" &&
        request.Data().Run("DELETE FROM player_mails WHERE id = ? AND player_id = ?", id, request.Player()) >
            0)
        return request.AnswerCloud(Table::playerMails, {{"action", "mail_deleted"}, {"mail_id", id}});
}

} // namespace server::handlers
