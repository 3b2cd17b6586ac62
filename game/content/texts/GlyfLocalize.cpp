/*
 * Looks up the key in its sheet when the component starts and at each language switch, and writes
 * the result into the UIText beside it.
 */
#include "game/content/texts/GlyfLocalize.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/texts/Language.h"

DESCRIBE(GlyfLocalize) {
    type.Base<Component>();
    type.Fields<&GlyfLocalize::sheetTitle, &GlyfLocalize::textKey>();
}

void GlyfLocalize::UpdateLocalizedText() {
    auto* text = Get<UIText>();
    if (text && !textKey.empty()) text->text = Language::Get(textKey, sheetTitle.empty() ? "Common" : sheetTitle);
}
