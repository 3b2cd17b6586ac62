#include "game/content/texts/TextStyleAtlassesSettings.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "game/content/bundles/AssetBundlesLoader.h"
#include "game/content/texts/Language.h"
#include "game/core/Constants.h"

DESCRIBE(TextStyleAtlass) {
    type.Fields<&TextStyleAtlass::code, &TextStyleAtlass::asset, &TextStyleAtlass::atlassPath,
                &TextStyleAtlass::atlassBundle, &TextStyleAtlass::atlassName>();
}
DESCRIBE(TextStyleAtlassesSettings) {
    type.Base<Asset>();
    type.Field<&TextStyleAtlassesSettings::atlasses>();
}

void TextStyleAtlass::LoadAtlass() const {
    if (asset) AddTo(*asset);
}

void TextStyleAtlass::AddTo(FontFamily& font) const {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    auto* letters = loader && !atlassPath.empty() ? loader->GetBundleAsset<FontFace>(atlassBundle, atlassPath) : nullptr;
    if (!letters || font.Has(*letters)) return;
    FontLink link{.languages = {NameOf(code)}};
    (letters->isBold ? link.bold : link.regular) = letters;
    font.Add(std::move(link));
}

TextStyleAtlassesSettings* TextStyleAtlassesSettings::Find() {
    AssetBundlesLoader* loader = AssetBundlesLoader::Instance();
    if (!loader || !loader->IsAssetBundleLoaded(Constants::COMMON_SETTINGS_BUNDLE_NAME)) return nullptr;
    return loader->GetTextStyleAtlassesSettings("", Constants::PATH_TO_TEXT_STYLES_SETTINGS);
}

bool TextStyleAtlassesSettings::NeedToLoadAtlasses(LanguageCode code) {
    TextStyleAtlassesSettings* settings = Find();
    return settings && settings->CheckToLoadAtlasses(code);
}
void TextStyleAtlassesSettings::TryLoadAtlasses(LanguageCode code) {
    if (TextStyleAtlassesSettings* settings = Find()) settings->LoadAtlasses(code);
}

bool TextStyleAtlassesSettings::CheckToLoadAtlasses(LanguageCode code) const {
    return std::any_of(atlasses.begin(), atlasses.end(), [code](auto& atlass) { return atlass.code == code; });
}
void TextStyleAtlassesSettings::LoadAtlasses(LanguageCode code) {
    for (TextStyleAtlass& atlass : atlasses)
        if (atlass.code == code) atlass.LoadAtlass();
}
TextStyleAtlass TextStyleAtlassesSettings::CurrentAtlass() const {
    auto found = std::find_if(atlasses.begin(), atlasses.end(), [](auto& atlass) { return atlass.code == Language::CurrentLanguage(); });
    return found == atlasses.end() ? TextStyleAtlass{} : *found;
}
