/*
 * Ties the help layout to the general window base by naming its container and close button, and
 * adds only the row colours.
 */
#pragma once

#include "game/Namespaces.h"
#include "game/ui/framework/OlderWindow.h"

namespace game::Windows {

/// The keys of the fishing screen.
class HelpWindow : public OlderWindow {
public:
    static constexpr const char* kDocument = "layouts/fishing/help.xml";

    explicit HelpWindow(engine::LayoutDocument& document)
        : OlderWindow(document, "help-container", "help-close-btn") {}

    void RegisterCallbacks() override;
};

} // namespace game::Windows
