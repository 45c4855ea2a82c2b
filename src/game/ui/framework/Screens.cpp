/*
 * Holds the parts of Screens that need the view manager or the panel: click handlers that open a
 * view, and the loading of documents.
 */
#include "game/ui/framework/Screens.h"

#include "engine/ui/Panel.h"
#include "game/core/Shortcuts.h"
#include "game/ui/framework/UIManager.h"

#include <stdexcept>

namespace game {

std::function<void()> Screens::Opening(const char* root) {
    // Keeps only the pointer, so the name must outlive the handler. The view is looked up at the
    // click and needn't exist before.
    return [root] {
        auto* manager = UIManager::Instance();
        manager->SetModalView(manager->FindView(root));
        PlaySound("uiclick");
    };
}

engine::Element& Screens::AddDocument(engine::Element& parent, const std::string& path) {
    const auto loaded = engine::Panel::Current()->Instantiate(path);
    if (loaded->ChildCount() == 0)
        throw std::runtime_error("an empty document: " + path);
    // Add takes the element out of the loaded document, so the front is a new one each round and
    // the loop ends.
    while (loaded->ChildCount() > 0)
        parent.Add(loaded->Children().front());
    return parent.Child(parent.ChildCount() - 1);
}

} // namespace game
