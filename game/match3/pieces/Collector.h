#pragma once

#include "game/match3/pieces/Immovable.h"

// Marks the cell in which fallen things are gathered.
class Collector : public Immovable {};
