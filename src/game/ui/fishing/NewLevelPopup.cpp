/*
 * Offers a choice of skills when the player reaches a new level. Show fills in the texts and makes
 * a card for each skill that GetRandomSkillsArray drew. A click on a card leads to Choose, which
 * raises the skill, pays the reward, closes the popup and saves.
 */
#include "game/ui/fishing/NewLevelPopup.h"

#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/net/SaveSystem.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/SkillsSystem.h"

#include <utility>

namespace game::Windows {
namespace {

constexpr int kChoices = 3;
constexpr int kRewardPerLevel = 10; // silver

} // namespace

void NewLevelPopup::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("new-level-popup-container"));
}

std::vector<SkillData> NewLevelPopup::GetRandomSkillsArray() {
    auto& system = *SkillsSystem::Instance();
    auto skills = system.GetAvailableSkills();
    auto& random = engine::Scene::Current()->GetRandom();
    // Shuffles from the end: each round swaps the last open place with a random one at or before
    // it. This needs Range to leave out its upper bound, or the first round could reach past the
    // end.
    for (std::size_t left = skills.size(); left > 1; --left)
        std::swap(skills[left - 1],
                  skills[static_cast<std::size_t>(random.Range(0, static_cast<int>(left)))]);
    // Three cards, plus one for each level of the Bachelor skill: at level 2 there are five. With
    // fewer skills available, all of them are offered.
    std::size_t count = kChoices;
    if (const int bachelor = system.GetSkillIndexByType(SkillType::Bachelor); bachelor >= 0)
        count += static_cast<std::size_t>(system.Skills()[static_cast<std::size_t>(bachelor)].Level);
    if (skills.size() > count)
        skills.resize(count);
    return skills;
}

void NewLevelPopup::Show() {
    const int level = Game::Instance()->Player()->Level();
    title->SetText(engine::text::ToUpper(UtilsUI::Localized("New level")) + " " + std::to_string(level));
    rewardName->SetText(UtilsUI::Localized("Reward") + ": ");
    rewardValue->SetText(std::to_string(level * kRewardPerLevel));
    chooseLabel->SetText(UtilsUI::Localized("Select the skill you want to upgrade"));
    UtilsUI::PlaySound("record");
    Window()->SetVisibility(engine::Visibility::Visible);
    Window()->AddClass("achievent-container-full");
    // Removes the cards of the previous level before new ones are drawn.
    skills->Clear();
    for (const auto& skill : GetRandomSkillsArray())
        AddCard(skill);
}

void NewLevelPopup::AddCard(const SkillData& skill) {
    auto& card = skills->Add<SkillElement>();
    card.SetData(skill);
    card.SkillLevel.SetText("+1");
    // The type is captured by value, because the drawn list is gone once Show has made the cards.
    card.OnClick(this, [this, type = skill.Type] { Choose(type); });
    card.On<engine::PointerEnterEvent>(this, [&card] {
        UtilsUI::PlaySound("uihover");
        card.SetBorderColor(true);
    });
    card.On<engine::PointerLeaveEvent>(this, [&card] { card.SetBorderColor(false); });
}

// The silver is paid here and not in Show, by the same formula as the amount displayed: level 7
// gives 70. Saving comes last so that it includes both the skill and the money.
void NewLevelPopup::Choose(SkillType skill) {
    SkillsSystem::Instance()->RaiseSkill(skill);
    Player& player = *Game::Instance()->Player();
    player.SetMoney(player.Money() + player.Level() * kRewardPerLevel);
    OnTitleSelected();
    Hide();
    UtilsUI::PlaySound("uiclick");
    SaveSystem::Save();
}

void NewLevelPopup::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
    Window()->RemoveClass("achievent-container-full");
}

} // namespace game::Windows
