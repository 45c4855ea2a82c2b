/*
 * Opens a layout as a hidden panel layer, shows and hides that layer with its component, and
 * closes it at the end. `Created` has to run first, since `SetOrder` and the two show and hide
 * methods use `root_` unchecked.
 */
#include "engine/ui/LayoutDocument.h"

#include "engine/ui/UserInterface.h"

#include <stdexcept>

namespace engine {
namespace {

/// Null while the scene ends.
Panel* PanelOf(const Element& root) {
    return root.GetPanel();
}

} // namespace

void LayoutDocument::Created() {
    auto* userInterface = GetScene().Find<UserInterface>();
    if (!userInterface)
        throw std::logic_error("a layout document needs the user interface first: " + path_);
    root_ = userInterface->GetPanel().Open(path_, order_).shared_from_this();
    userInterface->GetPanel().SetLayerShown(*root_, false);
}

void LayoutDocument::Enabled() {
    if (Panel* panel = PanelOf(*root_))
        panel->SetLayerShown(*root_, true);
}

void LayoutDocument::Disabled() {
    if (Panel* panel = PanelOf(*root_))
        panel->SetLayerShown(*root_, false);
}

void LayoutDocument::SetOrder(int order) {
    order_ = order;
    if (Panel* panel = PanelOf(*root_))
        panel->SetLayerOrder(*root_, order);
}

void LayoutDocument::Destroyed() {
    // `root_` is still null when `Created` did not get as far as opening the layout.
    if (Panel* panel = root_ ? PanelOf(*root_) : nullptr)
        panel->Close(*root_);
}

} // namespace engine
