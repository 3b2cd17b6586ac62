/*
 * Describes a group's layer and order on top of Component's description.
 */
#include "engine/graphics/SortingGroup.h"

#include "engine/base/Describe.h"

DESCRIBE(SortingGroup) {
    type.Base<Component>();
    type.Fields<&SortingGroup::sortingLayer, &SortingGroup::sortingOrder>();
}
