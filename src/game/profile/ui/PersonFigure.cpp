/*
 * Builds the player's figure out of the parts listed in figure.json and lets it breathe. Created
 * makes a child object with a renderer for each part and then asks for the sprite library; once
 * that has loaded, ShowLooks gives the parts their sprites. SetLook finds parts by category, so it
 * has an effect only after CreateParts has named them.
 */
#include "game/profile/ui/PersonFigure.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/world/SpriteRenderer.h"
#include "game/core/AssetsSystem.h"
#include "game/core/SpriteLibrary.h"

#include <cmath>

namespace game {
namespace {

constexpr int kFirstOrder = 100;
constexpr double kBreathSeconds = 3.2;
constexpr float kBreath = 0.008f;
constexpr double kBreathSteps = 32; // enough for so small a movement: each is a picture of the whole screen

} // namespace

void PersonFigure::Created() {
    CreateParts();
    auto* assets = AssetsSystem::Instance();
    if (!assets)
        return;
    // Connected before the loading starts, so the event can't be missed.
    connections_ += assets->OnSpriteLibraryAssetsLoaded.Connect([this] { ShowLooks(); });
    assets->LoadSpriteLibraryAssets();
}

void PersonFigure::CreateParts() {
    using engine::json::At;
    using engine::json::ToFloat;
    const auto text = GetScene().GetFiles().Read("figure.json");
    const auto figure = text ? engine::json::Parse(*text) : std::nullopt;
    if (!figure) {
        engine::Log::Error("figure.json is missing: the player's figure can't be shown");
        return;
    }
    const float height = ToFloat(At(*figure, "height"), 1);
    const float width = ToFloat(At(*figure, "width"), 1);
    // World units for one unit of the drawing: a height of 920 gives 4.6 / 920 = 0.005.
    const float unit = kHeight / height;
    const auto& places = At(*figure, "parts");
    // Stops at the shorter of the two lists. Parts without a place keep a null renderer, which
    // ShowLooks skips.
    for (std::size_t i = 0; i < parts_.size() && i < places.size(); ++i) {
        const auto& place = places[i];
        // In a drawing 600 wide and 1000 high, a part at x 100, y 0 with size 200 by 200 gets its
        // middle at 100 + 100 - 300 = -100 and 1000 - 0 - 100 = 900.
        const engine::Vec2 size{ToFloat(At(place, "width")), ToFloat(At(place, "height"))};
        // The drawing counts from its upper left corner, the world from the figure's feet up.
        const engine::Vec2 middle{ToFloat(At(place, "x")) + size.x / 2 - width / 2,
                                  height - ToFloat(At(place, "y")) - size.y / 2};
        parts_[i].category = engine::json::ToText(At(place, "category"));
        auto& object = Object().AddChild(parts_[i].category);
        object.transform.position = middle * unit;
        parts_[i].renderer = &object.Add<engine::SpriteRenderer>();
        parts_[i].renderer->size = size * unit;
        parts_[i].renderer->SetOrder(kFirstOrder + static_cast<int>(i));
    }
}

void PersonFigure::SetLook(const std::string& category, int look) {
    for (auto& part : parts_)
        if (part.category == category)
            part.look = look;
    ShowLooks();
}

void PersonFigure::ShowLooks() {
    const auto library = AssetsSystem::Instance()->GetSpriteLibraryAssetByName("GlobalSkinLibrary");
    if (!library) {
        engine::Log::Error("GlobalSkinLibrary SpriteLibraryAsset not found!");
        return;
    }
    for (auto& part : parts_)
        if (part.renderer)
            if (const auto sprite =
                    library->GetSprite(part.category, part.category + "_" + std::to_string(part.look)))
                part.renderer->sprite = sprite;
}

void PersonFigure::Frame() {
    // Time moves in steps of 3.2 / 32 = 0.1 seconds. At 0.85 seconds the step is 8, a quarter of a
    // breath, where the sine is 1 and the figure is 1.008 times its usual height.
    const double step = std::floor(GetScene().GetClock().Time() / kBreathSeconds * kBreathSteps);
    const double phase = step / kBreathSteps * 2 * M_PI;
    // Taken from x and not from the last y, so the stretching doesn't add up over the frames.
    Object().transform.scale.y =
        Object().transform.scale.x * (1 + kBreath * static_cast<float>(std::sin(phase)));
}

} // namespace game
