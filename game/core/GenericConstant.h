#pragma once

#include <string>

// A value that a designer picked by its name. The game reads the value only.
template <class T>
struct GenericConstant {
    std::string key = "none";
    T value;
};
struct IntConstant : GenericConstant<int> {
    IntConstant() : GenericConstant{"none", -1} {}
};
struct FloatConstant : GenericConstant<float> {
    FloatConstant() : GenericConstant{"none", -1} {}
};
struct StringConstant : GenericConstant<std::string> {
    StringConstant() : GenericConstant{"none", "none"} {}
};
