#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Regex.h"

// How the current language counts: "1 heart, 2 hearts" needs two forms, Russian three. The first rule that fits a number
// tells the form; with none it is the one after the last rule.
class PluralisationForms {
 public:
    PluralisationForms();   // reads "plural_forms" of the sheet "Common": rules with a ";" between them
    std::string GetPluralizedKey(std::string_view key, std::string_view number) const;   // "Hearts" and "2": "Hearts.pf1"

 private:
    std::vector<Regex> _regexs;
};
