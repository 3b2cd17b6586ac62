/*
 * Describes the four sprite lists that dress a colour bottle, each indexed by the colour number.
 */
#include "game/match3/pieces/bottles/ColorBottleResource.h"

#include "engine/base/Describe.h"

DESCRIBE(ColorBottleResource) {
    type.Base<Asset>();
    type.Fields<&ColorBottleResource::liquid, &ColorBottleResource::liquidTop, &ColorBottleResource::bottleTop,
                &ColorBottleResource::bottleLabel>();
}
