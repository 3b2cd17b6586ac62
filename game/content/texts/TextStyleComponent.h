#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/content/texts/ILocalize.h"
#include "game/content/texts/TextStyle.h"

// Gives the text on its object, or all below, a style that "ui_main" knows by its name.
class TextStyleComponent : public Component, public ILocalize {
 public:
    bool applyToChilds = false;
    std::string styleName;
    Ref<TextStyleBase> textStyle;   // instead of a name

    void ApplyStyle();
    void Clear();                   // turns the style into its name
    void OnLanguageSwitch() override { ApplyStyle(); }
    virtual const char* GetStyleFolder() const { return "TextStyles/EuropeanLanguage"; }

    void WhenStarted() override { ApplyStyle(); }

 private:
    Ref<TextStyleBase> _cachedStyle;
};

// The same for styles that differ from language to language.
class LocalizedTextStyleComponent : public TextStyleComponent {
 public:
    const char* GetStyleFolder() const override { return "TextStyles/StylesTemplates"; }
};
