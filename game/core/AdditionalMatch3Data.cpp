#include "game/core/AdditionalMatch3Data.h"

#include "engine/base/Describe.h"

DESCRIBE(AdditionalMatch3Data) {
    type.Fields<&AdditionalMatch3Data::type, &AdditionalMatch3Data::key, &AdditionalMatch3Data::level,
                &AdditionalMatch3Data::fails>();
}
