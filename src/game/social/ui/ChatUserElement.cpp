/*
 * Builds a row's elements once, in the constructor, and refills them in Show. Show overwrites each
 * text and the border colour, so the same row can be used for one player after another without
 * traces of the last.
 */
#include "game/social/ui/ChatUserElement.h"

#include "game/social/ChatLine.h"
#include "game/world/Player.h"
#include "game/world/PlayerLoc.h"

namespace game::UI::Components {

ChatUserElement::ChatUserElement() {
    AddClass("chat-user-element cursor-b");
    bg_ = &Add<engine::Element>();
    bg_->name = "bg";
    bg_->AddClass("player-item");
    userLevel_ = &bg_->Add<engine::Label>("", "player-level-circle");
    auto& texts = bg_->Add<engine::Element>();
    texts.AddClass("player-text-container");
    userName_ = &texts.Add<engine::Label>("", "player-name");
    userTitle_ = &texts.Add<engine::Label>("", "player-title");
    bg_->SetPickingRecursive(engine::Picking::Ignore); // clicks land on the row
}

void ChatUserElement::Show(const PlayerLoc& player) {
    userLevel_->SetText(std::to_string(player.Level));
    // Labels here read markup, as the colour tag of the title shows, so a name chosen by a player
    // goes through Harmless before it is set.
    userName_->SetText(ChatLine::Harmless(player.Name));
    userTitle_->SetText("<color=" + Player::GetTitleColorHEX(player.Title) + ">" +
                        Player::GetTitleName(player.Title) + "</color>");
    bg_->SetBorderColor(Player::GetTitleColorRGB(player.Title));
}

} // namespace game::UI::Components
