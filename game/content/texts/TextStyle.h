#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/Material.h"
#include "engine/text/TextSettings.h"
#include "game/core/LanguageCode.h"

class TextStyleAtlassesSettings;
class UIText;

// One thing about how a text looks. Styles are put together from such things and named in one place.
class TextStyleBase : public Asset {
 public:
    virtual void ApplyStyle(UIText& text) const {}
};

class TextStyleColor : public TextStyleBase {
 public:
    Color color;
    void ApplyStyle(UIText& text) const override;
};

// The colours of the four corners of each line, for several styles.
class TextGradientPreset : public Asset {
 public:
    Color lowerLeft, upperLeft, upperRight, lowerRight;
};
class TextStyleSetGradient : public TextStyleBase {
 public:
    Ref<TextGradientPreset> _GradientStyle;
    void ApplyStyle(UIText& text) const override;
};
class TextStyleEnableGradient : public TextStyleBase {
 public:
    bool _value = true;   // false takes a gradient away
    void ApplyStyle(UIText& text) const override;
};

class TextStyleFontSize : public TextStyleBase {
 public:
    int fontSize = 36;
    void ApplyStyle(UIText& text) const override;
};

struct FontStyle {
    bool bold = false, italic = false, underlined = false, struck = false;
};
class TextStyleFontStyle : public TextStyleBase {
 public:
    FontStyle style;
    void ApplyStyle(UIText& text) const override;
};

class TextStyleFontAsset : public TextStyleBase {
 public:
    Ref<FontFamily> fontAsset;
    Ref<Material> material;
    bool usefallback = false;   // the other font, until the bundle "settings" is in
    Ref<FontFamily> fallbackFontAsset;
    Ref<Material> fallbackMaterial;
    void ApplyStyle(UIText& text) const override;
};

// A list of styles, which some languages have of their own.
struct LanguageTextStyles {
    LanguageCode languageCode = LanguageCode::N;
    std::vector<Ref<TextStyleBase>> textStyles;
};
class TextStyleLocalized : public TextStyleBase {
 public:
    std::vector<Ref<TextStyleBase>> defaultTextStyles;
    std::vector<LanguageTextStyles> languageTextStyles;
    void ApplyStyle(UIText& text) const override;
};

struct LanguageFontAsset {
    LanguageCode languageCode = LanguageCode::N;
    Ref<FontFamily> fontAsset;
};
class TextStyleLocalizedFontAsset : public TextStyleBase {
 public:
    Ref<FontFamily> defaultFontAsset;
    std::vector<LanguageFontAsset> languageFontAssets;
    void ApplyStyle(UIText& text) const override;
};
