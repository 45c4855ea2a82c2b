#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Element.h"
#include "engine/ui/Ref.h"

#include <optional>

namespace game {

class Tackle;

/// The two buttons that choose which rod the player holds, the left one for the rod further left, and beside
/// each rod the button for its depth or speed. Part of the fishing screen.
class TackleSelection : public engine::UiOwner {
public:
    explicit TackleSelection(engine::Element& screen) : screen_(screen) { FindElements(); }

    /// No rod is chosen then: each visit begins with that.
    void FindElements();
    /// The same as clicks on the buttons.
    void Tackle1Click() { Choose(Side::Left); }
    void Tackle2Click() { Choose(Side::Right); }
    /// Marks the button on whose side the held rod stands now.
    void UpdateTacklePosition();

    /// The one chosen last; null before the first choice.
    [[nodiscard]] Tackle* CurrentTackle() const { return current_; }
    bool Tackle1IsActive = false;
    bool Tackle2IsActive = false;
    [[nodiscard]] engine::Element& SelectBtn1() const { return *selectButton1; }
    [[nodiscard]] engine::Element& SelectBtn2() const { return *selectButton2; }

    /// By the number of the tackle, 1 or 2, wherever it stands.
    [[nodiscard]] engine::Element& SettingsButton(int tackleId) const;
    /// Shows what is set: the depth or the speed. Without a rod, and with a bottom rod, there is nothing
    /// to set.
    void UpdateSettingsButton(const Tackle& tackle);

    // For the tutorial.
    engine::Event<> Tackle1Selected;
    engine::Event<> Tackle2Selected;
    /// Either of them.
    engine::Event<> OnSelected;
    engine::Event<Tackle&> OnSettingsClicked;

private:
    enum class Side { Left, Right };

    void Choose(Side side);
    [[nodiscard]] static Tackle* TackleOn(Side side);
    [[nodiscard]] bool IsChosen(Side side) const;
    [[nodiscard]] engine::Element& ButtonOf(Side side) const;
    void BindButton(Side side);
    void MarkChosen(std::optional<Side> side);
    /// Without a colour: as the style sheet has it.
    static void Mark(engine::Element& button, std::optional<engine::Color> color);

    engine::Element& screen_;
    Tackle* current_ = nullptr;
    engine::Ref<engine::Element> selectButton1{this, "rod-select-button1"};
    engine::Ref<engine::Element> selectButton2{this, "rod-select-button2"};
    engine::RefList<engine::Element> settingsButtons{this, "settings-rod#"};
};

} // namespace game
