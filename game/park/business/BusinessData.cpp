#include "game/park/business/BusinessData.h"

#include "engine/base/Describe.h"

DESCRIBE(BusinessData::BusinessItem) {
    type.Field("name", &BusinessData::BusinessItem::name);
    type.Field("state", &BusinessData::BusinessItem::state);
    type.Field("startTime", &BusinessData::BusinessItem::startTime);
    type.Field("counter", &BusinessData::BusinessItem::counter);
    type.Field("day", &BusinessData::BusinessItem::day);
    type.Field("buildZoneID", &BusinessData::BusinessItem::buildZoneID);
    type.Field("level", &BusinessData::BusinessItem::level);
    type.Field("currentProgress", &BusinessData::BusinessItem::currentProgress);
}
DESCRIBE(BusinessData) {
    type.Field("available", &BusinessData::available);
    type.Field("upgradeFUEWatched", &BusinessData::upgradeFUEWatched);
    type.Field("business", &BusinessData::business);
}
