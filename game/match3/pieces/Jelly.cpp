#include "game/match3/pieces/Jelly.h"

#include "engine/base/Describe.h"

DESCRIBE(Jelly) {
    type.Base<Immovable>();
    type.Field("level", &Jelly::level);
}
