/*
 * Keeps one JSON object in a file, with a member for each owner. Every call reads the file anew
 * and changes go straight back, so `SetOwner` must come before the others.
 */
#include "game/net/UnconfirmedMessages.h"

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/net/NetworkEndpoint.h"

namespace game {
namespace {

/// Players and servers on one device; the oldest goes first.
constexpr std::size_t kMostOwners = 8;

// No file name, an unreadable file and broken JSON all count as an empty store.
engine::Json ReadAll(const std::filesystem::path& file) {
    const auto text = file.empty() ? std::nullopt : engine::ReadFile(file);
    auto all = text ? engine::json::Parse(*text) : std::nullopt;
    return all && all->is_object() ? std::move(*all) : engine::Json::object();
}

void WriteAll(const std::filesystem::path& file, const engine::Json& all) {
    std::error_code ignored;
    // When the last backlog is gone, the file goes too.
    if (all.empty())
        std::filesystem::remove(file, ignored);
    else if (!engine::WriteFileSafely(file, engine::json::Print(all)))
        engine::Log::Warning("What the server hasn't confirmed can't be stored.");
}

} // namespace

void UnconfirmedMessages::SetOwner(const std::string& serverUrl, const std::string& player) {
    const auto endpoint = engine::NetworkEndpoint::Parse(serverUrl);
    const std::string server = endpoint && endpoint->IsLoopback() ? "this machine" : serverUrl;
    owner_ = server + " " + player;
}

std::string UnconfirmedMessages::Read() const {
    return engine::json::ToText(engine::json::At(ReadAll(file_), owner_));
}

void UnconfirmedMessages::Write(const std::string& backlog) const {
    if (file_.empty())
        return;
    // The owner's old entry is erased before the count: with eight stored, rewriting one of them
    // pushes out nobody, while a ninth owner costs one entry.
    auto all = ReadAll(file_);
    all.erase(owner_);
    while (all.size() >= kMostOwners)
        all.erase(all.begin());
    all[owner_] = backlog;
    WriteAll(file_, all);
}

void UnconfirmedMessages::Remove() const {
    // The file is left alone if this owner had nothing in it.
    if (auto all = ReadAll(file_); all.erase(owner_) > 0)
        WriteAll(file_, all);
}

} // namespace game
