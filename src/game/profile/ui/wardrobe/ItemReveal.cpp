/*
 * Presents a prize on a panel in two steps: ShowOpeningCasePanel opens it with the prize's
 * elements hidden, and Reveal fills them, makes them visible and starts the tweens. The running
 * tweens are collected in `tweens_`, so that StopAnimations can end them together before another
 * opening or on closing. Hiding the panel also brings back the options bar that opening it took
 * away.
 */
#include "game/profile/ui/wardrobe/ItemReveal.h"

#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "engine/ui/ElementTweens.h"
#include "engine/ui/Ui.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/profile/CollectionRecords.h"
#include "game/profile/ui/wardrobe/Confetti.h"
#include "game/profile/wardrobe/CosmeticItem.h"
#include "game/profile/wardrobe/ItemTexts.h"
#include "game/profile/wardrobe/PersonSystem.h"
#include "game/ui/framework/UIManager.h"
#include "game/world/ui/OptionsBarView.h"

namespace game {
namespace {

using engine::Ease;
using engine::ElementTweens;
using engine::TweenOptions;

constexpr double kPop = 0.25;
constexpr double kSettle = 0.15;
constexpr float kLightTurn = 45; // degrees to each side
constexpr float kLightSmall = 0.9F;
constexpr float kLightLarge = 1.1F;

} // namespace

void ItemReveal::Connect(engine::Element& root) {
    Bind(root);
}

void ItemReveal::ShowOpeningCasePanel() {
    // Clears away what an earlier prize may have left running.
    StopAnimations();
    panel->SetDisplay(engine::Display::Flex);
    for (engine::Element* part : {light.Get(), lightV2.Get(), picture.Get(), texts.Get()})
        part->SetVisibility(engine::Visibility::Hidden);
    UIManager::Instance()->View<OptionsBarView>()->HideElementsInstant();
}

void ItemReveal::Reveal(const CollectionItem& item) {
    CosmeticItem clothes;
    clothes.Set(item);
    // The rarity's colour is used for the light, the confetti and, lightened by 35 % white, the
    // text.
    const engine::Color color = Utils::HexToStyleColor(ItemRareColors::GetColors(clothes.Rare).second);
    nameLabel->SetText(LocalText(engine::text::ToLower(NameOf(clothes.Type))));
    rarityLabel->SetText(LocalText(NameOf(clothes.Rare)));
    rarityLabel->SetColor(Lerp(color, engine::kWhite, 0.35f));
    collectionLabel->SetText(ItemTexts::CollectionName(item.collectionId));
    // A prize without a bonus writes an empty text, or that of the prize before would stay.
    bonusLabel->SetText(ItemTexts::Bonus(item).value_or(""));
    picture->SetBackgroundImage(PersonSystem::GetItemSprite(clothes.CaseId, clothes.Type));
    for (engine::Element* part : {light.Get(), lightV2.Get(), picture.Get(), texts.Get()})
        part->SetVisibility(engine::Visibility::Visible);
    StartCaseLightAnimation(color);
    tweens_.push_back(Confetti::Throw(*confetti, color));

    auto& tweens = engine::Scene::Current()->Tweens();
    // The floating of an earlier prize may have been stopped anywhere, so the picture goes back to
    // its place before it grows from nothing.
    picture->SetTranslate(0, 0);
    picture->SetScale({0, 0});
    engine::TweenSequence pop;
    pop.Append(ElementTweens::Scale(*picture, {1.2f, 1.2f}, kPop, Ease::OutBack))
        .Append(ElementTweens::Scale(*picture, {1, 1}, kSettle, Ease::InOutSine));
    tweens_.push_back(tweens.Play(std::move(pop)));
    // The floating waits 0.9 s, well after the pop, which takes 0.25 + 0.15 = 0.4 s.
    tweens_.push_back(tweens.Play(ElementTweens::Move(*picture, {0, 10}, 1, Ease::InOutSine),
                                  {.delay = 0.9, .loops = -1, .loop = TweenOptions::Loop::BackAndForth}));
    texts->SetOpacity(0);
    tweens_.push_back(tweens.Play(ElementTweens::Fade(*texts, 1, 0.3)));
    // The second half of a double click on what was there before must not take the prize away unseen.
    const double settled = panel->GetPanel()->Time() + kPop + kSettle;
    // If the panel's time is 20 now, clicks before 20.4 do nothing.
    panel->OnClick(this, [this, settled] {
        if (panel->GetPanel()->Time() < settled)
            return;
        PlaySound("uiclick");
        HideOpeningCasePanel();
    });
}

void ItemReveal::StartCaseLightAnimation(engine::Color color) {
    auto& tweens = engine::Scene::Current()->Tweens();
    // The sign changes after the first ray: one swings from -45 to 45 degrees while the other
    // swings from 45 to -45, so they cross.
    float from = -kLightTurn;
    for (engine::Element* ray : {light.Get(), lightV2.Get()}) {
        ray->SetTint(color);
        ray->SetRotation(from);
        tweens_.push_back(tweens.Play(ElementTweens::Rotate(*ray, -from, 2, Ease::InOutSine),
                                      {.loops = -1, .loop = TweenOptions::Loop::BackAndForth}));
        ray->SetScale({kLightSmall, kLightSmall});
        tweens_.push_back(
            tweens.Play(ElementTweens::Scale(*ray, {kLightLarge, kLightLarge}, 1, Ease::InOutSine),
                        {.loops = -1, .loop = TweenOptions::Loop::BackAndForth}));
        from = -from;
    }
}

void ItemReveal::StopAnimations() {
    for (auto& tween : tweens_)
        tween.Kill();
    tweens_.clear();
    // A throw that is cut short may not come to its own clearing.
    confetti->Clear();
}

void ItemReveal::HideOpeningCasePanel() {
    // Callers close without asking whether the panel is open. Without this check the options bar
    // would be shown by a call that had nothing to close.
    if (!IsOpen())
        return;
    StopAnimations();
    panel->SetDisplay(engine::Display::None);
    // Replaces the closing click set by Reveal, so that it doesn't act during the next opening,
    // when the case still rattles on this panel.
    panel->OnClick(this, [] {});
    UIManager::Instance()->View<OptionsBarView>()->ShowElementsInstant();
}

} // namespace game
