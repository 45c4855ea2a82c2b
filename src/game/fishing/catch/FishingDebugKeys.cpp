/*
 * Polls the keyboard every frame and, in debug mode only, turns three digit keys into test
 * actions: two write figures about the fish of the current place to the log, one completes a
 * weekly quest. The log actions do nothing when there is no place. The waiting times come from the
 * same GetTimeToBait that real bites use, run on tackles made up for the purpose.
 */
#include "game/fishing/catch/FishingSystem.h"

#include "engine/base/Culture.h"
#include "engine/ui/UserInterface.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/IFishingScreen.h"
#include "game/fishing/catch/Tackle.h"
#include "game/platform/Logger.h"
#include "game/platform/OrvexSDK.h"
#include "game/progress/QuestSystem.h"
#include "game/progress/Quests.h"
#include "game/world/Location.h"

#include <algorithm>

namespace game::Systems {

namespace {

using engine::Culture;
using engine::Key;

const LocationData* CurrentData() {
    const auto* location = Tackle::CurrentLocation();
    return location ? location->Data : nullptr;
}

} // namespace

// Screen() gives a usable object even when no screen is set, so only the platform and the
// interface are checked for null. Without the typing check, a digit in a text would set off an
// action.
void FishingSystem::Frame() {
    const auto* platform = OrvexSDK::Instance();
    auto* ui = engine::UserInterface::Instance();
    if (!platform || !platform->DebogMode || !ui || Screen().IsTyping())
        return;
    const auto& input = ui->GetInput();
    if (input.IsPressed(Key::Digit9))
        LogSpecies();
    if (input.IsPressed(Key::Digit3))
        LogTimesToBait();
    if (input.IsPressed(Key::Digit4))
        CompleteQuest();
}

// Each species becomes one constructor call with its name, smallest and largest weight and
// quantity; all of them go out as a single log entry.
void FishingSystem::LogSpecies() const {
    const auto* place = CurrentData();
    if (!place)
        return;
    std::string text;
    for (const auto& entry : place->FishSettings)
        text += "new FishData(\"" + entry.FishData->Name + "\", " +
                Culture::Invariant().Format(entry.FishData->FishWeight.Min) + ", " +
                Culture::Invariant().Format(entry.FishData->FishWeight.Max) + ", " +
                std::to_string(entry.FishQTY) + "),\n";
    Orvex::Logger::Log(text);
}

void FishingSystem::LogTimesToBait() const {
    const auto* place = CurrentData();
    if (!place || place->Fishes.empty())
        return;
    struct Sample {
        const char* rod;
        const char* name;
        int depth;
    };
    // Only the kind of rod and the depth count.
    constexpr Sample kSamples[] = {
        {"SwiftPerch-1", "Spinning", 50}, {"OakAnchor-1", "Bottom", 200}, {"MarlinMaster-1", "Float", 100}};
    float shortest = 1e9f, longest = 0, sum = 0;
    int count = 0;
    for (const FishData* fish : place->Fishes)
        for (const Sample& sample : kSamples) {
            Tackle tackle(0);
            tackle.Rod = std::make_shared<InventoryData>();
            tackle.Rod->Name = sample.rod;
            tackle.CurrentDepth = sample.depth;
            const float time = GetTimeToBait(fish->Name, tackle);
            // GetTimeToBait takes no weight, so the three lines of a sample differ only in the
            // weight they print.
            for (const char* weight : {"1.2", "3.4", "5.6"})
                Orvex::Logger::Log("Fish: " + fish->Name + ", Weight: " + weight + ", Tackle: " +
                                   sample.name + ", Time to Bait: " + Culture::Invariant().Format(time));
            shortest = std::min(shortest, time);
            longest = std::max(longest, time);
            sum += time;
            ++count;
        }
    Orvex::Logger::Log("Min Time to Bait: " + Culture::Invariant().Format(shortest));
    Orvex::Logger::Log("Max Time to Bait: " + Culture::Invariant().Format(longest));
    // The count is at least 3 here, three samples for each fish, because a place without fish has
    // returned early.
    Orvex::Logger::Log("Average Time to Bait: " +
                       Culture::Invariant().Format(sum / static_cast<float>(count)));
}

void FishingSystem::CompleteQuest() const {
    auto* quests = QuestSystem::Instance();
    if (!quests || quests->WeeklyQuests().empty())
        return;
    Orvex::Logger::Log("Check quest");
    // Taken by reference, so the quest in the list itself is changed and has reached its target
    // before UpdateQuest sees it.
    QuestData& quest = quests->WeeklyQuests().front();
    quest.CurrentValue = quest.TargetValue;
    Quests::UpdateQuest(quest);
}

} // namespace game::Systems
