/*
 * Serves the news from the folder given in the options. HandleGet cuts "/static/" off the path and
 * reads the rest below assets when it begins with "sprites/", otherwise below data/news.
 */
#include "server/Handlers.h"

#include "engine/base/Files.h"
#include "engine/base/Text.h"

#include <algorithm>
#include <filesystem>
#include <string_view>

namespace server {
namespace {

constexpr std::string_view kPages = "/static/";
constexpr std::string_view kPictures = "sprites/";

/// Plain names only: no way leads out of the folders.
bool IsPlain(std::string_view path) {
    return path.find("..") == std::string_view::npos &&
           std::all_of(path.begin(), path.end(), [](char letter) {
               return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
                      (letter >= '0' && letter <= '9') ||
                      std::string_view("/-_.").find(letter) != std::string_view::npos;
           });
}

} // namespace

std::optional<std::string> HandleGet(World& world, const std::string& path, const std::string& host) {
    const std::filesystem::path files = world.Options().files;
    if (files.empty() || !path.starts_with(kPages) || !IsPlain(path))
        return std::nullopt;
    const std::string page = path.substr(kPages.size());
    // The prefix stays in the path: "/static/sprites/a.png" is read from assets/sprites/a.png.
    // Pictures go out as read, since replacing text could damage their bytes.
    if (page.starts_with(kPictures))
        return engine::ReadFile(files / "assets" / page);
    const auto text = engine::ReadFile(files / "data/news" / page);
    // A page doesn't know the address it is reached under, so {host} holds its place until now.
    return text ? std::optional(engine::text::Replace(*text, "{host}", host)) : std::nullopt;
}

} // namespace server
