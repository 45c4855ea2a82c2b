/*
 * Carries the player's settings both ways between the server and the save record. Incoming rows
 * are written into the record and then announced; the outgoing message is read from the same
 * record, except for the language, which the language service holds. The record's check flag
 * travels with them and decides whether the server's language is taken over.
 */
#include "game/profile/Settings.h"

#include "game/net/CloudMessage.h"
#include "game/platform/ISaves.h"
#include "game/platform/Language.h"
#include "game/platform/OrvexSDK.h"

namespace game::GameLogic::Clouds::Tables {

using engine::Json;
using engine::json::At;
using engine::json::ToBool;
using engine::json::ToInt;

namespace {

// An id outside EN to IT gives `otherwise`, so the cast can't make a language that doesn't exist.
LanguageId ReadLanguage(const Json& value, LanguageId otherwise) {
    const int id = ToInt(value, static_cast<int>(otherwise));
    const bool isKnown = id >= static_cast<int>(LanguageId::EN) && id <= static_cast<int>(LanguageId::IT);
    return isKnown ? static_cast<LanguageId>(id) : otherwise;
}

} // namespace

void Settings::DataHandler(const Json& rows) {
    const Json& row = At(rows, 0);
    if (!row.is_object())
        return;
    auto& saved = OrvexSDK::Saves()->StoredData;
    auto& language = *OrvexSDK::Language();
    saved.Check = ToBool(At(row, "check"));
    // Without the flag the current language is set again, and the server's is ignored.
    language.SetLanguage(saved.Check ? ReadLanguage(At(row, "language"), language.Current)
                                     : language.Current);
    saved.SoundActive = ToBool(At(row, "sound_active"));
    saved.MusicActive = ToBool(At(row, "music_active"));
    saved.SoundNatures = ToInt(At(row, "sound_natures"));
    saved.SoundEffects = ToInt(At(row, "sound_effects"));
    saved.SoundUI = ToInt(At(row, "sound_ui"));
    // Comes last, so that listeners find the record already filled.
    OnSettingsReceived(rows);
}

void Settings::SetValues() {
    if (!OrvexSDK::Saves())
        return;
    const auto& saved = OrvexSDK::Saves()->StoredData;
    SendCloudMessage(Cloud::Packet::playerSettings, saved.Check, OrvexSDK::Language()->Current,
                     saved.SoundActive, saved.MusicActive, saved.SoundNatures, saved.SoundEffects,
                     saved.SoundUI);
}

} // namespace game::GameLogic::Clouds::Tables
