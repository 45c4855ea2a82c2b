#pragma once

#include <string>

namespace server {

/// Makes sure that a server can start with this file, before it does: only the owner may read it, as it holds
/// what players log in with; a damaged one is put aside, and the copy of the last good start takes its place.
/// Returns the name. Throws like `Database`.
const std::string& PrepareDatabaseFile(const std::string& file);

} // namespace server
