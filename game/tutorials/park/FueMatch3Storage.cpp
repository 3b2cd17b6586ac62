#include "game/tutorials/park/FueMatch3Storage.h"

#include "engine/base/Describe.h"

using namespace Match3Engine;

DESCRIBE(FUEMatch3Condition) {
    type.Field("match3Type", &FUEMatch3Condition::match3Type);
    type.Field("match3Key", &FUEMatch3Condition::match3Key);
    type.Field("level", &FUEMatch3Condition::level);
    type.Field("stepFieldNames", &FUEMatch3Condition::stepFieldNames);
}
DESCRIBE(FUEMatch3Data) {
    type.Field("name", &FUEMatch3Data::name);
    type.Field("conditions", &FUEMatch3Data::conditions);
}
DESCRIBE(FueMatch3Storage) {
    type.Base<Asset>();
    type.Field("disableFUE", &FueMatch3Storage::disableFUE);
    type.Field("fues", &FueMatch3Storage::fues);
}
