#include "game/world/ui/NewsWindow.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/net/HttpRequest.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

namespace game {

void NewsWindow::Refresh() {
    const auto& platform = *OrvexSDK::Instance();
    if (platform.WebHost.empty())
        return;
    const bool isRussian = OrvexSDK::Language()->Current == LanguageId::RU;
    engine::HttpRequest request;
    request.url = platform.WebHost + (isRussian ? "/static/newsRu.json" : "/static/newsEn.json");
    request.hosts = engine::HttpRequest::Hosts::Any; // the game's own
    platform.Host().web(std::move(request), [this, alive = std::weak_ptr(isAlive_)](const auto& response) {
        if (alive.expired())
            return;
        if (response.IsSuccess())
            ShowNews(response.body);
        else
            engine::Log::Warning("The news didn't come: " + response.error);
    });
}

void NewsWindow::ShowNews(const std::string& list) {
    using engine::json::At;
    const auto news = engine::json::Parse(list);
    if (!news || !news->is_array())
        return;
    std::string page;
    for (auto entry = news->rbegin(); entry != news->rend(); ++entry) // the newest comes last
        page += engine::json::ToText(At(*entry, "title")) + "\n" +
                engine::json::ToText(At(*entry, "description")) + "\n\n";
    text->SetValue(page);
}

} // namespace game
