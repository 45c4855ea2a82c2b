/*
 * Lets the creator compose a flag from pictures and colours, on a private copy. Tables of member
 * pointers tie the position of a control in the layout to a field of GuildFlag, so one handler
 * serves a whole row of controls. A click on an arrow or a move of a slider writes into flag_, and
 * ShowFlag() then redraws everything from it. SetFlagData() replaces the copy and Flag() hands it
 * out; nothing here sends it anywhere.
 */
#include "game/guild/ui/GuildFlagEditor.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/net/NetworkManager.h"
#include "game/net/ServerRemoteConfig.h"

#include <algorithm>
#include <array>
#include <charconv>

namespace game::UI::UIWindows::Scripts {
namespace {

// Order matters: entry i belongs to selector i of the layout, and kEmblem must stay the index of
// the emblem here.
constexpr std::array kPictures{&GuildFlag::Emblem, &GuildFlag::Bg1, &GuildFlag::Bg2};
// Same order as the colour buttons: field, emblem, first pattern, second pattern.
constexpr std::array kColours{&GuildFlag::FirstColor, &GuildFlag::SecondColor, &GuildFlag::ThirdColor,
                              &GuildFlag::FourthColor};
constexpr std::size_t kEmblem = 0;
constexpr std::array kChannels{&Color32::r, &Color32::g, &Color32::b};

/// How many emblems the server allows.
int AllowedEmblems() {
    // Stays 0 when the key is absent or its text doesn't start with a number, since from_chars
    // leaves the value alone on failure.
    int count = 0;
    const std::string text =
        NetworkManager::Instance()->SRemoteConfig().GetKey("guildEmblemsCount").value_or("");
    std::from_chars(text.data(), text.data() + text.size(), count);
    return count;
}

int CountOf(std::size_t selector) {
    const auto& assets = *AssetsSystem::Instance();
    // The server may allow more emblems than there are pictures, so the smaller number counts.
    return selector == kEmblem ? std::min(AllowedEmblems(), static_cast<int>(assets.FlagEmblems.size()))
                               : static_cast<int>(assets.FlagBgs.size());
}

} // namespace

GuildFlagEditor::GuildFlagEditor(engine::Element& root) {
    Bind(root);
    for (std::size_t i = 0; i < selectors.size() && i < kPictures.size(); ++i) {
        selectors[i].Find("selector-arrow-left")->OnClick(this, [this, i] { Choose(i, -1); });
        selectors[i].Find("selector-arrow-right")->OnClick(this, [this, i] { Choose(i, 1); });
    }
    for (std::size_t i = 0; i < colorButtons.size() && i < kColours.size(); ++i)
        colorButtons[i].OnClick(this, [this, i] { SelectColorBtn(i); });
    for (std::size_t i = 0; i < sliders.size() && i < kChannels.size(); ++i)
        sliders[i].OnChange(this, [this, i](auto& event) { ChangeChannel(i, event.value); });
    SetEditing(false);
}

void GuildFlagEditor::UpdateTexts() {
    const std::string pattern = LocalText("Pattern");
    const std::array texts{LocalText("Background"), LocalText("Emblem"), pattern + " 1", pattern + " 2"};
    for (std::size_t i = 0; i < colorButtons.size() && i < texts.size(); ++i)
        colorButtons[i].Find<engine::Label>("gccp-color-text")->SetText(texts[i]);
    // Shifted by one, because the background has a colour but no picture: selector 0 takes
    // texts[1], the emblem.
    for (std::size_t i = 0; i < selectors.size() && i + 1 < texts.size(); ++i)
        selectors[i].Find<engine::Label>("selector-title")->SetText(texts[i + 1]);
}

void GuildFlagEditor::SetFlagData(const GuildFlag& flag) {
    flag_ = flag;
    ShowFlag();
}

void GuildFlagEditor::SetEditing(bool isEditing) {
    isEditing_ = isEditing;
    colorPanel->SetVisibility(engine::VisibleIf(isEditing));
    for (auto& selector : selectors)
        for (const char* arrow : {"selector-arrow-left", "selector-arrow-right"})
            selector->Find(arrow)->SetVisibility(engine::VisibleIf(isEditing));
    // Must follow the assignment of isEditing_, as SelectColorBtn() does nothing while that is
    // false.
    if (isEditing)
        SelectColorBtn(0);
}

void GuildFlagEditor::ShowFlag() {
    preview->SetFlag(flag_);
    const auto& assets = *AssetsSystem::Instance();
    for (std::size_t i = 0; i < selectors.size() && i < kPictures.size(); ++i) {
        const int id = flag_.*kPictures[i];
        // Ids count from 0, the label from 1.
        selectors[i].Find<engine::Label>("selector-index-label")->SetText(std::to_string(id + 1));
        auto& picture = *selectors[i].Find("gccp-img-selector-preview");
        picture.SetBackgroundImage(i == kEmblem ? assets.GetFlagEmblems(id) : assets.GetFlagBg(id));
    }
    for (std::size_t i = 0; i < colorButtons.size() && i < kColours.size(); ++i)
        colorButtons[i]
            .Find("gccp-color-sample")
            ->SetBackgroundColor(Utils::HexToStyleColor(flag_.*kColours[i]));
}

void GuildFlagEditor::Choose(std::size_t selector, int step) {
    if (!isEditing_)
        return;
    PlaySound("uiclick");
    int& id = flag_.*kPictures[selector];
    // An id already beyond the limit isn't pulled down; it just can't grow. With 10 to choose
    // from, id 9 stays 9 on a step forward, while id 12 stays 12 forward and becomes 11 backward.
    id = std::clamp(id + step, 0, std::max(id, CountOf(selector) - 1));
    ShowFlag();
}

void GuildFlagEditor::SelectColorBtn(std::size_t slot) {
    if (!isEditing_)
        return;
    for (std::size_t i = 0; i < colorButtons.size(); ++i)
        colorButtons[i].SetClass("selected", i == slot);
    currentSlot_ = slot;
    const Color32 colour = Utils::HexToColor32(flag_.*kColours[slot]);
    // With a notification, setting red would run ChangeChannel() and write to the colour while the
    // other sliders still show the previous slot.
    for (std::size_t i = 0; i < sliders.size() && i < kChannels.size(); ++i)
        sliders[i].SetValueWithoutNotify(colour.*kChannels[i]);
}

void GuildFlagEditor::ChangeChannel(std::size_t channel, int value) {
    std::string& text = flag_.*kColours[currentSlot_];
    // Starts from the stored text, so the two channels that weren't moved keep their values.
    Color32 colour = Utils::HexToColor32(text);
    colour.*kChannels[channel] = static_cast<std::uint8_t>(value);
    colour.a = 255;
    text = Utils::Color32ToHex(colour);
    ShowFlag();
}

} // namespace game::UI::UIWindows::Scripts
