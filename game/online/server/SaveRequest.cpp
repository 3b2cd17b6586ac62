#include "game/online/server/SaveRequest.h"

#include "engine/base/Describe.h"
#include "game/save/SaveUserData.h"

DESCRIBE(SaveResponceData) {
    type.Field("state", &SaveResponceData::written);
    type.Fields<&SaveResponceData::date, &SaveResponceData::ts, &SaveResponceData::debug, &SaveResponceData::qa,
                &SaveResponceData::uls>();
    type.AfterReading(&SaveResponceData::ReadState);
}
DESCRIBE(SaveResponce) {
    type.Base<BaseServerResponce>();
    type.Field<&SaveResponce::data>();
}

std::string SaveRequest::ToString() const {
    Json about = Json::Object();
    Json& paid = about.Set("payments", Json::List());
    for (const std::string& payment : payments) paid.Add(payment);
    about.Set("lang", lang);
    about.Set("previous", previous);
    return "{\"state\":" + (state ? state->ToText() : "null") + "," + about.Write().substr(1);
}

// A record without the player's progress is no save, and must never take the place of one.
void SaveResponceData::ReadState() {
    const Json json = std::exchange(written, {});
    if (!json["progressData"].IsObject()) return;
    state = std::make_shared<SaveUserData>();
    Reading reading;
    ReadFields(*FindType(typeid(SaveUserData)), state.get(), json, reading);
}
