#pragma once

#include <optional>
#include <string_view>
#include <utility>

#include "engine/platform/NativeBridge.h"
#include "engine/scene/World.h"

// Asks a class that only some phones have. There is no answer where it is not there.
template <class... Args>
std::optional<NativeValue> AskPhone(std::string_view className, std::string_view method, Args&&... arguments) {
    try {
        return World::Current().Part<NativeBridge>().Class(className).Call(method, std::forward<Args>(arguments)...);
    } catch (const NativeError&) {
        return std::nullopt;
    }
}

template <class T>
T AskPhoneFor(std::string_view className, std::string_view method, T otherwise = {}) {
    auto answer = AskPhone(className, method);
    return answer && answer->Is<T>() ? answer->template As<T>() : otherwise;
}
