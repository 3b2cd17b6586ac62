#pragma once

#include <string_view>

// What a price of the store is paid in.
enum class CurrencyType { RealMoney = 0, GameMoney = 1, Group = 2 };

struct CurrencyTypeExtensions {
    static CurrencyType GetCurrencyType(std::string_view text);   // as the offers write it: "$", "coins", "group"
};
