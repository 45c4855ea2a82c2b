/*
 * Fills the close-up page of one fish and announces that fish to others. ShowFish rebuilds the
 * whole page from the fish it is given and keeps no copy, so it has to run again after the fish
 * changes; ShowLock can also run alone to swap just the lock picture. The helpers above them build
 * the label texts and fall back to zeros or a dash where no record exists. FindElements must have
 * bound the elements first. What Brag remembers between calls is the time of the last chat
 * message.
 */
#include "game/fishing/ui/FishPreview.h"

#include "engine/base/Culture.h"
#include "engine/base/Text.h"
#include "engine/scene/Scene.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/core/Utils.h"
#include "game/fishing/FishCage.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/net/Message.h"
#include "game/platform/IAnalytics.h"
#include "game/platform/IPlatform.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/social/ChatTypes.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/Location.h"

#include <chrono>

namespace game {
namespace {

constexpr float kBreath = 1.1f;
constexpr double kBreathSeconds = 3;
// Counted per page and not per fish, so paging to another fish doesn't shorten the wait.
constexpr std::chrono::seconds kBetweenBrags{20};
constexpr const char* kGamePage = ""; // on the social platform; the deployment's

// The second line is written for a fish that was not evaluated, too; StatusText and the badge tell
// the two apart.
std::string WeightText(const SFData& fish) {
    return LocalText("Weight") + ": " + Utils::ConvertMass(fish.Weight) + "\n" + LocalText("Evaluated with") +
           ": " + Utils::ConvertMass(fish.Estimated);
}

std::string RecordText(const SFData& fish) {
    const auto* record = FishingSystem::Instance()->GetWorldRecord(fish.Name);
    if (!record)
        return LocalText("World record") + ": 0 " + LocalText("g") + "\n" + LocalText("Set") + ": -";
    // Another player's name goes into a label that reads markup, so it is escaped to show as plain
    // text.
    return LocalText("World record") + ": " + Utils::ConvertMass(record->FishWeight) + "\n" +
           LocalText("Set") + ": " + engine::text::EscapeMarkup(record->PlayerName) + " ↗";
}

// Without a statistic for this kind of fish each figure reads as zero, and the three lines stay in
// place.
std::string StatText(const SFData& fish) {
    const auto* stat = FishingSystem::Instance()->GetFishPersonalStat(fish.Name);
    const std::string none = "0 " + LocalText("g");
    return LocalText("Personal record") + ": " + (stat ? Utils::ConvertMass(stat->MaxWeight) : none) + "\n" +
           LocalText("Caught") + " (" + LowerText("Qty") + "): " + std::to_string(stat ? stat->Catched : 0) +
           " " + LocalText("pcs") + "\n" + LocalText("Caught") + " (" + LowerText("Total weight") +
           "): " + (stat ? Utils::ConvertMass(stat->TotalWeight) : none);
}

std::string BaitText(const SFData& fish) {
    std::string text = LocalText("What bait was caught") + ": " + LocalItemName(fish.Bait);
    const Base* base = Game::Instance()->GetBaseById(fish.Base);
    // A negative location turns into a huge unsigned number here, so the one bound check below
    // rejects it as well. The line with the place is then left out, as it is for an unknown base.
    const auto place = static_cast<std::size_t>(fish.Location);
    if (base && place < base->Locations.size())
        text += "\n" + LocalText("Where") + ": " + LocalText(base->Name) + ", " +
                LocalText(base->Locations[place]->Name);
    return text;
}

std::string Coloured(const char* color, const char* key) {
    return "<color=" + std::string(color) + ">" + LocalText(key) + "</color>";
}

/// In the badges' colours, lighter: they are read on dark blue.
std::string StatusText(const SFData& fish) {
    std::string text = LocalText("Status") + ": " +
                       (IsEstimated(fish) ? Coloured("yellow", "Evaluated") : LocalText("Usual"));
    // Conditions add up independently: a blocked fish of beautiful weight that was not evaluated
    // reads "Usual, Beautiful weight, Blocked for sale" after the status.
    const auto add = [&](bool holds, const char* color, const char* key) {
        if (holds)
            text += ", " + Coloured(color, key);
    };
    add(IsBeautifulWeight(fish), "#9df07c", "Beautiful weight");
    add(IsPersonalRecord(fish), "#6cc8ff", "Personal record");
    add(IsWorldRecord(fish), "#eda2ff", "World record");
    add(fish.IsBlocked, "#ff9a90", "Blocked for sale");
    return text;
}

} // namespace

void FishPreview::ShowFish(const SFData& fish, int position, int count) {
    // Locking and going back stay hidden until the tutorial is completed.
    const auto canUse = engine::DisplayIf(Saved().TutorialCompleted);
    lockButton->SetDisplay(canUse);
    backButton->SetDisplay(canUse);
    if (const auto* assets = AssetsSystem::Instance()) {
        backPicture->SetBackgroundImage(assets->GetSpriteByNameCompare("left-arrow"));
        picture->SetBackgroundImage(assets->GetFishSpriteByName(fish.Name));
    }
    nameLabel->SetText(GetTranslatedName(fish));
    ShowBadges(fish);
    bigWeight->SetText(Utils::ConvertMass(fish.Weight));
    weightLabel->SetText(WeightText(fish));
    recordLabel->SetText(RecordText(fish));
    statLabel->SetText(StatText(fish));
    baitLabel->SetText(BaitText(fish));
    statusLabel->SetText(StatusText(fish));
    ShowLock(fish.IsBlocked);
    // `position` starts at 0: the first of 12 fish reads "1/12" and has no left arrow, position 11
    // reads "12/12" and has no right one.
    indexLabel->SetText(std::to_string(position + 1) + "/" + std::to_string(count));
    // Opacity instead of display keeps the arrow's space, so the layout doesn't shift at either
    // end of the list.
    leftButton->SetOpacity(position > 0 ? 1.0f : 0.0f);
    rightButton->SetOpacity(position + 1 < count ? 1.0f : 0.0f);
    UtilsUI::StartInfinityScaleElement(*picture, kBreath, kBreathSeconds, engine::Ease::InOutSine);
}

// These conditions are the same as in StatusText; change both together, or badges and text will
// disagree.
void FishPreview::ShowBadges(const SFData& fish) {
    greenBadge->SetDisplay(engine::DisplayIf(IsBeautifulWeight(fish)));
    orangeBadge->SetDisplay(engine::DisplayIf(IsEstimated(fish)));
    purpleBadge->SetDisplay(engine::DisplayIf(IsWorldRecord(fish)));
    blueBadge->SetDisplay(engine::DisplayIf(IsPersonalRecord(fish)));
    redBadge->SetDisplay(engine::DisplayIf(fish.IsBlocked));
}

void FishPreview::ShowLock(bool isBlocked) {
    if (const auto* assets = AssetsSystem::Instance())
        lockPicture->SetBackgroundImage(assets->GetSpriteByNameCompare(isBlocked ? "lock" : "unlock"));
}

void FishPreview::Brag(const SFData& fish) {
    // The invariant culture gives the same number format whatever language the player uses, as the
    // text is read by others.
    const std::string weight = engine::Culture::Invariant().Format(fish.Weight, 3);
    if (auto* platform = OrvexSDK::Platform(); platform && platform->IsWallpostSupported)
        platform->ShowWallPostBox("Мне удалось поймать " + fish.Name + " весом " + weight +
                                      " кг! Сможешь лучше? Присоединяйся!",
                                  kGamePage);
    // The wait covers just what follows: the wall post above is offered on each call. Exactly 20
    // seconds still counts as too soon.
    const auto now = engine::Scene::Current()->GetWallClock().Now();
    if (now - lastBrag_ <= kBetweenBrags)
        return;
    // Set only when a message goes out, so presses that are turned down don't prolong the wait.
    lastBrag_ = now;
    // Name and weight travel as one string, parted by "|".
    SendMessage(PacketTypes::chat, ChatType::Location, MessageType::Boasting,
                GetTranslatedName(fish) + "|" + weight);
    if (auto* analytics = OrvexSDK::Analytics())
        analytics->ReachGoal("FishBrags");
    PlaySound("uiclick");
}

} // namespace game
