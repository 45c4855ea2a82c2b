#pragma once

#include "engine/scene/Singleton.h"
#include "game/ui/framework/IWindow.h"
#include "game/ui/framework/MenuButton.h"
#include "game/ui/framework/PopupView.h"

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

namespace game {

/// The screens that older windows lie on: the water's and the base's.
enum class OlderScreen { Water, Base };
/// What the Escape key does to an older window that is open.
enum class EscapeKey { Closes, Ignored };
/// Popups lie over windows, and windows over what is always there.
enum class WindowLayer { Panel, Window, Popup };

/// What the features bring to the screen: each adds its own while the scene is built, and the screens take it
/// when they open. Views and windows name their documents themselves:
///
///     static constexpr const char* kDocument = "layouts/economy/inventory.xml";
///     static constexpr const char* kRoot = "InventoryScreen"; // only views
class Screens : public engine::Singleton<Screens> {
public:
    struct ViewEntry {
        std::string document;
        std::string root;
        bool isPopup; // lies over the currency bar
        std::function<std::unique_ptr<UIView>(engine::Element&)> make;
    };
    struct WindowEntry {
        OlderScreen screen;
        const char* document;
        WindowLayer layer;
        EscapeKey escape;
        std::function<std::unique_ptr<IWindow>(engine::LayoutDocument&)> make;
    };

    /// A sheet of `data/styles`, for all documents.
    void AddStyles(const char* sheet) { styles_.emplace_back(sheet); }
    /// A view of the newer interface. It is found by its class: `UIManager::View<T>`.
    template <typename T>
    void AddView() {
        views_.push_back({T::kDocument, T::kRoot, std::is_base_of_v<PopupView, T>,
                          [](engine::Element& root) { return MakeView<T>(ViewStart::AtOnce, root); }});
    }
    template <typename T>
    void AddWindow(OlderScreen screen, EscapeKey escape, WindowLayer layer = WindowLayer::Window) {
        windows_.push_back({screen, T::kDocument, layer, escape,
                            [](engine::LayoutDocument& document) { return std::make_unique<T>(document); }});
    }
    /// A component with a document of its own over all screens, but below the loading window and notices. It
    /// begins switched off.
    template <typename T>
    void AddOverlay(std::function<void(T&)> made = {}) {
        overlays_.push_back([made = std::move(made)](engine::Scene& scene, int order) {
            auto& object = scene.Add<engine::LayoutDocument>("Overlay", T::kDocument, order).Object();
            T& overlay = object.template Add<T>();
            object.SetActive(false);
            if (made)
                made(overlay);
        });
    }
    void AddMenuButton(MenuButton button) { buttons_.push_back(std::move(button)); }
    /// What a click does that opens the view on this root.
    static std::function<void()> Opening(const char* root);

    [[nodiscard]] const std::vector<std::string>& Styles() const { return styles_; }
    [[nodiscard]] const std::vector<ViewEntry>& Views() const { return views_; }
    [[nodiscard]] const std::vector<WindowEntry>& Windows() const { return windows_; }
    [[nodiscard]] const std::vector<MenuButton>& MenuButtons() const { return buttons_; }

    void OpenOverlays(engine::Scene& scene, int order) const {
        for (const auto& open : overlays_)
            open(scene, order);
    }

    /// Puts a document's elements at the end of `parent` and gives the last of them.
    static engine::Element& AddDocument(engine::Element& parent, const std::string& path);

private:
    std::vector<std::string> styles_;
    std::vector<ViewEntry> views_;
    std::vector<WindowEntry> windows_;
    std::vector<MenuButton> buttons_;
    std::vector<std::function<void(engine::Scene&, int)>> overlays_;
};

} // namespace game
