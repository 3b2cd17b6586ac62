#include "game/match3/pieces/bottles/ColorBottleResource.h"

#include "engine/base/Describe.h"

DESCRIBE(ColorBottleResource) {
    type.Base<Asset>();
    type.Field("liquid", &ColorBottleResource::liquid);
    type.Field("liquidTop", &ColorBottleResource::liquidTop);
    type.Field("bottleTop", &ColorBottleResource::bottleTop);
    type.Field("bottleLabel", &ColorBottleResource::bottleLabel);
}
