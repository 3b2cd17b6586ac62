#include "game/online/windows/UIUpdatePopup.h"

#include "engine/base/Describe.h"
#include "engine/scene/World.h"
#include "game/content/texts/Language.h"
#include "game/core/AppUtils.h"

DESCRIBE(UIUpdatePopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UIUpdatePopup::updateText, &UIUpdatePopup::skipButton, &UIUpdatePopup::exitButton,
                &UIUpdatePopup::storePage>();
    type.Operation("UpdateButtonAction", &UIUpdatePopup::UpdateButtonAction);
    type.Operation("ExitButtonAction", &UIUpdatePopup::ExitButtonAction);
    type.Operation("SkipButtonAction", &UIUpdatePopup::SkipButtonAction);
}

void UIUpdatePopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    const bool isDemand = updateType == UpdateType::HardUpdate;
    updateText->text = Language::Get(isDemand ? "ForcedUpdatePopup.CriticalText" : "ForcedUpdatePopup.Text", "Common");
    skipButton->object->SetActive(!isDemand);
    exitButton->object->SetActive(isDemand);
    PreventWindowEscape(isDemand);
}

void UIUpdatePopup::UpdateButtonAction() { AppUtils::OpenLinkInNewTab(storePage, false); }
void UIUpdatePopup::ExitButtonAction() { World::Current().Quit(); }
