/*
 * Draws a guild's flag as a coloured field with three tinted picture layers on it. The layers are
 * created once, and SetFlag() and ClearFlag() merely change their look, so one element can show
 * one guild after another.
 */
#include "game/guild/ui/GuildFlagElement.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Utils.h"

namespace game::UI::Components {
namespace {

engine::Color Colour(const std::string& hex) {
    return Utils::HexToStyleColor(hex);
}

} // namespace

// Layers are added from the back to the front. The header declares the references in the same
// order, which is the order they're initialised in.
GuildFlagElement::GuildFlagElement()
    : guildFlagBg2Img_(Add<Element>()), guildFlagBg1Img_(Add<Element>()),
      guildFlagEmblemImg_(Add<Element>()) {
    AddClass("guild-flag");
    guildFlagBg2Img_.AddClass("guild-flag-layer");
    guildFlagBg1Img_.AddClass("guild-flag-layer");
    guildFlagEmblemImg_.AddClass("guild-flag-emblem");
    SetPickingRecursive(engine::Picking::Ignore);
}

void GuildFlagElement::SetFlag(const GuildFlag& flag) {
    SetBackgroundColor(Colour(flag.FirstColor));
    guildFlagEmblemImg_.SetTint(Colour(flag.SecondColor));
    guildFlagBg1Img_.SetTint(Colour(flag.ThirdColor));
    guildFlagBg2Img_.SetTint(Colour(flag.FourthColor));
    // Colours are set before this check, so they show even without the assets.
    const auto* assets = AssetsSystem::Instance();
    if (!assets)
        return;
    guildFlagEmblemImg_.SetBackgroundImage(assets->GetFlagEmblems(flag.Emblem));
    guildFlagBg1Img_.SetBackgroundImage(assets->GetFlagBg(flag.Bg1));
    guildFlagBg2Img_.SetBackgroundImage(assets->GetFlagBg(flag.Bg2));
}

void GuildFlagElement::ClearFlag() {
    Clear(engine::style::BackgroundColor);
    // Tints stay, but SetFlag() sets them all anew.
    for (Element* layer : {&guildFlagEmblemImg_, &guildFlagBg1Img_, &guildFlagBg2Img_})
        layer->SetBackgroundImage(nullptr);
}

} // namespace game::UI::Components
