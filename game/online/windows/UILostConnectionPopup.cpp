#include "game/online/windows/UILostConnectionPopup.h"

#include "engine/base/Describe.h"
#include "game/content/texts/Language.h"

DESCRIBE(UILostConnectionPopup) { type.Base<UISimplePopupWindow>(); }

void UILostConnectionPopup::OpenPopupMissingForNDaysTooltip(Callback callback) {
    OpenPopup(std::move(callback), Language::Get("MissingForNDaysPopup.Tooltip", "Common"), Language::Get("MissingForNDaysPopup.Tooltip.Button", "Common"));
}
