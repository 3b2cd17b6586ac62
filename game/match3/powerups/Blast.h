#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "game/match3/board/Interact.h"
#include "game/match3/board/Utils.h"

class Slot;

// What all explosions do to the cells around them and to the chips there.
struct Blast {
    using Map = std::vector<CellOffset>;   // cells, seen from the middle
    enum class Layers { HoldChips, LetChipsFly };   // those that lie on a cell

    // Pushes the chips of these cells away, the nearer the harder, and destroys them a moment later. Returns the seconds
    // of the longest push.
    static float Destroy(const Map& map, const Slot& middle, int radius, Interact::Explosion type, Layers layers);
    // Only pushes, the outer ones hardest: the ring around what is destroyed.
    static void Shake(const Map& ring, const Slot& middle, Vec3 from, int radius);

    static void Explode(Slot& slot, Interact::Explosion type, float delay);   // never in this frame
    static void Flash(Slot& slot);
};
