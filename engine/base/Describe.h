/*
 * Turns a DESCRIBE block into a filled TypeInfo. The macro registers a static object with the
 * type's name, its typeid and a function that runs TypeBuilder<T>::Fill; Fill first works out what
 * the type itself tells, such as how to create it, and then runs the block. Inside the block, each
 * call on the builder stores a member as something usable without knowing T: an offset with a
 * codec, or a lambda that takes a void*. Such a void* must point at the T itself, since the
 * lambdas cast it straight back.
 */
#pragma once

// How a type is described, once, in its own source:
//
//   DESCRIBE(Flowerbed) {
//       type.Base<Block>();
//       type.Fields<&Flowerbed::fruit, &Flowerbed::maxLevel>();   // Field("old", &Flowerbed::fruit) under another name
//       type.Operation("OnBloomEnd", &Flowerbed::OnBloomEnd);
//   }
//   DESCRIBE(BoosterType) { type.Value("Hammer", BoosterType::Hammer); }
//
// It stands outside of namespaces: DESCRIBE(Quests::Quest). A class with private fields says
// `friend struct Description;`. Include this header in sources only.

#include <bit>
#include <type_traits>

#include "engine/base/Argument.h"
#include "engine/base/Codec.h"
#include "engine/base/Object.h"
#include "engine/base/Routine.h"
#include "engine/base/TypeInfo.h"

template <class T>
class TypeBuilder;

struct Description {
    template <class T>
    static void Of(TypeBuilder<T>& type);
};

// Two steps, so that __COUNTER__ becomes its number before the pasting; with ## directly, each
// registration in a source would bear the same name.
#define BRAMBU_JOIN_(a, b) a##b
#define BRAMBU_JOIN(a, b) BRAMBU_JOIN_(a, b)
// The specialization is declared first because the registration takes its address before the body,
// which the user writes after the macro, defines it.
#define DESCRIBE(T)                                                                              \
    template <>                                                                                  \
    void Description::Of<T>(TypeBuilder<T> & type);                                              \
    static const TypeRegistration BRAMBU_JOIN(describedHere, __COUNTER__)(                       \
        #T, typeid(T), [](TypeInfo& info) { TypeBuilder<T>::Fill(info, &Description::Of<T>); }); \
    template <>                                                                                  \
    void Description::Of<T>([[maybe_unused]] TypeBuilder<T> & type)

// Rooms add what they know of their own kinds: the scene tells which passes visit a component.
template <class T>
struct TypeTraits {
    // No callbacks unless a specialization for T says otherwise; it must be visible before Fill is
    // instantiated for that type.
    static uint32_t Callbacks() { return 0; }
};

// A member's own name, as the compiler writes it at the end of "... [Member = &Flowerbed::fruit]".
template <auto Member>
constexpr std::string_view MemberName() {
    // For a text ending in "::fruit]" the last colon stands 7 from the end, so the start is right
    // behind it and the length is 7 - 2 = 5: "fruit", without the bracket.
    std::string_view text = __PRETTY_FUNCTION__;
    return text.substr(text.rfind(':') + 1, text.size() - text.rfind(':') - 2);
}

class FieldBuilder {
 public:
    explicit FieldBuilder(FieldInfo& field) : field(field) {}
    FieldBuilder& Was(std::string_view formerName);
    FieldBuilder& NotSaved() { return field.saved = false, *this; }
    // Goes through Xml even without a name, so a plain Attribute() after Xml("a") empties the name
    // again; give the name here or call Xml afterwards.
    FieldBuilder& Attribute(std::string_view xmlName = {}) { return field.attribute = true, Xml(xmlName); }
    FieldBuilder& Xml(std::string_view xmlName);
    FieldBuilder& Items(std::string_view itemName, bool wrapped = false);
    FieldBuilder& Default(std::string_view text);

 private:
    FieldInfo& field;
};

template <class T>
class TypeBuilder {
 public:
    explicit TypeBuilder(TypeInfo& info) : info(info) {}

    // Engine objects get createObject and other classes createRecord, each only if T can be built
    // without arguments. An abstract class or an enum gets neither.
    static void Fill(TypeInfo& info, void (*describe)(TypeBuilder&)) {
        if constexpr (std::is_class_v<T>) {
            info.callbacks = TypeTraits<T>::Callbacks();
            if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
                if constexpr (std::is_base_of_v<Object, T>)
                    info.createObject = []() -> Object* { return new T; };
                else
                    info.createRecord = []() -> std::shared_ptr<void> { return std::make_shared<T>(); };
            }
            // The cast to T* comes before the turn into void*, so the address is that of the T
            // part, from which the field offsets count. An object of another type gives null.
            if constexpr (std::is_base_of_v<Object, T>)
                info.fromObject = [](Object* object) -> void* { return dynamic_cast<T*>(object); };
        }
        TypeBuilder builder(info);
        describe(builder);
    }

    void Name(std::string name) { info.name = std::move(name); }
    void Order(int order) { info.order = order; }
    void ShortKey(std::string key) { info.shortKey = std::move(key); }

    template <class B>
    void Base() {
        // Both casts are needed: with several bases, B may lie at another address than T, and only
        // a cast between the typed pointers shifts it. A second call replaces the first, so one
        // base is kept.
        static_assert(std::is_base_of_v<B, T>);
        info.baseType = &typeid(B);
        info.toBase = [](void* self) -> void* { return static_cast<B*>(static_cast<T*>(self)); };
    }

    template <class V, class C>
    FieldBuilder Field(std::string_view name, V C::*member) {
        // A member inherited from C is first made a member of T, which adds the place of C within
        // T. If C starts 16 bytes into T and the member 8 bytes into C, the offset becomes 24.
        V T::*own = member;
        return FieldBuilder(info.AddField(name, std::bit_cast<std::ptrdiff_t>(own), CodecOf<V>()));   // its pointer is its offset
    }

    template <auto Member>
    FieldBuilder Field() {
        return Field(MemberName<Member>(), Member);
    }
    template <auto... Members>
    void Fields() {
        (Field<Members>(), ...);
    }

    // The operation takes nothing, a bool, a whole or real number, a text or the event's record.
    template <class R, class C, class... P>
    void Operation(std::string_view name, R (C::*method)(P...)) {
        // The list below has one element per parameter, so for a method without one `takes` keeps
        // the value it had.
        static_assert(sizeof...(P) <= 1, "an operation called by name takes one value at most");
        OperationInfo& operation = info.AddOperation(name);
        operation.isRoutine = std::is_same_v<R, Routine>;
        (void)std::initializer_list<int>{(operation.takes = Takes<std::remove_cvref_t<P>>(), 0)...};
        // `started` is written only for a method that returns a Routine, and then it must not be
        // null; the result of any other method is dropped.
        operation.call = [method](void* self, const Argument& argument, Routine* started) {
            T& target = *static_cast<T*>(self);
            auto run = [&]() -> R { return (target.*method)(From<P>(argument)...); };
            if constexpr (std::is_same_v<R, Routine>)
                *started = run();
            else
                run();
        };
    }

    template <class C>
    void BeforeWriting(void (C::*hook)()) {
        // Hooks add up in the order of the calls, unlike Base or Name, where the last call counts.
        info.beforeWriting.push_back([hook](void* self) { (static_cast<T*>(self)->*hook)(); });
    }
    template <class C>
    void AfterReading(void (C::*hook)()) {
        info.afterReading.push_back([hook](void* self) { (static_cast<T*>(self)->*hook)(); });
    }

    void Value(std::string_view name, T value)
        requires std::is_enum_v<T>
    {
        info.AddValue(name, static_cast<int64_t>(value));
    }

 private:
    template <class P>
    static OperationInfo::Takes Takes() {
        // Must come before the whole numbers, since bool is an integral type as well. From tests
        // in the same order, so that the announced kind and the conversion agree; change both
        // together.
        if constexpr (std::is_same_v<P, bool>) return OperationInfo::Takes::Bool;
        else if constexpr (std::is_integral_v<P> || std::is_enum_v<P>) return OperationInfo::Takes::Whole;
        else if constexpr (std::is_floating_point_v<P>) return OperationInfo::Takes::Real;
        else if constexpr (std::is_convertible_v<std::string, P>) return OperationInfo::Takes::Text;
        else return OperationInfo::Takes::Event;
    }
    template <class P>
    static decltype(auto) From(const Argument& argument) {
        using V = std::remove_cvref_t<P>;
        // The return type follows the chosen branch, so a record comes out as a reference and is
        // copied only if the method takes it by value.
        if constexpr (std::is_same_v<V, bool>) return argument.AsBool();
        else if constexpr (std::is_integral_v<V> || std::is_enum_v<V>) return static_cast<V>(argument.AsInt());
        else if constexpr (std::is_floating_point_v<V>) return static_cast<V>(argument.AsFloat());
        else if constexpr (std::is_convertible_v<std::string, V>) return argument.AsText();
        else if constexpr (std::is_pointer_v<V>) return dynamic_cast<V>(argument.AsEvent());
        else {
            // A method that takes a pointer receives null for an event of another type, but a
            // reference cannot be null, so here the call ends with an error.
            auto* record = dynamic_cast<V*>(argument.AsEvent());
            if (!record) throw std::runtime_error("the operation needs the record of an event");
            return static_cast<V&>(*record);
        }
    }

    TypeInfo& info;
};
