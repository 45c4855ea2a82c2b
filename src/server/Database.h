#pragma once

#include "engine/base/Json.h"

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace server {

/// The file can't be read or written: the disk is full, say. What the server is told now it can't keep.
struct StorageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// The file isn't what was written to it.
struct DamageError : StorageError {
    using StorageError::StorageError;
};

/// The server's memory: SQLite, with rows as JSON objects whose members stand in the order of the columns.
/// Values always travel beside the SQL, never inside it. Failures throw std::runtime_error, `StorageError`
/// among them. One thread.
class Database {
public:
    /// An empty name keeps everything in memory.
    explicit Database(const std::string& file);
    ~Database();

    /// All rows, as an array of objects. Columns declared BOOLEAN give true or false.
    template <typename... Arguments>
    engine::Json Rows(std::string_view sql, const Arguments&... arguments) {
        return Query(sql, {engine::Json(arguments)...});
    }
    /// The first row; null when there is none.
    template <typename... Arguments>
    engine::Json Row(std::string_view sql, const Arguments&... arguments) {
        return engine::json::At(Rows(sql, arguments...), std::size_t{0});
    }
    /// The first column of the first row; null when there is none.
    template <typename... Arguments>
    engine::Json Value(std::string_view sql, const Arguments&... arguments) {
        const engine::Json row = Row(sql, arguments...);
        return row.empty() ? engine::Json() : row.front();
    }
    /// Returns how many rows changed.
    template <typename... Arguments>
    int Run(std::string_view sql, const Arguments&... arguments) {
        Query(sql, {engine::Json(arguments)...});
        return Changes();
    }
    [[nodiscard]] std::int64_t LastId() const;
    /// Grows with each row that changes.
    [[nodiscard]] std::int64_t TotalChanges() const;

    engine::Json Query(std::string_view sql, const std::vector<engine::Json>& arguments);
    /// Several statements without values.
    void RunScript(const char* sql);

private:
    struct Close {
        void operator()(sqlite3* connection) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Close>;

    Statement Prepare(std::string_view sql);
    void Bind(sqlite3_stmt* statement, int position, const engine::Json& value);
    [[nodiscard]] int Changes() const;
    [[noreturn]] void Fail(std::string_view what) const;

    std::unique_ptr<sqlite3, Close> connection_;
};

/// All that happens in its scope is kept as a whole after `Commit`, else undone.
class Transaction {
public:
    explicit Transaction(Database& database);
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    void Commit();

private:
    Database& database_;
    bool isOpen_ = true;
};

} // namespace server
