/*
 * Runs the news window: a list of headlines, and one article that is loaded on a click.
 * OnNewsClicked starts the spinner and notes the link in `wanted_`; the answer is used only if
 * that link is still wanted, and ShowArticle then swaps the list for the page. Pictures come later
 * still, each into an element that ShowArticle has already placed.
 */
#include "game/social/ui/NewsView.h"

#include "engine/render/Sprite.h"
#include "game/core/Shortcuts.h"
#include "game/platform/ImageDownload.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/ui/NewsPreviewElement.h"
#include "game/ui/framework/UIManager.h"
#include "game/ui/framework/UtilsUI.h"

#include <algorithm>

namespace game {
namespace {

constexpr float kRowHeight = 130;
constexpr double kSpinnerTurn = 2; // seconds
constexpr double kSpinnerPulse = 0.5;
constexpr float kSpinnerLargest = 1.2F;
constexpr float kLargestPicture = 1000; // units wide
constexpr float kEnlarged = 2;          // small ones, at most so many times

} // namespace

void NewsView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    backButton->OnClick(this, [this] {
        // On the article page the button returns to the list; on the list it leaves the window.
        if (!newsPage->IsDisplayed())
            return UIManager::Instance()->Back();
        Open();
        PlaySound("uiclick");
    });
    newsListView->SetRowHeight(kRowHeight);
    newsListView->SetRows<NewsPreviewElement>(
        [] { return static_cast<int>(NewsFeed::Instance()->AllNews.size()); },
        [this](NewsPreviewElement& row, int index) {
            const NewsEntry& entry = NewsFeed::Instance()->AllNews.at(static_cast<std::size_t>(index));
            row.Show(entry);
            row.OnClick(this, [this, link = entry.link] { OnNewsClicked(link); });
        });
}

void NewsView::Created() {
    RefreshAt(NewsFeed::Instance()->OnNewsLoaded);
}

void NewsView::Refresh() {
    auto& feed = *NewsFeed::Instance();
    feed.MarkSeen();
    newsListView->Refresh();
    // An empty list counts as "no news" only once loading is over, so notice and spinner do not
    // show together.
    emptyNotice->SetDisplay(engine::DisplayIf(feed.AllNews.empty() && !feed.IsLoading()));
    Open();
    feed.IsLoading() ? ShowLoading() : HideLoading();
}

void NewsView::HideElements() {
    // Forgetting the link keeps a late answer from opening an article in the hidden window.
    wanted_.clear();
    HideLoading();
    WindowUIView::HideElements();
}

void NewsView::Open() {
    // Returning to the list also gives up an article still on its way.
    wanted_.clear();
    newsList->SetDisplay(engine::Display::Flex);
    newsPage->SetDisplay(engine::Display::None);
}

void NewsView::OnNewsClicked(const std::string& link) {
    PlaySound("uiclick");
    ShowLoading();
    // Set before the request, so that even an answer given at once finds its link.
    wanted_ = link;
    NewsFeed::LoadArticle(link, [this, link](const std::optional<NewsArticle>& article) {
        // After clicks on A and then B, the answer for A is dropped here and the spinner keeps
        // turning for B.
        if (link != wanted_)
            return; // the player reads something else
        HideLoading();
        // If the article could not be loaded, the spinner goes and the list stays.
        if (article)
            ShowArticle(*article);
    });
}

void NewsView::ShowArticle(const NewsArticle& article) {
    newsList->SetDisplay(engine::Display::None);
    newsPage->SetDisplay(engine::Display::Flex);
    newsPageScrollView->Clear();
    newsPageScrollView->SetOffset({});
    newsPageScrollView->Add<engine::Label>(article.title, "news-detail-title");
    // Parts keep the order of the article, and those of any other type are passed over.
    for (const auto& part : article.article) {
        if (part.type == "text")
            newsPageScrollView->Add<engine::Label>(part.content, "news-article-text");
        else if (part.type == "image")
            AddPicture(part.url);
    }
}

/// The picture may arrive when the article is closed already.
void NewsView::AddPicture(const std::string& address) {
    auto& image = newsPageScrollView->Add<engine::Element>();
    image.AddClass("news-article-image");
    // Holds the element weakly: if it has been destroyed by the time the picture comes, lock gives
    // null and the picture is dropped.
    const auto show = [waiting = image.weak_from_this()](const std::shared_ptr<engine::Sprite>& picture) {
        const auto element = waiting.lock();
        if (!element || !picture)
            return;
        const auto size = picture->Size();
        // A width of 300 becomes 600, and 800 stops at 1000. The height follows the proportions,
        // so 800 by 400 is shown as 1000 by 500.
        const float width = std::min(size.x * kEnlarged, kLargestPicture);
        element->SetSize(width, width * size.y / size.x);
        element->SetBackgroundImage(picture);
    };
    OrvexSDK::Instance()->StartRoutine(DownloadPicture(address, show, NewsFeed::HostsFor(address)));
}

void NewsView::ShowLoading() {
    // Ends the animations of an earlier call first, or a second click would leave two pairs
    // working on one spinner.
    HideLoading();
    loadingIndicator->SetDisplay(engine::Display::Flex);
    spinnerRotateTween_ = UtilsUI::DOStartInfinityRotateElement(loadingSpinner.Get(), kSpinnerTurn);
    spinnerPulseTween_ = UtilsUI::StartInfinityScaleElement(*loadingSpinner, kSpinnerLargest, kSpinnerPulse,
                                                            engine::Ease::InOutSine);
}

void NewsView::HideLoading() {
    loadingIndicator->SetDisplay(engine::Display::None);
    spinnerRotateTween_.Kill();
    spinnerPulseTween_.Kill();
    // Back to the resting pose, so the next start does not begin from a half turn or a swollen
    // size.
    loadingSpinner->SetRotation(0);
    loadingSpinner->SetScale({1, 1});
}

} // namespace game
