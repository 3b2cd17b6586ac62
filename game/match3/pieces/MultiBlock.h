#pragma once

#include "game/match3/pieces/Block.h"

// One block over a whole rectangle of cells.
class MultiBlock : public Block {};
