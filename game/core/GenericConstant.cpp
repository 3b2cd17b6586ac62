#include "game/core/GenericConstant.h"

#include "engine/base/Describe.h"

DESCRIBE(IntConstant) {
    type.Fields<&IntConstant::key, &IntConstant::value>();
}
DESCRIBE(FloatConstant) {
    type.Fields<&FloatConstant::key, &FloatConstant::value>();
}
DESCRIBE(StringConstant) {
    type.Fields<&StringConstant::key, &StringConstant::value>();
}
