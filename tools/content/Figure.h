#pragma once

#include "tools/content/Drawing.h"

// A drawing whose groups can move: each group with a data-pivot becomes a sprite of its own, and so does each that takes
// turns with another, like eyes that are open or closed. A template puts them together at their joints.
struct Figure {
    std::vector<Picture> parts;
    std::string templateJson;
};

Figure CutFigure(const Picture& whole, const std::string& drawing, const Painter& painter);
