#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// Texts with numbered places, as designers and translators write them, filled the same way on every device:
//   {0}  {1:00} two digits at least  {0:F2} two behind the point  {0:N0} 12,345  {0:P0} a share as whole percent
// A place without a value, and any other bracket, stays as it is written.
struct FormatValue {
    std::variant<int64_t, double, std::string> value;

    FormatValue(std::integral auto number) : value(static_cast<int64_t>(number)) {}
    FormatValue(std::floating_point auto number) : value(static_cast<double>(number)) {}
    FormatValue(std::convertible_to<std::string_view> auto const& text) : value(std::string(std::string_view(text))) {}
    FormatValue(bool value) : value(std::string(value ? "True" : "False")) {}
};

std::string FormatText(std::string_view pattern, const std::vector<FormatValue>& values);
template <class... Values>
    requires(std::constructible_from<FormatValue, const Values&> && ...)
std::string FormatText(std::string_view pattern, const Values&... values) {
    return FormatText(pattern, std::vector<FormatValue>{FormatValue(values)...});
}
