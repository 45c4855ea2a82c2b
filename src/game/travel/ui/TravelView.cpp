/*
 * Runs the travel screen, where one map serves two modes told apart by isGuildMode_: bases to
 * travel to, and waters owned by guilds. A chosen region comes from regions_ to ShowPlace, which
 * fills either the menu of bases or the tournament panel. Travel sends the pin on its way, and the
 * pin's arrival brings the label and the button up to date. SetVisualElements has to run before
 * Created, which connects to the helpers built there.
 */
#include "game/travel/ui/TravelView.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/guild/GuildMap.h"
#include "game/guild/GuildSystem.h"
#include "game/guild/Guilds.h"
#include "game/net/Cloud.h"
#include "game/travel/TravelSystem.h"
#include "game/travel/ui/GuildTerritories.h"
#include "game/travel/ui/InteractiveMapRenderer.h"
#include "game/travel/ui/TravelMapMarkers.h"
#include "game/travel/ui/TravelMapPin.h"
#include "game/travel/ui/TravelMapRegions.h"
#include "game/travel/ui/TravelRightMenuView.h"
#include "game/travel/ui/TravelTournamentView.h"
#include "game/world/Base.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"

namespace game {
namespace {

constexpr engine::Vec2 kTargetOffset{-1.3f, -4}; // percent: its tip stands on the water's middle

} // namespace

TravelView::TravelView(engine::Element& root) : WindowUIView(root, "Travels") {}
// Defined here and not in the header, where the types held by the unique_ptrs are just declared:
// deleting them needs the full types.
TravelView::~TravelView() = default;

void TravelView::SetVisualElements() {
    WindowUIView::SetVisualElements();
    regions_ = std::make_unique<TravelMapRegions>(*map);
    regions_->RegisterCallbacks();
    markers_ = std::make_unique<TravelMapMarkers>(*map);
    pin_ = std::make_unique<TravelMapPin>(*pinElement);
    menu_ = std::make_unique<TravelRightMenuView>(Root());
    tournament_ = std::make_unique<TravelTournamentView>(Root());
}

void TravelView::Created() {
    // The handlers capture this, so their connections are kept in a member. It is declared after
    // the helpers and is therefore destroyed before them.
    connections_ += regions_->OnSelected.Connect(
        [this](TravelMapRegions::Place place) { ShowPlace(place.key, place.sector); });
    connections_ += menu_->OnGuildMapChosen.Connect(
        [this](bool isGuildMap) { isGuildMap ? ShowGuildMap() : ShowDefaultMap(); });
    connections_ += menu_->OnTravelClicked.Connect([this] { Travel(); });
    connections_ += pin_->OnArrived.Connect([this] { ArrivalAtNewBase(); });

    // What arrives while the map is open.
    auto& assets = *AssetsSystem::Instance();
    // Showing the mode again also runs CreateMap, which may have had no picture or regions before.
    // A hidden view can skip this, because Show comes through ShowDefaultMap anyway.
    connections_ += assets.OnTravelSpritesLoaded.Connect([this] {
        if (!IsHidden())
            isGuildMode_ ? ShowGuildMap() : ShowDefaultMap();
    });
    // Flags, owners and leaderboard arrive separately and in no fixed order, so each of them
    // redraws the guild map. Outside guild mode nothing is lost: ShowGuildMap draws the
    // territories itself when it is entered.
    const auto guildsChanged = [this] {
        if (IsHidden() || !isGuildMode_)
            return;
        ShowTerritories();
        tournament_->ShowGuilds();
    };
    connections_ += assets.OnFlagsLoaded.Connect(guildsChanged);
    connections_ += Cloud::Instance()->Table<GuildMap>().OnGuildMapUpdated.Connect(guildsChanged);
    connections_ += GuildSystem::Instance()->OnLeaderBoardReceived.Connect(guildsChanged);
}

void TravelView::CreateMap() {
    auto& assets = *AssetsSystem::Instance();
    if (const auto picture = assets.GetTravelSprites("GameMap"))
        map->SetBackgroundImage(picture);
    // Once regions_ has its map, this gives null and the rest is skipped, so the map is built
    // once. Until the regions are there, each change of mode tries again.
    const auto* regions = regions_->Map() ? nullptr : TravelSystem::Instance()->Regions();
    if (!regions)
        return;
    regions_->CreateMap(*regions);
    markers_->CreateMap(*regions);
    pin_->CreateMap(*regions);
    // Raised after the markers are made, and the pin last, so that it ends up above the target.
    target->BringToFront();
    pinElement->BringToFront();
}

void TravelView::Show() {
    WindowUIView::Show();
    AssetsSystem::Instance()->LoadLocationStaff();
    Guilds::GetGuildLeaderBoard();
    menu_->SetupMapTypeChoices();
    // Each opening starts with the bases, whichever mode was left.
    ShowDefaultMap();
}

void TravelView::ShowElements() {
    WindowUIView::ShowElements();
    if (isGuildMode_)
        return;
    pin_->Show();
    if (auto* base = menu_->SelectedBase())
        menu_->Show(*base); // the purse may be fuller now
    ArrivalAtNewBase();
}

void TravelView::HideElements() {
    WindowUIView::HideElements();
    pin_->Hide();
}

void TravelView::ShowDefaultMap() {
    CreateMap();
    // Set before a region is selected below, since ShowPlace picks its panel by this flag.
    isGuildMode_ = false;
    tournament_->Hide();
    baseMenu->SetDisplay(engine::Display::Flex);
    target->SetDisplay(engine::Display::None);
    regions_->SetGuildMode(false);
    markers_->ShowBases();
    regions_->SelectRegionByColorKey(LocalPlayer().CurrentBase->MapColor);
    pin_->Show();
}

void TravelView::ShowGuildMap() {
    CreateMap();
    isGuildMode_ = true;
    // Hidden before ArrivalAtNewBase, whose SetTravelButton leaves the button alone as long as the
    // pin moves.
    pin_->Hide();
    ArrivalAtNewBase(); // nobody sees the walk any more
    baseMenu->SetDisplay(engine::Display::None);
    target->SetDisplay(engine::Display::Flex);
    regions_->SetGuildMode(true);
    ShowTerritories();
    regions_->DrawSelectedSector(LocalPlayer().CurrentBase->MapColor, 0);
}

void TravelView::ShowTerritories() {
    markers_->ShowGuilds();
    // Without a renderer the markers are still shown; the coloured areas are left out.
    if (auto* renderer = regions_->Renderer()) {
        renderer->UpdateGuildData(GuildTerritories::Colours());
        renderer->Render();
    }
}

void TravelView::ShowPlace(int key, int sector) {
    // The key is the region's colour on the map. A colour that belongs to no base changes nothing
    // on the screen.
    Base* base = Game::Instance()->GetBaseByMapColor(key);
    if (!base)
        return;
    if (!isGuildMode_) {
        menu_->Show(*base);
        SetTravelButton();
        return;
    }
    tournament_->Show(*base, sector);
    // A water without a known centre still gets its tournament shown; the target then stays where
    // it was.
    const auto* region = regions_->Map() ? regions_->Map()->Find(key) : nullptr;
    if (region && region->sectorCentres.at(static_cast<std::size_t>(sector)))
        PlaceOnMap(*target, *regions_->Map(), *region->sectorCentres.at(static_cast<std::size_t>(sector)),
                   kTargetOffset);
}

void TravelView::Travel() {
    Base& base = *menu_->SelectedBase();
    // The obstacle is looked for again at the click, and TravelToBase runs just when there is
    // none. If either refuses, the map and the button stay as they are.
    if (TravelSystem::FindObstacle(base) != TravelObstacle::None ||
        !TravelSystem::Instance()->TravelToBase(base))
        return;
    markers_->ShowBases();
    // True means that the pin is on its way: the text and the disabled button last until OnArrived
    // calls ArrivalAtNewBase. Otherwise no arrival is awaited, and it is handled at once.
    if (pin_->MoveMapPinToBase(base)) {
        const std::string text = LocalText("Moving to base") + "...";
        currentBase->SetText(text);
        menu_->SetTravelButton(text, false);
    } else {
        ArrivalAtNewBase();
    }
}

void TravelView::ArrivalAtNewBase() {
    currentBase->SetText(LocalText("Current base") + ": " + LocalText(LocalPlayer().CurrentBase->Name));
    SetTravelButton();
}

void TravelView::SetTravelButton() {
    const Base* base = menu_->SelectedBase();
    // During the walk the button keeps the text that Travel gave it, even if another base is
    // chosen meanwhile.
    if (!base || pin_->IsMoving())
        return;
    // None alone enables the button; each other case puts the reason into its text.
    switch (TravelSystem::FindObstacle(*base)) {
    case TravelObstacle::AlreadyThere:
        return menu_->SetTravelButton(LocalText("Current base"), false);
    case TravelObstacle::LowLevel:
        return menu_->SetTravelButton(LocalText("Not enough level"), false);
    case TravelObstacle::LowSilver:
        return menu_->SetTravelButton(LocalText("Not enough credits to travel to the base"), false);
    case TravelObstacle::None:
        return menu_->SetTravelButton(LocalText("Go to the base") + ": " + LocalText(base->Name), true);
    }
}

} // namespace game
