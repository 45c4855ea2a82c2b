/*
 * Declares the news window, whose list and article page share one layout and are shown in turn by
 * Open and ShowArticle. The state between calls is small: the link last asked for and the two
 * running animations of the spinner.
 */
#pragma once

#include "engine/scene/Tween.h"
#include "engine/ui/ListView.h"
#include "game/social/NewsFeed.h"
#include "game/ui/framework/WindowUIView.h"

namespace game {

/// The news: headlines, and an article with its pictures.
class NewsView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/social/news.xml";
    static constexpr const char* kRoot = "NewsScreen";

    explicit NewsView(engine::Element& root) : WindowUIView(root, "News") {}

    void RegisterCallbacks() override;
    void Created() override;
    // Also gives up the awaited article and stops the spinner before the base class hides the
    // window.
    void HideElements() override;

protected:
    void Refresh() override;

private:
    void Open();
    void OnNewsClicked(const std::string& link);
    void ShowArticle(const NewsArticle& article);
    void AddPicture(const std::string& address);
    void ShowLoading();
    void HideLoading();

    // Compared with the link of each answer, and emptied by Open and HideElements so that late
    // answers match nothing.
    std::string wanted_; // the article that is on its way
    // Both handles are kept because the animations are endless and run until HideLoading kills
    // them.
    engine::TweenHandle spinnerRotateTween_;
    engine::TweenHandle spinnerPulseTween_;

    engine::Ref<engine::Element> newsList{this, "news-list"};
    engine::Ref<engine::ListView> newsListView{this, "news-listview"};
    engine::Ref<engine::Label> emptyNotice{this, "news-empty"};
    engine::Ref<engine::Element> newsPage{this, "news-page"};
    engine::Ref<engine::ScrollView> newsPageScrollView{this, "news-page-scrollview"};
    engine::Ref<engine::Element> loadingIndicator{this, "loading-indicator"};
    engine::Ref<engine::Element> loadingSpinner{this, "loading-spinner"};
};

} // namespace game
