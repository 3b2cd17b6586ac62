/*
 * Writes a pay point as one JSON object, member by member in a fixed order, which
 * SdkProxyController parses again to hand it out as Json.
 */
#include "game/publisher/sdkproxy/PayPoint.h"

#include <type_traits>

#include "engine/base/Format.h"
#include "engine/base/Json.h"

// Whoever reads this takes a comma after the last member, too.
std::string Pelko::PayPoint::ToJsonString() const {
    std::string json = "{";
    auto add = [&json](std::string_view key, const auto& value) {
        AppendJsonText(json, key);
        json += ':';
        // Only an int is written bare; the rest becomes JSON text. An id of 7 gives "id":7, while
        // localizedPrice, formatted beforehand, ends up in quotes.
        if constexpr (std::is_same_v<std::decay_t<decltype(value)>, int>) json += std::to_string(value);
        else AppendJsonText(json, value);
        json += ',';
    };
    add("id", id);
    add("code", code);
    add("name", name);
    add("price", price);
    add("priceString", FormatNumber(localizedPrice));
    add("localPriceString", localizedPriceString);
    add("isoCurrencyCode", isoCurrencyCode);
    add("desc", desc);
    add("localizedName", localizedName);
    add("localizedDesc", localizedDesc);
    return json + "}";
}
