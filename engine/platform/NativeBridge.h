#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

class World;
class NativeValue;
using NativeArguments = std::vector<NativeValue>;

// What goes wrong on the phone's side arrives as this: no such class, method or field, or an error of its own.
struct NativeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// An object or a class of the phone's own side, or a listener of ours that it calls. A copy means the same object.
//
//   NativeObject sdk = native.New("com.example.Shop");
//   int price = sdk.Call("getPrice", "coins1").As<int>();
//   sdk.Call("buy", "coins1", NativeObject("com.example.Listener").On("onBought", [](int count) { ... }));
class NativeObject {
 public:
    NativeObject() = default;                          // null
    explicit NativeObject(std::string className);      // does nothing until it is told what it can do
    explicit operator bool() const { return inner != nullptr; }
    bool operator==(const NativeObject&) const = default;
    const std::string& ClassName() const;

    // An object knows the methods of its class as well.
    template <class... Args>
    NativeValue Call(std::string_view method, Args&&... arguments) const;
    NativeValue CallWith(std::string_view method, const NativeArguments& arguments) const;
    NativeValue Field(std::string_view name) const;

    // What it can do. Methods of one name are told apart by number and types of their arguments; of two that fit, the
    // newer counts. A function that takes NativeArguments fits all.
    template <class F>
    NativeObject& On(std::string method, F function) {
        AddMethod(std::move(method), Fitting(std::function(std::move(function))));
        return *this;
    }
    NativeObject& SetField(std::string name, NativeValue value);

 private:
    friend class NativeBridge;
    using Method = std::function<std::optional<NativeValue>(const NativeArguments&)>;   // nothing when they do not fit
    struct Inner;

    template <class R, class... P>
    static Method Fitting(std::function<R(P...)> function);
    void AddMethod(std::string name, Method method);

    std::shared_ptr<Inner> inner;
};

class NativeValue {
 public:
    NativeValue() = default;                           // null, and the result of what gives none
    NativeValue(std::nullptr_t) {}
    NativeValue(bool value) : value(value) {}
    NativeValue(int value) : value(value) {}
    NativeValue(float value) : value(value) {}
    NativeValue(double value) : value(value) {}
    NativeValue(const char* value) : value(std::string(value)) {}
    NativeValue(std::string value) : value(std::move(value)) {}
    NativeValue(NativeObject object) {
        if (object) value = std::move(object);
    }
    NativeValue(std::vector<NativeObject> objects) : value(std::move(objects)) {}

    bool IsNull() const { return value.index() == 0; }

    // Null stands for a text, an object or a list, too, and reads as an empty one.
    template <class T>
    bool Is() const { return std::holds_alternative<T>(value) || (IsNull() && std::is_class_v<T>); }
    template <class T>
    T As() const {
        if (!Is<T>()) throw NativeError("A native value has another type than expected");
        return IsNull() ? T{} : std::get<T>(value);
    }

 private:
    std::variant<std::monostate, bool, int, float, double, std::string, NativeObject, std::vector<NativeObject>> value;
};

// The way to the phone's own classes: World::Current().Part<NativeBridge>(). On a computer stand-ins answer: each class
// that the game may call is defined here, by the game's own stand-ins, by a test or by a story.
class NativeBridge {
 public:
    explicit NativeBridge(World& world) : world(world) {}

    NativeObject Class(std::string_view name) const;
    template <class... Args>
    NativeObject New(std::string_view className, Args&&... arguments) const {
        return NewWith(className, {NativeValue(std::forward<Args>(arguments))...});
    }
    NativeObject NewWith(std::string_view className, const NativeArguments& arguments) const;
    void RunOnUiThread(std::function<void()> task) const;

    // The class, made when it is new. Its method "new" makes its objects; without one they are plain.
    NativeObject& Define(std::string_view className);
    // Its constants are fields, each an object whose "name" is the constant's.
    NativeObject& DefineEnum(std::string_view className, const std::vector<std::string>& constants);

 private:
    World& world;
    std::map<std::string, NativeObject, std::less<>> classes;
};

// --- how it works

template <class... Args>
NativeValue NativeObject::Call(std::string_view method, Args&&... arguments) const {
    return CallWith(method, {NativeValue(std::forward<Args>(arguments))...});
}

template <class R, class... P>
NativeObject::Method NativeObject::Fitting(std::function<R(P...)> function) {
    return [function](const NativeArguments& arguments) -> std::optional<NativeValue> {
        auto call = [&](auto&&... fitting) -> NativeValue {
            if constexpr (std::is_void_v<R>) return function(fitting...), nullptr;
            else return function(fitting...);
        };
        if constexpr ((std::is_same_v<std::decay_t<P>, NativeArguments> || ...)) {
            return call(arguments);
        } else {
            return [&]<size_t... I>(std::index_sequence<I...>) -> std::optional<NativeValue> {
                if (arguments.size() != sizeof...(P) || !(arguments[I].template Is<std::decay_t<P>>() && ...))
                    return std::nullopt;
                return call(arguments[I].template As<std::decay_t<P>>()...);
            }(std::index_sequence_for<P...>{});
        }
    };
}
