#include "game/ui/bars/UISliderPercent.h"

#include <fmt/format.h>

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"

DESCRIBE(UISliderPercent) {
    type.Base<Component>();
    type.Field<&UISliderPercent::textElement>();
}

static const char* PercentFormat(LanguageCode language) {
    switch (language) {
        case LanguageCode::TR: return "%{}";
        case LanguageCode::DE:
        case LanguageCode::ES:
        case LanguageCode::FR:
        case LanguageCode::NO:
        case LanguageCode::RU: return "{}\u00A0%";
        default: return "{}%";
    }
}

void UISliderPercent::SetValue(const UISlider& slider) {
    textElement->text = fmt::format(fmt::runtime(PercentFormat(Language::CurrentLanguage())), std::lround(slider.Normalized() * 100));
}
