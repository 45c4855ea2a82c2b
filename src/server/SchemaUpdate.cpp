/*
 * Brings a database up to `kSchema` by comparing it with an empty one built from the same script.
 * Missing columns are added one by one, because CREATE TABLE IF NOT EXISTS leaves a table that
 * exists as it is.
 */
#include "server/SchemaUpdate.h"

#include "server/Database.h"
#include "server/Schema.h"

#include <string>

namespace server {
namespace {

constexpr const char* kColumns =
    "SELECT name, type, \"notnull\" AS is_needed, dflt_value FROM pragma_table_info(?)";

// As SQL text, ready to paste: SQLite reports a text default with its quotes. A NOT NULL column
// can't be added with a NULL default, hence '' or 0 where the schema names none.
std::string DefaultOf(const engine::Json& column) {
    if (column.at("dflt_value").is_string())
        return column.at("dflt_value").get<std::string>();
    if (column.at("is_needed") == 0)
        return "NULL";
    const std::string kind = column.at("type").get<std::string>();
    return kind == "TEXT" || kind == "TIMESTAMP" ? "''" : "0";
}

void AddColumn(Database& database, const std::string& table, const engine::Json& column) {
    const std::string sql =
        "ALTER TABLE \"" + table + "\" ADD COLUMN \"" + column.at("name").get<std::string>() + "\" " +
        column.at("type").get<std::string>() + (column.at("is_needed") == 0 ? "" : " NOT NULL") +
        " DEFAULT " + DefaultOf(column);
    database.RunScript(sql.c_str());
}

} // namespace

void UpdateSchema(Database& database) {
    Database wanted("");
    wanted.RunScript(kSchema);
    Transaction transaction(database);
    // In a new database this finds no tables, and the script below creates them all. Tables that
    // `kSchema` doesn't know have no wanted columns and stay untouched.
    for (const engine::Json& row : database.Rows("SELECT name FROM sqlite_master WHERE type = 'table'")) {
        const std::string table = row.at("name").get<std::string>();
        for (const engine::Json& column : wanted.Rows(kColumns, table))
            if (database.Value("SELECT 1 FROM pragma_table_info(?) WHERE name = ?", table, column.at("name"))
                    .is_null())
                AddColumn(database, table, column);
    }
    database.RunScript(kSchema); // after the columns: an index may need them
    transaction.Commit();
}

} // namespace server
