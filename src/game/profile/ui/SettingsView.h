#pragma once

#include "engine/ui/DropDown.h"
#include "engine/ui/Slider.h"
#include "game/profile/SettingsSystem.h"
#include "game/ui/framework/WindowUIView.h"

#include <vector>

namespace game {

/// Sound, language, chat and what else a player can set. Most works at once; volumes are taken over and all
/// is stored when the window closes.
class SettingsView : public WindowUIView {
public:
    static constexpr const char* kDocument = "layouts/profile/settings.xml";
    static constexpr const char* kRoot = "SettingsScreen";

    explicit SettingsView(engine::Element& root) : WindowUIView(root, "Settings") {}

    void SetVisualElements() override;
    void RegisterCallbacks() override;
    void ShowElements() override;
    void HideElements() override;

protected:
    void Refresh() override;

private:
    enum class Row {
        Nature,
        Effects,
        Interface,
        ChatSize,
        Language,
        Identifier,
        StartOver,
        Terms,
        Privacy,
        BiteAnimation,
        GuildInvites
    };

    template <typename T>
    [[nodiscard]] T& Control(Row row) const;
    void BindChoice(Row row, const SettingsSystem::Choice& choice);
    void SaveSettings();

    std::vector<engine::Element*> elements_;
    bool isOpen_ = false;
};

} // namespace game
