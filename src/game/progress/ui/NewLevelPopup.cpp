#include "game/progress/ui/NewLevelPopup.h"

#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/platform/StoredData.h"
#include "game/progress/LevelRewards.h"
#include "game/ui/components/SkillElement.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::Windows {
namespace {

/// No choice is made faster: it is a double click's second half, or meant something that lay here before.
constexpr double kQuickestChoice = 0.4; // seconds

} // namespace

void NewLevelPopup::Created(const WindowSet& /*others*/) {
    gained_ = LevelRewards::Instance()->OnGained.Connect([this] { Show(); });
    picturesLoaded_ = AssetsSystem::Instance()->OnSkillSpritesLoaded.Connect([this] { ShowPictures(); });
}

void NewLevelPopup::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("new-level-popup-container"));
    // It was left open at the last visit, or in a game that was started over since. Who learns is led to it.
    if (!LevelRewards::Instance()->HasChoice())
        Hide();
    else if (Saved().TutorialCompleted)
        Show();
}

void NewLevelPopup::Show() {
    const auto& rewards = *LevelRewards::Instance();
    title->SetText(UpperText("New level") + " " + std::to_string(rewards.Level()));
    rewardName->SetText(LocalText("Reward") + ": ");
    rewardValue->SetText(std::to_string(rewards.Silver()));
    chooseLabel->SetText(LocalText("Select the skill you want to upgrade"));
    PlaySound("record");
    Window()->SetVisibility(engine::Visibility::Visible);
    Window()->AddClass("achievent-container-full");
    skills->Clear();
    for (const auto& skill : LevelRewards::GetRandomSkillsArray())
        AddCard(skill);
    shownAt_ = engine::Panel::Current()->Time();
}

void NewLevelPopup::AddCard(const SkillData& skill) {
    auto& card = skills->Add<SkillElement>();
    card.SetData(skill);
    card.SkillLevel.SetText("+1");
    card.OnClick(this, [this, type = skill.Type] { Choose(type); });
    card.On<engine::PointerEnterEvent>(this, [&card] {
        PlaySound("uihover");
        card.SetBorderColor(true);
    });
    card.On<engine::PointerLeaveEvent>(this, [&card] { card.SetBorderColor(false); });
}

/// A choice that waited for the next start may be open before they arrive.
void NewLevelPopup::ShowPictures() {
    for (int i = 0; skills && i < skills->ChildCount(); ++i)
        if (auto* card = dynamic_cast<SkillElement*>(&skills->Child(i)))
            card->SetData(*card->Data);
}

void NewLevelPopup::Choose(SkillType skill) {
    if (engine::Panel::Current()->Time() - shownAt_ < kQuickestChoice)
        return;
    auto& rewards = *LevelRewards::Instance();
    rewards.Take(skill);
    PlaySound("uiclick");
    rewards.HasChoice() ? Show() : Hide();
    OnTitleSelected();
}

void NewLevelPopup::Hide() {
    Window()->SetVisibility(engine::Visibility::Hidden);
    Window()->RemoveClass("achievent-container-full");
}

} // namespace game::Windows
