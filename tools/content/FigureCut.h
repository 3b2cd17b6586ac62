#pragma once

#include "tools/content/Drawing.h"

// A drawing whose groups can move: each group with a data-pivot becomes a sprite of its own, and so does each that
// takes turns with another, like eyes that are open or closed. A sheet says how they hang together.
struct FigureCut {
    std::vector<Picture> parts;
    std::string sheet;   // a FigureSheet
};

FigureCut CutFigure(const Picture& whole, const std::string& drawing, const Painter& painter);
