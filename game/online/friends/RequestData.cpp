/*
 * Describes the saved inbox to the engine: the fields of a waiting present, the list of accepted
 * hearts, and the names that stand for the two request types.
 */
#include "game/online/friends/RequestData.h"

#include "engine/base/Describe.h"

DESCRIBE(RequestInfo::RequestType) {
    type.Value("Request", RequestInfo::RequestType::Request);
    type.Value("Gift", RequestInfo::RequestType::Gift);
}
DESCRIBE(RequestData::SRequest) {
    type.Fields<&RequestData::SRequest::id, &RequestData::SRequest::name, &RequestData::SRequest::pictureURL,
                &RequestData::SRequest::requestType, &RequestData::SRequest::index, &RequestData::SRequest::pack>();
}
DESCRIBE(RequestData) { type.Fields<&RequestData::requests, &RequestData::acceptedHearts>(); }
