#include "game/match3/pieces/Water.h"

#include "engine/base/Describe.h"
#include "game/match3/engine/Slot.h"

DESCRIBE(Water) {
    type.Base<Component>();
    type.Field("slot", &Water::slot);
}
