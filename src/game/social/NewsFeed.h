#pragma once

#include "engine/base/Event.h"
#include "engine/net/HttpRequest.h"
#include "engine/scene/Singleton.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

struct NewsEntry {
    std::string id; // a whole number; the newest has the largest
    std::string title;
    std::string description;
    std::string createdAt;
    std::string link; // of the article
};

struct NewsArticle {
    struct Element {
        std::string type; // "text" or "image"
        std::string content;
        std::string url;
    };
    std::string title;
    std::vector<Element> article;
};

/// The studio's news in the player's language. They are fetched once in a run, from the game's web host, and
/// the newest one that the player has seen is remembered.
class NewsFeed : public engine::Singleton<NewsFeed> {
public:
    void Started() override;

    /// Newest first.
    std::vector<NewsEntry> AllNews;
    [[nodiscard]] bool IsLoading() const { return isLoading_; }
    /// The list has come, or it won't.
    engine::Event<> OnNewsLoaded;

    void LoadNews();
    /// The player looks at the list: the menu's badge goes.
    void MarkSeen();
    /// Answers with nothing when there is no such article.
    static void LoadArticle(const std::string& link,
                            std::function<void(const std::optional<NewsArticle>&)> answer);
    /// Which servers an address of the news may lead to: the game's own web host, or public ones.
    [[nodiscard]] static engine::HttpRequest::Hosts HostsFor(const std::string& address);

private:
    void TakeNews(const std::string& text);

    bool isLoading_ = false;
    engine::Connection tablesLoaded_;
};

} // namespace game
