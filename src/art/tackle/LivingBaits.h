#pragma once

#include "art/draw/SvgDrawing.h"

#include <string_view>
#include <vector>

namespace art {

/// A soft body along a curve, thickest at a share of its length.
struct Tube {
    std::vector<Point> spine;
    double width = 10;
    double thickest = 0.5;
    double ends = 0.3; // thickness at both ends as a share of the width
    Colour colour;
    int rings = 0;
};

void DrawTube(SvgDrawing& drawing, const Tube& tube);

/// Baits that crawl, fly or swim.
SvgDrawing DrawWorm();
SvgDrawing DrawNightcrawler();
SvgDrawing DrawMidgeLarva();
SvgDrawing DrawMaggot();
SvgDrawing DrawLeech();
SvgDrawing DrawNereis();
SvgDrawing DrawCaddis();
SvgDrawing DrawBeetle();
SvgDrawing DrawGrasshopper();
SvgDrawing DrawDragonfly();
SvgDrawing DrawMayfly();
SvgDrawing DrawMoleCricket();
SvgDrawing DrawCrawfishNeck();
SvgDrawing DrawShrimp();
SvgDrawing DrawSquid();
SvgDrawing DrawLiveBait();
SvgDrawing DrawAnimal(std::string_view russianName);

} // namespace art
