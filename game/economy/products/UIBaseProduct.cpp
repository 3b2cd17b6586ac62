#include "game/economy/products/UIBaseProduct.h"

#include "engine/base/Describe.h"

DESCRIBE(Products::UIBaseProduct) {
    type.Base<Component>();
    type.Field("endPointId", &Products::UIBaseProduct::endPointId);
    type.Field("text", &Products::UIBaseProduct::text);
}
