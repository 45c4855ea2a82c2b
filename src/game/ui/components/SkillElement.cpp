/*
 * Builds a skill card of three columns: picture, texts and level. The constructor sets up the
 * whole tree and its styles, SetData then fills in one skill, and SetBorderColor switches the
 * highlight.
 */
#include "game/ui/components/SkillElement.h"

#include "game/progress/SkillsSystem.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::Components {
namespace {

constexpr auto kActive = engine::Color::FromBytes(250, 203, 33);
constexpr auto kBorder = engine::Color::FromBytes(26, 30, 36, 225);

} // namespace

// Members are initialised in the order the class declares them, so frame_ and texts_ must stay
// declared before the picture and labels created inside them. The same order puts the level's box
// last in the row.
SkillElement::SkillElement()
    : frame_(Add<Element>()), texts_(Add<Element>()), SkillImage(frame_.Add<Element>()),
      SkillName(texts_.Add<engine::Label>("SkillName")),
      SkillDescription(texts_.Add<engine::Label>("SkillDescription")),
      SkillLevel(Add<Element>().Add<engine::Label>("SkillLevel")) {
    SetInlineStyle(
        "flex-direction: row; align-items: center; border-width: 1px; border-radius: 15px; margin: 3px 6px;"
        "background-color: rgb(16, 20, 26)");
    frame_.SetInlineStyle("width: 100px; height: 100px; align-items: center; justify-content: center");
    SkillImage.SetInlineStyle("width: 65px; height: 65px; background-size: contain");
    texts_.SetInlineStyle("width: 90%; flex-shrink: 1"); // of what picture and level leave
    SkillName.SetInlineStyle(
        "text-align: upper-left; white-space: nowrap; text-overflow: ellipsis; overflow: hidden;"
        "font-size: 22px; font-weight: bold");
    SkillDescription.SetInlineStyle("text-align: left; font-size: 22px; font-weight: bold; color: white");
    SkillLevel.Parent()->SetInlineStyle("width: 100px; align-items: center; justify-content: center");
    SkillLevel.SetInlineStyle("text-align: center; font-size: 22px; font-weight: bold");
    SkillName.SetColor(kActive);
    SkillLevel.SetColor(kActive);
    SetBorderColor(false);
    AddClass("cursor-b");
    // Comes last so that it reaches all the children added above; the pointer then meets the card
    // and not its parts.
    UtilsUI::SetPickingModeIgnoreRecursiveChildren(*this);
}

void SkillElement::SetData(const SkillData& skill) {
    // Keeps the skill with the card, so Data is empty until the first call. SkillLevel is not
    // touched here.
    Data = skill;
    SkillImage.SetBackgroundImage(SkillsSystem::GetImage(skill));
    SkillName.SetText(SkillsSystem::GetName(skill));
    SkillDescription.SetText(SkillsSystem::GetDescription(skill));
}

void SkillElement::SetBorderColor(bool isActive) {
    // Qualified because this overload hides the base class's, which takes a colour.
    Element::SetBorderColor(isActive ? kActive : kBorder);
}

} // namespace game::UI::Components
