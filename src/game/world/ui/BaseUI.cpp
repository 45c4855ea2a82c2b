/*
 * Opens the windows of the older base screen under one shared element, refreshes them and the
 * version label at each switch-on, and passes Escape to them.
 */
#include "game/world/ui/BaseUI.h"

#include "engine/ui/Label.h"
#include "engine/ui/LayoutDocument.h"
#include "engine/ui/UserInterface.h"
#include "game/net/NetworkManager.h"

namespace game {

engine::LayoutDocument& BaseUI::Document() const {
    return *Object().Get<engine::LayoutDocument>();
}

void BaseUI::Created() {
    windows_.Open(OlderScreen::Base, Document(), *Document().Root().Find("older-base"));
}

void BaseUI::Enabled() {
    windows_.FindElements();
    // The layout must have this label, and the NetworkManager must exist before the screen is
    // switched on.
    Document()
        .Root()
        .Find<engine::Label>("version-label")
        ->SetText("v" + NetworkManager::Instance()->ClientVersion());
}

void BaseUI::Frame() {
    if (engine::UserInterface::Instance()->GetInput().IsPressed(engine::Key::Escape))
        windows_.CloseByEscape();
}

} // namespace game
