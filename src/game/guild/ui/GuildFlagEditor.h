#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"
#include "engine/ui/Slider.h"
#include "game/Namespaces.h"
#include "game/guild/Guild.h"
#include "game/guild/ui/GuildFlagElement.h"

namespace game::UI::UIWindows::Scripts {

/// The flag on the page of the guild's data. It works on a copy: the guild's own flag changes when the page
/// is saved.
class GuildFlagEditor : public engine::UiOwner {
public:
    explicit GuildFlagEditor(engine::Element& root);

    void SetFlagData(const GuildFlag& flag);
    [[nodiscard]] const GuildFlag& Flag() const { return flag_; }
    /// Whether the player may change anything.
    void SetEditing(bool isEditing);
    void UpdateTexts();

private:
    void Choose(std::size_t selector, int step);
    void ShowFlag();
    void SelectColorBtn(std::size_t slot);
    void ChangeChannel(std::size_t channel, int value);

    GuildFlag flag_;
    bool isEditing_ = false;
    std::size_t currentSlot_ = 0; // colour that the sliders change

    engine::Ref<Components::GuildFlagElement> preview{this, "gccp-d-logo-element"};
    engine::RefList<engine::Element> selectors{this, "gccp-img-selector"}; // emblem, patterns
    engine::Ref<engine::Element> colorPanel{this, "gccp-colors"};
    engine::RefList<engine::Element> colorButtons{this, "gccp-color-btn"};   // field, emblem, patterns
    engine::RefList<engine::IntegerSlider> sliders{this, "gccp-rgb-slider"}; // red, green, blue
};

} // namespace game::UI::UIWindows::Scripts
