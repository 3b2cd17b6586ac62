#pragma once

#include "game/match3/pieces/Collectible.h"

// Counts when its chip goes.
class Acorn : public Collectible {};
