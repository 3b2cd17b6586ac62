#include "engine/graphics/SortingGroup.h"

#include "engine/base/Describe.h"

DESCRIBE(SortingGroup) {
    type.Base<Component>();
    type.Field("sortingLayer", &SortingGroup::sortingLayer);
    type.Field("sortingOrder", &SortingGroup::sortingOrder);
}
