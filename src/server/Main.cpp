/*
 * Runs the game server as a console program until SIGINT or SIGTERM arrives. ReadArguments turns
 * the command line into server options, or into nothing, in which case main prints the help. main
 * then blocks the two signals, builds the server, hands it the fish weight, prints port and
 * address, and sleeps in sigwait. Leaving the try block destroys the server.
 */
#include "server/GameServer.h"

#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string>
#include <string_view>

namespace {

constexpr const char* kHelp =
    R"(The local game server. It prints its port and address as soon as it listens, and ends on Ctrl+C.

  --port NUMBER      3000 unless told otherwise; 0 takes any free one
  --database FILE    keeps what players own; without it everything is forgotten at the end
  --log FILE         writes every message there
  --address ADDRESS  127.0.0.1 unless told otherwise; 0.0.0.0 lets other machines in
  --first-player staff  makes a moderator of who comes first to a new database
  --files FOLDER     where data and assets lie, for the news; beside this program unless told otherwise
  --weight KILOGRAMS for tests: every fish weighs this
  --tutorial off     new players need none
)";

/// Nothing when the arguments make no sense.
std::optional<server::ServerOptions> ReadArguments(int count, char** arguments,
                                                   std::optional<double>& fishWeight) {
    server::ServerOptions options;
    options.port = 3000;
    options.newPlayer.isTutorialCompleted = false;
    options.hasNeighbours = true;
    options.files = std::filesystem::absolute(arguments[0]).parent_path().string();
    for (int i = 1; i + 1 < count; i += 2) {
        const std::string_view name = arguments[i];
        const std::string value = arguments[i + 1];
        if (name == "--port") {
            const char* end = value.data() + value.size();
            const auto result = std::from_chars(value.data(), end, options.port);
            // from_chars stops at the first character that is no digit, so "30x" parses as 30;
            // comparing the end pointer refuses it, and "70000" fails the range.
            if (result.ec != std::errc() || result.ptr != end || options.port < 0 || options.port > 65535)
                return std::nullopt;
        } else if (name == "--weight") {
            fishWeight = std::strtod(value.c_str(), nullptr);
        } else if (name == "--tutorial") {
            options.newPlayer.isTutorialCompleted = value == "off";
        } else if (name == "--database") {
            options.databaseFile = value;
        } else if (name == "--log") {
            options.logFile = value;
        } else if (name == "--address") {
            options.address = value;
        } else if (name == "--files") {
            options.files = value;
        } else if (name == "--first-player") {
            options.isFirstPlayerStaff = value == "staff";
        } else {
            return std::nullopt;
        }
    }
    // The program's own name makes the count odd when each option has its value. A lone "--port"
    // gives 2, and the loop above never looks at it, so it has to be refused here.
    return count % 2 == 1 ? std::optional(options) : std::nullopt;
}

} // namespace

int main(int count, char** arguments) {
    std::optional<double> fishWeight;
    auto options = ReadArguments(count, arguments, fishWeight);
    if (!options) {
        std::fputs(kHelp, stderr);
        return 2;
    }
    options->logCapacity = 1; // nobody asks for the messages here
    // The signals wait for this thread; the server's own thread must not get them.
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGINT);
    sigaddset(&endings, SIGTERM);
    // A new thread inherits the mask of the thread that starts it, so this has to come before the
    // server is built. A signal that arrives early stays pending until sigwait takes it.
    pthread_sigmask(SIG_BLOCK, &endings, nullptr);
    try {
        server::GameServer game(*options);
        game.Change([&](server::ServerSwitches& switches) { switches.fishWeight = fishWeight; });
        std::printf("%d %s\n", game.Port(), game.Url().c_str());
        // Into a pipe stdout is fully buffered; without the flush a program that waits for the
        // port would read nothing while this one sleeps.
        std::fflush(stdout);
        int signal = 0;
        sigwait(&endings, &signal);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
