/*
 * Plays the phone's side in memory: classes, their objects and our listeners are all
 * NativeObjects, whose copies share one Inner. Define fills the table of classes, NewWith makes an
 * object and links it to its class, and CallWith and Field search the object first and then that
 * class. What is not found ends in a NativeError.
 */
#include "engine/platform/NativeBridge.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/World.h"

struct NativeObject::Inner {
    std::string className;
    NativeObject ownClass;   // none for a class itself and for our listeners
    std::vector<std::pair<std::string, Method>> methods;
    std::map<std::string, NativeValue, std::less<>> fields;
};

NativeObject::NativeObject(std::string className) : inner(std::make_shared<Inner>()) {
    inner->className = std::move(className);
}

const std::string& NativeObject::ClassName() const {
    static const std::string kNull = "null";
    return inner ? inner->className : kNull;
}

// The newest method is tried first, and one that gives nothing did not fit, so the search goes on:
// with "buy" added for an int and then for a text, a call with 3 passes over the text one and
// reaches the int one. A null object skips the loop and throws.
NativeValue NativeObject::CallWith(std::string_view method, const NativeArguments& arguments) const {
    for (const NativeObject* object = this; *object; object = &object->inner->ownClass) {
        auto& methods = object->inner->methods;
        for (size_t i = methods.size(); i-- > 0;) {
            if (methods[i].first != method) continue;
            if (auto result = Method(methods[i].second)(arguments)) return *result;  // a copy: the call may add methods
        }
    }
    throw NativeError(
        fmt::format("{} has no method \"{}\" that takes these {} arguments", ClassName(), method, arguments.size()));
}

NativeValue NativeObject::Field(std::string_view name) const {
    for (const NativeObject* object = this; *object; object = &object->inner->ownClass) {
        auto found = object->inner->fields.find(name);
        if (found != object->inner->fields.end()) return found->second;
    }
    throw NativeError(fmt::format("{} has no field \"{}\"", ClassName(), name));
}

void NativeObject::AddMethod(std::string name, Method method) {
    inner->methods.emplace_back(std::move(name), std::move(method));
}
NativeObject& NativeObject::SetField(std::string name, NativeValue value) {
    // Replaces an older value, whereas AddMethod keeps methods of the same name side by side.
    inner->fields.insert_or_assign(std::move(name), std::move(value));
    return *this;
}

NativeObject NativeBridge::Class(std::string_view name) const {
    auto found = classes.find(name);
    if (found == classes.end()) throw NativeError(fmt::format("There is no class {}", name));
    return found->second;
}

NativeObject NativeBridge::NewWith(std::string_view className, const NativeArguments& arguments) const {
    NativeObject ownClass = Class(className);
    // Arguments without a "new" to take them are not dropped: CallWith then throws.
    bool isPlain = arguments.empty() && std::none_of(ownClass.inner->methods.begin(), ownClass.inner->methods.end(),
                                                     [](auto& method) { return method.first == "new"; });
    NativeObject made =
        isPlain ? NativeObject(std::string(className)) : ownClass.CallWith("new", arguments).As<NativeObject>();
    if (made) made.inner->ownClass = ownClass;
    return made;
}

void NativeBridge::RunOnUiThread(std::function<void()> task) const { world.Post(std::move(task)); }

NativeObject& NativeBridge::Define(std::string_view className) {
    auto found = classes.find(className);
    // A map does not move its entries, so references from earlier calls stay valid.
    if (found != classes.end()) return found->second;
    return classes.emplace(className, NativeObject(std::string(className))).first->second;
}

NativeObject& NativeBridge::DefineEnum(std::string_view className, const std::vector<std::string>& constants) {
    NativeObject& kind = Define(className);
    // The constants are not linked to the class, so they know only "name". Defining them again
    // makes new objects, unequal to the earlier ones.
    for (const std::string& name : constants)
        kind.SetField(name, NativeObject(std::string(className)).On("name", [name] { return name; }));
    return kind;
}
