#include "game/economy/bank/CurrencyType.h"

#include "engine/base/Format.h"

CurrencyType CurrencyTypeExtensions::GetCurrencyType(std::string_view text) {
    const std::string lower = InLowerCase(text);
    if (lower == "coins") return CurrencyType::GameMoney;
    if (lower == "group") return CurrencyType::Group;
    return CurrencyType::RealMoney;
}
