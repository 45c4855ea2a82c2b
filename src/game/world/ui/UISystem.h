#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Namespaces.h"

#include <memory>

namespace engine {
class LayoutDocument;
class SceneObject;
} // namespace engine

namespace game {

inline namespace Windows {
class LoadingWindow;
}
class BaseUI;
class LocationUI;

/// Holds the roots of the screens that are no views: the fishing screen, which it shows while the player is
/// at the water, the loading window and the notices of the server link.
class UISystem : public engine::Component {
public:
    /// The documents these screens are built on; they belong to objects of their own.
    struct Roots {
        engine::LayoutDocument* loading;
        engine::LayoutDocument* disconnect;
        engine::LayoutDocument* ban;
        engine::LayoutDocument* sessionClosed;
        game::LocationUI* locationUI;
        game::BaseUI* baseUI;
    };

    explicit UISystem(Roots roots);
    ~UISystem() override;
    /// Null when the scene has none.
    [[nodiscard]] static UISystem* Instance();

    [[nodiscard]] game::LoadingWindow* LoadingWindow() const { return loadingWindow_.get(); }
    [[nodiscard]] game::LocationUI* LocationUI() const { return roots_.locationUI; }
    [[nodiscard]] game::BaseUI* BaseUI() const { return roots_.baseUI; }

    /// A base is there to be seen: from now on its menu shows whenever the player isn't at the water, the
    /// newer one or the older screen, as the remote configuration wants it.
    void OpenBase();
    /// A tutorial begins, which leads through the newer menu.
    void CloseBase();
    [[nodiscard]] bool HasOlderBase() const;

    void Created() override;
    void Started() override;

private:
    void FollowLanguage();
    void FollowConnection();
    void FollowPlayer();
    void ChooseBaseScreen();

    Roots roots_;
    std::unique_ptr<game::LoadingWindow> loadingWindow_;
    engine::Connections connections_;
    bool isBaseOpen_ = false;
};

} // namespace game
