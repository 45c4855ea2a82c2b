/*
 * Creates the panel first, because the input is built on it.
 */
#include "engine/ui/UserInterface.h"

namespace engine {

void UserInterface::Created() {
    panel_ = std::make_unique<Panel>(GetScene().GetFiles());
    input_ = std::make_unique<Input>(*panel_);
}

} // namespace engine
