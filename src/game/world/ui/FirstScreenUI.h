#pragma once

#include "engine/base/Event.h"
#include "engine/ui/LayoutDocument.h"
#include "game/Namespaces.h"
#include "game/platform/IFirstScreen.h"

#include <string>

namespace game::UI {

/// What the player sees from the program's start until the loading window takes over. Starts the loading when
/// both the platform's user and the server's record of the player have arrived. Sits beside its document's
/// component.
class FirstScreenUI : public engine::Component, public IFirstScreen {
public:
    [[nodiscard]] static FirstScreenUI* Instance();

    void Subscribe() override;
    void Show();
    void Hide();
    /// The text's key.
    void UpdateActionLabel(const std::string& key);

    void Created() override;
    void Started() override;

private:
    void OnUserDataReceived();
    void OnSaveLoaded();
    void TryStartLoading();
    static void LoadTutorialAssets();
    [[nodiscard]] engine::LayoutDocument* Document() const;

    bool isUserDataLoaded_ = false;
    bool isSaveLoaded_ = false;
    engine::Connections connections_;
};

} // namespace game::UI
