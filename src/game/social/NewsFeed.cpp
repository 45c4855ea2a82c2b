/*
 * Fetches the list of news as JSON once the cloud tables are loaded, sorts it and lights the
 * menu's badge if the newest entry isn't the one last seen. The id of that entry is kept in the
 * preferences: MarkSeen writes it and TakeNews compares with it. Lists and articles go through the
 * same request helper, which limits their size and the servers they may come from. Answers arrive
 * later through callbacks, and listeners learn from OnNewsLoaded that a request has ended, well or
 * not.
 */
#include "game/social/NewsFeed.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "game/core/NotificationSystem.h"
#include "game/net/Cloud.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/PlatformHost.h"

#include <algorithm>

namespace game {

using engine::Json;
using engine::json::At;
using engine::json::ToText;

namespace {

constexpr const char* kSeenPreference = "NewsNotificationState";
constexpr std::size_t kLargestText = 1 << 20; // bytes

std::string WebHost() {
    const auto* platform = OrvexSDK::Instance();
    return platform ? platform->WebHost : std::string();
}

// Without language settings the English list is taken.
std::string ListAddress() {
    const auto* language = OrvexSDK::Language();
    const bool isRussian = language && language->Current == LanguageId::RU;
    return WebHost() + (isRussian ? "/static/newsRu.json" : "/static/newsEn.json");
}

void Get(const std::string& address, std::function<void(const engine::HttpResponse&)> answer) {
    engine::HttpRequest request;
    request.url = address;
    request.userAgent = "Mozilla/5.0";
    request.hosts = NewsFeed::HostsFor(address);
    request.largestBody = kLargestText;
    OrvexSDK::Instance()->Host().web(std::move(request), std::move(answer));
}

// Empty when there are no preferences or their text doesn't parse. An empty id differs from that
// of a real entry, so a new player gets the badge.
std::string LastSeenNewsId() {
    const auto& preferences = OrvexSDK::Instance()->Host().preferences;
    const auto state =
        preferences ? engine::json::Parse(preferences->GetString(kSeenPreference)) : std::nullopt;
    return state ? ToText(At(*state, "LastSeenNewsId")) : std::string();
}

void SetBadge(int count) {
    if (auto* badges = NotificationSystem::Instance())
        badges->SetNotification(NotificationType::News, count);
}

} // namespace

void NewsFeed::Started() {
    tablesLoaded_ = Cloud::Instance()->OnTablesLoaded.Connect([this] {
        tablesLoaded_.Disconnect();
        LoadNews();
    });
}

// The slash belongs to the comparison: without it, another host whose name merely begins with the
// own one would count as the own. With no web host set, every address gets PublicOnly.
engine::HttpRequest::Hosts NewsFeed::HostsFor(const std::string& address) {
    const std::string own = WebHost();
    return !own.empty() && address.starts_with(own + "/") ? engine::HttpRequest::Hosts::Any
                                                          : engine::HttpRequest::Hosts::PublicOnly;
}

void NewsFeed::LoadNews() {
    if (WebHost().empty())
        return;
    isLoading_ = true;
    // The answer may come after the feed is gone, so the weak pointer is checked before a member
    // is touched.
    Get(ListAddress(), [self = weak_from_this(), this](const engine::HttpResponse& response) {
        if (self.expired())
            return;
        if (response.IsSuccess())
            TakeNews(response.body);
        else
            engine::Log::Error("The news didn't come: " + response.error);
        // Cleared before the event, so that listeners who ask IsLoading get false, after a failure
        // too.
        isLoading_ = false;
        OnNewsLoaded();
    });
}

void NewsFeed::TakeNews(const std::string& text) {
    const auto list = engine::json::Parse(text);
    if (!list || !list->is_array())
        return engine::Log::Error("The news are no list");
    // Cleared after the checks: a broken answer leaves the earlier news in place.
    AllNews.clear();
    for (const Json& row : *list)
        AllNews.push_back({ToText(At(row, "id")), ToText(At(row, "title")), ToText(At(row, "description")),
                           ToText(At(row, "createdAt")), ToText(At(row, "link"))});
    // Compared as numbers, since as text "9" would stand before "10". Entries with equal ids keep
    // the order of the server.
    std::stable_sort(AllNews.begin(), AllNews.end(), [](const auto& a, const auto& b) {
        return engine::json::ToInt64(Json(a.id)) > engine::json::ToInt64(Json(b.id));
    });
    if (!AllNews.empty())
        SetBadge(AllNews.front().id != LastSeenNewsId() ? 1 : 0);
}

void NewsFeed::MarkSeen() {
    if (AllNews.empty())
        return;
    if (const auto& preferences = OrvexSDK::Instance()->Host().preferences)
        preferences->SetString(kSeenPreference,
                               engine::json::Print({{"LastSeenNewsId", AllNews.front().id}}));
    SetBadge(0);
}

void NewsFeed::LoadArticle(const std::string& link,
                           std::function<void(const std::optional<NewsArticle>&)> answer) {
    // Keeps no pointer to the feed, so an article's answer doesn't depend on the feed being alive.
    // A failed request, unreadable JSON and JSON that is no object all answer with nothing.
    Get(link, [answer = std::move(answer)](const engine::HttpResponse& response) {
        const auto page = response.IsSuccess() ? engine::json::Parse(response.body) : std::nullopt;
        if (!page || !page->is_object())
            return answer(std::nullopt);
        NewsArticle article{ToText(At(*page, "title")), {}};
        for (const Json& part : At(*page, "article"))
            article.article.push_back(
                {ToText(At(part, "type")), ToText(At(part, "content")), ToText(At(part, "url"))});
        answer(article);
    });
}

} // namespace game
