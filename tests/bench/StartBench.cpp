// How long a player waits from the start of the program until the server's tables are there.

#include "game/support/GameScene.h"
#include "server/GameServer.h"

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

int main() {
    using Clock = std::chrono::steady_clock;
    constexpr int kRuns = 10;
    server::GameServer server;
    std::vector<double> milliseconds;
    for (int i = 0; i < kRuns; ++i) {
        const auto start = Clock::now();
        game::test::GameSceneOptions options;
        options.serverUrl = server.Url();
        game::test::GameScene game(std::move(options));
        if (!game.WaitUntil([] { return game::Cloud::Instance()->DataLoaded; }))
            return 1;
        milliseconds.push_back(std::chrono::duration<double, std::milli>(Clock::now() - start).count());
    }
    std::sort(milliseconds.begin(), milliseconds.end());
    std::printf("start to loaded game: median %.0f ms, slowest %.0f ms\n", milliseconds[kRuns / 2],
                milliseconds.back());
    return 0;
}
