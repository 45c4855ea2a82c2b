/*
 * Builds a button as a label, passing text and classes on.
 */
#include "engine/ui/Button.h"

namespace engine {

Button::Button(std::string text, const std::string& classes) : Label(std::move(text), classes) {}

} // namespace engine
