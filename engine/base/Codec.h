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
    Object* ReadReference(const Json& json, const std::type_info& wanted);   // none where the content names none
    void ReportValue(const Json& value, const char* mistake);                // "must be a text", after the value's key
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
Object* CopyOf(const Object* original, const CopyMap& copies);   // none when it was not copied

// How a mistake calls the value that it is about.
std::string KeyOf(const Json& json);

struct Codec {
    const TypeInfo* (*record)() = nullptr;   // for described records and enumerations
    void (*read)(const Json&, void* value, Reading&) = nullptr;
    void (*write)(const void* value, std::string& out, Writing&) = nullptr;
    void (*copy)(const void* from, void* to) = nullptr;
    void (*remap)(void* value, const CopyMap&) = nullptr;   // none when the value can hold no reference
    void* (*make)() = nullptr;                              // a new value of this kind
    void (*drop)(void* value) = nullptr;                    // and its end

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

// Plain values are the same everywhere: their codecs lie in Codec.cpp.
extern template const Codec& CodecOf<bool>();
extern template const Codec& CodecOf<int>();
extern template const Codec& CodecOf<unsigned>();
extern template const Codec& CodecOf<int64_t>();
extern template const Codec& CodecOf<float>();
extern template const Codec& CodecOf<std::string>();
extern template const Codec& CodecOf<Vec2>();
extern template const Codec& CodecOf<Vec3>();
extern template const Codec& CodecOf<Vec4>();
extern template const Codec& CodecOf<Quat>();
extern template const Codec& CodecOf<Rect>();
extern template const Codec& CodecOf<Color>();
extern template const Codec& CodecOf<Color32>();
extern template const Codec& CodecOf<Json>();
extern template const Codec& CodecOf<std::vector<int>>();
extern template const Codec& CodecOf<std::vector<float>>();
extern template const Codec& CodecOf<std::vector<std::string>>();

template <class V, class = void>
struct ValueCodec {   // described records
    static_assert(std::is_class_v<V>, "this kind of field needs a codec: for a number, a line above and one in Codec.cpp");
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

// References: to objects of the same template, or to assets by their address.
template <class T>
struct ValueCodec<Ref<T>> {
    static Codec Make() {
        Codec codec;
        codec.read = [](const Json& json, void* value, Reading& reading) {
            Object* found = reading.ReadReference(json, typeid(T));
            T* typed = dynamic_cast<T*>(found);
            if (found && !typed) reading.ReportValue(json, "refers to an object of another type");
            *static_cast<Ref<T>*>(value) = typed;
        };
        codec.write = [](const void* value, std::string& out, Writing& writing) {
            writing.WriteReference(out, static_cast<const Ref<T>*>(value)->Get());
        };
        codec.remap = [](void* value, const CopyMap& copies) {
            Ref<T>& reference = *static_cast<Ref<T>*>(value);
            if (Object* copy = CopyOf(reference.Get(), copies)) reference = dynamic_cast<T*>(copy);
        };
        return codec;
    }
};

// Lists of all kinds are read and written in Codec.cpp, item by item; each kind only tells where its items lie.
void ReadItems(const Codec& list, const Json& json, void* value, Reading& reading);
void WriteItems(const Codec& list, const void* value, std::string& out, Writing& writing);
void CopyItems(const Codec& list, const void* from, void* to);
void RemapItems(const Codec& list, void* value, const CopyMap& copies);

template <class List>
struct ListCodec {
    using T = typename List::value_type;
    static_assert(!std::is_same_v<List, std::vector<bool>>, "a list of truth values is a list of numbers or of records");
    static Codec Make() {
        Codec codec;
        codec.items = &CodecOf<T>();
        codec.size = [](const void* value) { return static_cast<const List*>(value)->size(); };
        codec.element = [](void* value, size_t index) -> void* { return &(*static_cast<List*>(value))[index]; };
        if constexpr (requires(List list) { list.resize(1); })
            codec.resize = [](void* value, size_t size) { static_cast<List*>(value)->resize(size); };
        codec.read = [](const Json& json, void* value, Reading& reading) { ReadItems(CodecOf<List>(), json, value, reading); };
        codec.write = [](const void* value, std::string& out, Writing& writing) { WriteItems(CodecOf<List>(), value, out, writing); };
        codec.copy = [](const void* from, void* to) {
            if (FactsOf(CodecOf<T>()).hasOwnCopy) CopyItems(CodecOf<List>(), from, to);
            else *static_cast<List*>(to) = *static_cast<const List*>(from);
        };
        if (codec.items->remap) codec.remap = [](void* value, const CopyMap& copies) { RemapItems(CodecOf<List>(), value, copies); };
        return codec;
    }
};
template <class T>
struct ValueCodec<std::vector<T>> : ListCodec<std::vector<T>> {};
template <class T, size_t N>
struct ValueCodec<std::array<T, N>> : ListCodec<std::array<T, N>> {};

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
        made.make = []() -> void* { return new V(); };
        made.drop = [](void* value) { delete static_cast<V*>(value); };
        return made;
    }();
    return codec;
}
