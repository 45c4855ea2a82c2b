/*
 * Builds a screen's older windows from what `Screens` knows, and owns them from then on. `Open`
 * comes first; `FindElements` must follow before windows can be found by root name or closed by
 * Escape.
 */
#include "game/ui/framework/WindowSet.h"

#include "engine/ui/LayoutDocument.h"
#include "game/core/Shortcuts.h"

#include <algorithm>

namespace game {

void WindowSet::Open(OlderScreen screen, engine::LayoutDocument& document, engine::Element& parent) {
    const auto& known = Screens::Instance()->Windows();
    // Layer by layer, so that documents are added with panels first and popups last; within a
    // layer the order of registration holds.
    for (const auto layer : {WindowLayer::Panel, WindowLayer::Window, WindowLayer::Popup})
        for (const auto& entry : known) {
            if (entry.screen != screen || entry.layer != layer)
                continue;
            Screens::AddDocument(parent, entry.document);
            windows_.push_back({entry.make(document), entry.escape, entry.layer});
        }
    // Only after all are made, so that a window can already reach the others through the set.
    for (const auto& entry : windows_)
        entry.window->Created(*this);
}

IWindow* WindowSet::Find(const std::string& root) const {
    for (const auto& entry : windows_)
        if (const auto* element = entry.window->Window(); element && element->name == root)
            return entry.window.get();
    return nullptr;
}

std::vector<IWindow*> WindowSet::All() const {
    std::vector<IWindow*> all;
    for (const auto& entry : windows_)
        all.push_back(entry.window.get());
    return all;
}

void WindowSet::FindElements() {
    for (const auto& entry : windows_)
        entry.window->FindElements();
}

void WindowSet::CloseByEscape() {
    const auto isShown = [](const Entry& entry) {
        const auto* window = entry.window->Window();
        return window && window->IsShown();
    };
    // Settled before anything is hidden, so that one press can't close a popup and then the window
    // under it. A popup that ignores Escape still shields what it covers.
    const bool isPopupOpen = std::any_of(windows_.begin(), windows_.end(), [&](const Entry& entry) {
        return entry.layer == WindowLayer::Popup && isShown(entry);
    });
    for (const auto& entry : windows_) {
        const bool isCovered = isPopupOpen && entry.layer != WindowLayer::Popup;
        if (entry.escape == EscapeKey::Ignored || isCovered || !isShown(entry))
            continue;
        entry.window->Hide();
        PlaySound("uiclick");
    }
}

} // namespace game
