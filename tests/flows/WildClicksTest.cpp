/*
 * Clicks at random through the whole interface, then checks that the player's purse matches the
 * server's and that no error was logged. ClickSomething gathers the clickable elements by name,
 * draws one and sends raw pointer input to its centre, without waiting for the game to be ready.
 * Connections break now and then in between. Errors are collected by a log listener during the run
 * and reported at the end. Both tests share this path and differ in the set of windows they use.
 */
#include "flows/ServerFlow.h"

#include "engine/base/Log.h"
#include "game/support/EconomyScene.h"
#include "game/world/Player.h"

#include <array>
#include <cstdlib>
#include <map>
#include <mutex>
#include <random>
#include <set>

namespace game::test {
namespace {

/// CLICKS=5000 SEED=7 build/tests/flows_tests --gtest_filter='WildClicks.*' for a thorough look.
int Setting(const char* name, int otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

/// A child with the phone: clicks whatever is there, often twice, types, doesn't wait.
struct WildClicks : ScreenFlow {
    std::mt19937 chance{static_cast<unsigned>(Setting("SEED", 1))};
    // Guards errors, since log messages may come from other threads than the test's.
    std::mutex guard;
    std::set<std::string> errors;
    // Declared after guard and errors: members are destroyed in reverse order, so the listener
    // goes before what its callback uses.
    engine::Connection listening =
        engine::Log::Listen([this](engine::LogLevel level, const std::string& text) {
            const std::lock_guard lock(guard);
            if (level == engine::LogLevel::Error && !text.starts_with("The news didn't come"))
                errors.insert(text);
        });

    WildClicks() {
        server::ServerOptions options;
        options.newPlayer.silver = 20'000;
        options.newPlayer.gold = 500;
        options.newPlayer.level = 9;
        options.hasNeighbours = true;
        StartServer(std::move(options));
    }

    int Below(int count) { return std::uniform_int_distribution(0, count - 1)(chance); }

    /// By name: else a shop's many cells would hide its way back.
    void Collect(engine::Element& element, std::map<std::string, std::vector<engine::Element*>>& found) {
        // A hidden element hides its children too, so the whole branch is left out.
        if (!element.IsShown())
            return;
        const engine::Rect box = element.WorldBound();
        const engine::Vec2 centre = box.Centre();
        const engine::Rect canvas = engine::Panel::Current()->Root().WorldBound();
        // Seven times in eight such an element is passed over. The draw is made for these names
        // alone, because of the short circuit.
        const bool isTooTempting =
            element.name.starts_with("options-bar") && Below(8) > 0; // leads to the bank
        // Wide elements and those whose centre lies outside the canvas are no targets, but their
        // children are still looked at.
        if (!isTooTempting && element.GetPicking() == engine::Picking::Position && !element.name.empty() &&
            box.width < 900 && canvas.Contains(centre))
            found[element.name].push_back(&element);
        for (const auto& child : element.Children())
            Collect(*child, found);
    }

    void ClickSomething() {
        std::map<std::string, std::vector<engine::Element*>> found;
        Collect(screens->Panel().Root(), found);
        // Drawn even when an element is chosen later; it stays the target when nothing was found
        // and in one case of ten.
        engine::Vec2 place{static_cast<float>(Below(1900)), static_cast<float>(Below(1070))};
        std::string name = "anywhere";
        if (!found.empty() && Below(10) > 0) {
            // First a name, then one of its elements: with forty cells of one name and a single
            // way back, each name gets one half.
            const auto& [its, elements] = *std::next(found.begin(), Below(static_cast<int>(found.size())));
            // The centre is copied now, as the first click may remove the element. A second click
            // goes to the same spot, whatever is there by then.
            place = elements[static_cast<std::size_t>(Below(static_cast<int>(elements.size())))]
                        ->WorldBound()
                        .Centre();
            name = its;
        }
        if (std::getenv("TRACE"))
            std::fprintf(stderr, "click %s\n", name.c_str());
        auto& input = engine::UserInterface::Instance()->GetInput();
        for (int times = Below(4) == 0 ? 2 : 1; times > 0; --times) {
            input.BeginFrame();
            input.MovePointer(screens->Panel().ToScreen(place));
            input.PressPointer();
            // Holds the pointer for 0 to 2 steps; with 0, press and release fall into the same
            // frame.
            screens->Wait(engine::Scene::kFixedStep * Below(3));
            input.ReleasePointer();
            screens->Wait(engine::Scene::kFixedStep);
        }
        input.BeginFrame();
        screens->Wait(0.1 * Below(12));
    }

    void ClickAndCompare() {
        for (int i = 0; i < Setting("CLICKS", 300); ++i) {
            ClickSomething();
            if (Below(100) == 0)
                server->DropConnections();
        }
        // A new game may have begun a moment ago; then the server tells first who that is.
        const auto purses = [this] {
            const auto& player = EconomyScene::Player();
            const auto rows = server->Query("SELECT silver, gold FROM players WHERE id = ?", {PlayerId()});
            // A missing row gives -1, which can't equal a purse of zero or more, so the wait goes
            // on.
            const double silver = rows.empty() ? -1 : engine::json::ToDouble(rows[0]["silver"]);
            const double gold = rows.empty() ? -1 : engine::json::ToDouble(rows[0]["gold"]);
            return std::array{silver, static_cast<double>(player.Money()), gold,
                              static_cast<double>(player.Gold())};
        };
        // Purchases may still be under way, so the purses get up to 30 seconds to meet. Silver
        // must match exactly, gold to within 0.01, as it has fractions.
        EXPECT_TRUE(screens->WaitUntil(
            [&] {
                const auto [stored, silver, storedGold, gold] = purses();
                return stored == silver && std::abs(storedGold - gold) < 0.01;
            },
            std::chrono::seconds(30)))
            << testing::PrintToString(purses());
        // Locked after the wait: the listener takes the same mutex, and an error logged while
        // waiting here would block.
        const std::lock_guard lock(guard);
        for (const auto& error : errors)
            ADD_FAILURE() << error;
    }
};

TEST_F(WildClicks, BreakNothing) {
    Enter();
    ClickAndCompare();
}

TEST_F(WildClicks, BreakNothingInTheOlderWindows) {
    Enter();
    // Switched after Enter, so the start is the same as in the other test.
    GameScene::UseOlderWindows();
    ClickAndCompare();
}

} // namespace
} // namespace game::test
