#pragma once

// How values of each kind are read, written, copied and printed. Only descriptions (Describe.h) need this header.

#include <array>
#include <cstdio>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/base/TypeInfo.h"

// What reading needs to know of its surroundings: where mistakes are reported and how references are found.
class Reading {
 public:
    virtual ~Reading() = default;
    // An unknown field, a wrong type, a missing name. Reading goes on with what it has.
    virtual void Report(int line, const std::string& mistake);
    // Finds what a reference in the content means; `wanted` is the described or plain type it must have.
    virtual Object* FindReference(const Json& json, const std::type_info& wanted);
    bool strict = false;   // report unknown fields
};

// The same for writing.
class Writing {
 public:
    virtual ~Writing() = default;
    virtual void WriteReference(std::string& out, Object* object);
};

// From each original to its copy, while a subtree is cloned.
using CopyMap = std::unordered_map<const Object*, Object*>;

// How a mistake calls the value that it is about.
inline std::string KeyOf(const Json& json) { return json.name.empty() ? "an entry" : "'" + json.name + "'"; }

struct Codec {
    const TypeInfo* (*record)() = nullptr;   // for described records and enumerations
    void (*read)(const Json&, void* value, Reading&) = nullptr;
    void (*write)(const void* value, std::string& out, Writing&) = nullptr;
    void (*copy)(const void* from, void* to) = nullptr;
    void (*remap)(void* value, const CopyMap&) = nullptr;   // none when the value can hold no reference
    std::shared_ptr<void> (*make)() = nullptr;              // a new value of this kind

    // Lists, for XML and for paths such as "slots[3].chip".
    size_t (*size)(const void* value) = nullptr;
    void* (*element)(void* value, size_t index) = nullptr;
    void (*resize)(void* value, size_t size) = nullptr;
    const Codec* items = nullptr;
    bool isText = false;
    bool hasOwnCopy = false;                                // see CopyFacts
};

void ReadFields(const TypeInfo& type, void* self, const Json& json, Reading& reading);
void WriteFields(const TypeInfo& type, const void* self, std::string& out, Writing& writing);
void CopyFields(const TypeInfo& type, const void* from, void* to);
void RemapFields(const TypeInfo& type, void* self, const CopyMap& copies);
CopyFacts FactsOf(const Codec& codec);
int64_t ReadEnum(const TypeInfo& type, const Json& json, int64_t otherwise, Reading& reading);
std::shared_ptr<void> ReadRecordByType(const Json& json, const TypeInfo& wanted, Reading& reading, const TypeInfo*& made);

// Whole records to JSON text and back: the form of saves and server bodies.
template <class T>
std::string ToJson(const T& record) {
    Writing writing;
    std::string out;
    const void* self = &record;
    if constexpr (std::is_polymorphic_v<T>) self = dynamic_cast<const void*>(&record);
    WriteFields(*FindType(typeid(record)), self, out, writing);
    return out;
}

template <class V>
const Codec& CodecOf();

template <class V, class = void>
struct ValueCodec {   // described records
    static_assert(std::is_class_v<V>, "this kind of field needs a codec");
    static const TypeInfo* Record() {
        static const TypeInfo* const type = FindType(typeid(V));
        if (!type) throw std::logic_error(std::string("not described: ") + typeid(V).name());
        return type;
    }
    static Codec Make() {
        Codec codec;
        codec.record = Record;
        codec.read = [](const Json& json, void* value, Reading& reading) { ReadFields(*Record(), value, json, reading); };
        codec.write = [](const void* value, std::string& out, Writing& writing) { WriteFields(*Record(), value, out, writing); };
        codec.copy = [](const void* from, void* to) {
            *static_cast<V*>(to) = *static_cast<const V*>(from);
            if (Record()->Facts().hasOwnCopy) CopyFields(*Record(), from, to);
        };
        codec.remap = [](void* value, const CopyMap& copies) { RemapFields(*Record(), value, copies); };
        return codec;
    }
};

template <class V>
struct ValueCodec<V, std::enable_if_t<std::is_arithmetic_v<V>>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            V& v = *static_cast<V*>(value);
            bool fits = json.IsNumber() || json.GetKind() == Json::Kind::Bool || json.IsText();
            if (reading.strict && json.IsText())   // saves and servers write numbers as texts; anything else keeps the default
                fits = std::is_same_v<V, bool> ? json.AsBool(true) == json.AsBool(false) : json.AsReal(0) == json.AsReal(1);
            if (!fits && !json.IsNone()) return reading.Report(json.line, KeyOf(json) + " must be a number or a truth value");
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

template <class V>
struct ValueCodec<V, std::enable_if_t<std::is_enum_v<V>>> {
    static Codec Make() {
        Codec codec;
        codec.record = [] { return FindType(typeid(V)); };
        codec.read = [](const Json& json, void* value, Reading& reading) {
            V& v = *static_cast<V*>(value);
            const TypeInfo* type = FindType(typeid(V));
            if (!type) v = static_cast<V>(json.AsWhole(static_cast<int64_t>(v)));
            else v = static_cast<V>(ReadEnum(*type, json, static_cast<int64_t>(v), reading));
        };
        codec.write = [](const void* value, std::string& out, Writing&) {
            out += std::to_string(static_cast<int64_t>(*static_cast<const V*>(value)));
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
            if (json.IsList() || json.IsObject()) return reading.Report(json.line, KeyOf(json) + " must be a text");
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
                else if (json) reading.Report(json.line, KeyOf(json) + " must be a list of numbers");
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
            const float* numbers = reinterpret_cast<const float*>(value);
            for (int i = 0; i < N; ++i) {
                out += names[std::is_same_v<V, Color> ? 1 : std::is_same_v<V, Rect> ? 2
                                                                                    : 0][i];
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

// References: to objects of the same template, or to assets by their address.
template <class T>
struct ValueCodec<Ref<T>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            Object* found = json.IsNone() || (json.IsText() && json.Text().empty()) ? nullptr : reading.FindReference(json, typeid(T));
            T* typed = dynamic_cast<T*>(found);
            if (found && !typed) reading.Report(json.line, KeyOf(json) + " refers to an object of another type");
            *static_cast<Ref<T>*>(value) = typed;
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            writing.WriteReference(out, static_cast<const Ref<T>*>(value)->Get());
        };
        codec.remap = [](void* value, const CopyMap& copies) {
            Ref<T>& reference = *static_cast<Ref<T>*>(value);
            Object* original = reference.Get();
            if (!original) return;
            auto found = copies.find(original);
            if (found != copies.end()) reference = dynamic_cast<T*>(found->second);
        };
        return codec;
    }
};

template <class T>
struct ValueCodec<std::vector<T>> {
    static_assert(!std::is_same_v<T, bool>, "a list of truth values is a std::vector<char> or a list of records");
    using List = std::vector<T>;
    static Codec Make() {
        Codec codec;
        codec.items = &CodecOf<T>();
        codec.size = [](const void* value) { return static_cast<const List*>(value)->size(); };
        codec.element = [](void* value, size_t index) -> void* { return &(*static_cast<List*>(value))[index]; };
        codec.resize = [](void* value, size_t size) { static_cast<List*>(value)->resize(size); };
        codec.read = [](const Json& json, void* value, Reading& reading) {
            if (!json.IsList()) {
                if (json) reading.Report(json.line, KeyOf(json) + " must be a list");
                return;
            }
            List& list = *static_cast<List*>(value);
            list.clear();
            list.reserve(json.Size());
            for (const Json& item : json) CodecOf<T>().read(item, &list.emplace_back(), reading);
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            out += '[';
            bool first = true;
            for (const T& item : *static_cast<const List*>(value)) {
                if (!first) out += ',';
                first = false;
                CodecOf<T>().write(&item, out, writing);
            }
            out += ']';
        };
        codec.copy = [](const void* from, void* to) {
            const List& original = *static_cast<const List*>(from);
            List& copy = *static_cast<List*>(to);
            if (!FactsOf(CodecOf<T>()).hasOwnCopy) return void(copy = original);
            copy.resize(original.size());
            for (size_t i = 0; i < copy.size(); ++i) CodecOf<T>().copy(&original[i], &copy[i]);
        };
        if (CodecOf<T>().remap)
            codec.remap = [](void* value, const CopyMap& copies) {
                for (T& item : *static_cast<List*>(value)) CodecOf<T>().remap(&item, copies);
            };
        return codec;
    }
};

template <class T, size_t N>
struct ValueCodec<std::array<T, N>> {
    using List = std::array<T, N>;
    static Codec Make() {
        Codec codec;
        codec.items = &CodecOf<T>();
        codec.size = [](const void*) { return N; };
        codec.element = [](void* value, size_t index) -> void* { return &(*static_cast<List*>(value))[index]; };
        codec.read = [](const Json& json, void* value, Reading& reading) {
            List& list = *static_cast<List*>(value);
            for (size_t i = 0; i < N && i < json.Size(); ++i) CodecOf<T>().read(json[i], &list[i], reading);
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            for (size_t i = 0; i < N; ++i) {
                out += i ? ',' : '[';
                CodecOf<T>().write(&(*static_cast<const List*>(value))[i], out, writing);
            }
            out += ']';
        };
        if (CodecOf<T>().remap)
            codec.remap = [](void* value, const CopyMap& copies) {
                for (T& item : *static_cast<List*>(value)) CodecOf<T>().remap(&item, copies);
            };
        return codec;
    }
};

// A record that may be of a derived kind, named by its "type". A copy has one of its own.
template <class T>
struct ValueCodec<std::shared_ptr<T>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            std::shared_ptr<T>& record = *static_cast<std::shared_ptr<T>*>(value);
            if (json.IsNone()) return record.reset();
            const TypeInfo* made = nullptr;
            std::shared_ptr<void> read = ReadRecordByType(json, *ValueCodec<T>::Record(), reading, made);
            record = read ? std::shared_ptr<T>(read, static_cast<T*>(UpTo(read.get(), made))) : nullptr;
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            const std::shared_ptr<T>& record = *static_cast<const std::shared_ptr<T>*>(value);
            if (!record) {
                out += "null";
                return;
            }
            WriteFields(KindOf(*record), Whole(*record), out, writing);
        };
        codec.hasOwnCopy = true;
        codec.copy = [](const void* from, void* to) {
            const std::shared_ptr<T>& original = *static_cast<const std::shared_ptr<T>*>(from);
            std::shared_ptr<T>& copy = *static_cast<std::shared_ptr<T>*>(to);
            if (!original) return copy.reset();
            const TypeInfo& kind = KindOf(*original);
            std::shared_ptr<void> made = kind.createRecord();
            CopyFields(kind, Whole(*original), made.get());
            copy = std::shared_ptr<T>(made, static_cast<T*>(UpTo(made.get(), &kind)));
        };
        codec.remap = [](void* value, const CopyMap& copies) {
            std::shared_ptr<T>& record = *static_cast<std::shared_ptr<T>*>(value);
            if (record) RemapFields(KindOf(*record), Whole(*record), copies);
        };
        return codec;
    }

 private:
    static const TypeInfo& KindOf(const T& record) { return *FindType(typeid(record)); }
    static void* Whole(const T& record) {   // the address of all of it, whatever kind it is
        if constexpr (std::is_polymorphic_v<T>) return const_cast<void*>(dynamic_cast<const void*>(&record));
        else return const_cast<T*>(&record);
    }
    static void* UpTo(void* self, const TypeInfo* made);
};

void* RecordAsBase(void* self, const TypeInfo& made, const TypeInfo& wanted);
template <class T>
void* ValueCodec<std::shared_ptr<T>>::UpTo(void* self, const TypeInfo* made) {
    return RecordAsBase(self, *made, *ValueCodec<T>::Record());
}

template <class T>
struct ValueCodec<std::optional<T>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            std::optional<T>& v = *static_cast<std::optional<T>*>(value);
            if (json.IsNone()) return v.reset();
            CodecOf<T>().read(json, &v.emplace(), reading);
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            const std::optional<T>& v = *static_cast<const std::optional<T>*>(value);
            if (v) CodecOf<T>().write(&*v, out, writing);
            else out += "null";
        };
        return codec;
    }
};

template <class V>
const Codec& CodecOf() {
    static const Codec codec = [] {
        Codec made = ValueCodec<V>::Make();
        if (!made.copy) made.copy = [](const void* from, void* to) { *static_cast<V*>(to) = *static_cast<const V*>(from); };
        made.make = []() -> std::shared_ptr<void> { return std::make_shared<V>(); };
        return made;
    }();
    return codec;
}
