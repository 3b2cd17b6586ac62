#include "game/core/GenericConstant.h"

#include "engine/base/Describe.h"

DESCRIBE(IntConstant) {
    type.Field("key", &IntConstant::key);
    type.Field("value", &IntConstant::value);
}
DESCRIBE(FloatConstant) {
    type.Field("key", &FloatConstant::key);
    type.Field("value", &FloatConstant::value);
}
DESCRIBE(StringConstant) {
    type.Field("key", &StringConstant::key);
    type.Field("value", &StringConstant::value);
}
