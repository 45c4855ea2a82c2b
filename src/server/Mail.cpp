#include "server/Mail.h"

namespace server {
namespace {

constexpr const char* kSender = "OrvexGames";

} // namespace

void SendMail(World& world, std::int64_t playerId, const Mail& mail) {
    world.Data().Run(
        "INSERT INTO player_mails(player_id, sent_at, sender, template_key, param_json, reward_json, "
        "feedback_id) VALUES(?, ?, ?, ?, ?, ?, ?)",
        playerId, ToTimestamp(world.UtcNow()), kSender, mail.key, engine::json::Print(mail.values),
        mail.reward.is_null() ? "" : engine::json::Print(mail.reward),
        mail.feedbackId == 0 ? engine::Json() : engine::Json(mail.feedbackId));
}

void SendFirstMails(World& world, std::int64_t playerId) {
    if (world.Options().hasNeighbours) {
        const std::string soon = world.LocalNow().AddDays(3).Format("dd.MM.yyyy");
        const Mail mails[] = {
            {"new_collection_available", {{"caseId", 1}}, {}},
            {"guild_location_captured", {{"guildId", 1}, {"baseId", 1}, {"locationId", 2}}, {}},
            {"market_item_sold",
             {{"buyerName", "Nora"}, {"categoryId", 3}, {"itemId", 0}, {"price", 40}},
             {{"silver", 40}}},
            {"world_record_set",
             {{"fishName", "Плотва"}, {"weight", 0.412}, {"baseId", 1}, {"locationId", 1}},
             {{"gold", 1}}},
            {"level_up_reward",
             {{"level", 1}},
             {{"silver", 50}, {"items", {{{"categoryId", 8}, {"itemId", 0}, {"count", 1}}}}}},
            {"server_update_notice", {{"date", soon}}, {}},
            {"compensation_given", {{"reason", 1}, {"hours", 2}}, {{"vip", {{"days", 1}}}}},
            {"tournament_ended",
             {{"tournamentName", "Early perch"}, {"place", 3}, {"score", "4.2 kg"}},
             {{"silver", 75}}},
            {"tournament_started",
             {{"tournamentName", "Silver roach"},
              {"type", 3},
              {"fishTarget", "Плотва"},
              {"baseId", 1},
              {"locationId", 1},
              {"endDate", soon}},
             {}},
            {"tournament_announcement", {{"tournamentName", "Big pike"}, {"startDate", soon}}, {}},
        };
        for (const Mail& mail : mails)
            SendMail(world, playerId, mail);
    }
    SendMail(world, playerId, {"gift_awarded", {{"reason", 1}}, {{"silver", 100}}});
}

} // namespace server
