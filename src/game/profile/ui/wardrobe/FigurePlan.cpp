/*
 * Reads the layout of the player's figure from `figure.json` into rectangles; if the file is
 * missing or can't be parsed, the plan keeps its defaults, a size of 1 by 1 without parts.
 */
#include "game/profile/ui/wardrobe/FigurePlan.h"

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace game {

FigurePlan FigurePlan::Read(const engine::Files& files) {
    using engine::json::At;
    using engine::json::ToFloat;
    FigurePlan plan;
    const auto text = files.Read("figure.json");
    const auto figure = text ? engine::json::Parse(*text) : std::nullopt;
    if (!figure) {
        engine::Log::Error("figure.json is missing: the player's figure can't be shown");
        return plan;
    }
    // A missing width or height becomes 1 here, whereas missing numbers of a place take ToFloat's
    // own default.
    plan.size = {ToFloat(At(*figure, "width"), 1), ToFloat(At(*figure, "height"), 1)};
    const auto readPlace = [](const engine::Json& part) {
        return engine::Rect{ToFloat(At(part, "x")), ToFloat(At(part, "y")), ToFloat(At(part, "width")),
                            ToFloat(At(part, "height"))};
    };
    // The file's order is kept, as it decides which part lies in front.
    for (const auto& part : At(*figure, "parts"))
        plan.parts.push_back({engine::json::ToText(At(part, "category")), readPlace(part)});
    plan.eyelids = readPlace(At(*figure, "eyelids"));
    return plan;
}

} // namespace game
