#pragma once

#include "engine/base/Event.h"
#include "engine/ui/TextField.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

/// The older news: all of them on one page, newest first.
class NewsWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/world/older-news.xml";

    explicit NewsWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "news-container", "news-close-btn") {}

protected:
    void Refresh() override;

private:
    void ShowNews();

    engine::Ref<engine::TextField> text{this, "news-textfield"};
    engine::Connection loaded_;
};

} // namespace game
