#pragma once

#include "engine/ui/Button.h"
#include "game/ui/framework/OlderWindow.h"

namespace game {

/// The older invitation to the players' community on the web.
class CommunityWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/social/older-community.xml";

    explicit CommunityWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "community-container", "community-close-btn") {}

    void RegisterCallbacks() override;

protected:
    void Refresh() override;

private:
    void Join();

    engine::Ref<engine::Button> joinButton{this, "community-join-btn"};
};

} // namespace game
