/*
 * Writes the measures of the figure's parts and of the rod pictures as JSON text. Both tables are
 * built as ordered JSON, so the keys keep the order in which they stand here, and both end in a
 * line break.
 */
#include "art/tool/PictureTables.h"

#include "art/groups/FigureParts.h"
#include "art/tackle/SceneTackle.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace art {

using Json = nlohmann::ordered_json;

std::string FigureTable() {
    Json parts = Json::array();
    for (const FigurePart& part : FigureParts()) {
        const auto infos = AnglerParts();
        // Each part of FigureParts needs an entry in AnglerParts, because the search result is
        // dereferenced at once. infos has a name because info refers to an element reached through
        // it.
        const AnglerPartInfo& info =
            *std::find_if(infos.begin(), infos.end(),
                          [&](const AnglerPartInfo& candidate) { return candidate.part == part.part; });
        parts.push_back({{"category", part.category},
                         {"x", info.bounds.x},
                         {"y", info.bounds.y},
                         {"width", info.bounds.width},
                         {"height", info.bounds.height},
                         {"joint", {info.anchor.x, info.anchor.y}}});
    }
    const Json table = {{"width", kAnglerCanvas.width},
                        {"height", kAnglerCanvas.height},
                        {"parts", parts},
                        {"eyelids",
                         {{"x", kEyelidBounds.x},
                          {"y", kEyelidBounds.y},
                          {"width", kEyelidBounds.width},
                          {"height", kEyelidBounds.height}}}};
    return table.dump(1) + "\n";
}

std::string RodTable() {
    Json tips = Json::array();
    for (int bend = 0; bend < kRodBends; ++bend) {
        // The place in the array is the bend: tips[0] belongs to bend 0.
        tips.push_back({RodTip(bend).x, RodTip(bend).y});
    }
    const Json table = {{"width", kRodCanvas.width},
                        {"height", kRodCanvas.height},
                        {"pixelsPerUnit", 100},
                        {"tips", tips},
                        {"reel", {kReelPlace.x, kReelPlace.y}}};
    return table.dump(1) + "\n";
}

} // namespace art
