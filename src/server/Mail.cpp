/*
 * Stores letters as rows of player_mails, with a text key and JSON in place of finished text.
 */
#include "server/Mail.h"

namespace server {
namespace {

constexpr const char* kSender = "OrvexGames";

} // namespace

void SendMail(World& world, std::int64_t playerId, const Mail& mail) {
    // A missing reward is stored as an empty string, but a feedback id of 0 is passed on as a null
    // value, so readers must test the two differently.
    world.Data().Run(
        "INSERT INTO player_mails(player_id, sent_at, sender, template_key, param_json, reward_json, "
        "feedback_id) VALUES(?, ?, ?, ?, ?, ?, ?)",
        playerId, ToTimestamp(world.UtcNow()), kSender, mail.key, engine::json::Print(mail.values),
        mail.reward.is_null() ? "" : engine::json::Print(mail.reward),
        mail.feedbackId == 0 ? engine::Json() : engine::Json(mail.feedbackId));
}

void SendFirstMails(World& world, std::int64_t playerId) {
    SendMail(world, playerId, {"gift_awarded", {{"reason", 1}}, {{"silver", 100}}});
}

} // namespace server
