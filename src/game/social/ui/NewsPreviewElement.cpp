/*
 * Builds a row with title, description and date once, and refills the three labels for the news
 * entry it is given.
 */
#include "game/social/ui/NewsPreviewElement.h"

#include "engine/base/Culture.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/NewsFeed.h"

namespace game::UI::Components {

NewsPreviewElement::NewsPreviewElement() {
    AddClass("news-list-element");
    auto& container = Add<engine::Element>();
    container.AddClass("news-list-container cursor-b");
    title_ = &container.Add<engine::Label>("", "news-list-element-text news-list-element-title");
    description_ = &container.Add<engine::Label>("", "news-list-element-text news-list-element-description");
    date_ = &container.Add<engine::Label>("", "news-list-element-text news-list-element-date");
    container.SetPickingRecursive(engine::Picking::Ignore); // clicks land on the row
}

void NewsPreviewElement::Show(const NewsEntry& entry) {
    title_->SetText(entry.title);
    description_->SetText(entry.description);
    // A date that cannot be parsed empties the label, so a reused row does not keep the date of
    // another entry. Day and month get two digits: the 5th of the 3rd month begins "05.03.".
    const auto date = OrvexSDK::Culture().ParseDate(entry.createdAt);
    date_->SetText(date ? date->Format("dd.MM.yyyy") : "");
}

} // namespace game::UI::Components
