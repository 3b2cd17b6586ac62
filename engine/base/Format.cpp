/*
 * Writes numbers, dates and patterned texts without asking the device's locale. FormatText copies
 * its pattern and hands each numbered place to Write, which picks the form by the value's type and
 * the letters behind the colon. When Write returns nothing, the place stays in the text as
 * written. FormatDate walks its pattern in runs of one repeated letter.
 */
#include "engine/base/Format.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <optional>

std::string FormatNumber(float number) { return fmt::format("{:.7G}", number); }
std::string FormatNumber(double number) { return fmt::format("{:.15G}", number); }

std::string InLowerCase(std::string_view text) {
    std::string lower(text);
    for (char& letter : lower)
        if (letter >= 'A' && letter <= 'Z') letter = static_cast<char>(letter - 'A' + 'a');
    return lower;
}

std::string FormatDate(int64_t sinceStart, std::string_view pattern) {
    using namespace std::chrono;
    const sys_time<milliseconds> moment{milliseconds(sinceStart)};
    // Rounds down, not towards zero, so a moment before 1970 still has a time of day that is not
    // negative: -1 ms is 23:59:59.999 on 1969-12-31.
    const auto day = floor<days>(moment);
    const year_month_day date(day);
    const hh_mm_ss time(moment - day);
    auto valueOf = [&](char letter) -> std::optional<int64_t> {
        switch (letter) {
            case 'y': return int{date.year()};
            case 'M': return unsigned{date.month()};
            case 'd': return unsigned{date.day()};
            case 'H': return time.hours().count();
            case 'm': return time.minutes().count();
            case 's': return time.seconds().count();
            default: return {};
        }
    };
    std::string text;
    while (!pattern.empty()) {
        size_t length = std::min(pattern.find_first_not_of(pattern[0]), pattern.size());
        // The milliseconds and nine zeros are cut to the length of the run: 7 ms under "ffff"
        // gives "0070".
        if (pattern[0] == 'f') text += fmt::format("{:03}{:0<9}", time.subseconds().count(), 0).substr(0, length);
        else if (auto value = valueOf(pattern[0])) text += fmt::format("{:0{}}", *value, length);
        else text += pattern.substr(0, length);
        pattern.remove_prefix(length);
    }
    return text;
}

static std::string Grouped(std::string digits) {   // of a whole number, or of one with a point
    size_t end = std::min(digits.find('.'), digits.size()), start = digits.starts_with('-');
    // Goes from the right, so the places still to come do not shift. In "-1234567.5" commas go in
    // at 5 and then at 2, giving "-1,234,567.5"; `start` keeps one from following the minus.
    for (size_t at = end; at > start + 3;) digits.insert(at -= 3, ",");
    return digits;
}

// Nothing when the pattern asks for something that is not known.
static std::optional<std::string> Write(const FormatValue& value, std::string_view how) {
    // A text ignores the format behind the colon.
    if (auto* text = std::get_if<std::string>(&value.value)) return *text;
    auto* whole = std::get_if<int64_t>(&value.value);
    auto* small = std::get_if<float>(&value.value);
    double number = whole ? static_cast<double>(*whole) : small ? *small
                                                                : std::get<double>(value.value);
    if (how.empty()) return whole ? std::to_string(*whole) : small ? FormatNumber(*small)
                                                                   : FormatNumber(number);
    // The width counts the minus sign, so a negative number gets one more: "00" turns 5 into "05"
    // and -5 into "-05".
    if (how.find_first_not_of('0') == how.npos) return fmt::format("{:0{}.0f}", number, how.size() + std::signbit(number));
    if (how.size() > 2 || (how.size() == 2 && !std::isdigit(static_cast<unsigned char>(how[1])))) return {};
    // A letter alone means two digits: "F" is the same as "F2".
    int digits = how.size() == 2 ? how[1] - '0' : 2;
    switch (how[0]) {
        case 'D': return fmt::format("{:0{}.0f}", number, digits + std::signbit(number));
        case 'F': return fmt::format("{:.{}f}", number, digits);
        case 'N': return Grouped(fmt::format("{:.{}f}", number, digits));
        case 'P': return fmt::format("{:.{}f}%", number * 100, digits);
        default: return {};
    }
}

std::string FormatText(std::string_view pattern, const std::vector<FormatValue>& values) {
    std::string text;
    while (!pattern.empty()) {
        size_t open = std::min(pattern.find('{'), pattern.size());
        text += pattern.substr(0, open);
        pattern.remove_prefix(open);
        if (pattern.empty()) break;
        size_t close = pattern.find('}');
        // Counts the digits right behind the bracket: 2 in "{12:F2}", 0 in "{x}". At most three
        // are accepted, which keeps stoi within its range.
        size_t digits = std::min(pattern.find_first_not_of("0123456789", 1), pattern.size()) - 1;
        std::optional<std::string> written;
        if (close != pattern.npos && digits > 0 && digits < 4 && (pattern[digits + 1] == '}' || pattern[digits + 1] == ':')) {
            size_t index = static_cast<size_t>(std::stoi(std::string(pattern.substr(1, digits))));
            std::string_view how = pattern.substr(digits + 1, close - digits - 1);
            if (index < values.size()) written = Write(values[index], how.empty() ? how : how.substr(1));
        }
        // If the place cannot be filled, only the bracket is copied and passed, so a valid place
        // further on is still found: "{x {0}" fills the {0}.
        text += written ? *written : "{";
        pattern.remove_prefix(written ? close + 1 : 1);
    }
    return text;
}
