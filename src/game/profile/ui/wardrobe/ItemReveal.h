#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/Tween.h"
#include "engine/ui/Label.h"
#include "engine/ui/Ref.h"

#include <vector>

namespace game {

struct CollectionItem;

/// Shows what the player has won: the thing pops up in the light of its rarity, with its name and bonus. Any
/// click closes it. Lives on the elements of the template "item-reveal".
class ItemReveal : public engine::UiOwner {
public:
    void Connect(engine::Element& root);

    /// The darkened screen without anything yet, over the player's purse, too.
    void ShowOpeningCasePanel();
    void Reveal(const CollectionItem& item);
    void HideOpeningCasePanel();
    [[nodiscard]] engine::Element& Panel() const { return *panel; }
    [[nodiscard]] bool IsOpen() const { return panel->IsDisplayed(); }

private:
    void StartCaseLightAnimation(engine::Color color);
    void StopAnimations();

    std::vector<engine::TweenHandle> tweens_;

    engine::Ref<engine::Element> panel{this, "opening-case-panel"};
    engine::Ref<engine::Element> light{this, "oc-case-light"};
    engine::Ref<engine::Element> lightV2{this, "oc-case-lightv2"};
    engine::Ref<engine::Element> picture{this, "oc-case-item"};
    engine::Ref<engine::Element> confetti{this, "oc-case-confetti"};
    engine::Ref<engine::Element> texts{this, "oc-case-texts"};
    engine::Ref<engine::Label> nameLabel{this, "case-item-name"};
    engine::Ref<engine::Label> rarityLabel{this, "case-item-rarity"};
    engine::Ref<engine::Label> collectionLabel{this, "case-item-collection-name"};
    engine::Ref<engine::Label> bonusLabel{this, "case-item-bonus"};
};

} // namespace game
