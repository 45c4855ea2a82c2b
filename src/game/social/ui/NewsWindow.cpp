/*
 * Writes all news into one text field and fills in the articles as they arrive. Refresh shows what
 * is there and starts LoadNextArticle, whose answer redraws the page and asks for the next, so
 * each chain has one request under way.
 */
#include "game/social/ui/NewsWindow.h"

#include "game/social/NewsFeed.h"

#include <algorithm>

namespace game {
namespace {

std::string TextOf(const NewsArticle& article) {
    std::string text;
    // Pictures and other parts are left out, as the field takes plain text.
    for (const auto& part : article.article)
        if (part.type == "text")
            text += part.content + "\n";
    return text;
}

} // namespace

void NewsWindow::Refresh() {
    const auto show = [this] {
        ShowNews();
        LoadNextArticle();
    };
    loaded_ = NewsFeed::Instance()->OnNewsLoaded.Connect(show);
    show();
}

void NewsWindow::ShowNews() {
    std::string page;
    for (const NewsEntry& entry : NewsFeed::Instance()->AllNews) {
        const auto article = articles_.find(entry.link);
        page += entry.title + "\n" + entry.description + "\n" +
                (article == articles_.end() ? "" : article->second) + "\n";
    }
    text->SetValue(page);
}

void NewsWindow::LoadNextArticle() {
    const auto& news = NewsFeed::Instance()->AllNews;
    const auto next = std::find_if(news.begin(), news.end(), [this](const NewsEntry& entry) {
        return !entry.link.empty() && !articles_.contains(entry.link);
    });
    if (next == news.end())
        return;
    // The empty entry marks the link as asked for. Without it an article that fails to load would
    // be chosen again and again.
    articles_[next->link] = "";
    const auto show = [alive = Alive(), this, link = next->link](const std::optional<NewsArticle>& article) {
        // The window may be gone when the answer comes, so this is checked before any member is
        // touched.
        if (alive.expired())
            return;
        if (article)
            articles_[link] = TextOf(*article);
        ShowNews();
        LoadNextArticle();
    };
    NewsFeed::LoadArticle(next->link, show);
}

} // namespace game
