#pragma once

#include "engine/scene/Component.h"

// Stands between two cells: chips neither fall nor swap across it. Lines and blasts do not mind.
class Wall : public Component {
 public:
    int x = 4, y = 3;   // the cell to its left or below it
    bool h = false;     // horizontal: between that cell and the one above

    void Initialize();   // without a cell on both sides it goes
};
