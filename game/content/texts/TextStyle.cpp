#include "game/content/texts/TextStyle.h"

#include <algorithm>

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/Language.h"
#include "game/content/texts/TextStyleAtlassesSettings.h"

DESCRIBE(TextStyleBase) { type.Base<Asset>(); }
DESCRIBE(TextStyleColor) {
    type.Base<TextStyleBase>();
    type.Field<&TextStyleColor::color>();
}
DESCRIBE(TextGradientPreset) {
    type.Base<Asset>();
    type.Fields<&TextGradientPreset::lowerLeft, &TextGradientPreset::upperLeft, &TextGradientPreset::upperRight,
                &TextGradientPreset::lowerRight>();
}
DESCRIBE(TextStyleSetGradient) {
    type.Base<TextStyleBase>();
    type.Field<&TextStyleSetGradient::_GradientStyle>();
}
DESCRIBE(TextStyleEnableGradient) {
    type.Base<TextStyleBase>();
    type.Field<&TextStyleEnableGradient::_value>();
}
DESCRIBE(TextStyleFontSize) {
    type.Base<TextStyleBase>();
    type.Field<&TextStyleFontSize::fontSize>();
}
DESCRIBE(FontStyle) {
    type.Fields<&FontStyle::bold, &FontStyle::italic, &FontStyle::underlined, &FontStyle::struck>();
}
DESCRIBE(TextStyleFontStyle) {
    type.Base<TextStyleBase>();
    type.Field<&TextStyleFontStyle::style>();
}
DESCRIBE(TextStyleFontAsset) {
    type.Base<TextStyleBase>();
    type.Fields<&TextStyleFontAsset::fontAsset, &TextStyleFontAsset::material, &TextStyleFontAsset::usefallback,
                &TextStyleFontAsset::fallbackFontAsset, &TextStyleFontAsset::fallbackMaterial>();
}
DESCRIBE(LanguageTextStyles) {
    type.Fields<&LanguageTextStyles::languageCode, &LanguageTextStyles::textStyles>();
}
DESCRIBE(TextStyleLocalized) {
    type.Base<TextStyleBase>();
    type.Fields<&TextStyleLocalized::defaultTextStyles, &TextStyleLocalized::languageTextStyles>();
}
DESCRIBE(LanguageFontAsset) {
    type.Fields<&LanguageFontAsset::languageCode, &LanguageFontAsset::fontAsset>();
}
DESCRIBE(TextStyleLocalizedFontAsset) {
    type.Base<TextStyleBase>();
    type.Fields<&TextStyleLocalizedFontAsset::defaultFontAsset, &TextStyleLocalizedFontAsset::languageFontAssets>();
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
