#pragma once

#include <string>

/// Plain records that the server sends and several systems show.
namespace game {

/// The heaviest fish of a species that anybody caught.
struct WorldRecordData {
    int FishIndex = 0;
    std::string FishName;
    float FishWeight = 0;
    int PlayerId = 0;
    int BaseId = 0;
    int LocationId = 0;
    std::string BaitName;
    std::string Date; // as the server wrote it
    std::string PlayerName;
    int PlayerLevel = 0;
    int PlayerTitle = 0;
    int GuildId = 0;
    std::string GuildName;
};

/// What the player has caught of one species.
struct FishPersonalStatData {
    int FishIndex = 0;
    float MaxWeight = 0;
    double TotalWeight = 0;
    int Catched = 0;
};

struct MailEntry {
    std::string id; // a whole number
    std::string title;
    std::string text;
    std::string date; // dd.MM.yyyy
    std::string rewardJson;
    bool isRead = false;
    bool rewardReceived = false;
    std::string sender;
    int feedbackId = -1;
    std::string templateKey;
    std::string paramJson;
};

} // namespace game
