#include "game/analytics/backoffice/sdk/CustomParams.h"

#include <algorithm>

#include "engine/base/Format.h"

namespace BackOfficeSDK {

template <class T>
using Map = CustomParams::Map<T>;

template <class T>
static const T* Find(const Map<T>& map, std::string_view key) {
    auto found = std::ranges::find(map, key, &std::pair<std::string, T>::first);
    return found == map.end() ? nullptr : &found->second;
}
template <class T>
static void PutInto(Map<T>& map, std::string_view key, T value) {
    if (auto* known = const_cast<T*>(Find(map, key))) *known = std::move(value);
    else map.emplace_back(key, std::move(value));
}

CustomParams& CustomParams::PutLong(std::string_view key, int64_t value) { return PutInto(mapLong, key, value), *this; }
CustomParams& CustomParams::PutDouble(std::string_view key, double value) { return PutInto(mapDouble, key, value), *this; }
CustomParams& CustomParams::PutString(std::string_view key, std::string value) { return PutInto(mapString, key, std::move(value)), *this; }

template <class T>
static T ValueOf(const Map<T>& map, std::string_view key) {
    const T* found = Find(map, key);
    return found ? *found : T{};
}
int64_t CustomParams::GetLong(std::string_view key) const { return ValueOf(mapLong, key); }
double CustomParams::GetDouble(std::string_view key) const { return ValueOf(mapDouble, key); }
std::string CustomParams::GetString(std::string_view key) const { return ValueOf(mapString, key); }
bool CustomParams::ContainsLong(std::string_view key) const { return Find(mapLong, key); }
bool CustomParams::ContainsDouble(std::string_view key) const { return Find(mapDouble, key); }
bool CustomParams::ContainsString(std::string_view key) const { return Find(mapString, key); }

template <class T>
static std::string WriteLines(const Map<T>& map) {
    std::string lines;
    for (const auto& [key, value] : map) lines += FormatText("{0}={1}\n", key, value);
    return lines;
}
std::string CustomParams::DoubleMap() const { return WriteLines(mapDouble); }
std::string CustomParams::LongMap() const { return WriteLines(mapLong); }
std::string CustomParams::StringMap() const { return WriteLines(mapString); }

}   // namespace BackOfficeSDK
