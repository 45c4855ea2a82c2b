/*
 * Builds the player's figure from sprites in the world and keeps it moving. `Created` makes a
 * child object for each part of the plan and one for the eyelids, and `Dress` gives them sprites,
 * sizes and places whenever the outfit or the library changes. `Frame` needs nothing but the
 * scene's clock: it stretches the whole object for the breath and switches the eyelids on and off.
 */
#include "game/profile/ui/wardrobe/PersonFigure.h"

#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"
#include "game/core/AssetsSystem.h"
#include "game/core/SpriteLibrary.h"
#include "game/profile/ui/wardrobe/FigurePlan.h"
#include "game/profile/wardrobe/PersonSystem.h"

#include <cmath>

namespace game {
namespace {

constexpr int kFirstOrder = 100;
constexpr double kBreathSeconds = 3.2;
constexpr float kBreath = 0.008f;
/// From the middle to the top. Enough for so small a movement: each is a picture of the whole screen.
constexpr double kBreathSteps = 3;
constexpr const char* kEyelids = "Eyelids"; // one look for all faces
constexpr double kBlinkEvery = 3.7;
constexpr double kBlink = 0.14;

} // namespace

void PersonFigure::Created() {
    CreateParts();
    if (auto* person = PersonSystem::Instance())
        connections_ += person->OnOutfitShown.Connect([this] { Dress(); });
    auto* assets = AssetsSystem::Instance();
    if (!assets)
        return;
    connections_ += assets->OnSpriteLibraryAssetsLoaded.Connect([this] { Dress(); });
    // Asked for only after the event is connected, so its answer can't be missed. The `Dress` that
    // follows serves a library that is there already.
    assets->LoadSpriteLibraryAssets();
    Dress();
}

void PersonFigure::CreateParts() {
    FigurePlan plan = FigurePlan::Read(GetScene().GetFiles());
    // Must stay the last part: `Blink` finds the eyelids at the end of `parts_`, and the order of
    // drawing rises with the index, which puts them above the rest.
    plan.parts.push_back({kEyelids, plan.eyelids});
    // World units for one unit of the plan. In a plan 100 wide and 200 high this is 0.023; a part
    // at x 40, y 0, 20 wide and 20 high then has its middle at (0, 190) in the plan, or (0, 4.37)
    // in the world.
    const float unit = kHeight / plan.size.y;
    for (const auto& [category, place] : plan.parts) {
        auto& renderer = Object().AddChild(category).Add<engine::SpriteRenderer>();
        renderer.SetOrder(kFirstOrder + static_cast<int>(parts_.size()));
        // The drawing counts from its upper left corner, the world from the figure's feet up.
        const engine::Vec2 middle{place.x + place.width / 2 - plan.size.x / 2,
                                  plan.size.y - place.y - place.height / 2};
        parts_.push_back(
            {category, middle * unit, engine::Vec2{place.width, place.height} * unit, &renderer});
    }
}

void PersonFigure::Dress() {
    const auto* person = PersonSystem::Instance();
    const auto library = AssetsSystem::Instance()->GetSpriteLibraryAssetByName("GlobalSkinLibrary");
    if (!person || !library || person->ShownOutfit().empty())
        return;
    const Outfit& outfit = person->ShownOutfit();
    const float size = PersonSystem::SizeOf(outfit);
    for (auto& part : parts_) {
        const auto& item = outfit[static_cast<std::size_t>(PersonSystem::CategoryOfPart(part.category))];
        const int look = part.category == kEyelids ? 0 : item.CaseId;
        // Without a sprite for this look the part keeps the one it had.
        if (const auto sprite = library->GetSprite(part.category, part.category + "_" + std::to_string(look)))
            part.renderer->sprite = sprite;
        // Size and place grow by the same factor, so the parts stay joined and the feet stay at
        // the object's origin.
        part.renderer->size = part.size * size;
        part.renderer->Object().transform.position = part.middle * size;
    }
}

void PersonFigure::Frame() {
    const double phase = GetScene().GetClock().Time() / kBreathSeconds * 2 * M_PI;
    // Rounded to thirds: a sine of 0.5 becomes 2/3. The height thus takes seven values, from 0.992
    // to 1.008 of the width's scale.
    const double height = std::round(std::sin(phase) * kBreathSteps) / kBreathSteps;
    // Worked out from x, not from the last y, or the stretch would add up from frame to frame.
    Object().transform.scale.y = Object().transform.scale.x * (1 + kBreath * static_cast<float>(height));
    Blink();
}

void PersonFigure::Blink() {
    // True for the last 0.14 of every 3.7 seconds: at 3.5 the eyes are open, at 3.6 they are shut.
    const bool isBlinking = std::fmod(GetScene().GetClock().Time(), kBlinkEvery) > kBlinkEvery - kBlink;
    auto& eyelids = parts_.back().renderer->Object();
    if (eyelids.IsActive() != isBlinking)
        eyelids.SetActive(isBlinking);
}

} // namespace game
