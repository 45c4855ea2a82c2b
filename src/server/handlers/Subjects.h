/*
 * Gives the handlers one shape, a request by reference and no result, so that a single table can
 * hold them and answers go out through the request. The reference isn't const because a handler
 * may change the sender's session, as the moves between places do.
 */
#pragma once

#include "server/Request.h"

/// The handlers by subject. Each takes one kind of message; the table in Handlers.cpp tells which.
namespace server::handlers {

// EnterHandlers.cpp
void Enter(Request& request);
void UploadOldSave(Request& request);
void DeletePlayer(Request& request);
void TellConfiguration(Request& request);
void TellTime(Request& request);

// PlayerHandlers.cpp
void SetPlayerValue(Request& request);
void SetStatistic(Request& request);
// Does what SetStatistic does for up to 40 pairs of key and value, but looks for earned titles
// only once.
void SetStatistics(Request& request);
void TellStatistics(Request& request);
void SetSettings(Request& request);
void SetSkill(Request& request);
void TellProfile(Request& request);
void RenamePlayer(Request& request);
// Stores nothing: SetPlayerValue must have written title_id before, or the others are shown the
// old title.
void ShowTitle(Request& request);
void AnnounceProfile(Request& request);
void TakeFeedback(Request& request);

// BelongingsHandlers.cpp
void ChangeInventory(Request& request);
void ChangeFishCage(Request& request);

// ProgressHandlers.cpp
void SetQuest(Request& request);
void SetFishTarget(Request& request);
void SetAchievement(Request& request);
void SetAdReward(Request& request);
void SetFishStatistic(Request& request);

// PlaceHandlers.cpp
void GoToLocation(Request& request);
void GoToBase(Request& request);

// ChatHandlers.cpp
void Chat(Request& request);
void MutePlayer(Request& request);

// CatchHandlers.cpp
void OfferFish(Request& request);
void TakeCatch(Request& request);
void TellWorldRecords(Request& request);

// CompetitionHandlers.cpp
void TellRanking(Request& request);
void GrantPrize(Request& request);

// GuildHandlers.cpp and GuildPackets.cpp
void HandleGuild(Request& request);
// Reads its command from position 1, where the handlers of single values have other things or
// nothing to look at.
void HandleGuildPacket(Request& request);

// GuildTaskHandlers.cpp
void SetGuildTask(Request& request);

// GuildMapHandlers.cpp
void TellTournament(Request& request);

// MailHandlers.cpp
void HandleMail(Request& request);

// CollectionHandlers.cpp
void HandleCollections(Request& request);

} // namespace server::handlers
