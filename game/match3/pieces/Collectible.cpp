#include "game/match3/pieces/Collectible.h"

#include "engine/base/Describe.h"

DESCRIBE(Collectible) {
    type.Base<Component>();
    type.Field("cId", &Collectible::cId);
}
