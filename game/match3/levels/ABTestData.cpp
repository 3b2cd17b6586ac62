#include "game/match3/levels/ABTestData.h"

#include "engine/base/Describe.h"

DESCRIBE(ABTestData) {
    type.Field("groupId", &ABTestData::groupId);
    type.Field("level", &ABTestData::level);
    type.Field("variant", &ABTestData::variant);
}
