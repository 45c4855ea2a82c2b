#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/PopupView.h"

#include <memory>

namespace game {

struct InventoryData;

inline namespace UI {
inline namespace UIWindows {
inline namespace Scripts {

/// Asks before an item is repaired or thrown away, and before the game is started over. Lies over whatever
/// window is open, outside the navigation.
class BlackPopupView : public PopupView {
public:
    static constexpr const char* kDocument = "layouts/economy/confirmation.xml";
    static constexpr const char* kRoot = "BlackPopupScreen";

    using Item = std::shared_ptr<InventoryData>;

    explicit BlackPopupView(engine::Element& root);

    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void Created() override;
    void Hide() override;

    void ShowRepairView(const Item& item);
    void ShowDeleteView(const Item& item);
    void ShowStartNewGameView();

private:
    /// One of the three questions.
    struct Question {
        engine::Element* root = nullptr;
        engine::Label* text = nullptr;
        engine::Button* accept = nullptr;
        engine::Button* cancel = nullptr;
    };

    [[nodiscard]] Question FindQuestion(const char* name) const;
    void Ask(const Question& question, const std::string& heading, const std::string& text,
             const char* accept);
    void RepairItem();
    void RemoveItem();
    void StartNewGame();

    Question repair_;
    Question delete_;
    Question newGame_;
    Item item_;
    float repairCost_ = 0; // in gold
    engine::Connection newGameLoaded_;
};

} // namespace Scripts
} // namespace UIWindows
} // namespace UI
} // namespace game
