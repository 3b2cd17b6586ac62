#include "game/match3/pieces/Obstacle.h"

#include "engine/base/Describe.h"

DESCRIBE(Obstacle) {
    type.Base<Immovable>();
    type.Field("passable", &Obstacle::passable);
}
