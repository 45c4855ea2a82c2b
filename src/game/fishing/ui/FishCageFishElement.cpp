/*
 * Builds the card of one fish from a layout and draws it from its own copy of the data.
 * SetFishData stores the copy and UpdateUI draws it, so a change to the fish in the net shows
 * after the next SetFishData. ShowBadges reads the copy unasked and relies on UpdateUI to have
 * checked that there is one.
 */
#include "game/fishing/ui/FishCageFishElement.h"

#include "engine/base/Culture.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/FishCage.h"
#include "game/platform/OrvexSDK.h"
#include "game/ui/framework/UtilsUI.h"

namespace game::UI::Components {
namespace {

constexpr auto kTrophy = engine::Color::FromBytes(255, 196, 8);
constexpr auto kPersonalRecord = engine::Color::FromBytes(8, 159, 255);
constexpr auto kWorldRecord = engine::Color::FromBytes(204, 8, 255);

} // namespace

FishCageFishElement::FishCageFishElement() {
    LoadTemplate("layouts/fishing/fish-cage-fish-element.xml");
    Bind(*this);
    // Hidden from the start, since UpdateUI may return before it gets to the badges.
    for (auto* part : {greenBadge.Get(), orangeBadge.Get(), blueBadge.Get(), purpleBadge.Get(),
                       redBadge.Get(), badgeLine.Get()})
        part->SetDisplay(engine::Display::None);
}

void FishCageFishElement::SetFishData(const SFData& fish) {
    fish_ = fish;
    UpdateUI();
}

void FishCageFishElement::UpdateUI() {
    const auto* assets = AssetsSystem::Instance();
    const auto sprite = fish_ && assets ? assets->GetFishSpriteByName(fish_->Name) : nullptr;
    if (!sprite)
        return;
    picture->SetBackgroundImage(sprite);
    nameLabel->SetText(GetTranslatedName(*fish_));
    weight->SetText(OrvexSDK::Culture().Format(fish_->Weight, 3) + " " + LocalText("kg"));
    ShowBadges();
}

void FishCageFishElement::ShowBadges() {
    // The calls below can just switch the line on, so a card that is filled again would otherwise
    // keep an old one.
    badgeLine->SetDisplay(engine::Display::None);
    // The last one that holds colours the line.
    const auto show = [this](engine::Element& badge, bool isShown, engine::Color color) {
        badge.SetDisplay(engine::DisplayIf(isShown));
        if (!isShown)
            return;
        badgeLine->SetDisplay(engine::Display::Flex);
        badgeLine->SetBackgroundColor(color);
    };
    // The order of the calls is the rank of the colours: a trophy that is also a personal record
    // ends with a blue line.
    show(*greenBadge, IsBeautifulWeight(*fish_), greenBadge->Resolved(engine::style::BackgroundColor));
    show(*orangeBadge, IsEstimated(*fish_), kTrophy);
    show(*blueBadge, IsPersonalRecord(*fish_), kPersonalRecord);
    show(*purpleBadge, IsWorldRecord(*fish_), kWorldRecord);
    // Set without the helper, so a locked fish doesn't change the line.
    redBadge->SetDisplay(engine::DisplayIf(fish_->IsBlocked));
}

} // namespace game::UI::Components
