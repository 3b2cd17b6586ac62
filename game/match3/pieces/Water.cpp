#include "game/match3/pieces/Water.h"

#include "engine/base/Describe.h"
#include "game/match3/board/Slot.h"

DESCRIBE(Water) {
    type.Base<Component>();
    type.Field("slot", &Water::slot);
}
