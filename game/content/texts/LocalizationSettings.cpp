#include "game/content/texts/LocalizationSettings.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/texts/LanguageAsset.h"

DESCRIBE(LanguageGroup) {
    type.Field("key", &LanguageGroup::key);
    type.Field("languages", &LanguageGroup::languages);
}
DESCRIBE(LocalizationSettings) {
    type.Base<Asset>();
    type.Field("sheetTitles", &LocalizationSettings::sheetTitles);
    type.Field("useSystemLanguagePerDefault", &LocalizationSettings::useSystemLanguagePerDefault);
    type.Field("defaultLangCode", &LocalizationSettings::defaultLangCode);
    type.Field("groups", &LocalizationSettings::groups);
    type.Field("predefSheetTitle", &LocalizationSettings::predefSheetTitle);
}
DESCRIBE(LanguageData) {
    type.Field("key", &LanguageData::key);
    type.Field("value", &LanguageData::value);
}
DESCRIBE(LanguageAsset) {
    type.Base<Asset>();
    type.Field("values", &LanguageAsset::values);
}

LanguageCode LocalizationSettings::GetLanguageEnum(std::string_view langCode) {
    std::string name(langCode);
    for (char& letter : name)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    if (const EnumValue* found = FindType(typeid(LanguageCode))->FindEnum(name)) return static_cast<LanguageCode>(found->value);
    Log::Error("ERORR: There is no language: [{}]", name);
    return kNoSuchLanguage;
}
