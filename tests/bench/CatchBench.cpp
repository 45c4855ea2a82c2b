// Plays some thousand catches through the real game and prints what an angler gets out of them: for whoever
// balances fish, tackle and baits. Times are seconds of the game, money silver. With a level it prints all
// baits and places that it tried. "fights" compares casts at one's feet and far out, by careful hands and by
// such that never let go of the reel; "warnings" tells what breaks in hands that obey nothing but the
// warning. catch_bench [CATCHES [float|bottom|spinning|fights|warnings [LEVEL]]]

#include "engine/base/Log.h"
#include "game/core/AssetsSystem.h"
#include "game/economy/InventoryData.h"
#include "game/fishing/catch/Fish.h"
#include "game/fishing/catch/FishingSystem.h"
#include "game/fishing/catch/OpenWater.h"
#include "game/platform/ISaves.h"
#include "game/platform/OrvexSDK.h"
#include "game/support/Angler.h"
#include "game/world/Game.h"
#include "game/world/Player.h"
#include "game/world/WorldData.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <set>
#include <string>
#include <vector>

using namespace game;
using namespace game::test;

namespace {

// Near lands on the line at his feet, Far falls into the last fifth of the reach, and Usual is the
// mean of two draws, which gathers around the middle.
enum class Cast { Usual, Near, Far };
// Careful lets go of the reel when the load is about to become too high, Greedy presses it but has
// no branch in Fight that lets go, and Obedient leaves the whole fight to the angler's
// FightByWarning.
enum class Hands { Careful, Greedy, Obedient };

/// Who fishes where. Without a spot and a bait the best ones of the base are looked for.
struct Stage {
    // The label also steers the code: main filters by it, "spinning" decides in ChoicesAt which
    // baits are allowed, and "newcomer" is left out of PrintFights.
    std::string label;
    int level;
    int base;
    std::string rod;
    // Spots count from 1, so 0 stands for not chosen yet.
    int spot = 0;
    // An empty bait makes BestOf search for spot, bait and depth; a given one makes it return the
    // stage untouched, so the spot has to be given with it.
    std::string bait;
    int depth = 50; // percent of the deepest water
    Cast cast = Cast::Usual;
    Hands hands = Hands::Careful;
};

// The columns follow the order of the fields in Stage, with the rest left at their defaults. Only
// the first row names spot, bait and depth and so is played exactly as written.
const std::vector<Stage> kStages = {
    {"newcomer", 1, 0, "MarlinMaster-1", 1, "Worm", 10},
    {"float", 1, 0, "MarlinMaster-1"},
    {"float", 2, 5, "MarlinMaster-2"},
    {"float", 3, 1, "MarlinMaster-3"},
    {"float", 4, 2, "MarlinMaster-4"},
    {"float", 5, 3, "ReedWhisper-1"},
    {"float", 6, 8, "ReedWhisper-2"},
    {"float", 8, 4, "ReedWhisper-4"},
    {"float", 11, 9, "SilverHeron-3"},
    {"float", 15, 10, "RiverCrown-3"},
    {"bottom", 1, 0, "OakAnchor-1"},
    {"bottom", 3, 1, "OakAnchor-2"},
    {"bottom", 5, 3, "OakAnchor-4"},
    {"bottom", 8, 4, "CarpWarden-2"},
    {"bottom", 11, 9, "CarpWarden-4"},
    {"bottom", 15, 10, "HeavyTide-3"},
    {"spinning", 1, 0, "SwiftPerch-1"},
    {"spinning", 2, 5, "SwiftPerch-2"},
    {"spinning", 3, 2, "SwiftPerch-3"},
    {"spinning", 4, 1, "SwiftPerch-4"},
    {"spinning", 5, 3, "PikeStriker-1"},
    {"spinning", 6, 8, "PikeStriker-2"},
    {"spinning", 7, 7, "PikeStriker-3"},
    {"spinning", 8, 4, "PikeStriker-3"},
    {"spinning", 11, 9, "AspHunter-2"},
    {"spinning", 15, 10, "WolfCurrent-1"},
};

/// A line that breaks before the rod, a reel worth most of it, hooks to match.
Outfit Matched(const Stage& stage) {
    const auto& assets = *AssetsSystem::Instance();
    // The written return type matters: a plain auto would copy the whole table at each call.
    const auto& table = [&](EquipmentTable number) -> const auto& {
        return assets.EquipmentTablesV2[static_cast<std::size_t>(number)];
    };
    // The rod is used without a check, so each rod named in kStages has to be in the tables.
    const auto* rod = assets.GetRodByName(stage.rod);
    Outfit outfit{.rod = stage.rod, .bait = stage.bait};
    int strongest = 0;
    // The strongest line that does not exceed the rod wins, and the first of equals stays. With a
    // rod of 10 and lines of 6, 9 and 12 it is the 9.
    for (const auto& line : table(EquipmentTable::Lines))
        if (line.ChangedValue <= rod->ChangedValue && line.ChangedValue > strongest) {
            strongest = line.ChangedValue;
            outfit.line = line.Name;
        }
    // Prices are not compared with each other: the last row that costs at most 80 % of the rod
    // wins, so the order of the table counts. For a rod of 1000 that is the last reel up to 800.
    for (const auto& reel : table(EquipmentTable::Reels))
        if (reel.Price <= rod->Price * 0.8)
            outfit.reel = reel.Name;
    // The same rule with 40 %, so the last hook up to 400 for a rod of 1000.
    for (const auto& hook : table(EquipmentTable::Hooks))
        if (hook.Price <= rod->Price * 0.4)
            outfit.hook = hook.Name;
    return outfit;
}

// Plain sums over a season; the printing functions divide them by bites, landed fish or hours.
struct Result {
    int casts = 0, bites = 0, landed = 0, broken = 0, escaped = 0;
    // Counted in the loop of Fight alone, so it stays 0 for obedient hands.
    int presses = 0;
    int snapped = 0; // of the broken ones: not cut by hand
    // The wait includes casts that brought no bite at all.
    double wait = 0, nibble = 0, fight = 0, longestFight = 0;
    double kilograms = 0, seconds = 0, silver = 0, gold = 0, experience = 0, spent = 0;

    /// What an hour is worth; one gold buys about as much as 200 silver.
    [[nodiscard]] double Worth() const { return (silver + 200 * gold - spent) / seconds; }
};

// Plays one stage in a game of its own. The angler works on game_, so game_ has to be declared
// before him. The handler for catches holds a pointer to this object, which therefore must stay
// where it was built.
class Season {
public:
    // Game and luck start from the same seed, so stages played with equal seeds can be compared
    // and a run can be repeated.
    Season(const Stage& stage, unsigned seed) : stage_(stage), game_(Options(seed)), luck_(seed) {
        game_.Load();
        player().SetLevel(stage.level);
        // Whatever asks for this count meets a beginner at level 1 only.
        OrvexSDK::Saves()->StoredData.NumberOfFishCaught = stage.level > 1 ? 1000 : 0;
        angler_.GoTo(stage.base, stage.spot);
        // Refit needs both the outfit and the location, so it comes after this line and after
        // GoTo.
        outfit_ = Matched(stage);
        // Larger sizes push the weight towards the maximum. Between 1 and 11 kg a draw of 0.5
        // gives 6 kg at size 100, 3.5 kg at size 50 and about 8.1 kg at size 200. Promise reckons
        // with the same curve, so both have to change together.
        angler_.weigh = [this](double min, double max, double size) {
            return min + (max - min) * std::pow(luck_.Range(0.0f, 1.0f), 100 / size);
        };
        Refit();
        // This is the one place where landed grows; CastOnce compares the number before and after
        // a fight to learn how it ended.
        connections_ += FishingSystem::Instance()->Events.OnCatched.Connect([this](Tackle& tackle) {
            ++result_.landed;
            result_.kilograms += tackle.CurrentFish()->Weight;
        });
    }

    // The reference points into this Season: a caller with a temporary one has to copy the result
    // or use it up within the same expression. Counters are not reset, so a Season is good for one
    // run.
    const Result& Play(int bites);

private:
    // Static, because it runs while game_ is still being built.
    static GameSceneOptions Options(unsigned seed) {
        GameSceneOptions options;
        options.seed = seed;
        return options;
    }
    Player& player() { return *Game::Instance()->Player(); }
    Tackle& tackle() { return angler_.Rod(); }

    void Refit() {
        angler_.Fit(outfit_, 100'000);
        // Multiplied first and divided last, since the percentage is an int and 50 / 100 alone
        // would be 0.
        tackle().CurrentDepth = player().CurrentLocation->GetMaxDepthInLocation() * stage_.depth / 100;
        tackle().CurrentSpeed = 150; // all do it
    }
    [[nodiscard]] engine::Vec2 Aim();
    void CastOnce();
    void Fight();
    void Settle();
    bool AwaitFish();

    // Only a reference, so the stage has to outlive the season.
    const Stage& stage_;
    GameScene game_;
    Angler angler_{game_};
    engine::Random luck_;
    Outfit outfit_;
    Result result_;
    engine::Connections connections_;
};

// Tells whether a fish is at the hook. Float and bottom rods just lie there for up to a minute,
// while a lure has to be reeled in.
bool Season::AwaitFish() {
    const auto isThere = [this] { return tackle().CurrentFish() != nullptr; };
    if (tackle().CurrentRodType() != RodType::Spinning)
        return angler_.Fish(60, isThere);
    angler_.Fish(1);
    tackle().PressReel();
    // This wait also ends when the tackle is no longer abandoned, so its end alone does not prove
    // a bite and the fish is asked for again below.
    angler_.Fish(60, [&] { return isThere() || !tackle().IsAbandoned(); });
    return isThere();
}

/// Most throw to the middle of the water, some as far as it goes, some at their feet.
engine::Vec2 Season::Aim() {
    // Smaller y is nearer to the angler.
    constexpr float kFeet = -2.55f;
    const float x = luck_.Range(-4.0f, 4.0f);
    if (stage_.cast == Cast::Near)
        return {x, kFeet};
    // Goes back from 2.5 in steps of 0.1 until there is water at this x. Where there is none, it
    // stops at about kFeet and the throw ends at his feet whatever the share.
    float farthest = 2.5f;
    while (farthest > kFeet && !OpenWater::Contains(*player().CurrentLocation, {x, farthest}))
        farthest -= 0.1f;
    // With water up to 2.5, a share of 0.5 lands at about -0.03 and one of 0.8 at about 1.49.
    const float share = stage_.cast == Cast::Far ? luck_.Range(0.8f, 1.0f)
                                                 : (luck_.Range(0.0f, 1.0f) + luck_.Range(0.0f, 1.0f)) / 2;
    return {x, kFeet + (farthest - kFeet) * share};
}

/// He sees the tension and lets go before it is too late, but his fingers need a moment.
void Season::Fight() {
    if (stage_.hands == Hands::Obedient) {
        if (!angler_.FightByWarning())
            tackle().Dump();
        return;
    }
    // The reaction varies by 30 % either way, from 0.14 to 0.26 s. Patience bounds the loop, so a
    // fish that never tires cannot hold up the bench.
    constexpr double kReaction = 0.2, kPatience = 180;
    // He looks 0.33 s ahead: a load of 80 % that grows by 50 % a second is taken as 96.5 %, which
    // is above 92 %, so he lets go.
    constexpr float kForesight = 0.33f, kTense = 0.92f * LoadBarData::kMaxValue;
    constexpr float kRelaxed = 0.2f * LoadBarData::kMaxValue;
    constexpr float kHopeless = 1.9f; // times what the tackle holds
    const double end = angler_.seconds + kPatience;
    float before = 0;
    while (tackle().CurrentFish() && angler_.seconds < end) {
        // Either of the two can break, so the worse one counts.
        const float load = std::max(tackle().RodLoadBarData.Value(), tackle().LineLoadBarData.Value());
        const float growth = (load - before) / static_cast<float>(engine::Scene::kFixedStep);
        before = load;
        // Here he cuts the fish off on purpose, but not before it has begun to fight.
        const bool isHopeless = std::max(tackle().RodLoadFactor(), tackle().LineLoadFactor()) > kHopeless;
        if (tackle().CurrentFish()->IsFight && isHopeless)
            return tackle().Dump();
        // The wide gap between 20 % for pressing and 92 % for letting go keeps him from tapping
        // the reel at each step. Greedy hands come through here too, so they press again if the
        // reel was let go for them.
        if (!tackle().IsPulling() && load <= kRelaxed) {
            angler_.Fish(kReaction * luck_.Range(0.7f, 1.3f));
            tackle().PressReel();
            ++result_.presses;
        } else if (tackle().IsPulling() && stage_.hands == Hands::Careful &&
                   load + growth * kForesight > kTense) {
            // The game runs on during the reaction, so the load may still rise before the reel is
            // free.
            angler_.Fish(kReaction * luck_.Range(0.7f, 1.3f));
            tackle().ReleaseReel();
        }
        // Each pass has to move the game on, or neither the load nor the clock would change.
        angler_.Fish(engine::Scene::kFixedStep);
    }
    // The loop can end with the reel still pressed, and the next cast should not begin that way.
    tackle().ReleaseReel();
    // A fish still on the hook here has outlasted his patience.
    if (tackle().CurrentFish())
        tackle().Dump();
}

void Season::CastOnce() {
    ++result_.casts;
    const double thrown = angler_.seconds;
    tackle().Throwing(Aim());
    if (!AwaitFish()) {
        // Empty casts count as waiting too: two of 60 s and then a bite after 20 s make 140 s for
        // that bite.
        result_.wait += angler_.seconds - thrown;
        return;
    }
    ++result_.bites;
    const double noticed = angler_.seconds;
    // Kept from before the fight, because the handler raises the counter while Fight runs.
    const int landed = result_.landed;
    result_.wait += noticed - thrown;
    const auto fish = tackle().CurrentFish();
    // Nibbling ends with the swallowed bait or, without it, with the start of the fight; after 20
    // s he strikes anyway.
    angler_.Fish(20, [&] { return fish->IsBaitSwallowed || fish->IsFight; });
    result_.nibble += angler_.seconds - noticed;
    angler_.Fish(0.4); // he has to see it first
    const double struck = angler_.seconds;
    // Depreciation counts down from 100. The line has to be there at this point, which Settle sees
    // to by refitting incomplete tackle after each bite.
    const float line = tackle().Line->Depreciation;
    Fight();
    const double fight = angler_.seconds - struck;
    result_.fight += fight;
    result_.longestFight = std::max(result_.longestFight, fight);
    constexpr float kMostByCut = 30;
    // A cut may cost the line up to 30 points; more than that, or a missing rod or line, is a real
    // break. From 100 to 75 is a cut, from 100 to 65 a snap. The checks for missing items come
    // first, so the line is read only if it exists.
    result_.snapped += !tackle().Line || !tackle().Rod || tackle().Line->Depreciation < line - kMostByCut;
    // Without a new catch the bite is booked as broken or escaped. Here the smallest loss on the
    // line is enough for broken, so fish cut off by hand can count there too. The choice yields
    // the counter itself, which is then raised.
    if (landed == result_.landed)
        ++(!tackle().Line || !tackle().Rod || tackle().Line->Depreciation < line ? result_.broken
                                                                                 : result_.escaped);
}

/// Sells, pays for what was used up, and looks at the fish.
void Season::Settle() {
    auto& sales = Game::Instance()->FishSales();
    // Rare fish bring gold and the others silver; the two are kept apart until Worth joins them.
    result_.gold += sales.SellRareFishes().Amount;
    result_.silver += sales.SellExpensiveFishes().Amount + sales.SellCheapFishes().Amount;
    const auto& assets = *AssetsSystem::Instance();
    const auto pay = [&](const ShopValuesData* row, double share) { result_.spent += row->Price * share; };
    // With a Count of 10 and a Value of 7, three pieces were used. Filling Value up again keeps
    // the next call from charging them twice. A missing item costs nothing here.
    const auto used = [](const Tackle::Item& item) {
        const int count = item ? item->Count - item->Value : 0;
        if (item)
            item->Value = item->Count;
        return count;
    };
    const auto* bait = assets.GetItemByName(outfit_.bait);
    const auto* hook = assets.GetItemByName(outfit_.hook);
    // The price covers ChangedValue pieces: 3 used out of 20 for 100 silver cost 15. The
    // conversion to double keeps the fraction, and the 1 guards against a division by zero.
    pay(bait, double(used(tackle().Bait)) / std::max(1, bait->ChangedValue));
    pay(hook, double(used(tackle().Hook)) / std::max(1, hook->ChangedValue));
    // A rod worn down to 92 costs 8 % of its price and is then made new, so each cast starts alike
    // and no wear is paid twice. An item that is gone costs its full price.
    const auto worn = [](const Tackle::Item& item) {
        const double share = item ? (100 - item->Depreciation) / 100 : 1;
        if (item)
            item->Depreciation = 100;
        return share;
    };
    pay(assets.GetRodByName(outfit_.rod), worn(tackle().Rod));
    pay(assets.GetReelByName(outfit_.reel), worn(tackle().Reel));
    pay(assets.GetLineByName(outfit_.line), worn(tackle().Line));
    // Only after paying, since fresh tackle would hide what was lost.
    if (!tackle().IsTackleComplete())
        Refit();
    // The pause between two casts counts in the hourly figures.
    angler_.Fish(3);
}

/// A lure needs some ten casts for a bite, so bites are counted; a bait that nothing takes ends it too.
const Result& Season::Play(int bites) {
    // For 200 bites that is at most 6000 casts.
    constexpr int kMostCasts = 30;
    double experience = 0;
    while (result_.bites < bites && result_.casts < kMostCasts * bites) {
        // Set back before each cast and read right after it, so the gains are summed here instead
        // of piling up in the player.
        player().SetExperience(0);
        CastOnce();
        experience += player().Experience();
        Settle();
    }
    result_.experience = experience;
    result_.seconds = angler_.seconds;
    return result_;
}

/// A rough guess at what a bite on this bait brings: mostly the chance of a trophy that fits the rod.
double Promise(const LocationData& spot, const std::string& bait, int rod) {
    constexpr double kTrophyShare = 0.9, kBoldest = 0.8;
    double all = 0, silver = 0;
    for (const auto& settings : spot.FishSettings) {
        const FishData& fish = *settings.FishData;
        // Fish that ignore the bait are left out entirely and do not thin the average.
        if (std::none_of(fish.Baits.begin(), fish.Baits.end(),
                         [&](const auto* known) { return known->NameEng == bait; }))
            continue;
        const double heaviest = fish.FishWeight.Max;
        // The chance that the weight drawn in Season gets beyond 90 % of the way to the maximum:
        // 10 % at size 100, 19 % at size 200.
        const double trophies = 1 - std::pow(kTrophyShare, settings.FishSize / 100.0);
        all += settings.FishQTY;
        // A fish of up to 10 kg and size 100 brings 0.1 * (50 + 190) = 24 on a rod of 20. On a rod
        // of 12 it is above the limit of 9.6 and counts as a loss of 10.
        silver += settings.FishQTY * (heaviest < kBoldest * rod ? trophies * (50 + 19 * heaviest) : -10);
    }
    // A bait that nothing takes sorts behind all others.
    return all > 0 ? silver / all : -1e9;
}

/// The most promising spots and baits of the base.
std::vector<Stage> ChoicesAt(const Stage& stage) {
    constexpr std::size_t kTried = 5;
    GameSceneOptions options;
    // The tables are asked while this game stands. What is returned are copies, which do not
    // depend on it.
    const GameScene game(options);
    const auto& lures =
        AssetsSystem::Instance()->EquipmentTablesV2[static_cast<std::size_t>(EquipmentTable::SpinningBaits)];
    std::vector<std::pair<double, Stage>> choices;
    const int rod = AssetsSystem::Instance()->GetRodByName(stage.rod)->ChangedValue;
    for (int spot = 1; spot <= 3; ++spot) {
        // A set, so a bait liked by several fish is tried once and the order is the same in each
        // run.
        std::set<std::string> baits;
        for (const auto* fish : WorldData::Instance()->GetLocationData(stage.base, spot)->Fishes)
            for (const auto* bait : fish->Baits)
                baits.insert(bait->NameEng);
        for (const auto& bait : baits) {
            const bool isLure =
                std::any_of(lures.begin(), lures.end(), [&](const auto& lure) { return lure.Name == bait; });
            // Spinning rods get lures only, the other rods everything but lures.
            if (isLure != (stage.label == "spinning"))
                continue;
            Stage choice = stage;
            choice.spot = spot;
            choice.bait = bait;
            choices.emplace_back(
                Promise(*WorldData::Instance()->GetLocationData(stage.base, spot), bait, rod), choice);
        }
    }
    // Stable, so equal promises keep their order by spot and bait and the choice can be repeated.
    std::stable_sort(choices.begin(), choices.end(),
                     [](const auto& a, const auto& b) { return a.first > b.first; });
    std::vector<Stage> best;
    for (std::size_t i = 0; i < std::min(kTried, choices.size()); ++i)
        best.push_back(choices[i].second);
    return best;
}

void Print(const Stage& stage, const Result& r) {
    // At least 1, so a season without a bite prints zeros; as doubles they also keep the
    // percentages from being cut to whole numbers.
    const double bites = std::max(1, r.bites), landed = std::max(1, r.landed);
    const double hours = r.seconds / 3600;
    std::printf("%-10s %3d %4d-%d %-15s %-12s %5.1f %5.1f %5.1f %5.0f %6.0f%% %5.0f%% %5.0f%% %6.2f %5.0f "
                "%6.0f %6.0f "
                "%5.1f %6.0f\n",
                stage.label.c_str(), stage.level, stage.base, stage.spot, stage.rod.c_str(),
                stage.bait.c_str(), r.wait / bites, r.nibble / bites, r.fight / bites, r.longestFight,
                100 * r.landed / bites, 100 * r.broken / bites, 100 * r.escaped / bites, r.kilograms / landed,
                r.landed / hours, r.experience / hours, r.silver / hours, r.gold / hours, r.spent / hours);
    // A row can take long, so each is shown as soon as it is done.
    std::fflush(stdout);
}

/// The spot, bait and depth of the base that bring most with this rod.
Stage BestOf(const Stage& stage, int tries, bool isEachPrinted) {
    if (!stage.bait.empty())
        return stage;
    Stage best;
    // Low enough that a stage which loses money can still be the best.
    double most = -1e9;
    const auto compare = [&](const Stage& choice) {
        // All candidates meet the same seed, but another one than the final runs, so a lucky draw
        // here does not carry over into the printed figures.
        const Result r = Season(choice, 11).Play(tries);
        if (isEachPrinted)
            Print(choice, r);
        // Worth is taken per second, which ranks the stages just as an hourly figure would.
        if (const double worth = r.Worth(); worth > most) {
            most = worth;
            best = choice;
        }
    };
    for (const Stage& choice : ChoicesAt(stage))
        compare(choice);
    // A copy, because compare may replace best during the loop; both depths are to be tried with
    // the same spot and bait.
    const Stage middle = best;
    for (int depth : {10, 90}) {
        Stage choice = middle;
        choice.depth = depth;
        compare(choice);
    }
    return best;
}

/// The same rod, spot and bait four times: what does the throw, what does the hand bring?
void PrintFights(int catches, int level) {
    std::printf("%-10s %3s %-15s %-6s %-8s %7s %6s %7s %6s %6s %6s %6s %6s\n", "", "lvl", "rod", "cast",
                "hands", "presses", "fight", "landed", "broke", "lost", "kg", "f/h", "silver");
    for (const Stage& stage : kStages) {
        // Level 0 means all levels.
        if (stage.label == "newcomer" || (level && stage.level != level))
            continue;
        // Capped at 30 bites, so 200 catches search with 30 and not with 66.
        const Stage best = BestOf(stage, std::min(catches / 3, 30), false);
        for (const Cast cast : {Cast::Near, Cast::Far})
            for (const Hands hands : {Hands::Greedy, Hands::Careful}) {
                Stage one = best;
                one.cast = cast;
                one.hands = hands;
                // The same seed four times, so cast and hands are the only settings that differ.
                const Result r = Season(one, 7).Play(catches);
                const double bites = std::max(1, r.bites), hours = r.seconds / 3600;
                std::printf(
                    "%-10s %3d %-15s %-6s %-8s %7.1f %6.1f %6.0f%% %5.0f%% %5.0f%% %6.2f %6.0f %6.0f\n",
                    one.label.c_str(), one.level, one.rod.c_str(), cast == Cast::Near ? "near" : "far",
                    hands == Hands::Greedy ? "greedy" : "careful", r.presses / bites, r.fight / bites,
                    100 * r.landed / bites, 100 * r.broken / bites, 100 * r.escaped / bites,
                    r.kilograms / std::max(1, r.landed), r.landed / hours,
                    (r.silver + 200 * r.gold - r.spent) / hours);
                std::fflush(stdout);
            }
    }
}

/// What is lost by a hand that trusts the warning alone.
void PrintWarnings(int catches, int level) {
    std::printf("%-10s %3s %4s %-15s %-12s %6s %7s %8s %6s\n", "", "lvl", "place", "rod", "bait", "bites",
                "landed", "snapped", "fight");
    std::vector<Stage> stages = kStages;
    // Each goes to the front, so the frog ends up first. They name their bait and are therefore
    // played without a search.
    for (const char* bait : {"Worm", "Frog"}) // catfish, for the boldest newcomer
        stages.insert(stages.begin(), {"newcomer", 1, 0, "MarlinMaster-1", 3, bait, 50});
    for (const Stage& stage : stages) {
        if (level && stage.level != level)
            continue;
        // The place is chosen with careful hands; obedient ones only replay it.
        Stage best = BestOf(stage, std::min(catches / 3, 30), false);
        best.hands = Hands::Obedient;
        const Result r = Season(best, 7).Play(catches);
        const double bites = std::max(1, r.bites);
        std::printf("%-10s %3d %2d-%d %-15s %-12s %6d %6.1f%% %7.1f%% %6.1f\n", best.label.c_str(),
                    best.level, best.base, best.spot, best.rod.c_str(), best.bait.c_str(), r.bites,
                    100 * r.landed / bites, 100 * r.snapped / bites, r.fight / bites);
        std::fflush(stdout);
    }
}

} // namespace

int main(int count, char** arguments) {
    engine::Log::SetLowestLevel(engine::LogLevel::Error);
    const int catches = count > 1 ? std::atoi(arguments[1]) : 200;
    // These two words are modes; anything else in this position is taken as a label.
    if (count > 2 && std::string(arguments[2]) == "fights")
        return PrintFights(catches, count > 3 ? std::atoi(arguments[3]) : 0), 0;
    if (count > 2 && std::string(arguments[2]) == "warnings")
        return PrintWarnings(catches, count > 3 ? std::atoi(arguments[3]) : 0), 0;
    std::printf("%-10s %3s %6s %-15s %-12s %5s %5s %5s %5s %7s %6s %6s %6s %5s %6s %6s %5s %6s\n", "", "lvl",
                "place", "rod", "bait", "wait", "nibbl", "fight", "max", "landed", "broke", "lost", "kg",
                "f/h", "exp/h", "silver", "gold", "spent");
    for (const Stage& stage : kStages)
        if ((count < 3 || stage.label == arguments[2]) &&
            (count < 4 || stage.level == std::atoi(arguments[3]))) {
            // With a level given, the candidates are printed too, above the row of the winner.
            const Stage best = BestOf(stage, catches / 3, count > 3);
            Print(best, Season(best, 7).Play(catches));
        }
}
