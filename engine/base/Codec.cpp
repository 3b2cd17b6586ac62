#include "engine/base/Codec.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"

void Reading::Report(int line, const std::string& mistake) { Log::Warning("line {}: {}", line, mistake); }
Object* Reading::FindReference(const Json&, const std::type_info&) { return nullptr; }
Object* Reading::ReadReference(const Json& json, const std::type_info& wanted) {
    return json.IsNone() || (json.IsText() && json.Text().empty()) ? nullptr : FindReference(json, wanted);
}
void Reading::ReportValue(const Json& value, const char* mistake) { Report(value.line, KeyOf(value) + " " + mistake); }
void Writing::WriteReference(std::string& out, Object*) { out += "null"; }

std::string KeyOf(const Json& json) { return json.name.empty() ? "an entry" : "'" + json.name + "'"; }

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

Object* CopyOf(const Object* original, const CopyMap& copies) {
    auto found = copies.find(original);
    return found == copies.end() ? nullptr : found->second;
}

void ReadItems(const Codec& list, const Json& json, void* value, Reading& reading) {
    if (!json.IsList()) {
        if (json) reading.ReportValue(json, "must be a list");
        return;
    }
    if (list.resize) list.resize(value, 0), list.resize(value, json.Size());
    for (size_t i = 0; i < std::min(list.size(value), json.Size()); ++i) list.items->read(json[i], list.element(value, i), reading);
}

void WriteItems(const Codec& list, const void* value, std::string& out, Writing& writing) {
    out += '[';
    for (size_t i = 0; i < list.size(value); ++i) {
        if (i) out += ',';
        list.items->write(list.element(const_cast<void*>(value), i), out, writing);
    }
    out += ']';
}

void CopyItems(const Codec& list, const void* from, void* to) {
    if (list.resize) list.resize(to, list.size(from));
    for (size_t i = 0; i < list.size(from); ++i) list.items->copy(list.element(const_cast<void*>(from), i), list.element(to, i));
}

void RemapItems(const Codec& list, void* value, const CopyMap& copies) {
    for (size_t i = 0; i < list.size(value); ++i) list.items->remap(list.element(value, i), copies);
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

template <class V>
struct ValueCodec<V, std::enable_if_t<std::is_arithmetic_v<V>>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            V& v = *static_cast<V*>(value);
            bool fits = json.IsNumber() || json.GetKind() == Json::Kind::Bool || json.IsText();
            if (reading.strict && json.IsText())   // saves and servers write numbers as texts; anything else keeps the default
                fits = std::is_same_v<V, bool> ? json.AsBool(true) == json.AsBool(false) : json.AsReal(0) == json.AsReal(1);
            if (!fits && !json.IsNone()) return reading.ReportValue(json, "must be a number or a truth value");
            if constexpr (std::is_same_v<V, bool>) v = json.AsBool(v);
            else if constexpr (std::is_floating_point_v<V>) v = static_cast<V>(json.AsReal(v));
            else if constexpr (sizeof(V) <= 4 && std::is_signed_v<V>) v = static_cast<V>(json.AsInt(v));
            else v = static_cast<V>(json.AsWhole(static_cast<int64_t>(v)));
        };
        codec.write = [](const void* value, std::string& out, Writing&) {
            V v = *static_cast<const V*>(value);
            if constexpr (std::is_same_v<V, bool>) out += v ? "true" : "false";
            else if constexpr (std::is_floating_point_v<V>) AppendJsonNumber(out, v);
            else out += std::to_string(v);
        };
        return codec;
    }
};

template <>
struct ValueCodec<std::string> {
    static Codec Make() {
        Codec codec;
        codec.isText = true;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            if (json.IsList() || json.IsObject()) return reading.ReportValue(json, "must be a text");
            *static_cast<std::string*>(value) = json.AsText();
        };
        codec.write = [](const void* value, std::string& out, Writing&) {
            AppendJsonText(out, *static_cast<const std::string*>(value));
        };
        return codec;
    }
};

// Vectors and colours: objects in saves; content may also write [1, 2, 3] and "#RRGGBBAA".
template <class V, int N>
struct NumbersCodec {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            static const char* const names[2][4] = {{"x", "y", "z", "w"}, {"r", "g", "b", "a"}};
            static const char* const rectNames[4] = {"x", "y", "width", "height"};
            constexpr bool isColor = std::is_same_v<V, Color>;
            float* numbers = reinterpret_cast<float*>(value);
            if constexpr (isColor) {
                if (json.IsText()) {
                    unsigned r, g, b, a = 255;
                    int read = std::sscanf(json.Text().c_str(), "#%2x%2x%2x%2x", &r, &g, &b, &a);
                    if (read < 3) return reading.Report(json.line, KeyOf(json) + " is no colour: " + json.Text());
                    *static_cast<V*>(value) = {r / 255.f, g / 255.f, b / 255.f, a / 255.f};
                    return;
                }
            }
            if (json.IsList()) {
                for (int i = 0; i < N && i < static_cast<int>(json.Size()); ++i) numbers[i] = json[i].AsFloat();
                return;
            }
            if (!json.IsObject()) {
                if (json.IsNumber() && !isColor)
                    for (int i = 0; i < N; ++i) numbers[i] = json.AsFloat();
                else if (json) reading.ReportValue(json, "must be a list of numbers");
                return;
            }
            for (int i = 0; i < N; ++i)
                numbers[i] = json[std::is_same_v<V, Rect> ? rectNames[i] : names[isColor][i]].AsFloat(numbers[i]);
        };
        codec.write = [](const void* value, std::string& out, Writing&) {
            static const char* const names[3][4] = {
                {"{\"x\":", ",\"y\":", ",\"z\":", ",\"w\":"},
                {"{\"r\":", ",\"g\":", ",\"b\":", ",\"a\":"},
                {"{\"x\":", ",\"y\":", ",\"width\":", ",\"height\":"},
            };
            constexpr int kind = std::is_same_v<V, Color> + 2 * std::is_same_v<V, Rect>;
            const float* numbers = reinterpret_cast<const float*>(value);
            for (int i = 0; i < N; ++i) {
                out += names[kind][i];
                AppendJsonNumber(out, numbers[i]);
            }
            out += '}';
        };
        return codec;
    }
};
template <> struct ValueCodec<Vec2> : NumbersCodec<Vec2, 2> {};
template <> struct ValueCodec<Vec3> : NumbersCodec<Vec3, 3> {};
template <> struct ValueCodec<Vec4> : NumbersCodec<Vec4, 4> {};
template <> struct ValueCodec<Quat> : NumbersCodec<Quat, 4> {};
template <> struct ValueCodec<Color> : NumbersCodec<Color, 4> {};
template <> struct ValueCodec<Rect> : NumbersCodec<Rect, 4> {};

template <>
struct ValueCodec<Color32> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            Color color = Color::From(*static_cast<Color32*>(value));
            CodecOf<Color>().read(json, &color, reading);
            *static_cast<Color32*>(value) = color;
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            Color color = Color::From(*static_cast<const Color32*>(value));
            CodecOf<Color>().write(&color, out, writing);
        };
        return codec;
    }
};

// Free JSON kept as it is.
template <>
struct ValueCodec<Json> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading&) { *static_cast<Json*>(value) = json; };
        codec.write = [](const void* value, std::string& out, Writing&) { out += static_cast<const Json*>(value)->Write(); };
        return codec;
    }
};

template const Codec& CodecOf<bool>();
template const Codec& CodecOf<int>();
template const Codec& CodecOf<unsigned>();
template const Codec& CodecOf<int64_t>();
template const Codec& CodecOf<float>();
template const Codec& CodecOf<std::string>();
template const Codec& CodecOf<Vec2>();
template const Codec& CodecOf<Vec3>();
template const Codec& CodecOf<Vec4>();
template const Codec& CodecOf<Quat>();
template const Codec& CodecOf<Rect>();
template const Codec& CodecOf<Color>();
template const Codec& CodecOf<Color32>();
template const Codec& CodecOf<Json>();
template const Codec& CodecOf<std::vector<int>>();
template const Codec& CodecOf<std::vector<float>>();
template const Codec& CodecOf<std::vector<std::string>>();
