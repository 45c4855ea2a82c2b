/*
 * Builds a ranking row in code as three text cells, leaving their texts to be filled in from
 * outside.
 */
#include "game/ui/components/LeaderboardElement.h"

#include "game/ui/components/TextCell.h"

namespace game::UI::Components {

// The widths add up to 100%, and the name's margin adds 5px more; its flex-shrink lets that cell
// give way.
LeaderboardElement::LeaderboardElement()
    : PlayerRank(
          AddTextCell(*this, "width: 15%; font-size: 22px; color: rgb(9, 45, 77); text-align: center")),
      PlayerName(AddTextCell(
          *this, "width: 65%; font-size: 22px; color: rgb(9, 45, 77); text-align: center; margin-left: 5px;"
                 "flex-shrink: 1")),
      PlayerScore(
          AddTextCell(*this, "width: 20%; font-size: 22px; color: rgb(9, 45, 77); text-align: left")) {
    SetInlineStyle("flex-direction: row; align-items: center; height: 40px; border: 1px rgb(40, 105, 138);"
                   "background-color: rgb(128, 199, 234)");
}

} // namespace game::UI::Components
