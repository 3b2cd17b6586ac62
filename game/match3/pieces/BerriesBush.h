#pragma once

#include "game/match3/pieces/Block.h"

// Gives a berry for every hit.
class BerriesBush : public Block {};
