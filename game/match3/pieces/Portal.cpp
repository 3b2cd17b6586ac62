#include "game/match3/pieces/Portal.h"

#include "engine/base/Describe.h"

DESCRIBE(Portal) {
    type.Base<Immovable>();
    type.Field("isInput", &Portal::isInput);
    type.Field("Connected", &Portal::Connected);
}
