#include "game/online/windows/UICopyIDPopup.h"

#include "engine/base/Describe.h"
#include "engine/base/Format.h"
#include "game/content/texts/Language.h"
#include "game/online/server/GameServer.h"

DESCRIBE(UICopyIDPopup) {
    type.Base<UIPopupWindow>();
    type.Fields<&UICopyIDPopup::text, &UICopyIDPopup::timeToClose>();
}

void UICopyIDPopup::OpenWindow() {
    UIPopupWindow::OpenWindow();
    text->text = FormatText(Language::Get("GetFacebookId", "Facebook"), GameServer::GetActualId());
    StopAllRoutines();
    Run(CloseLater());
}

Routine UICopyIDPopup::CloseLater() {
    co_await Seconds(timeToClose);
    if (IsWindowVisible()) CloseWindow();
}
