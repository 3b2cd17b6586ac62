#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// A name as a number: worked out once, compared at once. Whoever takes one takes the name as well.
struct NameHash {
    uint32_t value = 0;

    constexpr NameHash() = default;
    constexpr NameHash(std::string_view name) : value(2166136261u) {
        for (char c : name) value = (value ^ static_cast<unsigned char>(c)) * 16777619u;
    }
    constexpr NameHash(const char* name) : NameHash(std::string_view(name)) {}
    NameHash(const std::string& name) : NameHash(std::string_view(name)) {}
    constexpr bool operator==(const NameHash&) const = default;
};
