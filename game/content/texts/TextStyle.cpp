#include "game/content/texts/TextStyle.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextStyleAtlassesSettings.h"

DESCRIBE(TextStyleBase) { type.Base<Asset>(); }
DESCRIBE(TextStyleColor) {
    type.Base<TextStyleBase>();
    type.Field("color", &TextStyleColor::color);
}
DESCRIBE(TextGradientPreset) {
    type.Base<Asset>();
    type.Field("lowerLeft", &TextGradientPreset::lowerLeft);
    type.Field("upperLeft", &TextGradientPreset::upperLeft);
    type.Field("upperRight", &TextGradientPreset::upperRight);
    type.Field("lowerRight", &TextGradientPreset::lowerRight);
}
DESCRIBE(TextStyleSetGradient) {
    type.Base<TextStyleBase>();
    type.Field("_GradientStyle", &TextStyleSetGradient::_GradientStyle);
}
DESCRIBE(TextStyleEnableGradient) {
    type.Base<TextStyleBase>();
    type.Field("_value", &TextStyleEnableGradient::_value);
}
DESCRIBE(TextStyleFontSize) {
    type.Base<TextStyleBase>();
    type.Field("fontSize", &TextStyleFontSize::fontSize);
}
DESCRIBE(FontStyle) {
    type.Field("bold", &FontStyle::bold);
    type.Field("italic", &FontStyle::italic);
    type.Field("underlined", &FontStyle::underlined);
    type.Field("struck", &FontStyle::struck);
}
DESCRIBE(TextStyleFontStyle) {
    type.Base<TextStyleBase>();
    type.Field("style", &TextStyleFontStyle::style);
}
DESCRIBE(TextStyleFontAsset) {
    type.Base<TextStyleBase>();
    type.Field("fontAsset", &TextStyleFontAsset::fontAsset);
    type.Field("material", &TextStyleFontAsset::material);
    type.Field("usefallback", &TextStyleFontAsset::usefallback);
    type.Field("fallbackFontAsset", &TextStyleFontAsset::fallbackFontAsset);
    type.Field("fallbackMaterial", &TextStyleFontAsset::fallbackMaterial);
}
DESCRIBE(LanguageTextStyles) {
    type.Field("languageCode", &LanguageTextStyles::languageCode);
    type.Field("textStyles", &LanguageTextStyles::textStyles);
}
DESCRIBE(TextStyleLocalized) {
    type.Base<TextStyleBase>();
    type.Field("defaultTextStyles", &TextStyleLocalized::defaultTextStyles);
    type.Field("languageTextStyles", &TextStyleLocalized::languageTextStyles);
}
DESCRIBE(LanguageFontAsset) {
    type.Field("languageCode", &LanguageFontAsset::languageCode);
    type.Field("fontAsset", &LanguageFontAsset::fontAsset);
}
DESCRIBE(TextStyleLocalizedFontAsset) {
    type.Base<TextStyleBase>();
    type.Field("defaultFontAsset", &TextStyleLocalizedFontAsset::defaultFontAsset);
    type.Field("languageFontAssets", &TextStyleLocalizedFontAsset::languageFontAssets);
}

void TextStyleColor::ApplyStyle(UIText& text) const { text.color = color; }
void TextStyleSetGradient::ApplyStyle(UIText& text) const {
    if (!_GradientStyle) return text.gradient.reset();
    const TextGradientPreset& preset = *_GradientStyle;
    text.gradient = TextGradient{preset.lowerLeft, preset.upperLeft, preset.upperRight, preset.lowerRight};
}
void TextStyleEnableGradient::ApplyStyle(UIText& text) const {
    if (!_value) text.gradient.reset();
    else if (!text.gradient) text.gradient.emplace();
}
void TextStyleFontSize::ApplyStyle(UIText& text) const { text.size = static_cast<float>(fontSize); }
void TextStyleFontStyle::ApplyStyle(UIText& text) const {
    text.style.bold = style.bold;
    text.style.italic = style.italic;
    text.style.underlined = style.underlined;
    text.style.struck = style.struck;
}

// A font that has no letters yet may get those of the language. While it still has none, the text keeps its own.
void TextStyleFontAsset::ApplyStyle(UIText& text) const {
    TextStyleAtlassesSettings* settings = TextStyleAtlassesSettings::Find();
    bool isEarly = usefallback && !settings;
    FontFamily* font = isEarly ? fallbackFontAsset : fontAsset;
    if (font && font->IsEmpty() && settings) settings->CurrentAtlass().AddTo(*font);
    if (!font || font->IsEmpty()) return;
    text.font = font;
    if (Material* own = isEarly ? fallbackMaterial : material) text.material = own;
}

template <class Entry>
static const Entry* OfCurrentLanguage(const std::vector<Entry>& entries) {
    LanguageCode code = Language::CurrentLanguage();
    auto found = std::find_if(entries.begin(), entries.end(), [code](const Entry& entry) { return entry.languageCode == code; });
    return found == entries.end() ? nullptr : &*found;
}

void TextStyleLocalized::ApplyStyle(UIText& text) const {
    const LanguageTextStyles* own = OfCurrentLanguage(languageTextStyles);
    for (const Ref<TextStyleBase>& style : own ? own->textStyles : defaultTextStyles)
        if (style) style->ApplyStyle(text);
}
void TextStyleLocalizedFontAsset::ApplyStyle(UIText& text) const {
    const LanguageFontAsset* own = OfCurrentLanguage(languageFontAssets);
    text.font = own ? own->fontAsset : defaultFontAsset;
}
