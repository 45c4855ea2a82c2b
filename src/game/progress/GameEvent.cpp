/*
 * Turns a competition's data into what the player and the log get to read, and takes in its
 * standings. SetLeaderBoard replaces rows, place and payment mark together; GetRewardSize then
 * maps the place to gold. The text methods build on each other, with GetRule joining most of them
 * into one translated summary, while ToString stays untranslated.
 */
#include "game/progress/GameEvent.h"

#include "game/core/RecordJson.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"

namespace game {
namespace {

constexpr const char* kDateFormat = "dd.MM.yyyy HH:mm:ss";

const char* NameOf(GameEventTask task) {
    switch (task) {
    case GameEventTask::CatchFishCount:
        return "CatchFishCount";
    case GameEventTask::CatchFishCountWithTarget:
        return "CatchFishCountWithTarget";
    case GameEventTask::CatchFishMinWeightWithTarget:
        return "CatchFishMinWeightWithTarget";
    case GameEventTask::CatchFishMaxWeightWithTarget:
        return "CatchFishMaxWeightWithTarget";
    }
    // Reached when the server sends a task number outside the enum, since the number is cast
    // without a check. GetTaskText ends in an empty text for the same reason.
    return "";
}

} // namespace

void GameEvent::SetLeaderBoard(const engine::Json& data) {
    // Cleared first, so that no row or place of the earlier standings remains.
    GameEventLeaderboard = {};
    FromJson(engine::json::At(data, "leaderboard"), GameEventLeaderboard.Datas);
    const int position = engine::json::ToInt(engine::json::At(data, "playerPos"), -1);
    // The server counts places from 0, the game from 1: position 0 becomes place 1. A negative or
    // absent position becomes -1, not ranked.
    GameEventLeaderboard.PlayerPlace = position < 0 ? -1 : position + 1;
    // The server's word replaces the mark that GameEventSystem sets when it pays.
    RewardReceived = engine::json::ToInt(engine::json::At(data, "rewardReceived"));
}

int GameEvent::GetRewardSize(int place) const {
    // The range is tested before indexing, as an unranked player comes in with -1. With prizes 57,
    // 27 and 16, place 2 gets 27 and place 4 gets 0.
    return place < 1 || place > static_cast<int>(DistributePrizes.size()) ? 0 : DistributePrizes[place - 1];
}

std::string GameEvent::GetTaskText() const {
    switch (Task) {
    case GameEventTask::CatchFishCount:
    case GameEventTask::CatchFishCountWithTarget:
        return LocalText("Catch the most fish");
    case GameEventTask::CatchFishMinWeightWithTarget:
        return LocalText("Catch the smallest fish");
    case GameEventTask::CatchFishMaxWeightWithTarget:
        return LocalText("Catch the biggest fish");
    }
    return {};
}

std::string GameEvent::GetBaseText() const {
    return LocalText(BaseName.empty() ? "Any" : BaseName);
}

std::string GameEvent::GetFishText() const {
    // A plain count of fish takes any kind, so a target name sent with that task is ignored.
    return TargetFishName.empty() || Task == GameEventTask::CatchFishCount ? LocalText("Any")
                                                                           : GetTargetLocalizationFishName();
}

std::string GameEvent::GetTargetLocalizationFishName() const {
    const auto* fishing = FishingSystem::Instance();
    // Without the fishing system the Russian name is shown as it is.
    return fishing ? fishing->GetTranslatedNameByRusName(TargetFishName) : TargetFishName;
}

// The prize fund is the whole sum for all places; the share of a single place comes from
// GetRewardSize.
std::string GameEvent::GetRule() const {
    return LocalText("Event") + ": " + LocalText(Name) + "\n" +                                           //
           LocalText("Start Date") + ": " + StartTime.Format(kDateFormat) + "\n" +                        //
           LocalText("End Date") + ": " + EndTime.Format(kDateFormat) + "\n" +                            //
           LocalText("Task") + ": " + GetTaskText() + "\n" +                                              //
           LocalText("Base") + ": " + GetBaseText() + "\n" +                                              //
           LocalText("Prize Pool") + ": " + std::to_string(PrizeFund) + " " + LocalText("pgold") + "\n" + //
           LocalText("Prize Places") + ": " + std::to_string(PrizePlaces);
}

std::string GameEvent::ToString() const {
    return "Event Name: " + Name + ", Start Time: " + StartTime.Format(kDateFormat) +
           ", End Time: " + EndTime.Format(kDateFormat) + ", Task: " + NameOf(Task) +
           ", BaseName: " + BaseName + ", PrizeFund: " + std::to_string(PrizeFund) +
           ", PrizePlaces: " + std::to_string(PrizePlaces) + ", TargetFishName: " + TargetFishName;
}

} // namespace game
