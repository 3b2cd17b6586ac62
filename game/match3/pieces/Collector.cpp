#include "game/match3/pieces/Collector.h"

#include "engine/base/Describe.h"

DESCRIBE(Collector) { type.Base<Immovable>(); }
