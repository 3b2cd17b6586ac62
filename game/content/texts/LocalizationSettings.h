#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "game/core/LanguageCode.h"

struct LanguageGroup {
    std::string key;
    std::vector<LanguageCode> languages;
};

// Which sheets of texts there are, and the language to begin with.
class LocalizationSettings : public Asset {
 public:
    static constexpr const char* SETTINGS_ASSET_PATH = "Languages/LocalizationSettings";
    static constexpr const char* BUNDLE_PATH = "Assets/Localization/Languages/";
    static constexpr const char* PREDEF_PATH = "Languages/";
    static constexpr LanguageCode kNoSuchLanguage{-54};   // the answer for a name that means none

    std::vector<std::string> sheetTitles;      // the first one is looked in when nobody names a sheet
    bool useSystemLanguagePerDefault = true;   // before the default
    LanguageCode defaultLangCode = LanguageCode::EN;
    std::vector<LanguageGroup> groups;         // for people; the game reads none
    std::string predefSheetTitle = "Predef";   // always built in, and looked in when a text is missing elsewhere

    static LanguageCode GetLanguageEnum(std::string_view langCode);   // in any letter case
};
