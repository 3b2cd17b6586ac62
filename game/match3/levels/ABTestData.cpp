#include "game/match3/levels/ABTestData.h"

#include "engine/base/Describe.h"

DESCRIBE(ABTestData) {
    type.Fields<&ABTestData::groupId, &ABTestData::level, &ABTestData::variant>();
}
