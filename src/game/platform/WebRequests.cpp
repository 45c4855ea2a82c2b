/*
 * Sends JSON by POST through the platform's web host and hands the reply's body to the caller.
 * Post does the sending for all the other methods. The leaderboard calls go through Ask, which
 * prints their JSON first, while SendJsonDataToPHPScript passes on text that is ready. These
 * wrappers check for success, whereas Post gives its caller the whole response, failed or not.
 */
#include "game/platform/WebRequests.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "game/platform/IUser.h"
#include "game/platform/OrvexSDK.h"

namespace game {

using engine::Json;
using engine::Log;

namespace {

void Ask(const std::string& url, const Json& question, WebRequests::Reply callback) {
    WebRequests::Post(url, engine::json::Print(question),
                      [callback = std::move(callback)](const engine::HttpResponse& response) {
                          // A failed response ends here: the callback is not called, so a caller
                          // that waits for it gets no sign of the failure.
                          if (!response.IsSuccess())
                              return Log::Info("Failed to get data from the PHP script: " + response.error);
                          callback(response.body);
                      });
}

} // namespace

bool WebRequests::Post(const std::string& url, std::string json, Answer answer) {
    const auto* platform = OrvexSDK::Instance();
    // Both cases return before the request is built, and the answer function is dropped uncalled.
    if (!platform || url.empty()) {
        Log::Info("No web host is set: nothing was sent");
        return false;
    }
    engine::HttpRequest request;
    request.url = url;
    request.method = engine::HttpRequest::Method::Post;
    request.hosts = engine::HttpRequest::Hosts::Any;
    request.body = std::move(json);
    request.headers = {"Content-Type: application/json"};
    platform->Host().web(std::move(request), std::move(answer));
    return true;
}

void WebRequests::SendJsonDataToPHPScript(const std::string& jsonData, const std::string& scriptUrl,
                                          Reply callback) {
    // The text is sent as given, without a check that it is JSON. Post's result is not passed on.
    Post(scriptUrl, jsonData, [callback = std::move(callback)](const engine::HttpResponse& response) {
        if (!response.IsSuccess())
            return Log::Info("HTTP request failed with status code: " + std::to_string(response.status));
        callback(response.body);
    });
}

void WebRequests::GetLeaderBoardPlayers(const std::string& leaderBoardTable, int quantityTop,
                                        const std::string& phpUrl, Reply callback) {
    Ask(phpUrl, Json{{"leaderBoardTable", leaderBoardTable}, {"quantityTop", quantityTop}},
        std::move(callback));
}

void WebRequests::GetLeaderBoardPlayerData(const std::string& leaderBoardTable, const std::string& phpUrl,
                                           Reply callback) {
    // A user must already exist: the id is read here, before Post looks for a platform.
    Ask(phpUrl, Json{{"leaderBoardTable", leaderBoardTable}, {"uniqueId", OrvexSDK::User()->Id}},
        std::move(callback));
}

} // namespace game
