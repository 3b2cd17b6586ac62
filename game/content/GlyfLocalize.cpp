#include "game/content/GlyfLocalize.h"

#include "engine/base/Describe.h"
#include "engine/ui/UIText.h"
#include "game/content/Language.h"

DESCRIBE(GlyfLocalize) {
    type.Base<Component>();
    type.Field("sheetTitle", &GlyfLocalize::sheetTitle);
    type.Field("textKey", &GlyfLocalize::textKey);
}

void GlyfLocalize::UpdateLocalizedText() {
    if (auto* text = Get<UIText>()) text->text = Language::Get(textKey, sheetTitle.empty() ? "Common" : sheetTitle);
}
