#include "game/economy/products/UIBaseProduct.h"

#include "engine/base/Describe.h"

DESCRIBE(Products::UIBaseProduct) {
    type.Base<Component>();
    type.Fields<&Products::UIBaseProduct::endPointId, &Products::UIBaseProduct::text>();
}
