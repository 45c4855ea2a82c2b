/*
 * Builds the JSON text of the places by joining strings. Json has an overload for each type; those
 * for lists return their items without the outer brackets, which the overload for a place adds
 * around them. So an empty list becomes [] there.
 */
#include "art/tool/PlaceTable.h"

#include "art/scenery/Places.h"

#include <cstdio>

namespace art {

namespace {

using namespace scenery;

// Two decimals for each coordinate, as in [1.50, -2.25].
std::string Json(Point point) {
    char text[48];
    std::snprintf(text, sizeof text, "[%.2f, %.2f]", point.x, point.y);
    return text;
}

std::string Json(const std::vector<Cell>& cells) {
    std::string text;
    for (const Cell cell : cells) {
        text += (text.empty() ? "[" : ", [") + std::to_string(cell.column) + ", " + std::to_string(cell.row) +
                ']';
    }
    return text;
}

std::string Json(const std::vector<Point>& points) {
    std::string text;
    for (const Point point : points) {
        // No bracket in the separator, unlike for cells: a point brings its own.
        text += (text.empty() ? "" : ", ") + Json(point);
    }
    return text;
}

std::string Json(const std::vector<Obstacle>& obstacles) {
    std::string text;
    for (const Obstacle& one : obstacles) {
        // Two opposite corners: [[left, bottom], [right, top]].
        text += (text.empty() ? "[" : ", [") + Json(Point{one.left, one.bottom}) + ", " +
                Json(Point{one.right, one.top}) + ']';
    }
    return text;
}

std::string Json(const Place& place) {
    const WaterArea area = WaterAreaOf(place);
    // The name goes in as it is, so it must hold no quotation marks or backslashes.
    std::string text = "  {\"base\": " + std::to_string(place.base) +
                       ", \"spot\": " + std::to_string(place.spot) + ", \"name\": \"" + place.name +
                       "\",\n   \"center\": " + Json(area.centre) + ", \"leftUp\": " + Json(area.leftUp) +
                       ", \"leftDown\": " + Json(area.leftDown) + ", \"rightDown\": " + Json(area.rightDown) +
                       ", \"rightUp\": " + Json(area.rightUp) + ",\n   \"snags\": [" + Json(SnagsOf(place)) +
                       "],\n   \"shoreline\": [" + Json(ShorelineOf(place)) + "],\n   \"obstacles\": [" +
                       Json(ObstaclesOf(place)) + "],\n   \"depths\": [";
    const DepthGrid depths = DepthsOf(place);
    for (std::size_t i = 0; i < depths.size(); ++i) {
        // One flat array; only the line breaks show the rows, one after each kDepthCells numbers.
        text += (i == 0 ? "" : i % kDepthCells == 0 ? ",\n     " : ", ") + std::to_string(depths[i]);
    }
    return text + "]}";
}

} // namespace

std::string PlaceTable() {
    std::string table;
    for (const Place& place : FishingPlaces()) {
        // The opening bracket comes with the first place, so there has to be one.
        table += (table.empty() ? "[\n" : ",\n") + Json(place);
    }
    return table + "\n]\n";
}

} // namespace art
