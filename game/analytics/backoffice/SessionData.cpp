#include "game/analytics/backoffice/SessionData.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"

DESCRIBE(Backoffice::CustomSerializable) {}
DESCRIBE(Backoffice::AdditionalParamsSessionData) { type.Base<Backoffice::CustomSerializable>(); }
DESCRIBE(Backoffice::CustomParamsSessionData) { type.Base<Backoffice::CustomSerializable>(); }

namespace Backoffice {

static void AppendMember(std::string& out, const std::string& key, const std::string& value) {
    AppendJsonText(out, key);
    out += ':' + value + ',';
}
static std::string Quoted(const std::string& text) {
    std::string quoted;
    AppendJsonText(quoted, text);
    return quoted;
}

std::string SParam::ToString() const {
    if (auto* number = std::get_if<int>(&value)) return std::to_string(*number);
    if (auto* number = std::get_if<float>(&value)) return FormatNumber(*number);
    return Quoted(std::get<std::string>(value));
}

// --- numbered places

AdditionalParamsSessionData AdditionalParamsSessionData::Resources(std::initializer_list<int> slots) {
    AdditionalParamsSessionData data;
    for (int slot : slots) data.params.emplace_back(slot, fmt::format("resource{}_id", slot), fmt::format("resource_amount_{}", slot));
    return data;
}

AdditionalParamsSessionData AdditionalParamsSessionData::Attributes(std::initializer_list<int> slots) {
    AdditionalParamsSessionData data;
    for (int slot : slots) {
        if (slot <= 10) data.params.emplace_back(slot, fmt::format("attribute_name{}", slot), fmt::format("attribute_value{}", slot));
        else data.params.emplace_back(slot, fmt::format("event_attribute{}_name", slot), fmt::format("event_attribute{}_value", slot));
    }
    return data;
}

SessionParam* AdditionalParamsSessionData::operator[](int slot) {
    for (SessionParam& param : params)
        if (param.id == slot) return &param;
    return nullptr;
}

void AdditionalParamsSessionData::Set(int slot, std::string key, SParam value) {
    if (SessionParam* param = (*this)[slot]) param->Set(std::move(key), std::move(value));
}

std::string AdditionalParamsSessionData::ToString() const {
    std::string out;
    for (const SessionParam& param : params) {
        AppendMember(out, param.ParamKeyId(), Quoted(param.ParamKey()));
        AppendMember(out, param.ParamValueId(), param.ParamValue().ToString());
    }
    return out;
}

// --- named ones

CustomSessionParam* CustomParamsSessionData::operator[](std::string_view key) {
    for (CustomSessionParam& param : params)
        if (param.Key() == key) return &param;
    return nullptr;
}
CustomSessionParam* CustomParamsSessionData::operator[](int id) {
    for (CustomSessionParam& param : params)
        if (param.id == id) return &param;
    return nullptr;
}

std::string CustomParamsSessionData::ToString() const {
    std::string out;
    for (const CustomSessionParam& param : params) AppendMember(out, param.Key(), param.Value().ToString());
    return out;
}

}   // namespace Backoffice
