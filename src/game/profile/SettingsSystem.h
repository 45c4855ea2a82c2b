#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Singleton.h"
#include "game/Namespaces.h"

#include <array>
#include <string>

namespace game {

/// The rules behind both settings windows: which languages there are to choose, and what a change does. The
/// server's own settings arrive through the table `Settings`.
class SettingsSystem : public engine::Singleton<SettingsSystem> {
public:
    /// In the order of `LanguageId`. An empty one can't be chosen.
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
    void LanguageSelect(const std::string& name);
    /// After every change, and after every choice.
    engine::Event<> OnLanguageChanged;

    /// The server's settings are applied; so they are since then.
    engine::Event<> OnSettingsLoaded;
    [[nodiscard]] bool SettingsAlreadyLoaded() const { return areSettingsLoaded_; }

    /// The pages on the web that only the mobile stores want linked.
    [[nodiscard]] static bool HasPolicyPages();

    void Started() override;

private:
    bool areSettingsLoaded_ = false;
    engine::Connections connections_;
};

} // namespace game
