/*
 * Builds a list line from a marker and a label, each inside its own box that centres it, and
 * switches its look between selected and not.
 */
#include "game/ui/components/SelectedLabelElement.h"

#include "game/core/AssetsSystem.h"

namespace game::UI::Components {
namespace {

constexpr auto kMarker = engine::Color::FromBytes(163, 184, 27);
constexpr engine::Color kUnselected{0.9f, 0.9f, 0.9f};

} // namespace

SelectedLabelElement::SelectedLabelElement()
    : Img(Add<Element>().Add<Element>()), Label(Add<Element>().Add<engine::Label>()) {
    SetInlineStyle("flex-direction: row");
    Img.Parent()->SetInlineStyle("width: 25px; align-items: center; justify-content: center");
    Img.SetInlineStyle("width: 12px; height: 15px");
    Img.AddClass("display-img");
    Img.SetTint(kMarker);
    // Without an asset system the line is still built, only without the marker's picture.
    if (const auto* assets = AssetsSystem::Instance())
        Img.SetBackgroundImage(assets->GetSpriteByName("play"));
    Label.Parent()->SetInlineStyle("align-items: center; justify-content: center");
    Label.SetFontSize(20);
}

void SelectedLabelElement::Select() {
    Label.SetColor(engine::kWhite);
    Img.SetVisibility(engine::Visibility::Visible);
}

void SelectedLabelElement::Deselect() {
    Label.SetColor(kUnselected);
    // Hidden rather than removed from the layout, so the text does not shift when the selection
    // moves.
    Img.SetVisibility(engine::Visibility::Hidden);
}

} // namespace game::UI::Components
