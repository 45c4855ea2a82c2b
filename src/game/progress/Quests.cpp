/*
 * Turns the server's quest rows into the save record's daily and weekly lists, and sends single
 * quests back. Both directions share one numbering, in which the daily kinds come before the
 * weekly ones, so the decoding in DataHandler and the encoding in GetQuestTypeId must change
 * together. Incoming rows replace both lists before listeners are told.
 */
#include "game/progress/Quests.h"

#include "game/net/CRUDType.h"
#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToText;

namespace {

// The server numbers all kinds in one row: 1 is none, then come the daily and the weekly ones.
constexpr int kNone = 1;
// Also the offset at which the weekly numbers start, so a change here moves every weekly number in
// messages.
constexpr int kDailyCount = 3;
constexpr int kWeeklyCount = 3;

QuestData ReadQuest(const Json& row) {
    QuestData quest;
    quest.StartTime = ToText(At(row, "start_time"));
    quest.FinishTime = ToText(At(row, "end_time"));
    quest.CurrentValue = engine::json::ToFloat(At(row, "current_value"));
    quest.TargetValue = engine::json::ToFloat(At(row, "target_value"));
    quest.Reward = engine::json::ToInt(At(row, "reward"));
    quest.TargetFishName = ToText(At(row, "targetFishName"));
    quest.TargetFishNameEng = ToText(At(row, "targetFishNameEng"));
    quest.TargetBaitName = ToText(At(row, "targetBaitName"));
    quest.TargetBaitNameRu = ToText(At(row, "targetBaitNameRu"));
    return quest;
}

} // namespace

// Anything but an array leaves the saved quests untouched, while an empty array empties both lists
// and still raises the event.
void Quests::DataHandler(const Json& rows) {
    if (!rows.is_array())
        return;
    auto& saved = OrvexSDK::Saves()->StoredData;
    saved.DailyQuests.clear();
    saved.WeeklyQuests.clear();
    for (const auto& row : rows) {
        // Taking off kNone leaves 1 to 3 for daily and 4 to 6 for weekly. A server type of 6 gives
        // 5, which is weekly type 2. Other values match neither branch and the row is dropped.
        const int type = engine::json::ToInt(At(row, "type")) - kNone;
        auto quest = ReadQuest(row);
        if (type >= 1 && type <= kDailyCount) {
            quest.DailyType = static_cast<QuestDailyType>(type);
            saved.DailyQuests.push_back(std::move(quest));
        } else if (type > kDailyCount && type <= kDailyCount + kWeeklyCount) {
            quest.WeeklyType = static_cast<QuestWeeklyType>(type - kDailyCount);
            saved.WeeklyQuests.push_back(std::move(quest));
        }
    }
    // Raised only after both lists are filled, so listeners never see half of the new quests.
    OnQuestsReceived();
}

// The inverse of the decoding above: weekly type 2 gives 1 + 3 + 2 = 6. The daily type is tested
// first and wins if both are set.
int Quests::GetQuestTypeId(const QuestData& quest) {
    if (quest.DailyType != QuestDailyType::Null)
        return kNone + static_cast<int>(quest.DailyType);
    if (quest.WeeklyType != QuestWeeklyType::Null)
        return kNone + kDailyCount + static_cast<int>(quest.WeeklyType);
    return kNone;
}

void Quests::UpdateQuest(const QuestData& quest) {
    SendCloudMessage(Cloud::Packet::playerQuests, CRUDType::Update, GetQuestTypeId(quest), quest.StartTime,
                     quest.FinishTime, quest.CurrentValue, quest.TargetValue, quest.Reward,
                     quest.TargetFishName, quest.TargetFishNameEng, quest.TargetBaitName,
                     quest.TargetBaitNameRu);
}

} // namespace game::GameLogic::Clouds::Tables
