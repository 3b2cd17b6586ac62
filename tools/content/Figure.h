#pragma once

#include "tools/content/Drawing.h"

// A drawing whose groups have a data-pivot is a figure that can move: each such group becomes a sprite of its own, and a
// template puts them together at their joints. What has no joint of its own stays with the group around it.
struct Figure {
    std::vector<Picture> parts;
    std::string templateJson;
};

bool IsFigure(std::string_view drawing);
Figure CutFigure(const Picture& whole, const std::string& drawing, const std::string& bundle, const Painter& painter);
