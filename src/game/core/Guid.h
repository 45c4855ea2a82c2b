#pragma once

#include <string>

namespace game {

/// A new identifier: 32 lower-case hexadecimal digits in groups of 8, 4, 4, 4 and 12, joined by hyphens.
std::string NewGuid();

} // namespace game
