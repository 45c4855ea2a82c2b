#pragma once

#include "engine/net/HttpRequest.h"

#include <functional>
#include <string>

namespace game {

/// Talks to the scripts on the game's web host. All answers come on the main thread.
class WebRequests {
public:
    using Answer = std::function<void(const engine::HttpResponse&)>;
    using Reply = std::function<void(const std::string&)>;

    /// Sends JSON to an address of the game's own. False when there is none: no answer will come.
    static bool Post(const std::string& url, std::string json, Answer answer);

    // Call back only with a good reply; a failure is logged.
    static void SendJsonDataToPHPScript(const std::string& jsonData, const std::string& scriptUrl,
                                        Reply callback);
    static void GetLeaderBoardPlayers(const std::string& leaderBoardTable, int quantityTop,
                                      const std::string& phpUrl, Reply callback);
    static void GetLeaderBoardPlayerData(const std::string& leaderBoardTable, const std::string& phpUrl,
                                         Reply callback);
};

} // namespace game
