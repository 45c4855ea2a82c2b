/*
 * Shows one world record as a row of the older window. It has fewer labels than there are texts,
 * so Set joins several texts from WorldRecordTexts into one label with line breaks.
 */
#include "game/progress/ui/WorldRecordElementV2.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/progress/ui/WorldRecordTexts.h"
#include "game/records/ServerRecords.h"

namespace game::UI::Components {
namespace {

// Level is empty only when the record names no player, and then Player is just "-" and needs no
// markup or further lines.
std::string Holder(const WorldRecordTexts& texts) {
    if (texts.Level.empty())
        return texts.Player;
    std::string text = "<b><size=26>" + texts.Player + "</size></b>\n" + texts.Level + "\n" + texts.Title;
    if (!texts.Guild.empty())
        text += "\n" + LocalText("Guild") + ": " + texts.Guild;
    return text;
}

} // namespace

WorldRecordElementV2::WorldRecordElementV2() {
    LoadTemplate("layouts/progress/older-world-record.xml");
    Bind(*this);
    AddClass("older-record");
}

void WorldRecordElementV2::Set(const WorldRecordData& record) {
    const WorldRecordTexts texts(record);
    if (const auto* assets = AssetsSystem::Instance()) {
        FishImg->SetBackgroundImage(assets->GetFishSpriteByName(record.FishName));
        BaitImg->SetBackgroundImage(record.BaitName.empty() ? nullptr
                                                            : assets->GetSpriteByName(record.BaitName));
    }
    const bool isCaught = record.FishWeight != 0;
    FishName->SetText(texts.Fish);
    // With a zero weight all three texts are "-", so one is enough.
    FishWeight->SetText(isCaught ? texts.Worldwide + "\n" + texts.Personal + "\n" + texts.Caught
                                 : texts.Worldwide);
    PlayerName->SetText(Holder(texts));
    BaitName->SetText(texts.Bait);
    // Equal names are shown once. This covers an unknown base too, where both are "-" and the
    // label would otherwise hold two dashes.
    LocationName->SetText(texts.Location == texts.Base ? texts.Base : texts.Base + "\n" + texts.Location);
    Date->SetText(texts.Date);
}

} // namespace game::UI::Components
