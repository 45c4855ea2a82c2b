#include "server/DatabaseFile.h"

#include "engine/base/Log.h"
#include "server/Database.h"

#include <filesystem>
#include <fstream>

namespace server {
namespace {

namespace fs = std::filesystem;

constexpr fs::perms kOwnerOnly = fs::perms::owner_read | fs::perms::owner_write;

/// SQLite gives the files that it makes beside this one the same rights.
void CreateForOwner(const fs::path& file) {
    std::error_code error;
    if (!fs::exists(file, error))
        std::ofstream(file).flush();
    fs::permissions(file, kOwnerOnly, error);
}

bool IsSound(const std::string& file) {
    std::error_code error;
    if (fs::file_size(file, error) == 0)
        return false;
    try {
        return Database(file).Value("PRAGMA integrity_check") == "ok";
    } catch (const DamageError&) {
        return false;
    }
}

void PutAside(const std::string& file) {
    std::error_code error;
    for (const char* ending : {"", "-wal", "-shm"}) // what is waiting in them belongs to the old file only
        fs::rename(file + ending, file + ".damaged" + ending, error);
}

/// Written anew and renamed, so that there is always a whole one.
void Copy(const std::string& file, const std::string& copy) {
    const std::string next = copy + ".new";
    std::error_code error;
    fs::remove(next, error);
    try {
        CreateForOwner(next);
        Database(file).Run("VACUUM INTO ?", next);
        fs::rename(next, copy);
    } catch (const std::exception& failure) { // such as a full disk: the older copy is better than none
        engine::Log::Warning(std::string("the database could not be copied: ") + failure.what());
        fs::remove(next, error);
    }
}

} // namespace

const std::string& PrepareDatabaseFile(const std::string& file) {
    std::error_code error;
    const std::string copy = file + ".copy";
    if (file.empty())
        return file;
    if (!fs::exists(file, error)) {
        CreateForOwner(file);
        return file;
    }
    CreateForOwner(file);
    if (IsSound(file)) {
        Copy(file, copy);
        return file;
    }
    engine::Log::Error("The database is damaged and kept as " + file +
                       ".damaged. The server goes on from the copy " + "of its last good start.");
    PutAside(file);
    if (fs::exists(copy, error) && IsSound(copy))
        fs::copy_file(copy, file, error);
    CreateForOwner(file);
    return file;
}

} // namespace server
