/*
 * Lists the world records in the older window, without a search. Show sends a request to the
 * server, and the update event leads to Refresh, which copies the records and redraws the rows.
 */
#include "game/progress/ui/WorldRecordsWindow.h"

#include "game/fishing/catch/FishingSystem.h"
#include "game/net/Message.h"
#include "game/progress/ui/WorldRecordElementV2.h"

namespace game::Windows {
namespace {

constexpr float kRowHeight = 115;

/// Each caption over what it is about: the weight stands below the fish.
void ArrangeHeader(WorldRecordElement& header) {
    // Index 1 puts the weight right after the fish, ahead of the player. In the new order the
    // widths are 17 + 16 + 34 + 33 = 100%.
    header.Insert(1, header.ValueFishWeight.shared_from_this());
    header.ValueFishName.SetInlineStyle("width: 17%; text-align: center");
    header.ValueFishWeight.SetInlineStyle("width: 16%");
    header.ValuePlayerName.SetInlineStyle("width: 34%");
    header.ValueLocationName.SetInlineStyle("width: 33%");
}

} // namespace

void WorldRecordsWindow::FindElements() {
    OlderWindow::FindElements();
    ArrangeHeader(*header);
    RegisterNewListView();
    updated_ = FishingSystem::Instance()->OnWorldRecordsUpdated.Connect([this] {
        // A hidden window skips the update.
        if (Window()->IsShown())
            Refresh();
    });
}

void WorldRecordsWindow::RegisterNewListView() {
    listView->SetRowHeight(kRowHeight);
    listView->SetRows<WorldRecordElementV2>(
        [this] { return static_cast<int>(records_.size()); },
        [this](WorldRecordElementV2& row, int index) { row.Set(records_[static_cast<std::size_t>(index)]); });
}

void WorldRecordsWindow::Show() {
    OlderWindow::Show();
    SendMessage(PacketTypes::worldRecords);
}

void WorldRecordsWindow::Refresh() {
    // The rows read this copy, so their count and contents stay in step until the next refresh.
    records_ = FishingSystem::Instance()->FishesWorldRecord;
    listView->Refresh();
}

} // namespace game::Windows
