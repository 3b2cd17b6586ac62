#include "game/economy/offers/OfferReading.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <optional>
#include <stdexcept>

#include "engine/base/Describe.h"
#include "engine/base/Format.h"

DESCRIBE(SpecialOfferLocation) {
    type.Value("None", SpecialOfferLocation::None);
    type.Value("Default", SpecialOfferLocation::Default);
    type.Value("Game", SpecialOfferLocation::Game);
    type.Value("Bank", SpecialOfferLocation::Bank);
    type.Value("NoLives", SpecialOfferLocation::NoLives);
    type.Value("DefaultOrNoLives", SpecialOfferLocation::DefaultOrNoLives);
    type.Value("BankBoosters", SpecialOfferLocation::BankBoosters);
    type.Value("BankPack", SpecialOfferLocation::BankPack);
    type.Value("BankPackOrNoLives", SpecialOfferLocation::BankPackOrNoLives);
}

template <class T>
static std::optional<T> Read(std::string_view text) {
    T number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

template <class T>
static T Strict(const Json& value) {
    if (!value) return 0;
    if (auto number = Read<T>(value.AsText())) return *number;
    throw std::invalid_argument(fmt::format("\"{}\" is '{}', which is no number", value.name, value.AsText()));
}

int OfferReading::WholeNumber(const Json& value) { return Strict<int>(value); }
float OfferReading::Number(const Json& value) { return Strict<float>(value); }
bool OfferReading::Flag(const Json& value) {
    const std::string text = InLowerCase(value.AsText());
    return !text.empty() && text != "false";
}
int OfferReading::Seconds(const Json& milliseconds) { return static_cast<int>(Read<int64_t>(milliseconds.AsText()).value_or(0) / 1000); }

std::string OfferReading::Text(const Json& value, const char* what) {
    std::string text = value.AsText();
    if (text.empty()) throw std::invalid_argument(fmt::format("it has no \"{}\"", what));
    return text;
}

SpecialOfferLocation OfferReading::Location(const Json& value) {
    const std::string text = Text(value, "location");
    if (auto number = Read<int>(text)) return static_cast<SpecialOfferLocation>(*number);
    int flags = 0;
    for (size_t from = 0; from <= text.size();) {
        const size_t comma = std::min(text.find(',', from), text.size());
        std::string name = text.substr(from, comma - from);
        std::erase(name, ' ');
        const EnumValue* known = FindType(typeid(SpecialOfferLocation))->FindEnum(name, true);
        if (!known) throw std::invalid_argument(fmt::format("there is no location '{}'", name));
        flags |= static_cast<int>(known->value);
        from = comma + 1;
    }
    return static_cast<SpecialOfferLocation>(flags);
}
