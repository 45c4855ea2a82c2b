// Draws the moments of a catch into PNG files, for eyes, and ten of them from bite to landing into one strip
// ("catch.png", as in docs/art): catch_pictures FOLDER [BASE SPOT [WIDTH HEIGHT]]

#include "engine/render/Image.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/Floater.h"
#include "game/fishing/ui/FishCageWindow.h"
#include "game/fishing/ui/LocationUI.h"
#include "game/support/Angler.h"
#include "game/support/ScreenScene.h"
#include "game/world/DayNightSystem.h"
#include "game/world/ui/UISystem.h"

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iterator>
#include <stdexcept>

using namespace game;
using namespace game::test;

namespace {

// All pictures come from one running game, and each method takes it over as the previous one left
// it: the hour, the tackle and whatever is in the water.
class Album {
public:
    Album(std::string folder, int base, int location, engine::Vec2 size)
        : folder_(std::move(folder)), game_(LoadAt(base), size) {
        SetTime(12);
        // Spots count from 1 on the command line and from 0 here.
        game_.GoFishing(static_cast<std::size_t>(location - 1));
        game_.Click("rod-select-button1");
    }

    void TakeStrip();
    void TakeBrokenRod();
    void TakeFloat();
    void TakeSpinning();
    void TakeTwoRods();
    void TakeNight();

private:
    static engine::Json LoadAt(int base) {
        auto load = MakeFullLoad();
        // The save counts bases from 1, so BASE 0 is stored as 1.
        load["data"]["pInfo"]["player_data"][0]["base_id"] = base + 1;
        return load;
    }
    // Works on the running clock, so the scene has to be built before.
    static void SetTime(float hours) {
        auto* clock = DayNightSystem::Instance();
        clock->Time = hours;
        clock->SetTime();
    }
    /// The caught fish is shown; nobody looks at it here.
    void Land() {
        // Finishing the fight frees the hook for the next method; the window would otherwise cover
        // its pictures.
        angler_.Fight();
        UISystem::Instance()->LocationUI()->Window<FishCageWindow>().Hide();
    }
    void Take(const char* name) {
        // Brings the interface up to date with the last step before it is drawn.
        engine::UserInterface::Instance()->Update();
        game_.SavePicture(folder_ + "/" + name + ".png");
        std::printf("%s\n", name);
    }

    std::string folder_;
    ScreenScene game_;
    Angler angler_{game_};
};

/// From the last nibble to the bank, the later frames closer to each other.
void Album::TakeStrip() {
    constexpr int kColumns = 5, kWidth = 480, kHeight = 270;
    // Five columns and two rows make 2400 x 540.
    engine::Image strip(kColumns * kWidth, 2 * kHeight);
    int count = 0;
    const auto add = [&] {
        const std::string name = "strip" + std::to_string(count);
        Take(name.c_str());
        // Each frame is read back from its file and decoded at the size of a cell, so strip0 to
        // strip9 also stay in the folder at full size.
        std::ifstream file(folder_ + "/" + name + ".png", std::ios::binary);
        const std::string bytes{std::istreambuf_iterator<char>(file), {}};
        const auto picture = engine::Image::Decode(bytes, kWidth, kHeight);
        // Frame 7 goes to column 2 and row 1, that is to 960, 270. The strip has room for exactly
        // the ten calls of add below.
        strip.Blend(*picture, count % kColumns * kWidth, count / kColumns * kHeight);
        ++count;
    };
    Tackle& tackle = angler_.Rod();
    angler_.Fit({.rod = "ReedWhisper-1", .reel = "TorqueRay-1", .line = "ClearStream-1"});
    // A fixed weight instead of a drawn one, set before the throw so that the fish of this cast
    // gets it.
    angler_.weigh = [](double, double, double) { return 2.6; };
    tackle.Throwing({1.5f, -0.2f}, Tackle::Cast::Again);
    angler_.Fish(60, [&] { return tackle.CurrentFish() != nullptr; });
    angler_.Fish(1);
    add();
    const auto fish = tackle.CurrentFish();
    angler_.Fish(20, [&] { return fish->IsBaitSwallowed; });
    angler_.Fish(0.2);
    add();
    angler_.Fish(0.6);
    tackle.PressReel();
    angler_.Fish(0.3);
    add();
    // Halfway it is let go for a moment.
    const auto reelTo = [&](float height) {
        // Pulls until the float is nearer than height, and lets go whenever the rod's load is
        // above 600 so that it holds. It also ends when the fish is gone or after 30 s.
        angler_.Fish(30, [&] {
            tackle.RodLoadBarData.Value() > 600 ? tackle.ReleaseReel() : tackle.PressReel();
            return !tackle.CurrentFish() || tackle.Floater().Position().y < height;
        });
    };
    reelTo(-1.2f);
    add();
    tackle.ReleaseReel();
    angler_.Fish(1.4);
    add();
    for (const float height : {-2.4f, -3.4f}) {
        reelTo(height);
        add();
    }
    // Just before the bank; the last three frames follow within about half a second and show the
    // landing.
    reelTo(-3.97f);
    for (const double seconds : {0.16, 0.18, 0.2}) {
        angler_.Fish(seconds);
        add();
    }
    // Without the strip the run has failed, so it stops here and draws nothing more.
    if (!strip.SavePng(folder_ + "/catch.png"))
        throw std::runtime_error("no strip");
    Land();
}

void Album::TakeBrokenRod() {
    Tackle& tackle = angler_.Rod();
    angler_.Fit({.rod = "MarlinMaster-1", .line = "ClearStream-1"});
    // Heavy for this rod on purpose.
    angler_.weigh = [](double, double, double) { return 5; };
    tackle.SetDefault();
    tackle.Throwing({-1.5f, -0.5f}, Tackle::Cast::Again);
    angler_.Fish(60, [&] { return tackle.CurrentFish() && tackle.CurrentFish()->IsBaitSwallowed; });
    // The reel stays pressed until the rod gives way, which shows as an empty slot.
    tackle.PressReel();
    angler_.Fish(10, [&] { return !tackle.Rod; });
    // Five pictures in 0.8 s, as breaking is quick.
    for (const char* name : {"e-break1", "e-break2", "e-break3", "e-break4", "e-break5"}) {
        angler_.Fish(0.16);
        Take(name);
    }
    angler_.Fish(2);
}

void Album::TakeFloat() {
    const Tackle& tackle = angler_.Rod();
    const auto hasFish = [&] { return tackle.CurrentFish() != nullptr; };
    // Also replaces the rod that TakeBrokenRod has broken.
    angler_.Fit({});
    angler_.weigh = [](double, double, double) { return 1.4; };
    angler_.Rod().Throwing({2, -0.5f}, Tackle::Cast::Again);
    // The waits add up: the pictures show 0.24, 0.6, 1.05 and 2.55 s after the throw.
    angler_.Fish(0.24);
    Take("1-swing");
    angler_.Fish(0.36);
    Take("2-flight");
    angler_.Fish(0.45);
    Take("3-landing");
    angler_.Fish(1.5);
    Take("4-waiting");
    angler_.Fish(60, hasFish);
    // Nibbles come and go, so five pictures over 1.75 s stand a better chance of catching one.
    for (const char* name : {"5-nibble1", "5-nibble2", "5-nibble3", "5-nibble4", "5-nibble5"}) {
        angler_.Fish(0.35);
        Take(name);
    }
    angler_.Fish(20, [&] { return tackle.CurrentFish()->IsBaitSwallowed; });
    angler_.Fish(0.5);
    Take("6-bite");
    angler_.Rod().PressReel();
    angler_.Fish(0.2);
    Take("7-strike");
    angler_.Fish(0.8);
    Take("8-fight");
    // Two seconds without a pull give the fish time to take line.
    angler_.Rod().ReleaseReel();
    angler_.Fish(2);
    Take("9-spurt");
    Land();
}

void Album::TakeSpinning() {
    angler_.Fit({.rod = "SwiftPerch-1", .bait = "Spinner-1"});
    angler_.Rod().Throwing({-3, 0.5f}, Tackle::Cast::Again);
    angler_.Fish(0.6);
    Take("a-flight");
    angler_.Fish(0.6);
    angler_.Rod().PressReel();
    // The lure is drawn while it is being reeled in.
    angler_.Fish(1.5);
    Take("a-lure");
    // No bite is awaited here, so there is no fight to finish, but the reel must not stay pressed
    // for the next method.
    angler_.Rod().ReleaseReel();
}

void Album::TakeTwoRods() {
    angler_.Fit({});
    Tackle& other = angler_.Rod(2);
    // Gives the second rod what the first one holds, slot by slot.
    for (std::size_t i = 0; i < other.Slots().size(); ++i)
        *other.Slots()[i] = *angler_.Rod().Slots()[i];
    // TakeSpinning ends with its lure still thrown, so the rod is reset before the next throw.
    angler_.Rod().SetDefault();
    angler_.Rod().Throwing({-8, -0.8f}, Tackle::Cast::Again);
    angler_.Fish(2);
    // The second rod is chosen for its own throw; the first stays in the water meanwhile.
    other.Choose();
    other.Throwing({6, 0.6f}, Tackle::Cast::Again);
    angler_.Fish(0.9);
    Take("c-splash");
    angler_.Fish(1);
    Take("c-two-rods");
    angler_.Rod().Choose();
    // Hidden, so that the following pictures show the left rod alone.
    other.Object().SetActive(false);
    angler_.Fish(
        30, [this] { return angler_.Rod().CurrentFish() && angler_.Rod().CurrentFish()->IsBaitSwallowed; });
    angler_.Rod().PressReel();
    for (const char* name : {"d-left1", "d-left2", "d-left3", "d-left4"}) {
        angler_.Fish(0.55);
        Take(name);
    }
    Land();
}

void Album::TakeNight() {
    // The hour is not set back, so this method has to come last.
    SetTime(23);
    angler_.Fit({});
    angler_.Rod().SetDefault();
    angler_.Rod().Throwing({-2, 0}, Tackle::Cast::Again);
    angler_.Fish(2);
    Take("b-night");
}

} // namespace

int main(int count, char** arguments) {
    if (count < 2)
        return std::printf("catch_pictures FOLDER [BASE SPOT [WIDTH HEIGHT]]\n"), 1;
    // A missing argument falls back to its default: base 0, spot 1, 1280 x 720.
    const auto number = [&](int position, int otherwise) {
        return count > position ? std::atoi(arguments[position]) : otherwise;
    };
    Album album(arguments[1], number(2, 0), number(3, 1),
                {static_cast<float>(number(4, 1280)), static_cast<float>(number(5, 720))});
    album.TakeStrip();
    album.TakeBrokenRod();
    album.TakeFloat();
    album.TakeSpinning();
    album.TakeTwoRods();
    album.TakeNight();
}
