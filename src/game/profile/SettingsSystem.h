#pragma once

#include <array>
#include <string>

namespace game {

/// The rules behind both settings windows: which languages there are to choose, and what a change does. The
/// server's own settings arrive through the table `Settings`.
class SettingsSystem {
public:
    /// By `LanguageId`.
    static const std::array<std::string, 9> Languages;

    /// In percent of each sound's usual volume.
    struct Volumes {
        int natures = 0;
        int effects = 0;
        int ui = 0;
    };
    [[nodiscard]] static Volumes CurrentVolumes();
    /// Stores and applies them, then tells the server all settings: for a window that closes.
    static void Save(const Volumes& volumes);

    /// By its name among `Languages`; another name changes nothing.
    static void LanguageSelect(const std::string& name);

    /// What belongs to the device, not to the player.
    struct Choice {
        const char* Key;
        int Default;
    };
    static constexpr Choice kChatSize{"ChatSize", 20};
    static constexpr Choice kBiteAnimation{"BiteAnimationType", 1};
    static constexpr Choice kShowGuildInvites{"ShowGuildInvitesSetting", 0};
    [[nodiscard]] static int Get(const Choice& choice);
    static void Set(const Choice& choice, int value);

    /// The pages on the web that only the mobile stores want linked.
    [[nodiscard]] static bool HasPolicyPages();
};

} // namespace game
