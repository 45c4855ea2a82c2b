/*
 * Runs SQL on one SQLite connection and turns rows into JSON. Statements with values go through
 * Query, which prepares, binds, steps and reads them; scripts without values go straight to
 * SQLite. Errors of SQLite end in Fail, which picks the exception type from the connection's last
 * error, so it has to be called before anything else uses the connection. Transaction wraps a
 * scope in BEGIN and COMMIT, with ROLLBACK when the scope is left early.
 */
#include "server/Database.h"

#include "engine/base/MainQueue.h"

#include <cstring>
#include <stdexcept>
#include <utility>

#include <sqlite3.h>

namespace server {
namespace {

engine::Json ReadColumn(sqlite3_stmt* statement, int column) {
    switch (sqlite3_column_type(statement, column)) {
    case SQLITE_INTEGER: {
        const std::int64_t number = sqlite3_column_int64(statement, column);
        const char* type = sqlite3_column_decltype(statement, column);
        // SQLite stores booleans as integers, so only the declared column type tells them apart.
        // The result of an expression has no declared type and stays a number.
        return type && std::strcmp(type, "BOOLEAN") == 0 ? engine::Json(number != 0) : engine::Json(number);
    }
    case SQLITE_FLOAT:
        return sqlite3_column_double(statement, column);
    case SQLITE_TEXT:
        // The length comes from SQLite, so a text with a zero byte inside isn't cut short.
        return std::string(reinterpret_cast<const char*>(sqlite3_column_text(statement, column)),
                           static_cast<std::size_t>(sqlite3_column_bytes(statement, column)));
    // NULL ends here, and so does a blob.
    default:
        return nullptr;
    }
}

} // namespace

// SQLite refuses to close a connection that still has statements; each one is local to Query and
// is finalized before that.
void Database::Close::operator()(sqlite3* connection) const {
    sqlite3_close(connection);
}
void Database::Close::operator()(sqlite3_stmt* statement) const {
    sqlite3_finalize(statement);
}

Database::Database(const std::string& file) {
    sqlite3* connection = nullptr;
    const int result = sqlite3_open(file.empty() ? ":memory:" : file.c_str(), &connection);
    // Owned before the check, because SQLite mostly hands out a connection even when opening
    // fails: Fail reads the message from it, and it still gets closed.
    connection_.reset(connection);
    if (result != SQLITE_OK)
        Fail("opening " + file);
    // Waits up to two seconds for a lock held by another connection before reporting SQLITE_BUSY.
    // It comes first so that the script below waits too.
    sqlite3_busy_timeout(connection, 2000);
    // Foreign keys are a setting of the connection, not of the file, so each opening has to switch
    // them on.
    RunScript("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA foreign_keys = ON;");
}

Database::~Database() = default;

engine::Json Database::Query(std::string_view sql, const std::vector<engine::Json>& arguments) {
    const Statement statement = Prepare(sql);
    // SQLite would silently take a missing value as NULL. A numbered parameter used twice, such as
    // ?1, counts once.
    if (sqlite3_bind_parameter_count(statement.get()) != static_cast<int>(arguments.size()))
        throw std::runtime_error("wrong number of values for " + std::string(sql));
    int position = 0;
    // SQLite counts parameters from 1, hence the increment before use.
    for (const engine::Json& argument : arguments)
        Bind(statement.get(), ++position, argument);

    engine::Json rows = engine::Json::array();
    int result = SQLITE_OK;
    while ((result = sqlite3_step(statement.get())) == SQLITE_ROW) {
        engine::Json row = engine::Json::object();
        // Column names become the keys, so two columns of the same name leave one member; give
        // them aliases.
        for (int column = 0; column < sqlite3_column_count(statement.get()); ++column)
            row[sqlite3_column_name(statement.get(), column)] = ReadColumn(statement.get(), column);
        rows.push_back(std::move(row));
    }
    if (result != SQLITE_DONE)
        Fail(sql);
    return rows;
}

void Database::RunScript(const char* sql) {
    if (sqlite3_exec(connection_.get(), sql, nullptr, nullptr, nullptr) != SQLITE_OK)
        Fail("a script");
}

// Only the first statement in the text is compiled; several belong in RunScript.
Database::Statement Database::Prepare(std::string_view sql) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(connection_.get(), sql.data(), static_cast<int>(sql.size()), &statement,
                           nullptr) != SQLITE_OK)
        Fail(sql);
    return Statement(statement);
}

// Floats are tested before numbers in general, which include them and would lose their fraction as
// integers. Null binds nothing, as SQLite reads an unbound parameter as NULL. SQLITE_TRANSIENT
// makes SQLite copy the text.
void Database::Bind(sqlite3_stmt* statement, int position, const engine::Json& value) {
    int result = SQLITE_OK;
    if (value.is_string()) {
        const auto& text = value.get_ref<const std::string&>();
        result = sqlite3_bind_text(statement, position, text.data(), static_cast<int>(text.size()),
                                   SQLITE_TRANSIENT);
    } else if (value.is_number_float()) {
        result = sqlite3_bind_double(statement, position, value.get<double>());
    } else if (value.is_number() || value.is_boolean()) {
        result = sqlite3_bind_int64(statement, position, engine::json::ToInt64(value));
    } else if (!value.is_null()) {
        throw std::runtime_error("only plain values can be stored");
    }
    if (result != SQLITE_OK)
        Fail("binding a value");
}

std::int64_t Database::LastId() const {
    return sqlite3_last_insert_rowid(connection_.get());
}

std::int64_t Database::TotalChanges() const {
    return sqlite3_total_changes(connection_.get());
}

// Counts for the latest INSERT, UPDATE or DELETE; a statement of another kind leaves the older
// number standing.
int Database::Changes() const {
    return sqlite3_changes(connection_.get());
}

// The mask reduces an extended code to its primary one: 266, a failed read, becomes 10,
// SQLITE_IOERR. Errors in the SQL and broken constraints fall to the default, so a handler for
// StorageError doesn't catch them.
void Database::Fail(std::string_view what) const {
    const std::string text = "database: " + std::string(what) + ": " + sqlite3_errmsg(connection_.get());
    switch (sqlite3_errcode(connection_.get()) & 0xff) {
    case SQLITE_CORRUPT:
    case SQLITE_NOTADB:
        throw DamageError(text);
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
    case SQLITE_NOMEM:
    case SQLITE_READONLY:
    case SQLITE_IOERR:
    case SQLITE_FULL:
    case SQLITE_CANTOPEN:
        throw StorageError(text);
    default:
        throw std::runtime_error(text);
    }
}

// SQLite doesn't nest BEGIN, so a second Transaction on the same connection throws here while the
// first is open.
Transaction::Transaction(Database& database) : database_(database) {
    database_.RunScript("BEGIN");
}

Transaction::~Transaction() {
    // After a grave failure SQLite has undone everything by itself, and says so.
    if (isOpen_)
        engine::RunGuarded("undoing a transaction", [this] { database_.RunScript("ROLLBACK"); });
}

// The flag falls only after COMMIT has succeeded; if it throws, the destructor still rolls back.
void Transaction::Commit() {
    database_.RunScript("COMMIT");
    isOpen_ = false;
}

} // namespace server
