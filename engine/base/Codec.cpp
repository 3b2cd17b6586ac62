#include "engine/base/Codec.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"

void Reading::Report(int line, const std::string& mistake) { Log::Warning("line {}: {}", line, mistake); }
Object* Reading::FindReference(const Json&, const std::type_info&) { return nullptr; }
void Writing::WriteReference(std::string& out, Object*) { out += "null"; }

// The address of the same object as one of its described bases.
void* RecordAsBase(void* self, const TypeInfo& made, const TypeInfo& wanted) {
    for (const TypeInfo* type = &made; type != &wanted; type = type->Base()) self = type->ToBase(self);
    return self;
}

void ReadFields(const TypeInfo& type, void* self, const Json& json, Reading& reading) {
    if (!json.IsObject()) {
        if (json) reading.Report(json.line, fmt::format("{} must be an object with the fields of {}", KeyOf(json), type.name));
        return;
    }
    for (const Json& member : json) {
        void* owner = self;
        const FieldInfo* field = type.FindField(member.name, owner);
        if (field)
            field->codec->read(member, static_cast<char*>(owner) + field->offset, reading);
        else if (reading.strict && member.name != "type" && member.name != "id")
            reading.Report(member.line, fmt::format("{} has no field '{}'", type.name, member.name));
    }
    type.CallHooks(self, &TypeInfo::afterReading);
}

void WriteFields(const TypeInfo& type, const void* constSelf, std::string& out, Writing& writing) {
    void* self = const_cast<void*>(constSelf);   // the hooks before writing bring the record up to date
    type.CallHooks(self, &TypeInfo::beforeWriting);
    out += '{';
    bool first = true;
    type.EachField(self, [&](const FieldInfo& field, void* value) {
        if (!field.saved) return;
        if (!first) out += ',';
        first = false;
        AppendJsonText(out, field.name);
        out += ':';
        field.codec->write(value, out, writing);
    });
    out += '}';
}

void CopyFields(const TypeInfo& type, const void* from, void* to) {
    void* source = const_cast<void*>(from);
    for (const TypeInfo* at = &type; at; at = at->Base()) {
        for (const FieldInfo& field : at->Fields())
            field.codec->copy(static_cast<char*>(source) + field.offset, static_cast<char*>(to) + field.offset);
        if (at->Base()) source = at->ToBase(source), to = at->ToBase(to);
    }
}

CopyFacts FactsOf(const Codec& codec) {
    if (codec.items) return FactsOf(*codec.items);
    const TypeInfo* type = codec.record ? codec.record() : nullptr;
    if (!type) return {codec.remap != nullptr, codec.hasOwnCopy};
    return type->EnumValues().empty() ? type->Facts() : CopyFacts();
}

CopyFacts TypeInfo::Facts() const {
    if (facts) return *facts;
    facts.emplace();   // ends the walk through records that hold lists of themselves
    CopyFacts all = base ? base->Facts() : CopyFacts();
    for (const FieldInfo& field : fields) {
        CopyFacts own = FactsOf(*field.codec);
        all.holdsReferences |= own.holdsReferences;
        all.hasOwnCopy |= own.hasOwnCopy;
    }
    facts = all;
    return all;
}

void RemapFields(const TypeInfo& type, void* self, const CopyMap& copies) {
    if (!type.Facts().holdsReferences) return;
    for (const TypeInfo* at = &type; at; at = at->Base()) {
        for (const FieldInfo& field : at->Fields())
            if (field.codec->remap) field.codec->remap(static_cast<char*>(self) + field.offset, copies);
        if (at->Base()) self = at->ToBase(self);
    }
}

// A save of another version, or from outside, may hold a number that nobody here knows.
static int64_t ReadEnumNumber(const TypeInfo& type, const Json& json, int64_t otherwise, Reading& reading) {
    const int64_t number = json.AsWhole(otherwise);
    if (number == otherwise || type.EnumValues().empty() ||
        std::ranges::find(type.EnumValues(), number, &EnumValue::value) != type.EnumValues().end())
        return number;
    reading.Report(json.line, fmt::format("{} has no value {}", type.name, number));
    return otherwise;
}

// A name, several joined by commas (a bit set), or the number.
int64_t ReadEnum(const TypeInfo& type, const Json& json, int64_t otherwise, Reading& reading) {
    if (!json.IsText()) return ReadEnumNumber(type, json, otherwise, reading);
    int64_t value = 0;
    std::string_view rest = json.Text();
    while (!rest.empty()) {
        size_t comma = std::min(rest.find(','), rest.size());
        std::string_view name = rest.substr(0, comma);
        rest.remove_prefix(std::min(comma + 1, rest.size()));
        while (name.starts_with(' ')) name.remove_prefix(1);
        while (name.ends_with(' ')) name.remove_suffix(1);
        if (const EnumValue* entry = type.FindEnum(name)) {
            value |= entry->value;
        } else if (Json number = Json(name); number.AsReal(0.5) != 0.5) {
            value |= number.AsWhole();
        } else {
            reading.Report(json.line, fmt::format("{} has no value '{}'", type.name, name));
            return otherwise;
        }
    }
    return value;
}

std::shared_ptr<void> ReadRecordByType(const Json& json, const TypeInfo& wanted, Reading& reading, const TypeInfo*& made) {
    made = &wanted;
    if (json.Has("type")) {
        made = FindType(json["type"].Text());
        if (!made || !made->Is(wanted)) {
            reading.Report(json.line, fmt::format("there is no kind of {} named '{}'", wanted.name, json["type"].Text()));
            return nullptr;
        }
    }
    if (!made->createRecord) {
        reading.Report(json.line, fmt::format("a {} needs a \"type\"", wanted.name));
        return nullptr;
    }
    std::shared_ptr<void> record = made->createRecord();
    ReadFields(*made, record.get(), json, reading);
    return record;
}
