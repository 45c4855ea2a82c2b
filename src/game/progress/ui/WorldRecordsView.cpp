/*
 * Lists the world records and narrows them as the player types. Refresh copies the records and
 * passes the field's text to Search, which collects the positions of the matches; DisplayRecords
 * stores these and redraws the counter and the list. Positions are valid only for the copy they
 * were found in, so a new copy must be followed by a new search.
 */
#include "game/progress/ui/WorldRecordsView.h"

#include "engine/base/Text.h"
#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/progress/ui/WRecordElement.h"
#include "game/progress/ui/WorldRecordTexts.h"

namespace game::UI::UIWindows::Scripts {
namespace {

constexpr float kRowHeight = 165;

} // namespace

void WorldRecordsView::RegisterCallbacks() {
    WindowUIView::RegisterCallbacks();
    listView->SetRowHeight(kRowHeight);
    listView->Scroll().SetScrollers(engine::ScrollerVisibility::Hidden, engine::ScrollerVisibility::Hidden);
    listView->SetRows<Components::WRecordElement>(
        [this] { return static_cast<int>(shown_.size()); },
        [this](Components::WRecordElement& row, int index) {
            // Goes through the positions: with shown_ = {4, 7}, row 0 shows allRecords_[4] and row
            // 1 shows allRecords_[7].
            row.Set(allRecords_[shown_[static_cast<std::size_t>(index)]]);
        });
    searchField->OnChange(this, [this](const auto& event) { Search(event.value); });
}

void WorldRecordsView::Created() {
    RefreshAt(AssetsSystem::Instance()->OnFishSpritesLoaded);
    RefreshAt(FishingSystem::Instance()->OnWorldRecordsUpdated);
}

void WorldRecordsView::Refresh() {
    allRecords_ = FishingSystem::Instance()->FishesWorldRecord;
    searchField->SetPlaceholder(LocalText("Search by fish, player, guild, location or bait") + "...");
    // Keeps the player's search across an update and replaces the positions found in the previous
    // copy.
    Search(searchField->Value());
}

void WorldRecordsView::Search(const std::string& text) {
    const std::string wanted = engine::text::ToLower(text);
    std::vector<std::size_t> found;
    // Testing for empty text first spares building the translated texts of every record when there
    // is nothing to search for.
    for (std::size_t i = 0; i < allRecords_.size(); ++i)
        if (wanted.empty() || WorldRecordTexts(allRecords_[i]).Contains(wanted))
            found.push_back(i);
    DisplayRecords(std::move(found));
}

void WorldRecordsView::DisplayRecords(std::vector<std::size_t> positions) {
    shown_ = std::move(positions);
    searchCount->SetText(LocalText("Shown") + ": " + std::to_string(shown_.size()) + "/" +
                         std::to_string(allRecords_.size()));
    nothing->SetDisplay(engine::DisplayIf(shown_.empty()));
    listView->Refresh();
}

} // namespace game::UI::UIWindows::Scripts
