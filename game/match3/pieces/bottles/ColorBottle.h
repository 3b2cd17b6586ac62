#pragma once

#include "game/match3/pieces/Block.h"

// Wants to be filled with fruit of one colour after another.
class ColorBottle : public Block {};
