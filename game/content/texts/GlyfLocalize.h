#pragma once

#include <string>

#include "engine/scene/Component.h"
#include "game/content/texts/ILocalize.h"

// The text on its object says this in the player's language.
class GlyfLocalize : public Component, public ILocalize {
 public:
    std::string sheetTitle;   // empty: "Common"
    std::string textKey;      // empty: the text is somebody else's

    void UpdateLocalizedText();
    void SetTextKey(const std::string& key, const std::string& sheet) { textKey = key, sheetTitle = sheet; }   // from the next update on

    void OnLanguageSwitch() override { UpdateLocalizedText(); }
    void WhenStarted() override { UpdateLocalizedText(); }
};
