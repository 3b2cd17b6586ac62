#pragma once

#include <string>

#include "engine/scene/Component.h"

// Draws all that hangs below it as one thing: among themselves its renderers lie as their own orders say, and nothing
// of another figure comes between them. A renderer finds its group whenever it is enabled.
class SortingGroup : public Component {
 public:
    std::string sortingLayer = "Default";
    int sortingOrder = 0;
};
