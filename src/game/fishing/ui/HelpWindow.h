#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/Namespaces.h"
#include "game/ui/components/TackleChooseItemElement.h"
#include "game/ui/framework/IWindow.h"

namespace game::Windows {

/// The keys of the fishing screen.
class HelpWindow : public IWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/help.xml";

    using IWindow::IWindow;

    void FindElements() override;
    void RegisterCallbacks() override;
    void Show() override;
    void Hide() override;

private:
    using Row = engine::Ref<TackleChooseItemElement>;

    engine::Ref<engine::Label> title{this, "help-title-label"};
    engine::Ref<engine::Button> closeButton{this, "help-close-btn"};
    Row hooking{this, "help-hooking-fish"};
    Row pulling{this, "help-pulling"};
    Row closeChat{this, "help-close-chat"};
    Row closeCage{this, "help-close-cage"};
    Row tackle1{this, "help-tackle-1"};
    Row tackle2{this, "help-tackle-2"};
    Row rethrow{this, "help-rethrow"};
};

} // namespace game::Windows
