#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "game/core/NotificationSystem.h"
#include "game/ui/framework/UIManager.h"

#include <array>
#include <memory>

namespace game {

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {
inline namespace MainMenu {
class AdditionalButtonsLeftView;
class AdditionalButtonsView;
class BigButtonsView;
class ImportantButtonsView;
class ProfileBarView;
} // namespace MainMenu
} // namespace Scripts
} // namespace UIWindows
} // namespace UI

/// The menu of a base: five panels, settings and chat. Slides its panels out to make room for a window and
/// back in when that is closed.
class MainMenuView : public HomeView {
public:
    explicit MainMenuView(engine::Element& root);
    ~MainMenuView() override;

    // For the tutorial, which points at their buttons, and for those who change them.
    [[nodiscard]] game::ImportantButtonsView& ImportantButtonsView() const { return *importantButtons_; }
    [[nodiscard]] game::AdditionalButtonsView& AdditionalButtonsView() const { return *additionalButtons_; }
    [[nodiscard]] game::AdditionalButtonsLeftView& AdditionalButtonsLeft() const { return *leftButtons_; }
    [[nodiscard]] game::BigButtonsView& BigButtonsView() const { return *bigButtons_; }
    [[nodiscard]] game::ProfileBarView& ProfileBarView() const { return *profileBar_; }

    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void Created() override;
    void Translate() override;
    void Show() override;
    void Hide() override;
    void ShowElements() override { ShowElementsWithSpeedAnimation(0.5); }
    void HideElements() override { HideElementsWithSpeedAnimation(0.5); }
    void ShowElementsWithSpeedAnimation(double seconds);
    void HideElementsWithSpeedAnimation(double seconds);
    /// The seven panels, at once.
    void ShowAllElements();
    void ShowElementsWithoutAnimation();
    void HideElementsWithoutAnimation() override;
    void SetPurseShown(bool isShown) override;
    void SetTopElement(engine::Display display) { Root().SetDisplay(display); }
    /// The menu together with the angler in front of it.
    void ShowElementsWithLayers();
    void HideElementsWithLayers();

    /// The menu went away as a whole.
    engine::Event<> MenuScreenHidden;

private:
    struct Panel {
        engine::Element* element;
        engine::Vec2 outside; // where it slides to
    };
    [[nodiscard]] std::array<Panel, 7> Panels() const;
    void SetPanelsDisplay(engine::Display display);
    void ReturnToBase();
    void SetChatButtonAlert(int count);
    void UpdateIcons();

    engine::Ref<engine::Element> importantPanel{this, "MenuImportantButtons"};
    engine::Ref<engine::Element> bigPanel{this, "MenuBigButtons"};
    engine::Ref<engine::Element> additionalPanel{this, "MenuAdditionalButtons"};
    engine::Ref<engine::Element> leftPanel{this, "menu-screen__left-side"};
    engine::Ref<engine::Button> settingsButton{this, "menu-screen__settings-btn"};
    engine::Ref<engine::Element> chatButton{this, "menu-screen__chat-btn"};
    engine::Ref<engine::Element> bigButtonsRoot{this, "menu-big-buttons"};
    engine::Ref<engine::Element> profileRoot{this, "profile-bar"};

    std::unique_ptr<game::ImportantButtonsView> importantButtons_;
    std::unique_ptr<game::AdditionalButtonsView> additionalButtons_;
    std::unique_ptr<game::AdditionalButtonsLeftView> leftButtons_;
    std::unique_ptr<game::BigButtonsView> bigButtons_;
    std::unique_ptr<game::ProfileBarView> profileBar_;
    engine::Connections connections_;
};

} // namespace game
