#pragma once

#include "game/match3/pieces/Collectible.h"

// A jar that is gathered at the bottom of the board.
class Juice : public Collectible {};
