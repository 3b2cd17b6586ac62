#include "game/events/bonus/DailyBonusData.h"

#include "engine/base/Describe.h"

DESCRIBE(DailyBonusData) {
    type.Field("day", &DailyBonusData::day);
    type.Field("lastTime", &DailyBonusData::lastTime);
    type.Field("index", &DailyBonusData::index);
}
