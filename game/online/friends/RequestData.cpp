#include "game/online/friends/RequestData.h"

#include "engine/base/Describe.h"

DESCRIBE(RequestInfo::RequestType) {
    type.Value("Request", RequestInfo::RequestType::Request);
    type.Value("Gift", RequestInfo::RequestType::Gift);
}
DESCRIBE(RequestData::SRequest) {
    type.Field("id", &RequestData::SRequest::id);
    type.Field("name", &RequestData::SRequest::name);
    type.Field("pictureURL", &RequestData::SRequest::pictureURL);
    type.Field("requestType", &RequestData::SRequest::requestType);
    type.Field("index", &RequestData::SRequest::index);
    type.Field("pack", &RequestData::SRequest::pack);
}
DESCRIBE(RequestData) { type.Field("requests", &RequestData::requests); }
