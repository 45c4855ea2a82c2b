#pragma once

#include "game/Namespaces.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace engine {
class Preferences;
struct HttpRequest;
struct HttpResponse;
} // namespace engine

namespace game::Orvex {

class IAdMediation;
class IGameAnalyticsSdk;
class IMobileAnalytics;
class IPlayGames;
class IStoreReview;
class IVKIDPlugin;

/// Sends one request and answers once, later, on the main thread.
using WebSend = std::function<void(engine::HttpRequest, std::function<void(const engine::HttpResponse&)>)>;

/// What the machine and the stores' own SDKs offer the platform layer. Whatever is left empty is replaced by
/// a stand-in that says in the log what it was asked for and that it was not done.
struct PlatformHost {
    std::filesystem::path dataFolder;       // the player's own files
    std::string systemLanguage = "English"; // its English name or its two-letter code
    std::string osVersion = "Linux";
    std::shared_ptr<engine::Preferences> preferences;
    WebSend web;
    std::function<void(bool)> keepScreenOn;
    /// Shows a web page outside the game. Go through `WebPages::Open`, which checks the address.
    std::function<void(const std::string&)> openWebPage;

    std::shared_ptr<IPlayGames> playGames;
    std::shared_ptr<IVKIDPlugin> vkId;
    std::shared_ptr<IAdMediation> ads;
    std::shared_ptr<IMobileAnalytics> mobileAnalytics;
    std::shared_ptr<IGameAnalyticsSdk> gameAnalytics;
    std::shared_ptr<IStoreReview> review;
};

} // namespace game::Orvex
