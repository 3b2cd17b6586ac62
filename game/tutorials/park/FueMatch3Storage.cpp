#include "game/tutorials/park/FueMatch3Storage.h"

#include "engine/base/Describe.h"

using namespace Match3Engine;

DESCRIBE(FUEMatch3Condition) {
    type.Fields<&FUEMatch3Condition::match3Type, &FUEMatch3Condition::match3Key, &FUEMatch3Condition::level,
                &FUEMatch3Condition::stepFieldNames>();
}
DESCRIBE(FUEMatch3Data) {
    type.Fields<&FUEMatch3Data::name, &FUEMatch3Data::conditions>();
}
DESCRIBE(FueMatch3Storage) {
    type.Base<Asset>();
    type.Fields<&FueMatch3Storage::disableFUE, &FueMatch3Storage::fues>();
}
