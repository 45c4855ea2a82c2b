#pragma once

#include <string>

namespace game {

struct MailEntry;

/// What a mail says. The server sends most as a template with values, and each player reads it in his own
/// language; what the values bring from other players is harmless in rich text.
struct MailText {
    [[nodiscard]] static std::string GetMailTitle(const MailEntry& mail);
    [[nodiscard]] static std::string GetMailBody(const MailEntry& mail);
    /// Fills the places in braces with the values that carry their names.
    [[nodiscard]] static std::string ApplyTemplateParams(std::string text, const std::string& paramJson,
                                                         const std::string& templateKey);
};

} // namespace game
