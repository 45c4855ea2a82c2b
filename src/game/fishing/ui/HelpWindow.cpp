/*
 * Colours the rows of the help window once its base class has registered the window's own
 * callbacks.
 */
#include "game/fishing/ui/HelpWindow.h"

#include "game/ui/components/TackleChooseItemElement.h"

namespace game::Windows {
namespace {

constexpr auto kBorder = engine::Color::FromBytes(16, 20, 26);
constexpr auto kYellow = engine::Color::FromBytes(255, 255, 26);

} // namespace

void HelpWindow::RegisterCallbacks() {
    OlderWindow::RegisterCallbacks();
    // Children of another type fail the cast and are passed over, so the layout may mix other
    // elements in.
    for (const auto& child : Window()->Find("help-rows")->Children())
        if (auto* row = dynamic_cast<TackleChooseItemElement*>(child.get())) {
            row->SetBorderColor(kBorder);
            row->ValueName.SetColor(kYellow);
            row->ValueChanged.SetColor(kYellow);
        }
}

} // namespace game::Windows
