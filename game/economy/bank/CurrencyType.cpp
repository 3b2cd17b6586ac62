#include "game/economy/bank/CurrencyType.h"

#include <algorithm>
#include <cctype>
#include <string>

CurrencyType CurrencyTypeExtensions::GetCurrencyType(std::string_view text) {
    std::string lower(text);
    std::transform(lower.begin(), lower.end(), lower.begin(), [](unsigned char c) { return std::tolower(c); });
    if (lower == "coins") return CurrencyType::GameMoney;
    if (lower == "group") return CurrencyType::Group;
    return CurrencyType::RealMoney;
}
