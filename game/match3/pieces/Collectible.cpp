/*
 * Takes its goal id from the chip found beside it; without a chip, cId keeps the value it had.
 */
#include "game/match3/pieces/Collectible.h"

#include "engine/base/Describe.h"
#include "engine/scene/SceneObject.h"
#include "game/match3/board/Chip.h"

DESCRIBE(Collectible) {
    type.Base<Component>();
    type.Field<&Collectible::cId>();
}

void Collectible::WhenCreated() {
    ChipBehaviour::WhenCreated();
    chip = Get<Chip>();
    if (chip) cId = chip->id;
}
