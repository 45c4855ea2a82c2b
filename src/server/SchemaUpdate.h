#pragma once

namespace server {

class Database;

/// Creates all tables that `kSchema` names. A database of an older version keeps its rows and gets the
/// columns that have been added to the schema since, filled with their defaults.
void UpdateSchema(Database& database);

} // namespace server
