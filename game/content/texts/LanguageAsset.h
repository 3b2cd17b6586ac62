#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"

struct LanguageData {
    std::string key, value;
};

// The texts of one sheet in one language. Translators write them in one file for all languages; see
// content/texts/README.md.
class LanguageAsset : public Asset {
 public:
    std::vector<LanguageData> values;
};
