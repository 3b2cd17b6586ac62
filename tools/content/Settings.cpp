#include "tools/content/Settings.h"

#include <fmt/format.h>

#include <algorithm>

Json ParseJson(const std::string& place, std::string_view source, Mistakes& mistakes) {
    std::string error;
    Json json = Json::Parse(source, &error);
    if (error.starts_with("line ")) error.erase(0, 5);
    if (!error.empty()) mistakes.push_back(fmt::format("{}:{}", place, error));
    return json;
}

void SettingsReading::Report(int line, const std::string& mistake) {
    std::string whole = fmt::format("{}:{}: {}", place, line, mistake);
    if (std::find(mistakes.begin(), mistakes.end(), whole) == mistakes.end()) mistakes.push_back(std::move(whole));
}
