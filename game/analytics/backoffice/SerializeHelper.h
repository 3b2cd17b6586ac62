#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Backoffice {

struct EventParams;
using BackofficeEventPack = std::vector<std::shared_ptr<EventParams>>;   // the oldest first

// Events as the back office reads them and as they wait on the device.
struct SerializeHelper {
    static std::string ToJson(const EventParams& event);         // what its kind adds comes before what all have
    static std::string ToJson(const BackofficeEventPack& pack);

    // Letters moved on by a fixed step, two bytes each. It keeps curious eyes out, nobody else.
    static std::string Encrypt(std::string_view text);
    static std::string Decrypt(std::string_view bytes);

    static bool IsJsonArray(std::string_view text) { return text.starts_with('[') && text.ends_with(']'); }
    static bool IsJsonObject(std::string_view text) { return text.starts_with('{') && text.ends_with('}'); }
};

}   // namespace Backoffice
