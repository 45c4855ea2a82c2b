#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>

namespace engine {
class Label;
}

namespace game {

/// Keeps the first label of its object's document in the player's language.
class Translator : public engine::Component {
public:
    explicit Translator(std::string key = "SDK Initialized") : KeyFieldValue(std::move(key)) {}

    std::string KeyFieldValue;
    void UpdateText();

    void Created() override;
    void Started() override;

private:
    std::shared_ptr<engine::Label> text_;
    engine::Connection languageChanged_;
};

} // namespace game
