/*
 * Shows one world record as a row of the searchable list. The constructor loads the template and
 * binds the refs; after that Set can be called repeatedly with other records. Texts come
 * translated from WorldRecordTexts, while the pictures are looked up by the names stored in the
 * record.
 */
#include "game/progress/ui/WRecordElement.h"

#include "game/core/AssetsSystem.h"
#include "game/core/Shortcuts.h"
#include "game/progress/ui/WorldRecordTexts.h"
#include "game/records/ServerRecords.h"

namespace game::UI::UIWindows::Scripts::Components {

WRecordElement::WRecordElement() {
    LoadTemplate("layouts/progress/world-record.xml");
    Bind(*this);
    AddClass("wr-element");
}

void WRecordElement::Set(const WorldRecordData& record) {
    const WorldRecordTexts texts(record);
    if (const auto* assets = AssetsSystem::Instance()) {
        fishImg->SetBackgroundImage(assets->GetFishSpriteByName(record.FishName));
        // Without bait the picture is set to null, so a reused row doesn't keep an earlier one.
        baitImg->SetBackgroundImage(record.BaitName.empty() ? nullptr
                                                            : assets->GetSpriteByName(record.BaitName));
    }
    fishName->SetText(texts.Fish);
    fishWorldRecord->SetText(texts.Worldwide);
    fishMyRecord->SetText(texts.Personal);
    fishMyCount->SetText(texts.Caught);
    playerName->SetText(texts.Player);
    playerLevel->SetText(texts.Level);
    playerTitle->SetText(texts.Title);
    playerGuild->SetText(LocalText("Guild") + ": " + texts.Guild);
    // The label's text is never empty because of its caption, so the bare guild name decides
    // whether it is displayed.
    playerGuild->SetDisplay(engine::DisplayIf(!texts.Guild.empty()));
    baitName->SetText(texts.Bait);
    baseName->SetText(texts.Base);
    locationName->SetText(texts.Location);
    date->SetText(texts.Date);
}

} // namespace game::UI::UIWindows::Scripts::Components
