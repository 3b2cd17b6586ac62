#include "game/content/texts/LocalizationSettings.h"

#include "engine/base/Describe.h"
#include "engine/base/Log.h"
#include "game/content/texts/LanguageAsset.h"

DESCRIBE(LanguageGroup) {
    type.Fields<&LanguageGroup::key, &LanguageGroup::languages>();
}
DESCRIBE(LocalizationSettings) {
    type.Base<Asset>();
    type.Fields<&LocalizationSettings::sheetTitles, &LocalizationSettings::useSystemLanguagePerDefault,
                &LocalizationSettings::defaultLangCode, &LocalizationSettings::groups,
                &LocalizationSettings::predefSheetTitle>();
}
DESCRIBE(LanguageData) {
    type.Fields<&LanguageData::key, &LanguageData::value>();
}
DESCRIBE(LanguageAsset) {
    type.Base<Asset>();
    type.Field<&LanguageAsset::values>();
}

LanguageCode LocalizationSettings::GetLanguageEnum(std::string_view langCode) {
    std::string name(langCode);
    for (char& letter : name)
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
    if (const EnumValue* found = FindType(typeid(LanguageCode))->FindEnum(name)) return static_cast<LanguageCode>(found->value);
    Log::Error("ERORR: There is no language: [{}]", name);
    return kNoSuchLanguage;
}
