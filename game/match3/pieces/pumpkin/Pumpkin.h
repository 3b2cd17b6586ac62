#pragma once

#include "game/match3/board/Ability.h"

// Covers a rectangle of cells and fills with every blow beside it; full, it bursts over the whole board.
class Pumpkin : public Ability {};
