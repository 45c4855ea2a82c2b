#pragma once

#include "engine/base/Event.h"
#include "game/ui/framework/PopupView.h"

#include <string>

namespace game {

class SimulatedStore;

/// Tells why nothing was bought, and shows the question of a simulated store. Lies over all windows, older
/// and newer ones, at the base and at the water.
class StoreMessageView : public PopupView {
public:
    static constexpr const char* kDocument = "layouts/economy/store-message.xml";
    static constexpr const char* kRoot = "StoreMessage";

    explicit StoreMessageView(engine::Element& root);

    void RegisterCallbacks() override;
    void Created() override;

private:
    enum class Kind { Message, Question };
    void Open(Kind kind, const std::string& heading, const std::string& message);
    void Answer(bool isBought);
    /// Null when the store isn't a simulated one.
    [[nodiscard]] static SimulatedStore* Simulated();

    engine::Ref<engine::Label> text{this, "store-text"};
    engine::Ref<engine::Button> yesButton{this, "store-yes"};
    engine::Ref<engine::Button> noButton{this, "store-no"};
    engine::Ref<engine::Button> okButton{this, "store-ok"};
    engine::Connections connections_;
};

} // namespace game
