/*
 * Draws one place for a guild task, and supplies the picture and star helpers that the board's
 * cards use too. Show reads the slot's task from GuildTasks on each call and draws it as locked,
 * empty or taken. ShowPreview draws a task given by the caller and offers the accept button
 * instead of the prompt. Both work on the same elements, so each has to undo what the other
 * changed.
 */
#include "game/guild/ui/GuildTaskSlot.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/guild/GuildTasks.h"

namespace game {
namespace {

// The number of a difficulty is also its count of stars, so two stars read as 200 points. The help
// text in GuildTaskPanel spells out the same amounts and has to change along with this.
constexpr int kPointsPerStar = 100;
constexpr float kHovered = 1.03f;

std::string RewardOf(const GuildTask& task) {
    if (task.IsComplete)
        return LocalText("Completed");
    return LocalText("Reward") + "\n" + std::to_string(static_cast<int>(task.Difficulty) * kPointsPerStar) +
           " " + LocalText("gPoints");
}

} // namespace

GuildTaskSlot::GuildTaskSlot(engine::Element& root, std::size_t slot) : root_(root), slot_(slot) {
    Bind(root);
    accept->SetText(LocalText("Accept task"));
    root.On<engine::PointerEnterEvent>(this, [this] {
        if (!IsEmpty())
            return;
        PlaySound("uihover");
        root_.SetScale({kHovered, kHovered});
    });
    // Not tied to IsEmpty as the growing is, since the slot may have been filled while the pointer
    // was over it.
    root.On<engine::PointerLeaveEvent>(this, [this] { root_.SetScale({1, 1}); });
}

// Tells nothing about whether the slot is open; ClickSlot asks GuildTasks::IsOpen separately.
bool GuildTaskSlot::IsEmpty() const {
    return GuildTasks::ActiveTask(slot_).IsEmptyTask();
}

void GuildTaskSlot::Show() {
    const GuildTask& task = GuildTasks::ActiveTask(slot_);
    accept->SetDisplay(engine::Display::None);
    prompt->SetDisplay(engine::Display::Flex);
    // Set on each call, so the mark also goes away when a finished task gives way to another.
    prompt->SetClass("good", GuildTasks::IsOpen(slot_) && task.IsComplete);
    if (!GuildTasks::IsOpen(slot_)) {
        ShowNothing("", LocalText("Available for VIP status"));
        // Has to follow ShowNothing, which removes the picture.
        picture->SetBackgroundImage(AssetsSystem::Instance()->GetSpriteByName("lock"));
        return;
    }
    if (task.IsEmptyTask())
        return ShowNothing("?", UpperText("Select a task"));
    ShowTask(task);
    prompt->SetText(RewardOf(task));
}

void GuildTaskSlot::ShowPreview(const GuildTask& task) {
    ShowTask(task);
    prompt->SetDisplay(engine::Display::None);
    accept->SetText(LocalText("Accept task"));
    accept->SetDisplay(engine::Display::Flex);
}

void GuildTaskSlot::ShowTask(const GuildTask& task) {
    picture->SetBackgroundImage(PictureOf(task));
    ShowStars(*stars, task.Difficulty);
    taskLabel->RemoveClass("guild-task-mark");
    taskLabel->SetText(task.ToString());
}

void GuildTaskSlot::ShowNothing(const char* mark, const std::string& text) {
    picture->SetBackgroundImage(nullptr);
    stars->Clear();
    taskLabel->AddClass("guild-task-mark");
    taskLabel->SetText(mark);
    prompt->SetText(text);
}

// Fish tasks with a target show that fish, the two weight tasks borrow the sprites of player
// titles, and other types fall back to a general one. Callers ask again when they redraw, so a
// sprite that arrives late still gets shown.
std::shared_ptr<engine::Sprite> GuildTaskSlot::PictureOf(const GuildTask& task) {
    const auto& assets = *AssetsSystem::Instance();
    switch (task.Type) {
    case GuildTaskType::CatchFishCountWithTarget:
    case GuildTaskType::CatchFishWeightWithTarget:
        return FishingSystem::Instance()->GetFishSpriteByName(task.TargetName);
    case GuildTaskType::CatchFishWeight:
        return assets.GetTitleSpriteByTitleName("Catfish expert");
    case GuildTaskType::CatchFishLessThanWeight:
        return assets.GetTitleSpriteByTitleName("Storm of gudgeons");
    default:
        return assets.GetSpriteByName("fishing");
    }
}

void GuildTaskSlot::ShowStars(engine::Element& row, GuildTaskDifficulty difficulty) {
    // Cleared first, so that repeated calls replace the stars and do not add to them.
    row.Clear();
    for (int i = 0; i < static_cast<int>(difficulty); ++i)
        row.Add<engine::Element>().AddClass("guild-star").SetPicking(engine::Picking::Ignore);
}

} // namespace game
