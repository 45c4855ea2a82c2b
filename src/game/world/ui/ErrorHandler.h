#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>

namespace game {

/// Shows logged errors over everything, in the debug mode. Sits beside the component of its document.
class ErrorHandler : public engine::Component {
public:
    static constexpr const char* kDocument = "layouts/world/errors.xml";

    void Started() override;
    void DisplayError(const std::string& text);

private:
    engine::Connection log_;
};

} // namespace game
