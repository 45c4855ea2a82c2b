#pragma once

#include "game/Namespaces.h"

#include <optional>
#include <string>
#include <string_view>

namespace game::Orvex {

struct StoredData;

/// The forms in which a save record travels and lies in its file.
class SaveFormat {
public:
    /// The record as one JSON object.
    [[nodiscard]] static std::string ToRecordText(const StoredData& data);
    /// Members that the text lacks keep what `base` holds. Nothing when the text is no record.
    [[nodiscard]] static std::optional<StoredData> FromRecordText(std::string_view text, StoredData base);

    /// {"keys":[{"key":"_save","value":"<record text>"}]}
    [[nodiscard]] static std::string Wrap(const std::string& recordText);
    /// Nothing when the text is no such object.
    [[nodiscard]] static std::optional<std::string> Unwrap(std::string_view wrapper);

    /// The bytes of the save file: the text in a frame of binary records. Bytes behind its end are ignored.
    [[nodiscard]] static std::string SerializeString(std::string_view text);
    [[nodiscard]] static std::optional<std::string> DeserializeString(std::string_view bytes);
};

} // namespace game::Orvex
