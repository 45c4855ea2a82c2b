#pragma once

#include "engine/ui/Label.h"
#include "game/Namespaces.h"

namespace game {

struct NewsEntry;

inline namespace UI {
inline namespace Components {

/// A headline in the list of news.
class NewsPreviewElement : public engine::Element {
public:
    NewsPreviewElement();

    void Show(const NewsEntry& entry);

private:
    engine::Label* title_ = nullptr;
    engine::Label* description_ = nullptr;
    engine::Label* date_ = nullptr;
};

} // namespace Components
} // namespace UI
} // namespace game
