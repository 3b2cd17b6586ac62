#pragma once

#include "engine/base/Math.h"

class Chip;

// New chips that belong to no cell yet.
struct ChipCreator {
    static Chip* GetChip(int type, Vec3 position = {});   // a Constants::ChipType; none for kinds that it cannot make
};
