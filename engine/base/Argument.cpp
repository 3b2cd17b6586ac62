#include "engine/base/Argument.h"

#include "engine/base/Json.h"

static Json AsJson(const Argument& argument) {
    struct {
        Json operator()(std::monostate) { return {}; }
        Json operator()(bool v) { return v; }
        Json operator()(int v) { return v; }
        Json operator()(float v) { return static_cast<double>(v); }
        Json operator()(const std::string& v) { return v; }
        Json operator()(EventRecord*) { return {}; }
    } convert;
    return std::visit(convert, argument.value);
}

Argument Argument::Of(const Json& json) {
    switch (json.GetKind()) {
        case Json::Kind::None: return {};
        case Json::Kind::Bool: return json.AsBool();
        case Json::Kind::Whole: return json.AsInt();
        case Json::Kind::Real: return json.AsFloat();
        default: return json.AsText();
    }
}

bool Argument::AsBool() const { return AsJson(*this).AsBool(); }
int Argument::AsInt() const { return AsJson(*this).AsInt(); }
float Argument::AsFloat() const { return AsJson(*this).AsFloat(); }
std::string Argument::AsText() const { return AsJson(*this).AsText(); }
EventRecord* Argument::AsEvent() const {
    auto* record = std::get_if<EventRecord*>(&value);
    return record ? *record : nullptr;
}
