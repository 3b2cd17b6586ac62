#include "game/quests/journal/AreaData.h"

#include "engine/base/Describe.h"

DESCRIBE(AreaData::SAreaData) {
    type.Field("unlocked", &AreaData::SAreaData::unlocked);
    type.Field("key", &AreaData::SAreaData::key);
}
DESCRIBE(AreaData) { type.Field("areas", &AreaData::areas); }
