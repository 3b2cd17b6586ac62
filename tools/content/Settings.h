#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Codec.h"

using Mistakes = std::vector<std::string>;   // "file:line: what is wrong"

Json ParseJson(const std::string& place, std::string_view source, Mistakes& mistakes);

// Fills a described record. What the record doesn't know is a mistake.
class SettingsReading : public Reading {
 public:
    SettingsReading(const std::string& place, Mistakes& mistakes) : place(place), mistakes(mistakes) { strict = true; }
    void Report(int line, const std::string& mistake) override;

 private:
    const std::string& place;
    Mistakes& mistakes;
};

template <class T>
T ReadSettings(const std::string& place, std::string_view source, Mistakes& mistakes) {
    T settings;
    SettingsReading reading(place, mistakes);
    CodecOf<T>().read(ParseJson(place, source, mistakes), &settings, reading);
    return settings;
}
