/*
 * Plays the game by hand in simulated time: it travels, fits a tackle, casts and fights. Fish is
 * the pump under the fishing: it moves the scene one fixed step, adds that step to seconds and
 * lets AnswerQuestions reply to what the game has sent meanwhile. Casts and fights differ only in
 * the condition or the reel work they lay over it. Tackles and bases are looked up through
 * Game::Instance(), so a started GameScene has to exist first.
 */
#include "game/support/Angler.h"

#include "game/core/AssetsSystem.h"
#include "game/economy/Inventory.h"
#include "game/fishing/catch/Fish.h"
#include "game/world/Game.h"
#include "game/world/Player.h"

#include <algorithm>

namespace game::test {

void Angler::GoTo(int base, int location) {
    auto& world = *Game::Instance();
    bool isLoaded = false;
    // Connected before Load, so that a base which is ready at once isn't missed.
    const auto connection = world.OnBaseLoaded.Connect([&] { isLoaded = true; });
    world.GetBaseById(base)->Load();
    game_.WaitUntil([&] { return isLoaded; });
    world.GoToLocation(location);
    Rod().Choose();
}

Tackle& Angler::Rod(int id) const {
    return *Game::Instance()->GetTackleById(id);
}

void Angler::Fit(const Outfit& outfit, int howMany) {
    auto& inventory = Game::Instance()->Player()->Inventory();
    const auto* assets = AssetsSystem::Instance();
    int id = 1000;
    // The same item goes into the inventory's list and into the tackle's slot. Ids count up from
    // 1001 for the rod to 1005 for the bait.
    const auto add = [&](Tackle::Item& slot, InventoryType type, const std::string& name, int value) {
        auto item = std::make_shared<InventoryData>();
        item->Name = name;
        item->Id = ++id;
        item->Value = item->Count = value;
        item->Tackle = &Rod();
        item->IsUsing = true;
        inventory.ListOf(type).push_back(item);
        slot = item;
    };
    // Rod, reel and line take their value from the shop's tables, and the found row is
    // dereferenced at once, so these names must exist there. Hook and bait take howMany instead.
    add(Rod().Rod, InventoryType::Rods, outfit.rod, assets->GetRodByName(outfit.rod)->ChangedValue);
    add(Rod().Reel, InventoryType::Reels, outfit.reel, assets->GetReelByName(outfit.reel)->ChangedValue);
    add(Rod().Line, InventoryType::Lines, outfit.line, assets->GetLineByName(outfit.line)->ChangedValue);
    add(Rod().Hook, InventoryType::Hooks, outfit.hook, howMany);
    add(Rod().Bait, InventoryType::Baits, outfit.bait, howMany);
}

void Angler::AnswerQuestions() {
    auto& sent = game_.server.sent;
    // The list may have been cleared since the last call, as EconomyScene::SetMoney does, and the
    // minimum brings the index back inside it. The size is read anew each round, so messages added
    // while answering are seen too.
    for (answered_ = std::min(answered_, sent.size()); answered_ < sent.size(); ++answered_) {
        if (!sent[answered_].starts_with("[5,"))
            continue;
        const auto question = engine::Json::parse(sent[answered_]);
        // The reply carries question[1] back with the chosen weight. With the default weigh,
        // limits of 2 and 4 give 3.
        game_.server.Say(engine::Json::array({5, question[1], weigh(question[2], question[3], question[4])}));
    }
}

bool Angler::Fish(double duration, const std::function<bool()>& until) {
    const int steps = static_cast<int>(duration / engine::Scene::kFixedStep + 0.5);
    for (int i = 0; i < steps; ++i) {
        if (until && until())
            return true;
        game_.scene->Advance(engine::Scene::kFixedStep);
        seconds += engine::Scene::kFixedStep;
        AnswerQuestions();
    }
    // Asked once more, so that what the last step brought about still counts. Without a condition
    // the result is false.
    return until && until();
}

bool Angler::CastAndWait(engine::Vec2 point, const std::function<bool()>& until) {
    Rod().Throwing(point);
    return Fish(120, until);
}

bool Angler::Fight(double duration) {
    Tackle& tackle = Rod();
    constexpr float kTense = 0.86f * LoadBarData::kMaxValue;
    constexpr float kRelaxed = 0.25f * LoadBarData::kMaxValue;
    constexpr float kHopeless = 1.9f; // times what the tackle holds
    const bool isOver = Fish(duration, [&] {
        if (tackle.CurrentFish() && tackle.CurrentFish()->IsFight &&
            std::max(tackle.RodLoadFactor(), tackle.LineLoadFactor()) > kHopeless)
            tackle.Dump();
        // The more strained of rod and line decides. Between 0.25 and 0.86 of the maximum the reel
        // stays as it is, which keeps it from being pressed and released at each step.
        const float load = std::max(tackle.RodLoadBarData.Value(), tackle.LineLoadBarData.Value());
        if (tackle.IsPulling() && load > kTense)
            tackle.ReleaseReel();
        else if (!tackle.IsPulling() && load < kRelaxed && tackle.CurrentFish())
            tackle.PressReel();
        return !tackle.CurrentFish();
    });
    tackle.ReleaseReel();
    return isOver;
}

bool Angler::FightByWarning(double duration) {
    constexpr double kReaction = 0.35;
    const Tackle& tackle = Rod();
    const double end = seconds + duration;
    while (tackle.CurrentFish() && seconds < end) {
        const bool isWarned = tackle.RodTension().IsDangerous || tackle.LineTension().IsDangerous;
        // Equal means that the hands do the wrong thing: they pull under a warning or rest without
        // one. The change comes only after the reaction time and follows the warning seen before
        // it, even if that has passed by then.
        if (tackle.IsPulling() == isWarned) {
            Fish(kReaction);
            isWarned ? Rod().ReleaseReel() : Rod().PressReel();
        }
        Fish(engine::Scene::kFixedStep);
    }
    Rod().ReleaseReel();
    return !tackle.CurrentFish();
}

} // namespace game::test
