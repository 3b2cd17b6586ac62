#pragma once

// Numbers, dates and texts as the player, the log and other programs read them, the same on every device.

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

// As short as it can be said with 7 or 15 digits: 15, 1.99, 1E-05.
std::string FormatNumber(float number);
std::string FormatNumber(double number);

std::string InLowerCase(std::string_view text);   // A to Z only; other letters stay

// "MM/dd/yyyy HH:mm:ss", "yyyy-MM-dd", "HH_mm_ss_ffff": f is a digit of the second's fraction. Milliseconds since 1970, in
// whatever zone they count.
std::string FormatDate(int64_t milliseconds, std::string_view pattern);

// Texts with numbered places, as designers and translators write them:
//   {0}  {1:00} two digits at least  {0:F2} two behind the point  {0:N0} 12,345  {0:P0} a share as whole percent
// A place without a value, and any other bracket, stays as it is written.
struct FormatValue {
    std::variant<int64_t, float, double, std::string> value;

    FormatValue(std::integral auto number) : value(static_cast<int64_t>(number)) {}
    FormatValue(std::floating_point auto number) : value(number) {}
    FormatValue(std::convertible_to<std::string_view> auto const& text) : value(std::string(std::string_view(text))) {}
    FormatValue(bool value) : value(std::string(value ? "True" : "False")) {}
};

std::string FormatText(std::string_view pattern, const std::vector<FormatValue>& values);
template <class... Values>
    requires(std::constructible_from<FormatValue, const Values&> && ...)
std::string FormatText(std::string_view pattern, const Values&... values) {
    return FormatText(pattern, std::vector<FormatValue>{FormatValue(values)...});
}
