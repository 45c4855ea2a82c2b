/*
 * Shows the player's keep net as cards that can be searched, sorted and opened one by one. Filter
 * lists the matching fish as indexes into the net, Sort orders or thins out that list, and
 * ShowCards makes one card for each entry, so filtered_ and cards_ run side by side. current_ is
 * such an index, too: once a fish is removed, all of them have to be made anew. FindElements has
 * to come before Show. A catch opens the window through the event OnFishShown.
 */
#include "game/fishing/ui/FishCageWindow.h"

#include "engine/base/Culture.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Panel.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/economy/AdSystem.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/ui/FishCageFishElement.h"
#include "game/net/SaveSystem.h"
#include "game/platform/IAd.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/platform/RemoteConfig.h"
#include "game/profile/ui/ProfileWindow.h"
#include "game/ui/components/SelectedLabelElement.h"
#include "game/ui/framework/UtilsUI.h"
#include "game/world/Game.h"
#include "game/world/LocalPlayer.h"
#include "game/world/Player.h"
#include "game/world/Stats.h"

#include <algorithm>
#include <chrono>
#include <numeric>

namespace game::Windows {
namespace {

// Rows of the sort list are compared with kByWeight and its like, so the order here has to match
// those values.
constexpr const char* kSortings[] = {"Automatically", "By weight", "By name", "Evaluated",
                                     "Beautiful weight"};
constexpr auto kSearchBorder = engine::Color::FromBytes(59, 61, 65);
constexpr float kRowHeight = 46;
constexpr float kRowText = 24;
constexpr float kPoppedScale = 0.9f;
constexpr double kPopSeconds = 0.3;
constexpr double kTapSeconds = 1; // between two taps on the reel, at most

FishCage& Cage() {
    return LocalPlayer().FishCage();
}

void FillRow(SelectedLabelElement& row, const std::string& text, bool isSelected) {
    row.Label.SetText(text);
    row.Label.SetFontSize(kRowText);
    isSelected ? row.Select() : row.Deselect();
}

} // namespace

FishCageWindow::FishCageWindow(engine::LayoutDocument& document) : IWindow(document) {
    if (auto* fishing = FishingSystem::Instance()) {
        // Whether a fish holds a record is decided when its card is drawn, so new records need
        // another drawing.
        connections_ += fishing->OnWorldRecordsUpdated.Connect([this] { RefreshFish(); });
        // A full net shows itself: its last fish is another one.
        connections_ += fishing->Events.OnFishShown.Connect(
            [this](const SFData* kept) { kept ? ShowFishView() : PopUp(); });
    }
    // Cards made before the pictures were there have been left unfilled by UpdateUI.
    if (auto* assets = AssetsSystem::Instance())
        connections_ += assets->OnFishSpritesLoaded.Connect([this] { RefreshFish(); });
}

void FishCageWindow::FindElements() {
    auto& root = Document().Root();
    Bind(root);
    SetWindow(root.Find("fish-cage-container"));
    preview_.FindElements(*Window());
    RegisterCallbacks();
}

void FishCageWindow::RegisterCallbacks() {
    // Stamped when an advert opens and not when ShowAdvert asks for one, so a request that shows
    // nothing starts no cooldown.
    if (auto* adverts = OrvexSDK::Ad())
        adverts_ =
            adverts->OnOpen.Connect([this] { lastAdvert_ = engine::Scene::Current()->GetWallClock().Now(); });
    closeButton->OnClick(this, [this] {
        Hide();
        PlaySound("uiclick");
    });
    BindList();
    BindPreview();
    // The net is reached through the local player, so without one its capacity isn't followed.
    if (!Game::Instance()->Player())
        return;
    Cage().SetFishCageMaxFishes();
    // A new skill or a VIP pack makes room while the window is open.
    capacity_ = Cage().OnFishCountChanged.Connect([this] { ShowCapacity(); });
}

void FishCageWindow::BindList() {
    speciesList->SetRowHeight(kRowHeight);
    speciesList->SetSelection(engine::ListView::Selection::Single);
    speciesList->SetRows<SelectedLabelElement>([this] { return static_cast<int>(species_.size()); },
                                               [this](SelectedLabelElement& row, int index) {
                                                   FillRow(row, species_[static_cast<std::size_t>(index)],
                                                           index == speciesList->SelectedIndex());
                                               });
    speciesList->On<engine::SelectionChangedEvent>(
        this, [this](engine::SelectionChangedEvent& event) { SpeciesSelected(event.index); });
    // "All fish" is still selected while a text is searched for: a click there ends the search.
    speciesList->OnClick(this, [this] {
        if (speciesList->SelectedIndex() == 0)
            searchField->SetValue("");
    });

    sortList->SetRowHeight(kRowHeight);
    sortList->SetSelection(engine::ListView::Selection::Single);
    sortList->SetRows<SelectedLabelElement>([] { return static_cast<int>(std::size(kSortings)); },
                                            [this](SelectedLabelElement& row, int index) {
                                                FillRow(row, LocalText(kSortings[index]),
                                                        index == sortList->SelectedIndex());
                                            });
    // Also for a click on the row that is selected already.
    sortList->OnClick(this, [this] { SortClicked(); });

    searchField->OnClick(this, [this] {
        searchField->SetBorderColor(engine::kWhite);
        PlaySound("uiclick");
    });
    searchField->On<engine::BlurEvent>(this, [this] { searchField->SetBorderColor(kSearchBorder); });
    searchField->OnChange(this, [this](auto& event) {
        Filter(event.value);
        if (event.value.empty() && speciesList->SelectedIndex() != 0) {
            // With a notification SpeciesSelected would run, set the field once more and play a
            // sound.
            speciesList->SetSelectedIndexWithoutNotify(0);
            speciesList->Refresh();
        }
    });
}

void FishCageWindow::BindPreview() {
    preview_.backButton->OnClick(this, [this] {
        PlaySound("uiclick");
        preview_.page->SetDisplay(engine::Display::None);
        listPage->SetDisplay(engine::Display::Flex);
    });
    preview_.leftButton->OnClick(this, [this] { LeftSwap(); });
    preview_.rightButton->OnClick(this, [this] { RightSwap(); });
    preview_.releaseButton->OnClick(this, [this] { Release(); });
    preview_.lockButton->OnClick(this, [this] { ToggleLock(); });
    preview_.recordLabel->OnClick(this, [this] { ShowRecordHolder(); });
    preview_.boastButton->OnClick(this, [this] {
        if (const SFData* fish = Current(); fish && !IsTapOnReel())
            preview_.Brag(*fish);
    });
}

void FishCageWindow::Show() {
    Window()->SetDisplay(engine::Display::Flex);
    shade->AddClass("shown");
    PlaySound("openpanel");
    title->SetText(LocalText("Fish Cage"));
    capacityTitle->SetText(LocalText("Capacity"));
    speciesTitle->SetText(LocalText("Fish species"));
    sortTitle->SetText(LocalText("Sorting"));
    searchField->SetPlaceholder(LocalText("Search") + "...");
    searchField->SetValue("");
    sortList->Refresh();
    sortList->SetSelectedIndexWithoutNotify(kAutomatically);
    sortList->Refresh();
    SetSpecies();
    // Comes after the sort list is set back, because Sort reads the selected row.
    Filter("");
    ShowCapacity();
    listPage->SetDisplay(engine::Display::Flex);
    preview_.page->SetDisplay(engine::Display::None);
}

void FishCageWindow::Hide() {
    Window()->SetDisplay(engine::Display::None);
    shade->RemoveClass("shown");
    OnClose();
}

void FishCageWindow::ShowCapacity() {
    const auto& cage = Cage();
    capacityBar->SetRange(0, static_cast<float>(cage.MaxFishes));
    capacityBar->SetValue(static_cast<float>(cage.GetFishCountAll()));
    capacityBar->SetTitle(std::to_string(cage.GetFishCountAll()) + " / " + std::to_string(cage.MaxFishes));
}

void FishCageWindow::SetSpecies() {
    // Row 0 is no species; SpeciesSelected turns it into an empty search. The others are
    // translated names, as Filter compares with those.
    species_ = {LocalText("All Fish")};
    for (const auto& fish : Cage().Fishes)
        if (const auto name = GetTranslatedName(fish);
            std::find(species_.begin(), species_.end(), name) == species_.end())
            species_.push_back(name);
    speciesList->Refresh(); // it selects only rows that it knows of
    speciesList->SetSelectedIndexWithoutNotify(0);
    speciesList->Refresh();
}

void FishCageWindow::SpeciesSelected(int row) {
    if (row < 0 || row >= static_cast<int>(species_.size()))
        return;
    // The change handler of the field does the filtering. It looks for a part of the name, so
    // "Carp" would also bring a "Mirror Carp".
    searchField->SetValue(row == 0 ? "" : species_[static_cast<std::size_t>(row)]);
    speciesList->Refresh();
    PlaySound("uiclick");
}

void FishCageWindow::SortClicked() {
    // Each click on the row turns the order round, the first one too, so the first order seen is
    // the opposite of the flag's start value.
    if (sortList->SelectedIndex() == kByWeight)
        isWeightDescending_ = !isWeightDescending_;
    if (sortList->SelectedIndex() == kByName)
        isNameDescending_ = !isNameDescending_;
    Filter(searchField->Value());
    sortList->Refresh();
    PlaySound("uiclick");
}

void FishCageWindow::Filter(const std::string& text) {
    // Of four fish, 0 to 3, a text that fits the second and the last leaves 1 and 3. An empty text
    // is found in every name and leaves all.
    all_.resize(Cage().Fishes.size());
    std::iota(all_.begin(), all_.end(), 0);
    filtered_ = all_;
    std::erase_if(filtered_, [&](int place) {
        return GetTranslatedName(Cage().Fishes[static_cast<std::size_t>(place)]).find(text) ==
               std::string::npos;
    });
    Sort();
    ShowCards();
}

void FishCageWindow::Sort() {
    const auto fish = [](int place) -> const SFData& {
        return Cage().Fishes[static_cast<std::size_t>(place)];
    };
    // Descending order swaps the two sides instead of negating the comparison, so equal fish still
    // compare as equal and keep the order of the net both ways.
    const auto order = [&](auto value, bool isDescending) {
        std::stable_sort(filtered_.begin(), filtered_.end(), [&](int a, int b) {
            return isDescending ? value(fish(b)) < value(fish(a)) : value(fish(a)) < value(fish(b));
        });
    };
    switch (sortList->SelectedIndex()) {
    case kByWeight:
        return order([](const SFData& one) { return one.Weight; }, isWeightDescending_);
    case kByName:
        return order(GetTranslatedName, isNameDescending_);
    // This choice and the next thin out the list without sorting it; what is left keeps the order
    // of the net.
    case kEvaluated:
        std::erase_if(filtered_, [&](int place) { return !IsEstimated(fish(place)); });
        return;
    case kBeautiful:
        std::erase_if(filtered_, [&](int place) { return !IsBeautifulWeight(fish(place)); });
        return;
    default:
        return;
    }
}

void FishCageWindow::ShowCards() {
    scrollView->Clear();
    // These are bare pointers to the cards that were just cleared.
    cards_.clear();
    auto& container = scrollView->Add<engine::Element>();
    container.SetInlineStyle("flex-direction: row; flex-wrap: wrap; gap: 14px; padding: 4px");
    for (const int place : filtered_) {
        auto& card = container.Add<FishCageFishElement>();
        card.SetFishData(Cage().Fishes[static_cast<std::size_t>(place)]);
        card.AddClass("cursor-b");
        // The handler keeps the index in the net, not the place among the cards, so sorting
        // doesn't affect it.
        card.OnClick(this, [this, place] {
            PlaySound("uiclick");
            OpenFish(place);
        });
        UtilsUI::PlayOnHover(card, *this);
        cards_.push_back(&card);
    }
}

// Null for the -1 that Release sets and for an index past the end of the net. The pointer goes
// into the net's own list and shouldn't be kept once fish are added or removed.
SFData* FishCageWindow::Current() const {
    auto& fishes = Cage().Fishes;
    return current_ >= 0 && current_ < static_cast<int>(fishes.size())
               ? &fishes[static_cast<std::size_t>(current_)]
               : nullptr;
}

void FishCageWindow::OpenFish(int position) {
    current_ = position;
    RefreshPreview();
}

void FishCageWindow::RefreshPreview() {
    const SFData* fish = Current();
    if (!fish)
        return;
    listPage->SetDisplay(engine::Display::None);
    preview_.page->SetDisplay(engine::Display::Flex);
    const auto& list = PagingList();
    const auto place = std::find(list.begin(), list.end(), current_) - list.begin();
    preview_.ShowFish(*fish, static_cast<int>(place), static_cast<int>(list.size()));
}

void FishCageWindow::Swap(int step) {
    const auto& list = PagingList();
    const auto found = std::find(list.begin(), list.end(), current_);
    // Paging stops at both ends. In a list of 4, 7, 9 a step of 1 leads from 7 to 9, and another
    // one stays there.
    const auto next = found - list.begin() + step;
    if (found != list.end() && next >= 0 && next < static_cast<std::ptrdiff_t>(list.size()))
        current_ = list[static_cast<std::size_t>(next)];
    PlaySound("uihover");
    RefreshPreview();
}

// The window may pop up under a finger that is still tapping to reel in. Popped up at 10.0, it
// ignores a tap at 10.6 and takes one at 11.0.
bool FishCageWindow::IsTapOnReel() const {
    return engine::Scene::Current()->GetClock().Time() - poppedUpAt_ < kTapSeconds;
}

void FishCageWindow::Release() {
    if (IsTapOnReel())
        return;
    PlaySound("uiclick");
    const SFData* fish = Current();
    if (!fish)
        return;
    // Reset before the fish goes, as the index would then stand for its neighbour. Show afterwards
    // builds the lists anew, since the later indexes have shifted.
    current_ = -1;
    Cage().Release(fish->Id);
    Show();
}

void FishCageWindow::ToggleLock() {
    PlaySound("uiclick");
    const SFData* fish = Current();
    if (!fish)
        return;
    Cage().SetBlocked(fish->Id, !fish->IsBlocked);
    RefreshPreview();
    // The place in filtered_ is also the place in cards_. A fish that isn't listed gives the
    // length of the list, which the check below turns away.
    const auto card = std::find(filtered_.begin(), filtered_.end(), current_) - filtered_.begin();
    if (card < static_cast<std::ptrdiff_t>(cards_.size()))
        cards_[static_cast<std::size_t>(card)]->SetFishData(*fish);
}

void FishCageWindow::ShowRecordHolder() {
    const SFData* fish = Current();
    const auto* record = fish ? FishingSystem::Instance()->GetWorldRecord(fish->Name) : nullptr;
    if (!record)
        return;
    PlaySound("uiclick");
    ProfileWindow::ShowPlayer(record->PlayerId);
}

void FishCageWindow::ShowFishView() {
    // Comes first, because Show inside it turns to the list page; OpenFish then turns to the
    // preview, for the last fish in the net.
    PopUp();
    OpenFish(Cage().GetFishCountAll() - 1);
}

void FishCageWindow::PopUp() {
    poppedUpAt_ = engine::Scene::Current()->GetClock().Time();
    // Shrunk before it is shown, so it doesn't appear at full size before the animation starts.
    Window()->SetScale({0, 0});
    Show();
    // Show has set the sorting back, so the last card is the last fish in the net.
    scrollView->ScrollToEnd();
    UtilsUI::AnimateElementScale(Window(), {0, 0}, {kPoppedScale, kPoppedScale}, kPopSeconds,
                                 engine::Ease::OutBack);
    ShowAdvert();
}

void FishCageWindow::ShowAdvert() {
    // Whole minutes: "2.5" counts as 2. A value below 1, one that can't be read or a missing one
    // gives 0, which turns these adverts off.
    const std::chrono::minutes cooldown(static_cast<int>(
        engine::Culture::ParseFloat(RemoteConfig::GetConfigValue("AdCDFishCage", "0")).value_or(0)));
    const auto now = engine::Scene::Current()->GetWallClock().Now();
    auto* adverts = AdSystem::Instance();
    // With no advert stamped yet there is nothing to wait for.
    if (cooldown.count() != 0 && adverts && (!lastAdvert_ || now - *lastAdvert_ >= cooldown))
        adverts->ShowInterstitialAd();
}

void FishCageWindow::RefreshFish() {
    // A hidden window needs no update, as Show makes all cards anew.
    if (!Window() || !Window()->IsShown())
        return;
    const auto& fishes = Cage().Fishes;
    // Fills the cards in place, which keeps their order. The net may have shrunk since they were
    // made, so each index is checked.
    for (std::size_t i = 0; i < cards_.size(); ++i)
        if (const auto place = static_cast<std::size_t>(filtered_[i]); place < fishes.size())
            cards_[i]->SetFishData(fishes[place]);
    if (IsFishPreviewVisible())
        RefreshPreview();
}

} // namespace game::Windows
