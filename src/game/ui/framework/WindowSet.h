#pragma once

#include "game/ui/framework/Screens.h"

#include <memory>
#include <stdexcept>
#include <vector>

namespace game {

/// The older windows of one screen, each with its document in the screen's element tree.
class WindowSet {
public:
    /// Makes all windows that the features brought for the screen; `parent` takes their elements.
    void Open(OlderScreen screen, engine::LayoutDocument& document, engine::Element& parent);
    /// The window of this class; throws when there is none.
    template <typename T>
    [[nodiscard]] T& Get() const {
        for (const auto& entry : windows_)
            if (auto* found = dynamic_cast<T*>(entry.window.get()))
                return *found;
        throw std::logic_error("the screen has no such window");
    }
    /// By the name of its root, for those who don't know its class. Null when there is none, and before
    /// `FindElements`.
    [[nodiscard]] IWindow* Find(const std::string& root) const;
    [[nodiscard]] std::vector<IWindow*> All() const;

    void FindElements();
    /// What a popup covers stays open.
    void CloseByEscape();

private:
    struct Entry {
        std::unique_ptr<IWindow> window;
        EscapeKey escape;
        WindowLayer layer;
    };
    std::vector<Entry> windows_;
};

} // namespace game
