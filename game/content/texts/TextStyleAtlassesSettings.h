#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/text/FontFamily.h"
#include "game/core/LanguageCode.h"

// Letters that a language adds to a font. They lie in a bundle of their own, because most players never need them.
struct TextStyleAtlass {
    LanguageCode code = LanguageCode::N;
    Ref<FontFamily> asset;                             // the font that gets them
    std::string atlassPath, atlassBundle, atlassName;  // the letters, a FontFace

    void LoadAtlass() const;
    void AddTo(FontFamily& font) const;   // once is enough
};

// The languages that need more letters than the game's fonts have.
class TextStyleAtlassesSettings : public Asset {
 public:
    std::vector<TextStyleAtlass> atlasses;   // one for each font

    static bool NeedToLoadAtlasses(LanguageCode code);
    static void TryLoadAtlasses(LanguageCode code);
    bool CheckToLoadAtlasses(LanguageCode code) const;
    void LoadAtlasses(LanguageCode code);
    TextStyleAtlass CurrentAtlass() const;   // an empty one when the current language has none

    static TextStyleAtlassesSettings* Find();   // none until the bundle "settings" is in
};
