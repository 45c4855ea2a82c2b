#pragma once

#include <string>

namespace art {

/// The geometry of all fishing places as JSON text: where a cast may land, depths and snags.
std::string PlaceTable();

} // namespace art
