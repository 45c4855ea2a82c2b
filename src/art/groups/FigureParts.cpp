/*
 * Pairs the parts of the angler with the game's category names in one fixed table, handed out as a
 * span that stays valid because the table lives as long as the program.
 */
#include "art/groups/FigureParts.h"

namespace art {

namespace {

constexpr FigurePart kFigure[] = {
    {AnglerPart::LeftUpperArm, "LeftArmUp"},
    {AnglerPart::LeftLowerArm, "LeftArmLow"},
    {AnglerPart::LeftHand, "LeftHand"},
    {AnglerPart::RightUpperArm, "RightArmUp"},
    {AnglerPart::RightLowerArm, "RightArmLow"},
    {AnglerPart::RightHand, "RightHand"},
    {AnglerPart::Trousers, "Pants"},
    {AnglerPart::Boots, "Boots"},
    {AnglerPart::Jacket, "Jacket"},
    {AnglerPart::Head, "Head"},
    {AnglerPart::Hat, "Hat"},
};

} // namespace

std::span<const FigurePart> FigureParts() {
    return kFigure;
}

} // namespace art
