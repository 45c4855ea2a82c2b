#include "art/tool/PlaceTable.h"

#include "art/scenery/Places.h"

#include <cstdio>

namespace art {

namespace {

using namespace scenery;

std::string json(Point point) {
    char text[48];
    std::snprintf(text, sizeof text, "[%.2f, %.2f]", point.x, point.y);
    return text;
}

std::string json(const std::vector<Cell>& cells) {
    std::string text;
    for (const Cell cell : cells) {
        text += (text.empty() ? "[" : ", [") + std::to_string(cell.column) + ", " + std::to_string(cell.row) +
                ']';
    }
    return text;
}

std::string json(const Place& place) {
    const WaterArea area = waterArea(place);
    std::string text = "  {\"base\": " + std::to_string(place.base) +
                       ", \"spot\": " + std::to_string(place.spot) + ", \"name\": \"" + place.name +
                       "\",\n   \"center\": " + json(area.centre) + ", \"leftUp\": " + json(area.leftUp) +
                       ", \"leftDown\": " + json(area.leftDown) + ", \"rightDown\": " + json(area.rightDown) +
                       ", \"rightUp\": " + json(area.rightUp) + ",\n   \"snags\": [" + json(snags(place)) +
                       "],\n   \"depths\": [";
    const DepthGrid depths = depthGrid(place);
    for (std::size_t i = 0; i < depths.size(); ++i) {
        text += (i == 0 ? "" : i % kDepthCells == 0 ? ",\n     " : ", ") + std::to_string(depths[i]);
    }
    return text + "]}";
}

} // namespace

std::string placeTable() {
    std::string table;
    for (const Place& place : fishingPlaces()) {
        table += (table.empty() ? "[\n" : ",\n") + json(place);
    }
    return table + "\n]\n";
}

} // namespace art
