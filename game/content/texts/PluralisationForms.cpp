#include "game/content/texts/PluralisationForms.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/content/texts/Language.h"
#include "game/core/Constants.h"

PluralisationForms::PluralisationForms() {
    std::string rules = Language::Get(Constants::LOCALIZATION_SERVICE_KEY_PLURAL_FORMS, Constants::LOCALIZATION_SHEET_COMMON);
    for (size_t start = 0; start <= rules.size();) {
        size_t end = std::min(rules.find(';', start), rules.size());
        _regexs.emplace_back(std::string_view(rules).substr(start, end - start));
        start = end + 1;
    }
}

std::string PluralisationForms::GetPluralizedKey(std::string_view key, std::string_view number) const {
    auto fits = std::find_if(_regexs.begin(), _regexs.end(), [number](const Regex& rule) { return rule.IsIn(number); });
    return fmt::format("{}.pf{}", key, fits - _regexs.begin());
}
