/*
 * Joins all news entries into one text and shows it in the window's text field.
 */
#include "game/world/ui/NewsWindow.h"

#include "game/social/NewsFeed.h"

namespace game {

void NewsWindow::Refresh() {
    // News already there are shown at once; later arrivals build the whole page anew.
    loaded_ = NewsFeed::Instance()->OnNewsLoaded.Connect([this] { ShowNews(); });
    ShowNews();
}

void NewsWindow::ShowNews() {
    std::string page;
    for (const NewsEntry& entry : NewsFeed::Instance()->AllNews)
        page += entry.title + "\n" + entry.description + "\n\n";
    text->SetValue(page);
}

} // namespace game
