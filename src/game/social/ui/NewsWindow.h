#pragma once

#include "engine/base/Event.h"
#include "engine/ui/TextField.h"
#include "game/ui/framework/OlderWindow.h"

#include <map>
#include <string>

namespace game {

/// The older news: all of them on one page, newest first, with their articles as they come.
class NewsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/social/older-news.xml";

    explicit NewsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "news-container", "news-close-btn") {}

protected:
    void Refresh() override;

private:
    void ShowNews();
    /// One after the other, and each only once.
    void LoadNextArticle();

    engine::Ref<engine::TextField> text{this, "news-textfield"};
    engine::Connection loaded_;
    std::map<std::string, std::string> articles_; // by their links; empty: on its way, or there is none
};

} // namespace game
