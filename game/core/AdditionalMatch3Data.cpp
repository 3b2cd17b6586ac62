#include "game/core/AdditionalMatch3Data.h"

#include "engine/base/Describe.h"

DESCRIBE(AdditionalMatch3Data) {
    type.Field("type", &AdditionalMatch3Data::type);
    type.Field("key", &AdditionalMatch3Data::key);
    type.Field("level", &AdditionalMatch3Data::level);
    type.Field("fails", &AdditionalMatch3Data::fails);
}
